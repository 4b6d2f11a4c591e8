/*
 * Draws a track as a pressable row, with the picture on one side and the title and lesson count on
 * the other, and also the placeholder row for the time of loading. Both use the same `row` and
 * `texts` styles, so they line up in a list. The row is given lessons of any tracks and counts its
 * own among them.
 */
import { lowerCase } from '@meridane/core/i18n/letterCase';
import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import { filterFromTrack } from '@meridane/core/lessons/lists/filters';
import { getTrackImage } from '@meridane/core/tracks/lists';
import type { TrackRecord } from '@meridane/core/tracks/records';
import type { StyleProp, ViewStyle } from 'react-native';
import { StyleSheet, View } from 'react-native';
import defaultLessonPicture from '../../assets/images/imagepardefault-lesson.jpg';
import { goToTrack } from '../../navigation/actions';
import { OpacityTouchable } from '../buttons/OpacityTouchable';
import { Skeleton } from '../cards/Skeleton';
import { EMPTY_COLOR, SECONDARY_TEXT_COLOR, TEXT_COLOR } from '../design/colors';
import { useTranslation } from '../i18n/useTranslation';
import { CachedImage } from '../pictures/CachedImage';
import { useAppDispatch } from '../state/hooks';
import { Text } from '../text/Text';

interface TrackLineItemLoaderProps {
  readonly containerStyle?: StyleProp<ViewStyle>;
}

/**
 * Extends the loader's props, so an owner can style the row and its placeholder in the same way.
 */
interface TrackLineItemProps extends TrackLineItemLoaderProps {
  readonly track: TrackRecord;
  /** Those of the track among them are counted. */
  readonly lessons: readonly JoinedLesson[];
}

/** A track as a row, with the number of its lessons. */
export function TrackLineItem({ track, lessons, containerStyle }: TrackLineItemProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  // Runs through the whole list on each render. The same unfiltered list can thus go to every row:
  // of five lessons with two in this track, the count is 2.
  const count = filterFromTrack(lessons, track._id).length;
  // The number is drawn apart from the word so that it can be bold. The word is asked for with at
  // least 1, so for no lessons the row shows 0 with the wording that belongs to 1, while 3 lessons
  // show 3 with the wording for 3.
  return (
    <OpacityTouchable onPress={() => dispatch(goToTrack(track))} style={[styles.row, containerStyle]}>
      <CachedImage
        url={getTrackImage(track, 'mobile')}
        placeHolderImage={defaultLessonPicture}
        style={styles.picture}
      />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.title}>
          {track.title}
        </Text>
        <Text numberOfLines={2} style={styles.count}>
          <Text style={styles.number}>{count}</Text>{' '}
          {lowerCase(t('global-user:lessons', { count: Math.max(1, count) }))}
        </Text>
      </View>
    </OpacityTouchable>
  );
}

/**
 * `pictureToCome` follows `picture` in the array, so its height of 55 replaces the 60 while width
 * and corners stay.
 */
export const TrackLineItemLoader = ({ containerStyle }: TrackLineItemLoaderProps) => (
  <View style={[styles.row, containerStyle]}>
    <Skeleton style={[styles.picture, styles.pictureToCome]} />
    <View style={[styles.texts, styles.bars]}>
      <Skeleton style={styles.titleBar} />
      <Skeleton style={styles.countBar} />
    </View>
  </View>
);

/**
 * The picture's limit of 30% takes effect in rows narrower than about 333: a row of 300 gives it
 * 90 instead of 100. The texts take what remains through `flex: 1`.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  // In half a phone's width, the whole picture would leave no room for the title.
  picture: { width: 100, maxWidth: '30%', height: 60, borderRadius: 5, backgroundColor: EMPTY_COLOR },
  texts: { flex: 1, gap: 2 },
  title: { fontSize: 14, fontWeight: 'bold', color: TEXT_COLOR },
  count: { fontSize: 12, color: SECONDARY_TEXT_COLOR },
  number: { fontWeight: 'bold' },
  pictureToCome: { height: 55 },
  bars: { marginRight: 12 },
  titleBar: { height: 14, borderRadius: 6 },
  countBar: { height: 12, borderRadius: 6 },
});
