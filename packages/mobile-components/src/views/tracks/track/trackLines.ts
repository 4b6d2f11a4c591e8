import { portions } from '@meridane/core/common/portions';
import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import { filterFromSubTrack, getAchievedLessonsInLessons } from '@meridane/core/lessons/lists/filters';
import { lessonsWithoutTracks, subTracks } from '@meridane/core/lessons/lists/trackList';
import type { TrackRecord } from '@meridane/core/tracks/records';
import { sortSubtracksByOrder } from '@meridane/core/tracks/subTracks';

/** One line of a track's page on a large screen. */
export type TrackLine = { readonly key: string } & (
  | {
      readonly kind: 'subTrack';
      readonly name?: string;
      readonly nbAchieved: number;
      readonly nbTotal: number;
    }
  | { readonly kind: 'noTrack' }
  | { readonly kind: 'cards'; readonly lessons: readonly JoinedLesson[] }
);

/** Headings and grids as the lines of one list, of which only those near the screen are drawn. */
export function trackLines(
  lessons: readonly JoinedLesson[],
  track: TrackRecord,
  nbPerLine: number,
): readonly TrackLine[] {
  const grid = (part: string, members: readonly JoinedLesson[]): readonly TrackLine[] =>
    portions(members, nbPerLine).map((cards, line) => ({
      kind: 'cards',
      key: `${part} ${line}`,
      lessons: cards,
    }));
  const lines = sortSubtracksByOrder(subTracks(lessons, track)).flatMap((subTrack): readonly TrackLine[] => {
    const members = filterFromSubTrack(lessons, subTrack);
    const nbAchieved = getAchievedLessonsInLessons(members).length;
    return [
      { kind: 'subTrack', key: subTrack._id, name: subTrack.name, nbAchieved, nbTotal: members.length },
      ...grid(subTrack._id, members),
    ];
  });
  const others = lessonsWithoutTracks(lessons, track);
  if (lines.length > 0 && others.length > 0) lines.push({ kind: 'noTrack', key: 'others' });
  return [...lines, ...grid('others', others)];
}
