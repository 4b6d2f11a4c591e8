import { SECURITY_LEVELS } from '../design/records';
import { SELECT_DESIGN } from '../state/actionTypes';
import type { RootState } from '../state/rootState';

/** Editions that many organisations share: after a logout the next user may belong to any of them. */
const SHARED_FLAVOURS: readonly (string | undefined)[] = ['kavrimo-training', 'kavrimo-prepro'];

export const isSharedEdition = (appFlavour: string | undefined): boolean =>
  SHARED_FLAVOURS.includes(appFlavour);

/** The organisation under which the user works. */
export const getCurrentOwnerMemberId = (state: RootState): string | null | undefined =>
  state.appContextNatif._ownerMemberId;

/** The user belongs to organisations and has to say for which one to work. */
export const mustPickParentMember = (state: RootState): boolean =>
  !!state.appContext.allConfigs?.length && !getCurrentOwnerMemberId(state);

/** Whether the user no longer belongs to an organisation, as the server has told last. */
export const hasLeft = ({ appContext: { allConfigs = [] } }: RootState, organisation: string): boolean =>
  allConfigs.length > 0 && !allConfigs.some(({ _memberId }) => _memberId === organisation);

export function mustHaveASecuredAccount({ appContext }: RootState): boolean {
  const { allConfigs = [], selectedConfigId } = appContext;
  const config = allConfigs.find(({ _memberId }) => _memberId === selectedConfigId) ?? allConfigs[0];
  return !!config?.securityLevel && config.securityLevel !== SECURITY_LEVELS.NONE;
}

export const selectDesign = (designId: string | undefined) => ({ type: SELECT_DESIGN, designId }) as const;
