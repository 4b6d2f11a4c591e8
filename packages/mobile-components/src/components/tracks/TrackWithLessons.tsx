/*
 * Draws a track as a pressable row: its picture, its title, the number of remaining lessons and
 * small pictures of the first of them. The caller supplies `remaining` already filtered, as
 * `TrackCardWithLessons` does from the store, and here it is only counted and cut.
 */
import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import { getTrackImage } from '@meridane/core/tracks/lists';
import type { TrackRecord } from '@meridane/core/tracks/records';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import defaultLessonPicture from '../../assets/images/imagepardefault-lesson.jpg';
import { goToTrack } from '../../navigation/actions';
import { OpacityTouchable } from '../buttons/OpacityTouchable';
import { EMPTY_COLOR, INACTIVE_COLOR, SECONDARY_TEXT_COLOR, TEXT_COLOR } from '../design/colors';
import { ELEVATION_STYLES } from '../elevation/elevation';
import { useTranslation } from '../i18n/useTranslation';
import { LessonPicture } from '../lessons/LessonPicture';
import { CachedImage } from '../pictures/CachedImage';
import { useAppDispatch } from '../state/hooks';
import { Text } from '../text/Text';

export interface TrackWithLessonsProps {
  readonly track: TrackRecord;
  /** The track's lessons that are still to be achieved, in their order. */
  readonly remaining: readonly JoinedLesson[];
  /**
   * Changes measures only: the frame, the spacing of the texts and the size of the thumbnails. The
   * content stays the same.
   */
  readonly isLarge?: boolean;
  readonly style?: StyleProp<ViewStyle>;
}

/**
 * The most lesson pictures in a row. A further square for the rest may follow, so up to seven
 * squares have to fit.
 */
const THUMBNAILS = 6;

/** A track as a line, with the lessons that are left of it. */
export function TrackWithLessons({ track, remaining, isLarge = false, style }: TrackWithLessonsProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  // Counts all that remain, not only those pictured, so the text and the "+" square agree.
  const count = remaining.length;
  // Used for the lesson pictures and for the "+" square alike, which keeps them the same size.
  const thumbnail = isLarge ? styles.largeThumbnail : styles.thumbnail;
  // With 9 lessons left, six pictures and "+3" appear; with exactly 6 there is no extra square,
  // and with none the whole strip is absent. The wording is asked for with at least 1, so 0 is
  // shown with the text for 1. The strip is hidden from screen readers, as the count above it
  // already says how many are left.
  return (
    <OpacityTouchable onPress={() => dispatch(goToTrack(track))} style={[styles.row, style]}>
      <View style={[styles.frame, isLarge ? styles.largeFrame : styles.smallFrame]}>
        <CachedImage
          url={getTrackImage(track, 'mobile')}
          placeHolderImage={defaultLessonPicture}
          style={styles.picture}
        />
      </View>
      <View style={[styles.texts, isLarge && styles.largeTexts]}>
        <Text numberOfLines={1} style={styles.title}>
          {track.title}
        </Text>
        <Text numberOfLines={2} style={styles.count}>
          <Text style={styles.number}>{count}</Text>{' '}
          {t('global-user:widgets.recommendedTracks.remainingCapsules', { count: Math.max(1, count) })}
        </Text>
        {count > 0 && (
          <View aria-hidden style={styles.thumbnails}>
            {remaining.slice(0, THUMBNAILS).map((lesson) => (
              <LessonPicture key={lesson._id} lesson={lesson} style={thumbnail} />
            ))}
            {count > THUMBNAILS && (
              <View style={[thumbnail, styles.more]}>
                <Text style={styles.moreText}>{`+${count - THUMBNAILS}`}</Text>
              </View>
            )}
          </View>
        )}
      </View>
    </OpacityTouchable>
  );
}

/**
 * The frame does not clip its content, so the picture needs the same radius as the frame.
 */
const RADIUS = 5;

/**
 * The frames set only a width, and `aspectRatio` gives the height: the large one's minimum of 150
 * makes it 90 high. That minimum holds until the row is 750 wide, where 20% reaches 150. Seven
 * small thumbnails need 7 × 25 for themselves, 6 × 5 for the gaps and 5 for the last one's margin,
 * 210 in all; `flexShrink` lets them narrow when there is less.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', marginVertical: 10 },
  frame: {
    aspectRatio: 1.66667,
    borderRadius: RADIUS,
    backgroundColor: EMPTY_COLOR,
    ...ELEVATION_STYLES.lvl1,
  },
  smallFrame: { width: '35%' },
  largeFrame: { width: '20%', minWidth: 150 },
  picture: { ...StyleSheet.absoluteFill, borderRadius: RADIUS },
  texts: { flex: 1, paddingLeft: 12, gap: 2 },
  largeTexts: { paddingLeft: 20, gap: 5 },
  title: { fontSize: 14, fontWeight: 'bold', color: TEXT_COLOR },
  count: { fontSize: 12, color: SECONDARY_TEXT_COLOR },
  number: { fontWeight: 'bold' },
  thumbnails: { flexDirection: 'row', gap: 5, marginTop: 4 },
  // Seven of them are wider than what the narrowest phones leave.
  thumbnail: { width: 25, height: 25, flexShrink: 1, borderRadius: RADIUS },
  largeThumbnail: { width: 35, height: 35, flexShrink: 1, borderRadius: RADIUS },
  more: { marginLeft: 5, alignItems: 'center', justifyContent: 'center', backgroundColor: INACTIVE_COLOR },
  moreText: { fontSize: 10, color: TEXT_COLOR },
});
