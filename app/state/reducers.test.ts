/*
 * Runs the root reducer on a state in which each slice carries an extra field, `left`, and reads
 * off which slices still carry it afterwards. A slice that an action rebuilds from its initial
 * value loses the mark, and one that is left alone or only patched keeps it. The expected lists
 * therefore fix which slices survive a logout or a change of organisation, and which come back
 * from storage.
 */
import { CHANGE_OWNER_MEMBER_ID, LOGOUT } from '@meridane/core/state/actionTypes';
import { REHYDRATE_STATE } from '@meridane/core/state/restore';
import { initialState, type RootState } from '@meridane/core/state/rootState';
import { expect, test } from 'vitest';
import { storedSlices } from './persistence/storedSlices';
import { buildReducers } from './reducers';

const reduce = buildReducers();

/** Every slice holds something that it doesn't begin with. */
const filled = { ...initialState };
for (const [name, slice] of Object.entries(initialState))
  Object.assign(filled, { [name]: { ...slice, left: true } });

/**
 * Names the slices that still carry the mark, sorted, so that the expected lists must stand in
 * alphabetical order.
 */
const filledSlices = (state: RootState) =>
  Object.entries(state)
    .flatMap(([name, slice]) => (Reflect.has(slice, 'left') ? name : []))
    .sort();

test('a logout leaves what is about the device, and a session that always begins anew', () => {
  const kept = ['appParams', 'files', 'loadingStatus', 'notificationSystem', 'offlineFiles', 'revision'];
  expect(filledSlices(reduce(filled, { type: LOGOUT }))).toEqual(kept);
});

test('another organisation finds only what is about the device and the user', () => {
  const kept = [
    ...['appContext', 'appContextNatif', 'appParams', 'comment', 'files', 'lessonRecommandations'],
    ...['lessonsShare', 'lessonsSuggestion', 'loadingStatus', 'managerStats', 'memberDesign', 'memberTips'],
    ...['notificationSystem', 'offlineFiles', 'portalSystem', 'revision', 'revisions', 'score'],
    ...['userActivity', 'userNotifications', 'userProfile', 'users'],
  ];
  const change = { type: CHANGE_OWNER_MEMBER_ID, _ownerMemberId: 'other' } as const;
  expect(filledSlices(reduce(filled, change))).toEqual(kept);
});

test('every slice that is stored comes back', () => {
  // Starting from the unmarked state, a mark can only come from the payload.
  const after = reduce(initialState, { type: REHYDRATE_STATE, payload: filled });
  expect(filledSlices(after)).toEqual([...storedSlices()].sort());
});
