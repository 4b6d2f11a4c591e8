/*
 * Draws a track as a picture in a fixed ratio with a one-line title below, and opens the track on
 * a press. The exported component only replaces the map of open lessons with this track's own
 * count. The memoised card behind it can therefore skip drawing when the map changes for another
 * track.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { goToTrack } from '../../navigation/actions';
import { RatioBox } from '../cards/RatioBox';
import { EMPTY_COLOR } from '../design/colors';
import { ELEVATION_STYLES } from '../elevation/elevation';
import { useTranslation } from '../i18n/useTranslation';
import { useLowScreen } from '../layout/useLowScreen';
import { useAppDispatch } from '../state/hooks';
import { Text } from '../text/Text';
import { TrackPicture } from './TrackPicture';
import { type CountedTrackProps, type TrackCardProps, trackLabel, withOwnCount } from './trackCard';

/** A track as a card that takes half the width. */
export const TrackGridItem = (props: TrackCardProps) => <GridCard {...withOwnCount(props)} />;

/**
 * `memo` compares the props one by one, so `track`, `design` and `style` have to keep their
 * identity between renders for it to help; a style object built inline would defeat it.
 */
const GridCard = memo(function GridCard({ style, ...picture }: CountedTrackProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const isLow = useLowScreen();
  const { track } = picture;
  // The title is hidden from screen readers because the label of the box already says it.
  return (
    <View style={[styles.column, style]}>
      <RatioBox
        ratio={1.33333}
        accessibilityLabel={trackLabel(t, picture)}
        onPress={() => dispatch(goToTrack(track))}
        style={[styles.box, isLow && styles.lowBox]}
      >
        <TrackPicture {...picture} radius={RADIUS} inset={4} />
      </RatioBox>
      <Text aria-hidden numberOfLines={1} style={styles.title}>
        {track.title}
      </Text>
    </View>
  );
});

/**
 * Shared by the box and the picture in it, so that their corners coincide.
 */
const RADIUS = 5;

const styles = StyleSheet.create({
  column: { width: '50%', maxWidth: '100%', alignItems: 'center' },
  box: { width: '100%', borderRadius: RADIUS, backgroundColor: EMPTY_COLOR, ...ELEVATION_STYLES.lvl1 },
  /** Its title stays in view. */
  lowBox: { maxWidth: 240 },
  title: { marginTop: 4, fontSize: 13, fontWeight: 'bold', color: '#4A4A4A' },
});
