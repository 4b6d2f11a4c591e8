import type { Design } from '@meridane/core/design/records';
import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ActionButton } from '../../../components/buttons/ActionButton';
import { RatioBox } from '../../../components/cards/RatioBox';
import { INACTIVE_COLOR, TEXT_COLOR } from '../../../components/design/colors';
import { ELEVATION_STYLES } from '../../../components/elevation/elevation';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { Announcement } from '../../../components/notices/Announcement';
import { CachedImage } from '../../../components/pictures/CachedImage';
import { Text } from '../../../components/text/Text';
import { PodcastControls } from './PodcastControls';
import { type Podcast, usePodcast } from './usePodcast';

const PodcastTitle = ({ title, color }: { readonly title: string | null; readonly color: string }) => (
  <Text accessibilityRole="header" style={[styles.title, { color }]}>
    {title}
  </Text>
);

interface PodcastCoverProps extends Pick<Podcast, 'coverImageUrl'> {
  readonly containerStyle: StyleProp<ViewStyle>;
}

const PodcastCover = ({ coverImageUrl, containerStyle }: PodcastCoverProps) => (
  <RatioBox ratio={1} style={[styles.cover, containerStyle]}>
    <CachedImage url={coverImageUrl} style={styles.picture} />
  </RatioBox>
);

export function PodcastPlayer({ design, ...podcast }: Podcast & { readonly design: Design }) {
  const t = useTranslation();
  const player = usePodcast(podcast);
  const [coverSize, setCoverSize] = useState(0);
  return (
    <>
      <PodcastTitle title={podcast.title} color={design.mainColor} />
      <View
        onLayout={({ nativeEvent: { layout } }) => setCoverSize(Math.min(layout.width, layout.height))}
        style={styles.coverArea}
      >
        <PodcastCover coverImageUrl={podcast.coverImageUrl} containerStyle={{ width: coverSize }} />
      </View>
      <View style={styles.controlArea}>
        {player.isInError ? (
          <>
            <Announcement text={t('global-user:audioLoadingError')} style={styles.error} />
            <ActionButton
              text={t('global-user:retry')}
              textColor={design.mainColorText}
              bgColor={design.mainColor}
              btnStyle={styles.retry}
              onPress={player.retry}
            />
          </>
        ) : (
          <PodcastControls
            sliderColor={design.mainColor}
            maxTime={player.duration}
            currentTime={player.currentTime}
            isLoading={player.isLoading}
            isPlaying={player.isPlaying}
            onPlayPauseToggle={player.toggle}
            onMoveBackwardPress={player.moveBackward}
            onMoveForwardPress={player.moveForward}
            onProgressBarChange={player.seek}
          />
        )}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  title: { fontSize: 18, fontWeight: 'bold', letterSpacing: -0.25 },
  coverArea: { flex: 1, marginVertical: 16, alignItems: 'center', justifyContent: 'center' },
  cover: { position: 'absolute', borderRadius: 5, backgroundColor: INACTIVE_COLOR, ...ELEVATION_STYLES.lvl2 },
  picture: { ...StyleSheet.absoluteFill, borderRadius: 5 },
  controlArea: { minHeight: 125, alignItems: 'center', justifyContent: 'center' },
  error: {
    width: 280,
    marginBottom: 8,
    fontSize: 16,
    letterSpacing: -0.15,
    color: TEXT_COLOR,
    textAlign: 'center',
  },
  retry: { height: 40, minWidth: 180 },
});
