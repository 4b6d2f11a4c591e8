import type { CHANGE_OWNER_MEMBER_ID, LOGOUT } from '../actionTypes';
import type { Request } from '../request';
import type { REHYDRATE_STATE, StoredState } from '../restore';

export interface LogoutConfig {
  /** The design stays, so that the login screen keeps the organisation's colours. */
  readonly keepDesign?: boolean;
  /** The server refused the token: the user did not ask to leave. */
  readonly fromAuthError?: boolean;
  readonly currentLocation?: string;
}

export interface ContextRequests {
  [LOGOUT]: Request<undefined, unknown>;
}

export interface ContextActions {
  [REHYDRATE_STATE]: { readonly payload: StoredState };
  [LOGOUT]: { readonly logoutConfig?: LogoutConfig; readonly _ownerMemberId?: string | null };
  [CHANGE_OWNER_MEMBER_ID]: { readonly _ownerMemberId: string | null };
}
