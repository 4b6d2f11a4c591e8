/*
 * Lays a track's picture and, over it, the disc with the open lessons into whatever box the parent
 * provides. It adds no view around them and both are positioned absolutely, so the parent has to
 * have a size of its own.
 */
import type { Design } from '@meridane/core/design/records';
import { getTrackImage } from '@meridane/core/tracks/lists';
import type { TrackRecord } from '@meridane/core/tracks/records';
import { StyleSheet } from 'react-native';
import defaultLessonPicture from '../../assets/images/imagepardefault-lesson.jpg';
import { CachedImage } from '../pictures/CachedImage';
import { TrackPastille } from './TrackPastille';

interface TrackPictureProps {
  readonly track: TrackRecord;
  /**
   * Undefined leaves out the disc, whereas 0 shows it as done. A plain truth test in place of the
   * comparison with undefined would lose the finished tracks.
   */
  readonly nbrOfNonAchievedLessons: number | undefined;
  readonly design: Pick<Design, 'mainColor' | 'mainColorText'>;
  /**
   * The picture rounds its own corners, so callers pass the radius of the surrounding box.
   */
  readonly radius: number;
  /** How far the disc stays from the corner. */
  readonly inset: number;
}

/** Fills its box with a track's picture, and puts the learner's progress into the corner. */
export const TrackPicture = ({
  track,
  nbrOfNonAchievedLessons,
  design: { mainColor, mainColorText },
  radius,
  inset,
}: TrackPictureProps) => (
  <>
    <CachedImage
      url={getTrackImage(track, 'mobile')}
      placeHolderImage={defaultLessonPicture}
      style={[StyleSheet.absoluteFill, { borderRadius: radius }]}
    />
    {nbrOfNonAchievedLessons !== undefined && (
      <TrackPastille
        nbrOfNonAchievedLessons={nbrOfNonAchievedLessons}
        bgColor={mainColor}
        textColor={mainColorText}
        style={{ position: 'absolute', top: inset, right: inset }}
      />
    )}
  </>
);
