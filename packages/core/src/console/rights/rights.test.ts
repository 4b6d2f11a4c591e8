/*
 * Checks the rights from two sides: the selectors on a console state, and the predicates on a bare
 * family. Most tests run a whole module through `granted` and compare the names that say yes, so a
 * new export that answers true changes the expected lists. States come from `stateWith` for
 * members on their own and from `actingUnder` for those under an authorisation. The later blocks
 * cover ownership of lessons and the filters for groups and tracks.
 */
import { describe, expect, it } from 'vitest';
import type { ConsoleState } from '../state';
import { actingUnder, stateWith } from '../testing';
import * as account from './account';
import * as animation from './animation';
import * as animationSelectors from './animationSelectors';
import * as diffusion from './diffusion';
import * as diffusionSelectors from './diffusionSelectors';
import * as edition from './edition';
import * as editionSelectors from './editionSelectors';
import {
  admin,
  buildEditionRights,
  buildStatisticsRights,
  contentCreator,
  deputy,
  getAuthorisationProfileList,
  statistics,
  teacherConceptor,
} from './profiles';
import type { AnimationRights, DiffusionRights, EditionRights, StatisticsRights } from './records';
import * as stats from './statistics';
import * as statisticsSelectors from './statisticsSelectors';

/**
 * A member who acts for nobody, with these options of their own.
 */
const member = (...options: string[]) => stateWith({ memberUserProfile: { options } });

/** The names of the functions that say yes. */
const granted = (functions: object, ...args: unknown[]): string[] =>
  Object.entries(functions)
    .filter(([, test]) => test(...args) === true)
    .map(([name]) => name)
    .sort();
/**
 * Sorted like the result of `granted`, so the order of writing does not matter. The filter drops
 * the empty strings that splitting leaves at the ends.
 */
const names = (text: string): string[] => text.split(/\s+/).filter(Boolean).sort();

describe('the acting account', () => {
  // The last account has no ids; it must not be found when no id is asked for.
  const accessingAccounts = [
    { _id: 'a', authorisation: { _id: 'of a' } },
    { _id: 'b', authorisation: { _id: 'of b' } },
    { login: 'has no ids' },
  ];

  // A named authorisation decides alone: 'a' with 'of b' finds account b, and an unknown
  // authorisation finds nothing rather than falling back to the user.
  it.each([
    ['a', undefined, 'a'],
    ['a', 'of b', 'b'],
    ['a', 'unknown', undefined],
    [undefined, undefined, undefined],
  ])('of user %s and authorisation %s is %s', (userId, authorisationId, expected) => {
    const found = account.accessingAccount(
      stateWith({ memberUserProfile: { accessingAccounts } }),
      userId,
      authorisationId,
    );
    // `toBe` asks for the very record from the state. Where `expected` is undefined, the `&&`
    // passes that on.
    expect(found).toBe(expected && accessingAccounts.find(({ _id }) => _id === expected));
  });

  // An empty company name is skipped. A last name without a first name keeps the leading space,
  // and a first name alone is not used: the email is.
  it.each([
    [{ companyName: 'North', lastName: 'Lee' }, 'North'],
    [{ companyName: '', firstName: 'Ann', lastName: 'Lee' }, 'Ann Lee'],
    [{ lastName: 'Lee' }, ' Lee'],
    [{ firstName: 'Ann', email: 'ann@example.org' }, 'ann@example.org'],
  ])('%o is called "%s"', (fields, name) => {
    expect(account.accessingAccountName(actingUnder({}, {}, fields))).toBe(name);
  });

  it('hides the member’s own login and options, also where it has none', () => {
    // The acting account has neither a login nor inherited options, so a fallback to the member's
    // values would show.
    const acting = actingUnder({});
    const state = {
      ...acting,
      memberUserProfile: { ...acting.memberUserProfile, login: 'ivo', options: ['live'] },
    };
    expect([account.currentAccountLogin(state), account.optionLiveActivated(state)]).toEqual([
      undefined,
      false,
    ]);
    // The same member with a context in which nobody is acted for: now the member's own login and
    // options count.
    const alone = { ...state, appContext: stateWith({}).appContext };
    expect([account.currentAccountLogin(alone), account.optionLiveActivated(alone)]).toEqual(['ivo', true]);
    // Inherited options do count under an authorisation.
    expect(account.optionLiveActivated(actingUnder({ inheritedOptions: ['live'] }))).toBe(true);
  });
});

describe('the rights of a state', () => {
  // Merged into one object, so that a profile can be checked against the selectors of four modules
  // at once.
  const selectors = {
    ...editionSelectors,
    ...diffusionSelectors,
    ...animationSelectors,
    ...statisticsSelectors,
  };
  // Selectors are called with the state alone, so those about one group, track or lesson get
  // undefined for it. They say yes where the right covers everything.
  const rightsOf = (state: ConsoleState) => granted(selectors, state);
  // Both options are needed to get the full list, because editing creator groups also asks for
  // "hierarchy". This list is the yardstick for the tests below.
  const everything = rightsOf(member('enterprise', 'hierarchy'));
  // Names what a state does not grant, which stays short for the wide profiles.
  const lacking = (state: ConsoleState) => everything.filter((name) => !rightsOf(state).includes(name));

  it('are all or nothing for one’s own account', () => {
    // Guards the yardstick itself: a selector with one of these prefixes must say yes to a full
    // own account. The lookahead leaves out the names that begin with `hasRestricted`, which
    // depend on lists of groups.
    expect(
      Object.keys(selectors)
        .filter((name) => /^(can|is|should|has(?!Restricted))/.test(name))
        .sort(),
    ).toEqual(everything);
    expect(lacking(member('enterprise'))).toEqual(['canEditCreatorGroups']);
    // Without "enterprise" just the three outputs remain, since they are open to one's own
    // account.
    expect(rightsOf(member('hierarchy'))).toEqual(
      names('canExportScorm shouldDisplayAppLinks shouldDisplayWebappLinks'),
    );
    // An authorisation without families grants nothing, not even the outputs.
    expect(rightsOf(actingUnder({}))).toEqual([]);
    // The rights given out for one's own account are not `enabled`, so a predicate refuses them
    // although `lessons.all` is true.
    expect(edition.hasLessonAdminAccess(editionSelectors.getEditionRights(member('enterprise')))).toBe(false);
    expect(animationSelectors.getAnimationRights(actingUnder({}))).toBe(deputy.animationRights);
  });

  // The lists build on each other: a narrower profile lacks what the wider one lacks, and more.
  // Admin has neither `suggestions` nor `tips` set.
  const ofAdmin = 'canAccessSuggestions canEditTips';
  const ofDeputy = `${ofAdmin} canEditDesign`;
  // A teacher has no `config` and no `live`, and both category flags are false, so the matching
  // names are missing.
  const ofTeacher = `${ofDeputy} canAccessCategories canCreateCategory canEditCategories canEditAuthorisations
    canEditCreatorGroups canPublishToCatalog canCreateTrack canModifyTrack hasAccessToLivePage`;
  // With `all` false the lesson admin and its aliases go. Editing and translating go as well,
  // because no lesson is passed that could be the holder's own.
  const ofCreator = `${ofTeacher} isLessonAdmin canAccessMediaLibrary canAccessSuggestedQuizz canAccessExternalContentSources
    canEditLesson canTranslateLesson canFeaturedDate canCreateGroups canModifyGroup canAccessNotifications
    canAccessGlobalStats canAccessUsersStats`;

  // The last row is worked out rather than listed: `statistics` lacks everything without "Stat" in
  // its name.
  it.each([
    ['admin', admin, names(ofAdmin)],
    ['deputy', deputy, names(ofDeputy)],
    ['teacherConceptor', teacherConceptor, names(ofTeacher)],
    ['contentCreator', contentCreator, names(ofCreator)],
    ['statistics', statistics, everything.filter((name) => !/Stat/.test(name))],
  ])('lack what the profile %s lacks', (_, profile, expected) => {
    expect(lacking(actingUnder(profile))).toEqual(expected);
  });

  it('need an active catalog for publishing, but no enabled family for exporting', () => {
    // The flag is text here, as the configuration may hold it.
    const closed = { memberConfig: { data: { design: { catalogDisabled: 'true' } } } };
    // Admin has `publishToCatalog`, so the closed catalog alone makes this false.
    expect(diffusionSelectors.canPublishToCatalog(actingUnder(admin, closed))).toBe(false);
    // The family is disabled, and still the export is granted; nothing else is.
    expect(rightsOf(actingUnder({ diffusionRights: { enabled: false, outputs: { scorm: true } } }))).toEqual([
      'canExportScorm',
    ]);
  });
});

it('builds the families of a profile by its name', () => {
  // Plain objects inherit a key 'constructor', so this shows that profiles are not looked up by
  // property.
  expect(buildStatisticsRights('constructor')).toBe(deputy.statisticsRights);
  // The other flags of `config` survive when the design is taken away.
  expect(buildEditionRights('admin', true).config).toEqual({
    creatorGroups: true,
    authorisations: true,
    design: false,
  });
  // With both flags set, tips win and the design stays.
  expect(buildEditionRights('admin', true, true)).toMatchObject({
    config: { design: true },
    tips: { all: true },
  });
  // This profile has no `config`, so one is made with the single flag.
  expect(buildEditionRights('statistics', true).config).toEqual({ design: false });
  expect(getAuthorisationProfileList(true).map(({ name }) => name)).toEqual([
    'deputy',
    'teacherConceptor',
    'contentCreator',
    'statistics',
  ]);
  // Admin comes first in the full list.
  expect(getAuthorisationProfileList()[0]).toEqual({ name: 'admin', profile: admin });
});

describe('the predicates of a family', () => {
  const check = (predicates: object, rights: object, expected: string) => {
    // 'x' is the extra argument for predicates that take an id, so the rows below use 'x' for a
    // group or track that is asked for and 'y' for another.
    expect(granted(predicates, { ...rights, enabled: true }, 'x')).toEqual(names(expected));
    // The same rights without `enabled` must grant nothing.
    expect(granted(predicates, rights, 'x')).toEqual([]);
  };

  // With `['y']` some group is in reach, but not the one asked for, so `hasGroupAccess` is
  // missing. Creating with an empty list does not count as diffusion access.
  it.each<[DiffusionRights, string]>([
    [{ canCreate: true, accessingGroupIds: [] }, 'hasGroupCreationAccess'],
    [{ accessingGroupIds: ['x'] }, 'hasGroupAccess hasSomeGroupsAccess'],
    [
      { canCreate: true, accessingGroupIds: ['y'] },
      'hasGroupCreationAccess hasSomeGroupsAccess hasAnyGroupDiffusionAccess',
    ],
    [{ managingGroupIds: ['x'] }, 'hasGroupModificationAccess hasAnyGroupDiffusionAccess'],
    [{ notifyGroupsIds: ['y'] }, 'hasAnyGroupDiffusionAccess'],
    [{ accessingTrackIds: ['x'], managingTrackIds: ['y'] }, 'hasTrackAccess hasAnyTrackDiffusionAccess'],
    [{ outputs: { scorm: true, application: true } }, 'canExportScorm shouldDisplayAppLinks'],
  ])('of diffusion, for %j', (rights, expected) => check(diffusion, rights, expected));

  // No lesson is passed, so the forum of a lesson opens only through the scope 'all', not through
  // 'ownCapsules'.
  it.each<[AnimationRights, string]>([
    [{ forum: { view: 'ownCapsules', edit: 'none' } }, 'canViewOwnCaspuleForum canAccessForum'],
    [{ forum: { edit: 'all' } }, 'canEditAllForum canAccessForum canAccessForumOnLesson'],
    [{ live: { edit: 'ownCapsules' } }, 'canAccessLive canEditOwnedCapsulesLive'],
    [
      { notifications: { view: 'all' }, campaign: { edit: 'all' } },
      'canViewNotifications hasNotificationAccess canEditCampaigns',
    ],
  ])('of animation, for %j', (rights, expected) => check(animation, rights, expected));

  it.each<[StatisticsRights, string]>([
    [{ global: 'own', capsules: 'own' }, 'canViewGlobalStats canViewOwnCapsuleStats hasCapsulesStatsAccess'],
    [
      { users: 'restricted', capsules: 'none' },
      'canViewUsersStats canViewRestrictedUsersStats hasUsersStatsAccess',
    ],
  ])('of statistics, for %j', (rights, expected) => check(stats, rights, expected));

  it('of edition let nobody create categories who may not edit them', () => {
    // Picked by hand, because the module also exports functions of another shape:
    // `canCreateLesson` reads a whole state and would throw on bare rights.
    const { hasCategoryAccess, hasCategoryCreationAccess } = edition;
    check(
      { hasCategoryAccess, hasCategoryCreationAccess },
      { categories: { create: true } },
      'hasCategoryAccess',
    );
  });
});

describe('one’s own lesson', () => {
  const group = { _id: 'group' };
  // Has neither `all` nor `own` for lessons, so this holder may translate but not edit.
  const translator: EditionRights = { enabled: true, lessons: { translation: { own: true } } };

  // The columns are the lesson, the creator group, whether the acting account owns the lesson, and
  // whether its forum is the member's own. The two answers differ: an owner id counts for editing
  // but not for the forum, and a lesson created by 'member' opens the forum but is not the
  // account's to edit.
  it.each<[edition.LessonActor['lesson'], typeof group | undefined, boolean, boolean]>([
    [{ _creatorGroupId: 'group' }, group, true, true],
    [{ _ownerId: 'account' }, group, true, false],
    [{ _creatorId: 'account' }, group, false, false],
    [{ _creatorId: 'member' }, undefined, false, true],
    [{}, undefined, false, false],
  ])(
    '%j, in group %j, is one to edit: %s, and its forum one’s own: %s',
    (lesson, creatorGroup, isOwn, hasForum) => {
      const asCreator = actingUnder(contentCreator, {}, { creatorGroup });
      const asTranslator = actingUnder({ editionRights: translator }, {}, { creatorGroup });
      expect(editionSelectors.canEditLesson(asCreator, lesson)).toBe(isOwn);
      // The translator cannot edit, so this answer comes from the translation right and must agree
      // with ownership all the same.
      expect(editionSelectors.canTranslateLesson(asTranslator, lesson)).toBe(isOwn);
      expect(editionSelectors.canEditLesson(asTranslator, lesson)).toBe(false);
      // The member's id is passed directly, and the rights reach own forums only, so the answer
      // depends on the creator and the creator group.
      expect(
        animation.canAccessForumOnLesson(contentCreator.animationRights, creatorGroup, 'member', lesson),
      ).toBe(hasForum);
    },
  );

  it('goes by its creator where no account is acted for; missing ids make nobody the owner', () => {
    const { editionRights } = contentCreator;
    expect(
      edition.hasLessonEditionRights({ editionRights, memberId: 'me', lesson: { _creatorId: 'me' } }),
    ).toBe(true);
    // The lesson has no creator and the actor no id; two missing values must not count as equal.
    expect(edition.hasLessonEditionRights({ editionRights, lesson: {} })).toBe(false);
    // An empty account is still an account, so this takes the other branch, where owner and
    // creator group are missing on both sides.
    expect(edition.hasLessonEditionRights({ editionRights, lesson: {}, accessingAccount: {} })).toBe(false);
    // The version in `edition` demands `lessons.all`, which a content creator lacks; the selector
    // of the same name would say yes.
    expect(edition.canCreateLesson(actingUnder(contentCreator))).toBe(false);
  });

  it('waits for validation when its author’s authorisation says so', () => {
    // Validation is given as text, the form in which 'false' would pass a simple truth test.
    const entry = (email: string, validation: string) => ({
      user: { email },
      auth: { editionRights: { lessons: { own: { validation } } } },
    });
    const state = stateWith({
      memberAuthorisations: { authorisations: [entry('a', 'true'), entry('b', 'false')] },
    });
    // 'c' has no authorisation in the list and so waits for nobody.
    expect(['a', 'b', 'c'].map((email) => edition.lessonRequireValidation(state, email))).toEqual([
      true,
      false,
      false,
    ]);
  });
});

describe('groups and tracks in reach', () => {
  const [a, b] = [{ _id: 'a' }, { _id: 'b' }];

  // An empty list leaves no group, `notifyAll` overrides it, and a family that is not enabled does
  // not narrow at all.
  it.each<[DiffusionRights, object[]]>([
    [{ enabled: true, notifyGroupsIds: ['b'] }, [b]],
    [{ enabled: true, notifyGroupsIds: [] }, []],
    [{ enabled: true, notifyGroupsIds: [], notifyAll: true }, [a, b]],
    [{ enabled: false, notifyGroupsIds: [] }, [a, b]],
  ])('under %j may be notified: %j', (diffusionRights, expected) => {
    expect(diffusionSelectors.filterNotificationAllowed(actingUnder({ diffusionRights }), [a, b])).toEqual(
      expected,
    );
  });

  it('are the listed tracks', () => {
    const state = actingUnder({ diffusionRights: { enabled: true, accessingTrackIds: ['b'] } });
    expect(diffusionSelectors.filterTrackByAccess(state, [a, b])).toEqual([b]);
  });

  it('of statistics are the listed groups that are known, whatever the level', () => {
    // The family is not enabled and the level is 'all', yet the lists of groups are still read.
    // 'gone' stands for a group the state does not know.
    const statisticsRights: StatisticsRights = {
      users: 'all',
      usersRestrictedGroups: ['b', 'gone', 'a'],
      globalRestrictedGroups: ['gone'],
    };
    const state = actingUnder(
      { statisticsRights },
      { memberUserGroups: { statsRestrictedUserGroups: { a, b } } },
    );
    // The order follows the listed ids, not the known groups: 'b', 'gone', 'a' becomes b, a.
    expect(statisticsSelectors.getUserStatRestrictedGroups(state)).toEqual([b, a]);
    expect(statisticsSelectors.getGlobalStatRestrictedGroups(state)).toEqual([]);
    // The global list counts as restricted although its one group is unknown and the line before
    // gives an empty result. No access is granted beside these two, as the family is not enabled.
    expect(granted(statisticsSelectors, state)).toEqual([
      'hasRestrictedGlobalStatsGroups',
      'hasRestrictedUsersStatsGroups',
    ]);
  });
});
