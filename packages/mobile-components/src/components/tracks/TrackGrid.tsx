/*
 * Lays tracks out in two columns, under a section title unless `hideTitle` is set. Each cell gets
 * the whole `openLessons` map and picks its own count from it.
 */
import type { TrackRecord } from '@meridane/core/tracks/records';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '../i18n/useTranslation';
import { SectionTitle } from '../text/SectionTitle';
import { TrackGridItem } from './TrackGridItem';
import type { TrackCardProps } from './trackCard';

interface TrackGridProps extends Omit<TrackCardProps, 'track'> {
  /**
   * Null, undefined and an empty array are treated alike: not even the title is drawn.
   */
  readonly tracks: readonly TrackRecord[] | null | undefined;
  /** For a grid that continues another. */
  readonly hideTitle?: boolean;
}

/** Tracks in two columns; nothing without tracks. */
export function TrackGrid({ tracks, openLessons, design, style, hideTitle = false }: TrackGridProps) {
  const t = useTranslation();
  if (!tracks?.length) return null;
  return (
    <View style={style}>
      {!hideTitle && (
        <SectionTitle
          title={t('global-user:tracks_plural')}
          barColor={design.mainColor}
          containerStyle={styles.title}
        />
      )}
      <View style={styles.grid}>
        {tracks.map((track, index) => (
          <TrackGridItem
            key={track._id}
            track={track}
            openLessons={openLessons}
            design={design}
            style={index % 2 === 0 ? styles.left : styles.right}
          />
        ))}
      </View>
    </View>
  );
}

/**
 * Each cell is half the grid wide and has its padding on the inner side: in a grid of 400, two
 * cells of 200 each give up 8, which leaves a gap of 16. With an odd number of tracks the last
 * card is alone in its row, and `space-around` puts it in the middle.
 */
const styles = StyleSheet.create({
  title: { marginBottom: 12 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-around' },
  left: { marginBottom: 16, paddingRight: '2%' },
  right: { marginBottom: 16, paddingLeft: '2%' },
});
