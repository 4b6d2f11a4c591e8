/*
 * Answers where a lesson stands in a track, from the placements stored on the lesson. A placement
 * names a track and may name a part of it and a rank. Most lookups go through
 * `getTrackOrgForTrack`, which takes the first placement for the given track, while the tests for
 * a part go by the part's id alone.
 */
import { type Collection, valuesOf } from '../../common/collection';
import { memo } from '../../common/memo';
import type { LessonRecord, Lessons, TrackPlacement } from '../records';

export interface TrackReference {
  readonly _id: string;
}
type MaybeTrack = TrackReference | null | undefined;
type Placements = readonly TrackPlacement[] | null | undefined;
type PlacedLesson = Pick<LessonRecord, '_trackOrganization'>;

/** A lesson's place in a track; null without a track. */
export const getTrackOrgForTrack = (
  placements: Placements,
  track: MaybeTrack,
): TrackPlacement | null | undefined =>
  track ? placements?.find(({ _trackId }) => _trackId === track._id) : null;

/**
 * A missing track or list gives -1, like a track that is not found. `??` keeps index 0, which `||`
 * would turn into -1.
 */
export const getTrackOrgIndexFromTrack = (placements: Placements, track: MaybeTrack): number =>
  (track && placements?.findIndex(({ _trackId }) => _trackId === track._id)) ?? -1;

export const getRankFromTrackOrg = (lesson: PlacedLesson, track: MaybeTrack): number | undefined =>
  getTrackOrgForTrack(lesson._trackOrganization, track)?.rank;

/** The lesson's rank in the track; one that the track does not place has its own rank. Null without a track. */
export function getLessonRank(
  lesson: Pick<LessonRecord, '_trackOrganization' | 'rank'>,
  track: MaybeTrack,
): number | null | undefined {
  if (!track) return null;
  const placement = getTrackOrgForTrack(lesson._trackOrganization, track);
  // The placement decides even when its rank is undefined; the lesson's own rank counts only if
  // there is no placement.
  return placement ? placement.rank : lesson.rank;
}

export const getLessonTrackOrgaData = (
  lesson: PlacedLesson | null | undefined,
  trackId: string | null | undefined,
): TrackPlacement | null | undefined =>
  lesson?._trackOrganization && trackId
    ? getTrackOrgForTrack(lesson._trackOrganization, { _id: trackId })
    : null;

export const getSelectedSubTrackId = (lesson: PlacedLesson, track: MaybeTrack): string | null =>
  getTrackOrgForTrack(lesson._trackOrganization, track)?._subTrackId ?? null;

/**
 * The track of the placement is not compared, so this relies on ids of parts being distinct across
 * tracks.
 */
const isInSubTrack = (lesson: PlacedLesson, subTrackId: string): boolean =>
  !!lesson._trackOrganization?.some(({ _subTrackId }) => _subTrackId === subTrackId);

export const getLessonsInSubTrack = memo(
  <L extends PlacedLesson>(lessons: Lessons<L>, subTrackId: string | null | undefined): readonly L[] =>
    subTrackId ? valuesOf(lessons).filter((lesson) => isInSubTrack(lesson, subTrackId)) : [],
);

export const getLessonsNotInSubtracks = memo(
  <L extends PlacedLesson>(
    lessons: Lessons<L>,
    subTracks: Collection<TrackReference> | null | undefined,
  ): readonly L[] => {
    // Without any parts the list of ids is empty, and all lessons are returned.
    const ids = valuesOf(subTracks).map(({ _id }) => _id);
    return valuesOf(lessons).filter((lesson) => !ids.some((id) => isInSubTrack(lesson, id)));
  },
);

export const isLessonInOneOfUsersTracks = (lesson: Pick<LessonRecord, '_accessingTrackIds'>): boolean =>
  !!lesson._accessingTrackIds?.length;

/**
 * Counts only tracks that are in the given collection: a lesson with the id 'x' alone passes the
 * check above, but not this one if `tracks` lacks 'x'.
 */
export const isLessonInOneOfUsersExistingTracks = (
  lesson: Pick<LessonRecord, '_accessingTrackIds'>,
  tracks: Collection<TrackReference> | null | undefined,
): boolean => valuesOf(tracks).some(({ _id }) => lesson._accessingTrackIds?.includes(_id));
