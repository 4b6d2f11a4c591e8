import type { TrackRecord } from '@meridane/core/tracks/records';
import type { StyleProp, ViewStyle } from 'react-native';
import { FlatList, StyleSheet, View } from 'react-native';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { SectionTitle } from '../../../components/text/SectionTitle';
import { TrackItemLarge } from '../../../components/tracks/TrackItemLarge';
import type { TrackCardProps } from '../../../components/tracks/trackCard';

interface TracksHorizontalListProps extends Pick<TrackCardProps, 'openLessons' | 'design'> {
  readonly tracks: readonly TrackRecord[];
  readonly title?: string;
  readonly hideTitle?: boolean;
  readonly containerStyle?: StyleProp<ViewStyle>;
  readonly contentContainerStyle?: StyleProp<ViewStyle>;
}

/** Large track cards in a row to be leafed through; nothing without tracks. */
export function TracksHorizontalList({
  tracks,
  openLessons,
  design,
  title,
  hideTitle = false,
  containerStyle,
  contentContainerStyle,
}: TracksHorizontalListProps) {
  const t = useTranslation();
  if (tracks.length === 0) return null;
  return (
    <View style={containerStyle}>
      {!hideTitle && (
        <SectionTitle
          title={title ?? t('global-user:widgets.track.title')}
          barColor={design.mainColor}
          containerStyle={styles.title}
        />
      )}
      <FlatList
        horizontal
        showsHorizontalScrollIndicator={false}
        bounces={false}
        initialNumToRender={6}
        windowSize={3}
        data={tracks}
        keyExtractor={({ _id }) => _id}
        renderItem={({ item }) => (
          <TrackItemLarge track={item} openLessons={openLessons} design={design} style={styles.card} />
        )}
        contentContainerStyle={contentContainerStyle}
      />
    </View>
  );
}

const styles = StyleSheet.create({ title: { marginBottom: 12 }, card: { marginRight: 12 } });
