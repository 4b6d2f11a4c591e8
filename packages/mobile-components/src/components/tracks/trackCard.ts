import { lookUp } from '@meridane/core/common/collection';
import type { Design } from '@meridane/core/design/records';
import type { Translate } from '@meridane/core/i18n/translate';
import type { ById } from '@meridane/core/state/status';
import type { TrackRecord } from '@meridane/core/tracks/records';
import type { StyleProp, ViewStyle } from 'react-native';

export interface TrackCardProps {
  readonly track: TrackRecord;
  /** By track, see `countOpenLessonsByTrack`. */
  readonly openLessons: ById<number>;
  readonly design: Pick<Design, 'mainColor' | 'mainColorText'>;
  readonly style?: StyleProp<ViewStyle>;
}

/** What the drawn part of a card gets: it draws again only when its own count has changed. */
export interface CountedTrackProps extends Omit<TrackCardProps, 'openLessons'> {
  /** Nothing when no lesson belongs to the track. */
  readonly nbrOfNonAchievedLessons: number | undefined;
}

export const withOwnCount = <P extends TrackCardProps>({ openLessons, ...props }: P) => ({
  ...props,
  nbrOfNonAchievedLessons: lookUp(openLessons, props.track._id),
});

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
