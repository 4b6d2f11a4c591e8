/*
 * Answers what a family of diffusion rights grants over groups, tracks and outputs. The tests may
 * return a flag, a list length or undefined, and `allows` turns that into a boolean after checking
 * that the family is enabled. Group and track rights follow one pattern: a flag for everything, or
 * else a list of ids.
 */
import type { Maybe } from '../ids';
import { isEnabled, predicateOf } from './family';
import type { DiffusionRights } from './records';

const allows = predicateOf<DiffusionRights>();

// Groups of learners

export const hasGroupCreationAccess = allows(({ canCreate }) => canCreate);
export const hasAllGroupAccess = allows(({ accessAll }) => accessAll);
/**
 * An empty list has length 0 and so counts as no access.
 */
export const hasSomeGroupsAccess = allows(
  ({ accessAll, accessingGroupIds }) => accessAll || accessingGroupIds?.length,
);
export const hasGroupAccess = allows(
  ({ accessAll, accessingGroupIds }, groupId: string) => accessAll || accessingGroupIds?.includes(groupId),
);
/**
 * Managing and accessing are separate: `manageAll` alone leaves `hasGroupAccess` false.
 */
export const hasGroupModificationAccess = allows(
  ({ manageAll, managingGroupIds }, groupId: string) => manageAll || managingGroupIds?.includes(groupId),
);
/**
 * The right to create counts here only with a group in reach: `canCreate` with `[]` is false, with
 * `['y']` true.
 */
export const hasAnyGroupDiffusionAccess = allows(
  (rights) =>
    rights.accessAll ||
    rights.manageAll ||
    rights.notifyAll ||
    (rights.canCreate && rights.accessingGroupIds?.length) ||
    rights.managingGroupIds?.length ||
    rights.notifyGroupsIds?.length,
);

/**
 * Undefined means there is no list to narrow by; an empty list is handed on and means no group at
 * all.
 */
export const accessNotificationGroups = (rights: Maybe<DiffusionRights>): readonly string[] | undefined =>
  isEnabled(rights) ? rights.notifyGroupsIds : undefined;

// Tracks

export const hasTrackCreationAccess = allows(({ canCreateTrack }) => canCreateTrack);
export const hasTrackAccess = allows(
  ({ accessAllTracks, accessingTrackIds }, trackId: string) =>
    accessAllTracks || accessingTrackIds?.includes(trackId),
);
export const hasTrackModificationAccess = allows(
  ({ manageAllTracks, managingTrackIds }, trackId: string) =>
    manageAllTracks || managingTrackIds?.includes(trackId),
);
/**
 * Unlike with groups, the right to create is enough by itself, and so is one track in reach.
 */
export const hasAnyTrackDiffusionAccess = allows(
  (rights) =>
    rights.accessAllTracks ||
    rights.manageAllTracks ||
    rights.canCreateTrack ||
    rights.accessingTrackIds?.length ||
    rights.managingTrackIds?.length,
);

// Where lessons may go

export const hasPublishToCatalogRights = allows(({ publishToCatalog }) => publishToCatalog);
export const canExportScorm = allows(({ outputs }) => outputs?.scorm);
export const shouldDisplayWebappLinks = allows(({ outputs }) => outputs?.web);
export const shouldDisplayAppLinks = allows(({ outputs }) => outputs?.application);
