/*
 * Tests four slices by passing actions straight to their reducers, without a store. They cover the
 * choice of an organisation, what a restore brings back, what a logout forgets, and how modals are
 * stacked. Most cases build a state from a few actions and then check the one that matters. Where
 * an action should change nothing, `toBe` checks that the very same object comes back.
 */
import type { MemberConfigRecord } from '@meridane/core/design/records';
import { init } from '@meridane/core/session/session';
import {
  CHANGE_OWNER_MEMBER_ID,
  CREATE_USER,
  DISPLAY_QUIZZ_HELP,
  FETCH_ALL_DESIGNS,
  FETCH_USER_CONFIG,
  INIT_APP_FLAVOUR,
  INIT_DESIGN,
  LOGOUT,
  OVERRIDE_DEFAULT_DESIGN,
  SEND_CREATE_DISCUSSION,
  START_ADD_DISCUSSION,
} from '@meridane/core/state/actionTypes';
import {
  HIDE_CURRENT_PORTAL,
  HIDE_PORTAL,
  RESET_FILTERS,
  SHOW_PERMISSION_MODAL,
  SHOW_PORTAL,
  UPDATE_FILTER,
} from '@meridane/core/state/appActionTypes';
import { resolvedAction } from '@meridane/core/state/lifecycle';
import { REHYDRATE_STATE } from '@meridane/core/state/restore';
import { initialAppContext } from '@meridane/core/state/slices/appContext';
import { initialMemberDesign } from '@meridane/core/state/slices/memberDesign';
import { initialPortalSystem } from '@meridane/core/state/slices/portalSystem';
import { describe, expect, it } from 'vitest';
import { DEFAULT_CONFIG } from '../../config/defaultConfig';
import { appContext } from './appContext';
import { appContextNatif } from './appContextNatif';
import { memberDesign } from './memberDesign';
import { portalSystem } from './portalSystem';

/**
 * Puts the member id into the config's own id and the support address, so that an expectation can
 * tell which config was used.
 */
const config = (_memberId: string): MemberConfigRecord => ({
  _id: `config-${_memberId}`,
  _memberId,
  tosVersion: 3,
  support: { email: `help@${_memberId}` },
});

describe('the organisation that the server answers with', () => {
  // Starts from terms version 1 while each config carries 3, so the version shows whether a config
  // was applied.
  const fetched = (
    selectedConfigId: string | undefined,
    allConfigs: MemberConfigRecord[],
    currentConfig?: MemberConfigRecord,
  ) =>
    appContext(
      { ...initialAppContext, tosVersion: 1, selectedConfigId },
      resolvedAction(FETCH_USER_CONFIG, { allConfigs, currentConfig }, undefined),
    );

  // The stored choice wins while it is still among the configs. If it is gone, the proposed one is
  // taken, and if none is proposed, the only config there is.
  it.each([
    { stored: 'b', all: ['a', 'b'], current: 'a', selected: 'b' },
    { stored: 'gone', all: ['a', 'b'], current: 'a', selected: 'a' },
    { stored: 'gone', all: ['a'], current: undefined, selected: 'a' },
  ])('is $selected of $all, with $stored stored and $current proposed', (it) => {
    const state = fetched(
      it.stored,
      it.all.map(config),
      it.current === undefined ? undefined : config(it.current),
    );
    // All three values must come from the same config: in the first case `b` is selected, so the
    // address must be that of `b` although `a` was proposed.
    expect(state).toMatchObject({
      selectedConfigId: it.selected,
      tosVersion: 3,
      supportInfos: { email: `help@${it.selected}` },
    });
  });

  it('is left for the user to pick among several', () => {
    const state = fetched(undefined, [config('a'), config('b')]);
    // With two configs and neither a stored nor a proposed one, the list is filed but nothing is
    // applied: the version stays 1.
    expect(state).toMatchObject({ allConfigs: [{ _memberId: 'a' }, { _memberId: 'b' }], tosVersion: 1 });
    expect(state.selectedConfigId).toBeUndefined();
  });
});

it('leaves the help on quizzes, killed while it was open, to the next quiz instead of the home', () => {
  const open = appContext(initialAppContext, { type: DISPLAY_QUIZZ_HELP });
  // The state with the help open is handed back as stored data to a slice that starts anew, as
  // after a restart.
  const restored = appContext(undefined, { type: REHYDRATE_STATE, payload: { appContext: open } });
  expect(restored.lessonTutorial).toBe(null);
});

it('takes the terms of use from a login that has them', () => {
  const known = { ...initialAppContext, tosVersion: 1, tosUrl: { en: 'old' } };
  // This login carries support details but no terms, so the version and address already known must
  // stay while the support details change.
  const login = resolvedAction(CREATE_USER, { support: { email: 'a' } }, undefined);
  expect(appContext(known, login)).toMatchObject({ ...known, supportInfos: { email: 'a' } });
});

it('follows a discussion from the id of the device to that of the server', () => {
  const discussion = { _id: 'client', lessonId: 'l' };
  const writing = appContext(undefined, { type: START_ADD_DISCUSSION, discussion });
  // The third argument is what was sent, with the id `client`. The slice needs it to recognise the
  // discussion in creation, as the answer names only `server`.
  const sent = resolvedAction(SEND_CREATE_DISCUSSION, { ...discussion, _id: 'server' }, discussion);
  expect(appContext(writing, sent).discussionInCreation).toBe('server');
});

describe('the device context', () => {
  // Builds a state with a flavour, an owner and two filters. The reduction begins at `undefined`,
  // so the slice supplies its own initial state.
  const under = (appFlavour: string) =>
    [
      { type: INIT_APP_FLAVOUR, appFlavour } as const,
      { type: CHANGE_OWNER_MEMBER_ID, _ownerMemberId: 'owner' } as const,
      { type: UPDATE_FILTER, filterKey: 'catalog', filter: 'categoryId', value: 'c' } as const,
      { type: UPDATE_FILTER, filterKey: 'catalog', filter: 'types', value: ['live'] } as const,
    ].reduce(appContextNatif, undefined);

  // The state before the logout has the owner `owner`, so neither expected value can simply be
  // left over from it.
  it.each([
    ['kavrimo-meridane', 'edition'],
    ['kavrimo-training', null],
  ])('leads the next user under %s to the organisation %s', (flavour, _ownerMemberId) => {
    // The value `edition` occurs only in this config, which must be in place before the logout:
    // the first flavour falls back to it, the second to no organisation.
    init(undefined, { ...DEFAULT_CONFIG, _ownerMemberId: 'edition' });
    const left = appContextNatif(under(flavour), { type: LOGOUT });
    expect(left).toMatchObject({ appFlavour: flavour, _ownerMemberId, filters: {} });
  });

  it('resets the filters of one list but those to keep', () => {
    const state = under('any');
    const reset = (exclude?: readonly 'categoryId'[]) =>
      appContextNatif(state, { type: RESET_FILTERS, filterKey: 'catalog', exclude }).filters.catalog;
    // With a filter to keep, the others in the list become `null`. Without one the whole list is
    // emptied.
    expect(reset(['categoryId'])).toEqual({ categoryId: 'c', types: null });
    expect(reset()).toEqual({});
    // No filter was set for `flux`, so there is nothing to reset and the state must not be
    // replaced.
    expect(appContextNatif(state, { type: RESET_FILTERS, filterKey: 'flux' })).toBe(state);
  });

  it('forgets the filters of another organisation', () => {
    // The owner changes from `owner` to `next`, and the filters set under the first must go with
    // it.
    const elsewhere = appContextNatif(under('any'), { type: CHANGE_OWNER_MEMBER_ID, _ownerMemberId: 'next' });
    expect(elsewhere).toMatchObject({ _ownerMemberId: 'next', filters: {} });
  });

  it('comes back without what only the run before could use', () => {
    const props = {
      permissions: ['camera'],
      permissionsStatus: 'denied',
      onValidate: () => {},
      onCancel: () => {},
    } as const;
    // Each of these values differs from what is expected after the restore, so one that slipped
    // through would show.
    const before = {
      ...appContextNatif(under('any'), { type: SHOW_PERMISSION_MODAL, props }),
      windowDimensions: { width: 1, height: 1 },
      followLink: 'link',
      fullScreenOpen: true,
      showSearch: true,
      usingMedia: true,
      appState: 'background',
    } as const;
    // The round trip through JSON stands for the storage. It drops the two callbacks, so the modal
    // could not be answered if it came back.
    const appContextNatifStored = JSON.parse(JSON.stringify(before));
    const after = appContextNatif(undefined, {
      type: REHYDRATE_STATE,
      payload: { appContextNatif: appContextNatifStored },
    });
    // `toEqual` passes over keys that are `undefined`. The flavour, the owner and the filters must
    // survive, while what concerned the screen, the media and the modal is back at rest.
    expect(after).toEqual({
      ...under('any'),
      appState: 'active',
      usingMedia: false,
      fullScreenOpen: false,
      showPermissionModal: false,
      permissionModalProps: null,
    });
  });
});

it('holds one modal of a kind, the latest last', () => {
  // The text sets the two modals of type `a` apart, so the test can see which of them stayed.
  const show = (type: string, text = '') =>
    ({ type: SHOW_PORTAL, portal: { type, severity: 1, props: { text } } }) as const;
  // The second `a` removes the first and goes to the end, which leaves `b` and then the new `a`.
  const state = [show('a', 'old'), show('b'), show('a', 'new')].reduce(portalSystem, initialPortalSystem);
  expect(state.portals).toMatchObject([{ type: 'b' }, { type: 'a', props: { text: 'new' } }]);
  expect(portalSystem(state, { type: HIDE_PORTAL, portalType: 'none' })).toBe(state);
  // The current modal is the last one, so hiding it leaves `b`.
  expect(portalSystem(state, { type: HIDE_CURRENT_PORTAL }).portals).toMatchObject([{ type: 'b' }]);
});

it('forgets the designs at a logout, except when the server asked for it', () => {
  // An override, a design set at the start and two fetched ones, so that the logout has something
  // of each kind to keep or to drop.
  const state = [
    { type: OVERRIDE_DEFAULT_DESIGN, overrideDesign: { mainColor: 'red' } } as const,
    { type: INIT_DESIGN, design: config('edition') } as const,
    resolvedAction(FETCH_ALL_DESIGNS, { allConfigs: [config('a'), config('b')] }, undefined),
  ].reduce(memberDesign, initialMemberDesign);
  expect(Object.keys(state.allDesigns)).toEqual(['config-a', 'config-b']);
  // With `keepDesign` the logout must not even make a new state object.
  expect(memberDesign(state, { type: LOGOUT, logoutConfig: { keepDesign: true } })).toBe(state);
  // The plain logout empties the fetched designs and drops the fields of the `edition` config; of
  // the default design only the overriding colour is left.
  expect(memberDesign(state, { type: LOGOUT })).toEqual({
    allDesigns: {},
    defaultDesign: { mainColor: 'red' },
  });
});
