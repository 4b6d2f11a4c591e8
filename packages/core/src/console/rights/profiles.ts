/*
 * Defines the built-in profiles and hands out their families by name. `deputy` is the base:
 * `admin` adds to it, `teacherConceptor` takes away, and `contentCreator` narrows that further.
 * `PROFILES` pairs them with their names, and the `build…` functions look a name up there, with
 * `deputy` as the fallback. The profiles share nested objects, so these must not be changed in
 * place.
 */
import type { Maybe } from '../ids';
import type { AnimationRights, DiffusionRights, EditionRights, Rights, StatisticsRights } from './records';

// The built-in sets of rights from which a new authorisation starts

export type AuthorisationProfile = Required<Rights>;

/**
 * Spread first in a profile, so that fields written after it win. `satisfies` checks the names of
 * the fields against `DiffusionRights`.
 */
const NO_LISTS = {
  accessingGroupIds: [],
  managingGroupIds: [],
  notifyGroupsIds: [],
  accessingTrackIds: [],
  managingTrackIds: [],
} satisfies DiffusionRights;

/**
 * `as const` keeps the literal values; as plain strings they would not fit `AnimationScope`.
 */
const ALL = { edit: 'all', view: 'all' } as const;
const OWN = { edit: 'ownCapsules', view: 'ownCapsules' } as const;
const NONE = { edit: 'none', view: 'none' } as const;

/**
 * A right that is left out counts as not granted: there is no `design`, `tips` or `suggestions`
 * here. Profiles that spread these families inherit later additions, unless they override them.
 */
export const deputy: AuthorisationProfile = {
  editionRights: {
    enabled: true,
    lessons: { all: true, own: { validation: false }, featuredDate: true },
    categories: { create: true, edit: true },
    config: { creatorGroups: true, authorisations: true },
  },
  diffusionRights: {
    ...NO_LISTS,
    enabled: true,
    publishToCatalog: true,
    accessAll: true,
    manageAll: true,
    canCreate: true,
    notifyAll: true,
    outputs: { scorm: true, web: true, application: true },
    accessAllTracks: true,
    manageAllTracks: true,
    canCreateTrack: true,
  },
  animationRights: { enabled: true, forum: ALL, notifications: ALL, campaign: ALL, live: { edit: 'all' } },
  statisticsRights: { enabled: true, global: 'all', capsules: 'all', users: 'all' },
};

/** A deputy who also edits the design. */
export const admin: AuthorisationProfile = {
  ...deputy,
  editionRights: { ...deputy.editionRights, config: { ...deputy.editionRights.config, design: true } },
};

/** Edits every lesson, but not the frame in which lessons stand. */
export const teacherConceptor: AuthorisationProfile = {
  editionRights: {
    enabled: true,
    lessons: deputy.editionRights.lessons,
    categories: { create: false, edit: false },
  },
  diffusionRights: {
    ...deputy.diffusionRights,
    publishToCatalog: false,
    manageAllTracks: false,
    canCreateTrack: false,
  },
  animationRights: { enabled: true, forum: OWN, notifications: ALL, campaign: NONE },
  statisticsRights: deputy.statisticsRights,
};

/** Makes lessons that somebody else has to validate. */
export const contentCreator: AuthorisationProfile = {
  editionRights: {
    ...teacherConceptor.editionRights,
    lessons: { all: false, own: { validation: true }, featuredDate: false },
  },
  diffusionRights: {
    ...teacherConceptor.diffusionRights,
    manageAll: false,
    canCreate: false,
    notifyAll: false,
  },
  animationRights: { ...teacherConceptor.animationRights, notifications: NONE },
  statisticsRights: { enabled: true, global: 'none', capsules: 'own', users: 'none' },
};

/**
 * The first three families are not enabled, which is enough for their predicates to say no. The
 * outputs matter nevertheless: the selectors for exports and links read them without asking for
 * `enabled`, so a true there would grant them.
 */
export const statistics: AuthorisationProfile = {
  editionRights: {
    enabled: false,
    lessons: { all: false, own: { validation: false }, featuredDate: false },
    categories: { create: false, edit: false },
  },
  diffusionRights: {
    ...NO_LISTS,
    enabled: false,
    accessAll: false,
    manageAll: false,
    canCreate: false,
    notifyAll: false,
    outputs: { scorm: false, web: false, application: false },
    accessAllTracks: false,
    manageAllTracks: false,
    canCreateTrack: false,
  },
  animationRights: { enabled: false, forum: NONE, notifications: NONE, campaign: NONE },
  statisticsRights: deputy.statisticsRights,
};

export interface NamedProfile {
  readonly name: string;
  readonly profile: AuthorisationProfile;
}

/**
 * The names are the keys of this object, so renaming a constant changes the name by which its
 * profile is found. The order written here is the order of the list.
 */
const PROFILES: readonly NamedProfile[] = Object.entries({
  admin,
  deputy,
  teacherConceptor,
  contentCreator,
  statistics,
}).map(([name, profile]) => ({ name, profile }));

/**
 * Admin is recognised by identity, so a copy of the profile would not be left out. Without the
 * flag, the shared list itself is returned.
 */
export const getAuthorisationProfileList = (excludeAdmin?: boolean): readonly NamedProfile[] =>
  excludeAdmin ? PROFILES.filter(({ profile }) => profile !== admin) : PROFILES;

/**
 * Searching the list matches only the listed names; a lookup on a plain object would also find
 * inherited keys such as 'constructor'. A missing or unknown name gives `deputy`.
 */
const profileNamed = (name: Maybe<string>): AuthorisationProfile =>
  PROFILES.find((entry) => entry.name === name)?.profile ?? deputy;

/**
 * This and the next two return the profile's own object, not a copy.
 */
export const buildDiffusionRights = (name?: Maybe<string>): DiffusionRights =>
  profileNamed(name).diffusionRights;
export const buildAnimationRights = (name?: Maybe<string>): AnimationRights =>
  profileNamed(name).animationRights;
export const buildStatisticsRights = (name?: Maybe<string>): StatisticsRights =>
  profileNamed(name).statisticsRights;

/** With tips, the design stays as the profile has it. */
export function buildEditionRights(
  name?: Maybe<string>,
  withoutDesign?: boolean,
  withTips?: boolean,
): EditionRights {
  // Both branches below spread into a new object, which leaves the shared profile as it was.
  // Without flags the shared object itself is returned.
  const rights = profileNamed(name).editionRights;
  // Returns before `withoutDesign` is looked at, so with both flags the tips are added and an
  // admin keeps the design.
  if (withTips) return { ...rights, tips: { all: true } };
  // Spreading a missing `config` is harmless: for `statistics` the result is just `{ design: false
  // }`.
  return withoutDesign ? { ...rights, config: { ...rights.config, design: false } } : rights;
}
