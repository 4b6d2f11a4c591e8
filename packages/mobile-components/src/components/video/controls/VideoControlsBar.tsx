import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '../../i18n/useTranslation';
import { StopIcon } from '../../icons/playerIcons';
import { MuteButton, PlayPauseButton, VideoButton } from './buttons';

interface VideoControlsBarProps {
  readonly isPlaying: boolean;
  readonly isMute: boolean;
  readonly onPlayPausePress: () => void;
  readonly onStopPress: () => void;
  readonly onMuteTooglePress: () => void;
}

/** Controls below a video, for when its picture has to stay free. */
export const VideoControlsBar = memo(function VideoControlsBar(props: VideoControlsBarProps) {
  const { isPlaying, isMute } = props;
  const t = useTranslation();
  return (
    <View style={styles.bar}>
      <MuteButton
        isMute={isMute}
        onPress={props.onMuteTooglePress}
        btnStyle={[styles.button, styles.mute]}
        iconStyle={styles.icon}
      />
      <PlayPauseButton
        isPlaying={isPlaying}
        onPress={props.onPlayPausePress}
        btnStyle={styles.button}
        iconStyle={isPlaying ? styles.pauseIcon : styles.playIcon}
      />
      <VideoButton
        Icon={StopIcon}
        name={t('global-user:player.stop')}
        onPress={props.onStopPress}
        btnStyle={styles.button}
        iconStyle={styles.icon}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  bar: {
    width: '100%',
    minHeight: 42,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#1C1C1C',
  },
  button: { width: 48, height: 42 },
  mute: { position: 'absolute', left: 6, opacity: 0.7 },
  icon: { width: 30, height: 30 },
  playIcon: { width: 32, height: 32 },
  // The drawing of the pause fills its box; that of the triangle leaves a margin.
  pauseIcon: { width: 22, height: 22 },
});
