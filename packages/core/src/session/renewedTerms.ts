import { reportException } from '@meridane/platform/crashReporting';
import { concat, defer } from 'rxjs';
import { now } from '../common/clock';
import { fetchConfig } from '../design/thunks';
import { canShowTosPortal } from '../portals/selectors';
import type { ResponseHandler } from '../requests/handlers';
import { asksToAcceptTerms } from '../requests/refusals';
import type { Thunk } from '../state/store';
import { fetchUser } from '../users/thunks';

/** For how long a server is not asked again that refuses for its terms, but has none to accept. */
const PAUSE = 5 * 60_000;

let asked: { readonly token: unknown; readonly time: number } | undefined;

/**
 * The terms were renewed while the app was running. They appear by themselves once the app knows of them, and of what
 * the user has accepted by the server's account. While they are being read nothing is fetched.
 */
const leadToTerms = (): Thunk => (dispatch, getState) => {
  const { token } = getState().userProfile;
  const isRecent = asked?.token === token && Math.abs(now() - (asked?.time ?? 0)) < PAUSE;
  if (isRecent || canShowTosPortal(getState())) return;
  asked = { token, time: now() };
  const forget = () => {
    asked = undefined;
  };
  // One after the other: an acceptance that is on its way reaches the server before it is asked for.
  concat(
    defer(() => dispatch(fetchConfig())),
    defer(() => dispatch(fetchUser())),
  ).subscribe({
    complete: () => canShowTosPortal(getState()) && forget(),
    error: (error) => {
      forget();
      if (error instanceof Error) reportException(error);
    },
  });
};

/** The server takes nothing from a user before renewed terms are accepted: the first refusal leads to them. */
export const renewedTermsHandler: ResponseHandler = (dispatch, _getState, error) => () => {
  if (error && asksToAcceptTerms(error)) dispatch(leadToTerms());
};
