import { valuesOf } from '../../common/collection';
import { memo } from '../../common/memo';
import type { SubTrack, TrackRecord } from '../../tracks/records';
import { sortSubtracksByOrder } from '../../tracks/subTracks';
import type { JoinedLesson } from '../joinedLesson';
import type { LessonRecord, Lessons } from '../records';
import { sortLessonsByRank } from './order';
import { getTrackOrgForTrack } from './trackPlacement';

type MaybeTrack = Pick<TrackRecord, '_id' | 'subTracks'> | null | undefined;

/** The part of a track in which a lesson stands; null when it stands in none. */
export function getSubTrack(lesson: LessonRecord, track: MaybeTrack): SubTrack | null {
  const subTrackId = getTrackOrgForTrack(lesson._trackOrganization, track)?._subTrackId;
  return (subTrackId && track?.subTracks?.find(({ _id }) => _id === subTrackId)) || null;
}

const WITHOUT_SUB_TRACK = 'withoutsubtrack';

/** The lessons by the id of their part of the track; a lesson may stand in several parts. */
export const groupBySubTrack = memo(
  <L extends LessonRecord>(
    lessons: Lessons<L>,
    track: MaybeTrack,
  ): Readonly<Record<string, readonly L[]>> => {
    const groups: Record<string, L[]> = {};
    for (const lesson of valuesOf(lessons)) {
      const ids = (lesson._trackOrganization ?? [])
        .filter(({ _trackId }) => _trackId === track?._id)
        .map(({ _subTrackId }) => _subTrackId || WITHOUT_SUB_TRACK);
      for (const id of new Set(ids.length > 0 ? ids : [WITHOUT_SUB_TRACK])) {
        groups[id] ??= [];
        groups[id].push(lesson);
      }
    }
    return groups;
  },
);

/** The parts of the track in which the lessons stand, each once. */
export const subTracks = memo((lessons: Lessons<LessonRecord>, track: MaybeTrack): readonly SubTrack[] => [
  ...new Set(valuesOf(lessons).flatMap((lesson) => getSubTrack(lesson, track) ?? [])),
]);

export const lessonsWithoutTracks = memo(
  <L extends LessonRecord>(lessons: Lessons<L>, track: MaybeTrack): readonly L[] =>
    valuesOf(lessons).filter((lesson) => !getSubTrack(lesson, track)),
);

/** Remembered by all that it says: a line of the list is drawn again only when something in it has changed. */
const placeLesson = memo(
  <L extends JoinedLesson>(
    lesson: L,
    subTrack: SubTrack,
    nbInTrack: number,
    isLast: boolean,
    /** 0 for a lesson without a heading. */
    nbTotalInTrack: number,
    nbCompletedInTrack: number,
  ): L => ({
    ...lesson,
    subTrack,
    nbInTrack,
    ...(isLast && { lastOfTrack: true }),
    ...(nbTotalInTrack > 0 && { firstOfTrack: true, nbTotalInTrack }),
    ...(nbCompletedInTrack > 0 && { nbCompletedInTrack }),
  }),
);

/**
 * The list of a track: its parts one after the other, then the lessons that stand in none. The first lesson of a part
 * carries what the heading above it shows.
 */
export const lessonsWithSubTrack = memo(
  <L extends JoinedLesson>(lessons: Lessons<L>, track: MaybeTrack): readonly L[] => {
    const ranked = sortLessonsByRank(lessons, track);
    if (!track) return ranked;
    const parts = sortSubtracksByOrder(subTracks(ranked, track));
    const inParts = parts.flatMap((subTrack, position) => {
      const members = ranked.filter((lesson) => getSubTrack(lesson, track) === subTrack);
      // Parts of one name that follow each other share a heading.
      const hasHeading = position === 0 || parts[position - 1].name !== subTrack.name;
      const nbCompleted = members.filter(({ lessonAchieved }) => lessonAchieved).length;
      return members.map((lesson, i) => {
        const isFirst = i === 0 && hasHeading;
        const isLast = i === members.length - 1;
        return placeLesson(
          lesson,
          subTrack,
          i + 1,
          isLast,
          isFirst ? members.length : 0,
          isFirst ? nbCompleted : 0,
        );
      });
    });
    return [...inParts, ...lessonsWithoutTracks(ranked, track)];
  },
);
