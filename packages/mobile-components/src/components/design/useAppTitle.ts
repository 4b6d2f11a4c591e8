import { getEdition } from '@meridane/core/config/edition';
import { baseline } from '@meridane/core/design/design';
import { useAppSelector } from '../state/hooks';

/** What the app calls itself: the organisation's line, else the edition's name. */
export const useAppTitle = (): string =>
  useAppSelector(baseline) || getEdition().appDisplayName || 'Meridane';
