/*
 * Chooses among tracks by owner, group, category, statistics and catalog, and works out what a
 * change to a lesson means for its tracks. Most filters go through one helper that gives back the
 * kind of collection it got, so callers can pass a list or records by id. Many are memoised on
 * their arguments, which pays only if callers pass the same objects again. Nothing here changes
 * its input: sorting works on a copy, and the changes of a lesson come back as a description for
 * the caller to apply.
 */
import type { CategoryRecord } from '../../categories/records';
import { type Collection, filterCollection, valuesOf } from '../../common/collection';
import { memo } from '../../common/memo';
import { mergeDeep } from '../../common/merge';
import type { LessonRecord } from '../../lessons/records';
import { searchEqual } from '../../recordTexts/search';
import type { ById } from '../../state/status';
import type { SubTrack } from '../../tracks/records';
import { getChildOfCategory } from '../categories/categories';
import { EMPTY_LIST } from '../empty';
import { holdsOneOf, type Identified, idsOf, isSameId, type Maybe } from '../ids';
import type { MemberTrackRecord, TrackUpdates } from './records';

/**
 * Either a list or records by id; code that needs a list goes through valuesOf first.
 */
export type Tracks = Collection<MemberTrackRecord>;

/** Gives a collection of the kind that it got. */
export const keepTracks = <C extends Tracks>(tracks: C, isKept: (track: MemberTrackRecord) => boolean): C =>
  filterCollection<MemberTrackRecord, C>(tracks, isKept);

/**
 * Without tracks this gives an empty list, where privateTracks gives undefined.
 */
export const ownedTracks = <C extends Tracks>(
  ownerId: Maybe<string>,
  tracks: Maybe<C>,
): C | readonly never[] =>
  tracks ? keepTracks(tracks, ({ _ownerId }) => isSameId(_ownerId, ownerId)) : EMPTY_LIST;

/**
 * Keeps the tracks that have an owner at all, whoever that is.
 */
export const privateTracks = <C extends Tracks>(tracks: Maybe<C>): C | undefined =>
  tracks ? keepTracks(tracks, ({ _ownerId }) => !!_ownerId) : undefined;

/**
 * No groups, or an empty collection of them, means no restriction: the same tracks object comes
 * back. Otherwise a track stays if it shares at least one group.
 */
export const filterFromGroups = memo(
  <C extends Tracks>(tracks: C, groups?: Maybe<Collection<Identified>>): C => {
    const ids = idsOf(groups);
    return ids.size > 0 ? keepTracks(tracks, ({ _userGroupIds }) => holdsOneOf(_userGroupIds, ids)) : tracks;
  },
);

/**
 * Without a category all tracks pass. With category "top" only tracks directly in it stay; with
 * the sub-categories as well, a track in "child" below it stays too.
 */
export const getTracksFromCategory = memo(
  <C extends Tracks>(
    tracks: C,
    category?: Maybe<CategoryRecord>,
    categories?: Maybe<Collection<CategoryRecord>>,
    withSubCategories?: boolean,
  ): C => {
    if (!category) return tracks;
    // The category itself is always among the ids, so asking for those below it widens the result
    // and never replaces it.
    const ids = idsOf([category, ...(withSubCategories ? getChildOfCategory(category, categories) : [])]);
    return keepTracks(tracks, ({ _categoryIds }) => holdsOneOf(_categoryIds, ids));
  },
);

/** As soon as anything is asked for, tracks without statistics drop out. */
export const filterTracksStats = memo(
  <C extends Tracks>(
    search: Maybe<string>,
    userGroupId: Maybe<string>,
    tracks: Maybe<C>,
    statsByTrack: Maybe<ById<{ readonly _userGroupIds?: readonly string[] }>>,
  ): C | readonly MemberTrackRecord[] => {
    // An array is needed for the test of emptiness and for the filter below. A search therefore
    // answers with a list even for tracks by id, while the unfiltered case hands back the
    // collection as it came.
    const list = valuesOf<MemberTrackRecord>(tracks);
    if (!tracks || list.length === 0) return EMPTY_LIST;
    if (!search && !userGroupId) return tracks;
    // A track must have an entry in the statistics, match the search and, if a group is given, be
    // listed for it. An entry without groups passes only when no group is asked for.
    return list.filter(({ _id, title }) => {
      const stats = statsByTrack?.[_id];
      return (
        stats && searchEqual(title, search) && (!userGroupId || stats._userGroupIds?.includes(userGroupId))
      );
    });
  },
);

// Catalogs: one of the member's own, and one for each creator group

export const isCatalogTrack = ({ trackType }: MemberTrackRecord): boolean => trackType === 'catalog';

/**
 * Builds a new array at each call, so the exported functions that use it are memoised themselves
 * or return a plain boolean.
 */
const catalogsOf = (tracks: Maybe<Tracks>) => valuesOf(tracks).filter(isCatalogTrack);

/**
 * With a group, the first catalog that names it counts, by record or by bare id. Without one, only
 * a catalog with neither is the member's own.
 */
export const getCatalogTrack = memo(
  (tracks: Maybe<Tracks>, group?: Maybe<Identified>): MemberTrackRecord | undefined =>
    catalogsOf(tracks).find(({ creatorGroup, _creatorGroupId }) =>
      group
        ? isSameId(creatorGroup?._id, group._id) || isSameId(_creatorGroupId, group._id)
        : !creatorGroup && !_creatorGroupId,
    ),
);

export const hasAnyCatalogTrack = (tracks: Maybe<Tracks>, group?: Maybe<Identified>): boolean =>
  !!getCatalogTrack(tracks, group);

/**
 * Reads the creator group's record only, so a catalog with just a group id gets no entry. If two
 * catalogs share a group, the later one in the collection takes the key.
 */
export const getCreatorGroupsCatalogTracksByCreatorGroupId = memo(
  (tracks: Maybe<Tracks>, groups: Maybe<Collection<Identified>>): ById<MemberTrackRecord> => {
    const ids = idsOf(groups);
    return Object.fromEntries(
      catalogsOf(tracks).flatMap((track) =>
        track.creatorGroup && ids.has(track.creatorGroup._id) ? [[track.creatorGroup._id, track]] : [],
      ),
    );
  },
);

// The tracks of a lesson

export const getActiveCreatorGroupsCatalogTracksForLesson = memo(
  <C extends Tracks>(tracks: C, lesson: Maybe<LessonRecord>): C =>
    keepTracks(tracks, ({ _id }) => !!lesson?._accessingTrackIds?.includes(_id)),
);

/** Only the given tracks count: the lesson may also be in tracks that this member does not see. */
export function getTrackUpdatesForLesson(
  tracks: Maybe<Tracks>,
  stored: Maybe<LessonRecord>,
  chosenIds: Maybe<readonly string[]>,
  edited?: Maybe<LessonRecord>,
): TrackUpdates {
  // Both sides are cut down to these ids before they are compared. With a and b known, a lesson
  // stored in a, b and z, with only b chosen, gives a to remove and leaves z alone.
  const known = idsOf(tracks);
  const chosen = (chosenIds ?? []).filter((id) => known.has(id));
  const current = (stored?._accessingTrackIds ?? []).filter((id) => known.has(id));
  return {
    trackIdsToAdd: chosen.filter((id) => !current.includes(id)),
    trackIdsToRemove: current.filter((id) => !chosen.includes(id)),
    modifiedTrackOrgs: (edited?._trackOrganization ?? []).filter((place) => {
      // The merge gives back the stored place itself when the edited one brings nothing new, so
      // comparing references is enough. A place with no stored counterpart always differs from
      // undefined and counts as modified.
      const before = stored?._trackOrganization?.find(({ _trackId }) => _trackId === place._trackId);
      return known.has(place._trackId) && mergeDeep(before, place) !== before;
    }),
  };
}

// Order

/** The highest rank first. */
export const sortSubtracksByRank = (subTracks: Maybe<readonly SubTrack[]>): readonly SubTrack[] =>
  [...(subTracks ?? [])].sort((a, b) => (b.rank ?? 0) - (a.rank ?? 0));

/** Orders the names of groups of lessons, "default" last; it never calls two equal. */
export function sortTrackGroupComparator(first: string, second: string): -1 | 1 {
  // Case and outer spaces are ignored for the comparison only: " Default" is treated as "default",
  // but the names themselves stay as they are.
  const [a, b] = [first, second].map((name) => name.toLowerCase().trim());
  if (a === 'default') return 1;
  // The second name being "default" puts the first one before it, whatever its letters: "zoo"
  // still precedes "default".
  return b !== 'default' && a > b ? 1 : -1;
}
