/*
 * Draws a track as a card of a given width: the picture above, up to two lines of title below, and
 * the whole of it opens the track. As in `TrackGridItem`, the outer component reduces the map of
 * open lessons to one count, so that the memoised card need not draw again for changes in other
 * tracks.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { goToTrack } from '../../navigation/actions';
import { OpacityTouchable } from '../buttons/OpacityTouchable';
import { EMPTY_COLOR, TEXT_COLOR } from '../design/colors';
import { ELEVATION_STYLES } from '../elevation/elevation';
import { useTranslation } from '../i18n/useTranslation';
import { useAppDispatch } from '../state/hooks';
import { ClampedText } from '../text/ClampedText';
import { largeTrackStyles, SIZE } from './largeTrack';
import { TrackPicture } from './TrackPicture';
import { type CountedTrackProps, type TrackCardProps, trackLabel, withOwnCount } from './trackCard';

interface WithSize {
  /** The width. */
  readonly size?: number;
}

/** A track as a card for rows on the home page and on large screens. */
export const TrackItemLarge = (props: TrackCardProps & WithSize) => <LargeCard {...withOwnCount(props)} />;

/**
 * `style` comes after the width in the style array, so a width in it would override `size`. What
 * is left in `picture` feeds both the spoken label and `TrackPicture`, which keeps the two in
 * agreement.
 */
const LargeCard = memo(function LargeCard({ size = SIZE, style, ...picture }: CountedTrackProps & WithSize) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const { track } = picture;
  return (
    <OpacityTouchable
      accessibilityLabel={trackLabel(t, picture)}
      onPress={() => dispatch(goToTrack(track))}
      style={[styles.column, { width: size }, style]}
    >
      <View style={[largeTrackStyles.picture, styles.raised]}>
        <TrackPicture {...picture} radius={largeTrackStyles.picture.borderRadius} inset={6} />
      </View>
      <View style={styles.text}>
        <ClampedText numberOfLines={2} lineHeight={16} style={styles.title}>
          {track.title}
        </ClampedText>
      </View>
    </OpacityTouchable>
  );
});

/**
 * The text box is as high as two title lines of 16, so a short title does not make the card lower
 * than its neighbours. With the picture of 132 and the margin of 6, the content is 170 high.
 */
const styles = StyleSheet.create({
  column: { alignItems: 'center' },
  raised: { backgroundColor: EMPTY_COLOR, ...ELEVATION_STYLES.lvl1 },
  text: { height: 32, marginTop: 6 },
  title: { fontSize: 14, fontWeight: 'bold', letterSpacing: -0.25, textAlign: 'center', color: TEXT_COLOR },
});
