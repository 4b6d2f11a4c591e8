import { getEdition } from '../config/edition';
import type { RootState } from '../state/rootState';

/** Who helps with the app: the organisation's own people, else its maker's. */
export const getSupportAddress = ({ appContext }: RootState): string =>
  appContext.supportInfos?.email || getEdition().supportEmail || '';
