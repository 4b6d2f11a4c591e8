import type { ConsoleState } from '@meridane/core/console/state';
import { consoleReducers } from '@meridane/core/console/testing';
import { initRequest } from '@meridane/core/requests/request';
import type { Action, ActionOf, ActionType } from '@meridane/core/state/actions';
import { SELECTED_ACTING_USER_ID } from '@meridane/core/state/actionTypes';
import type { Answer } from '@meridane/core/state/lifecycle';
import type { Thunk } from '@meridane/core/state/store';
import { sisterFirm } from '@meridane/server/content/member';
import { memberOf } from '@meridane/server/routes/console/member';
import type { Observable } from 'rxjs';
import { expect, onTestFinished } from 'vitest';
import { openStore, run } from './openStore';

export const ACTING_IDS = {
  actingUserId: sisterFirm._id,
  actingAuthorisationId: sisterFirm.authorisation._id,
};

interface ConsoleOptions {
  readonly as?: string;
  /** By default the member acts for the sister firm, so that the server sees where the acting ids go. */
  readonly isActing?: boolean;
}

/**
 * `openStore` as a management console has it: with its reducers, and with the acting ids in the context of requests.
 * The test fails when the server has a complaint.
 */
export async function openConsole({ as = 'presenter', isActing = true }: ConsoleOptions = {}) {
  const actions: Action[] = [];
  const witness = (_: unknown, action: Action) => void actions.push(action);
  const { store, server } = await openStore({ as, reducers: { ...consoleReducers, witness } });
  initRequest(
    (version = 1) => `${server.url}/api/v${version}`,
    ({ userProfile, appContext }: ConsoleState) => ({
      accessToken: userProfile.token,
      locale: 'en',
      appName: 'console',
      appVersion: '1',
      appFlavour: 'test',
      actingUserId: appContext.actingUserId,
      actingAuthorisationId: appContext.actingAuthorisationId,
    }),
  );
  if (isActing) store.dispatch({ type: SELECTED_ACTING_USER_ID, ...ACTING_IDS });
  onTestFinished(() => {
    expect(server.complaints()).toEqual([]);
  });

  actions.length = 0;
  const requestsBefore = server.requests.length;
  return {
    server,
    dispatch: store.dispatch,
    state: (): ConsoleState => store.getState(),
    /** What the server holds for the console. */
    member: memberOf(server.state),
    /** Since the login, as is the next. */
    requests: () => server.requests.slice(requestsBefore),
    types: () => actions.map(({ type }) => type),
    last: <K extends ActionType>(type: K) =>
      actions.findLast((action): action is Action & ActionOf<K> => action.type === type),
  };
}

/** Runs a request and gives what the server answered. */
export async function answerTo<Body>(thunk: Thunk<Observable<Answer<Body>>>): Promise<Body> {
  const answer = await run(thunk);
  if (!answer) throw new Error('The request has ended without an answer');
  return answer.body;
}
