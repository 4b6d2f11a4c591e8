import type { Design } from '@meridane/core/design/records';
import type { Translate } from '@meridane/core/i18n/translate';
import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import { filterFromTrack, getAchievedLessonsInLessons } from '@meridane/core/lessons/lists/filters';
import type { TrackRecord } from '@meridane/core/tracks/records';
import type { StyleProp, ViewStyle } from 'react-native';

export interface TrackCardProps {
  readonly track: TrackRecord;
  /** What the learner may see: the lessons of the track among them are counted. */
  readonly lessons: readonly JoinedLesson[] | null | undefined;
  readonly design: Pick<Design, 'mainColor' | 'mainColorText'>;
  readonly style?: StyleProp<ViewStyle>;
}

/**
 * What the drawn part of a card gets in place of the lessons: their list changes with every answer, the count hardly
 * ever, and only then the card draws again.
 */
export interface CountedTrackProps extends Omit<TrackCardProps, 'lessons'> {
  /** Nothing when no lesson belongs to the track. */
  readonly nbrOfNonAchievedLessons: number | undefined;
}

export function countLessons<P extends TrackCardProps>({ lessons, ...props }: P) {
  const ofTrack = filterFromTrack(lessons, props.track._id);
  const nbrOfNonAchievedLessons =
    ofTrack.length > 0 ? ofTrack.length - getAchievedLessonsInLessons(ofTrack).length : undefined;
  return { ...props, nbrOfNonAchievedLessons };
}

/** What a screen reader says of a card: its title, and what the disc in the corner shows. */
export function trackLabel(
  t: Translate,
  { track, nbrOfNonAchievedLessons: count }: CountedTrackProps,
): string {
  const title = track.title ?? '';
  if (count === undefined) return title;
  if (count === 0) return `${title}, ${t('global-user:completed')}`;
  return `${title}, ${count} ${t('global-user:widgets.recommendedTracks.remainingCapsules', { count })}`;
}
