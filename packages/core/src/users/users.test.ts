import { afterEach, describe, expect, it } from 'vitest';
import { setClock } from '../common/clock';
import { setEdition } from '../config/edition';
import type { DesignRecord } from '../design/records';
import {
  canShowAvatarEvolutionPortal,
  canShowChooseDeviceTypePortal,
  canShowMergeAccountDoneModal,
  canShowMergeAccountMailValidationModal,
  canShowTosPortal,
  getCurrentPortal,
} from '../portals/selectors';
import { initialState, type RootState } from '../state/rootState';
import { getUserAvatar, showAvatarEvolution, userAvatar, userNextAvatar } from './avatarSelectors';
import { getAvatarLevelForPoints, getAvatarProgress, getAvatarShareIcon } from './avatars';
import { ensureProfileNotificationSettingsExist } from './notificationSettings';
import type { AccountMerge, UserProfileRecord } from './profile';
import { canUserPostInCommunity, selectRandomUserForLesson } from './selectors';
import { getTimeLeft, hasRecentlyCreatedAccount, isDebugUser } from './standing';

afterEach(() => setClock());

const levels = { c: 500, a: 0, b: 100 };
const avatars = Object.fromEntries(Object.entries(levels).map(([_id, points]) => [_id, { _id, points }]));

interface Changes {
  readonly appContext?: Partial<RootState['appContext']>;
  readonly appContextNatif?: Partial<RootState['appContextNatif']>;
  readonly users?: RootState['users'];
}

/** Logged in and with all data, under the organisation "o". */
function stateOf(
  profile: UserProfileRecord = {},
  { appContext, appContextNatif, users }: Changes = {},
  design: DesignRecord = {},
): RootState {
  return {
    ...initialState,
    avatars: { ...initialState.avatars, avatars },
    memberDesign: { ...initialState.memberDesign, defaultDesign: design },
    users: users ?? initialState.users,
    userProfile: { ...initialState.userProfile, _id: 'me', ...profile, token: profile.token ?? 't' },
    appContext: { ...initialState.appContext, ...appContext },
    appContextNatif: { ...initialState.appContextNatif, _ownerMemberId: 'o', ...appContextNatif },
  };
}

describe('avatars', () => {
  it.each([
    [undefined, 'a', 1, 'b'],
    [50, 'a', 1, 'b'],
    [100, 'b', 1, 'c'],
    [150, 'b', 2, 'c'],
    [600, 'c', 3, undefined],
  ])('of %s points', (points, current, level, next) => {
    const state = stateOf({ points });
    expect(userAvatar(state)?._id).toBe(current);
    expect(getAvatarLevelForPoints(avatars, points)).toBe(level);
    expect(userNextAvatar(state)?._id).toBe(next);
  });

  it('are there for others, and need not be there at all', () => {
    expect(getUserAvatar(stateOf({ points: 600 }), { score: 120 })?._id).toBe('b');
    expect(userAvatar(initialState)).toBeUndefined();
    expect(getAvatarLevelForPoints({}, 50)).toBe(1);
  });

  it('measure the way to the next one', () => {
    expect(getAvatarProgress(300, avatars.b, avatars.c)).toBe(50);
    expect(getAvatarProgress(600, avatars.c, null)).toBe(0);
    expect(getAvatarProgress(600, avatars.c, avatars.c)).toBe(0);
  });

  it('are announced until closed here or known to the server as shown', () => {
    const shown = (owner: string) => ({ points: 150, avatars: [{ _ownerMemberId: owner, lastPoints: 100 }] });
    expect(showAvatarEvolution(stateOf({ points: 50 }))).toBe(false);
    expect(showAvatarEvolution(stateOf(shown('o')))).toBe(false);
    expect(showAvatarEvolution(stateOf(shown('other')))).toBe(true);
    const closed = { appContext: { dismissedAvatar: 100 } };
    expect(showAvatarEvolution(stateOf(shown('other'), closed))).toBe(false);
  });
});

describe('modals that appear by themselves', () => {
  it('wait for the data, except for the terms of use', () => {
    const profile = { points: 150 };
    const appContext = { tosVersion: 4 };
    const loading = { appContext, appContextNatif: { 'global-loading': true } };
    expect(canShowAvatarEvolutionPortal(stateOf(profile))).toBe(true);
    expect(canShowAvatarEvolutionPortal(stateOf(profile, loading))).toBe(false);
    expect(canShowTosPortal(stateOf(profile, loading))).toBe(true);
  });

  it.each([
    ['one accepted in time', { acceptedTosVersion: 3, acceptedCguVersion: { version: 4 } }, false],
    ['both older', { acceptedTosVersion: 3, acceptedCguVersion: { version: 3 } }, true],
    ['none accepted', {}, true],
  ])('ask for the terms of use: %s', (_, profile, expected) => {
    expect(canShowTosPortal(stateOf(profile, { appContext: { tosVersion: 4 } }))).toBe(expected);
  });

  it('ask for the terms before the profile is there, and never without a login', () => {
    expect(canShowTosPortal(stateOf({ _id: undefined }))).toBe(true);
    expect(canShowTosPortal(initialState)).toBe(false);
  });

  it('ask once whether a phone is shared', () => {
    const design: DesignRecord = { devices: { type: 'mixed' } };
    const answered = { appContextNatif: { isSharedDevice: false } };
    expect(canShowChooseDeviceTypePortal(stateOf({}, {}, design))).toBe(true);
    expect(canShowChooseDeviceTypePortal(stateOf({}, answered, design))).toBe(false);
    expect(canShowChooseDeviceTypePortal(stateOf())).toBe(false);
  });

  it.each<[string, Omit<AccountMerge, '_ownerId'> | undefined, boolean, boolean]>([
    ['not begun', undefined, true, false],
    ['pending', { status: 'pending' }, true, false],
    ['pending and seen', { status: 'pending', seen: true }, false, false],
    ['done', { status: 'completed' }, false, true],
    ['done and seen', { status: 'completed', seen: true }, false, false],
  ])('follow an account merge: %s', (_, merge, canStart, canShowDone) => {
    const accountsMerge = merge
      ? [{ ...merge, _ownerId: 'o' }]
      : [{ _ownerId: 'p', status: 'completed' as const }];
    const state = stateOf({ isAccountSecured: true, duplicates: [{ _id: 'd' }], accountsMerge });
    expect(canShowMergeAccountMailValidationModal(state)).toBe(canStart);
    expect(canShowMergeAccountDoneModal(state)).toBe(canShowDone);
  });
});

it('shows the latest of the most important portals', () => {
  const portals = [3, 1, 3, 1].map((severity, i) => ({ type: `p${i}`, severity, props: {} }));
  expect(getCurrentPortal({ ...initialState, portalSystem: { portals } })).toBe(portals[2]);
  expect(getCurrentPortal(initialState)).toBeNull();
});

it('knows accounts of the last two minutes, whatever the time zone', () => {
  setClock(() => Date.UTC(2026, 2, 9, 12, 2, 0));
  const isNew = (date: string, state = 'enable') => hasRecentlyCreatedAccount({ date, state });
  expect(isNew('2026-03-09T12:00:00')).toBe(true);
  expect(isNew('2026-03-09T11:59:59Z')).toBe(false);
  expect(isNew('2026-03-09T12:01:00Z', 'disable')).toBe(false);
  expect(hasRecentlyCreatedAccount(null)).toBe(false);
});

it('counts the minutes left to learn', () => {
  setClock(() => 600_000);
  expect(
    [680_000, 640_000, 599_000, undefined].map((nextTimeTarget) => getTimeLeft({ nextTimeTarget })),
  ).toEqual([1, 1, -1, -10]);
});

it('lets tips into the communities that take them', () => {
  const open = { _id: 'g', fluxCommunityConfig: { tipsPublicationAuthorizedGroups: ['g'] } };
  const closed = { _id: 'h', fluxCommunityConfig: { tipsPublicationAuthorizedGroups: ['g'] } };
  const restricted = stateOf({}, {}, { tipsOnlyAllowedInCommunities: true });
  expect([open, closed, { _id: 'g' }].map((group) => canUserPostInCommunity(restricted, group))).toEqual([
    true,
    false,
    false,
  ]);
  expect(canUserPostInCommunity(stateOf(), closed)).toBe(true);
});

it('finds someone else to play against', () => {
  const users = (...ids: readonly string[]) => ({
    ...initialState.users,
    users: Object.fromEntries(ids.map((_id) => [_id, { _id }])),
  });
  expect(selectRandomUserForLesson(stateOf({}, { users: users('me', 'ann') }))).toEqual({ _id: 'ann' });
  expect(selectRandomUserForLesson(stateOf({}, { users: users('me') }))).toBeUndefined();
  expect(selectRandomUserForLesson(initialState)).toBe(false);
});

it('follows the edition', () => {
  expect(isDebugUser({ email: 'ann@makers.example' })).toBe(false);
  setEdition({ webSiteUrl: 'https://site.example', debugEmailDomains: ['@makers.example'] });
  expect(isDebugUser({ email: 'ann@makers.example' })).toBe(true);
  expect(isDebugUser({})).toBe(false);
  expect(getAvatarShareIcon({ rank: 3 })).toBe(
    'https://site.example/images/share/avatar/avatar_partage-02.png',
  );
  setEdition({});
});

it('a missing profile has empty notification settings', () => {
  expect(ensureProfileNotificationSettingsExist(undefined)).toEqual({
    notificationsSettings: { emails: {}, notifications: {} },
  });
});
