import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { PulseIconButton } from '../../buttons/PulseIconButton';
import { useTranslation } from '../../i18n/useTranslation';
import type { IconComponent } from '../../icons/iconProps';
import { RetryIcon } from '../../icons/icons';
import {
  BackTenIcon,
  ForwardTenIcon,
  MutedIcon,
  PauseIcon,
  PlayIcon,
  SoundIcon,
} from '../../icons/playerIcons';

interface ButtonProps {
  readonly onPress: () => void;
  readonly btnStyle: StyleProp<ViewStyle>;
  readonly iconStyle: StyleProp<ViewStyle>;
}

/** A white icon on a dark ground. */
export const VideoButton = ({
  name,
  ...props
}: ButtonProps & { readonly Icon: IconComponent; readonly name: string }) => (
  <PulseIconButton {...props} accessibilityLabel={name} bgColor="white" iconColor="white" />
);

export function MuteButton({ isMute, ...props }: ButtonProps & { readonly isMute: boolean }) {
  const t = useTranslation();
  const name = t(isMute ? 'global-user:player.unmute' : 'global-user:player.mute');
  return <VideoButton {...props} Icon={isMute ? MutedIcon : SoundIcon} name={name} />;
}

export function PlayPauseButton({ isPlaying, ...props }: ButtonProps & { readonly isPlaying: boolean }) {
  const t = useTranslation();
  const name = t(isPlaying ? 'global-user:live.statuses.pause' : 'global-user:player.play');
  return <VideoButton {...props} Icon={isPlaying ? PauseIcon : PlayIcon} name={name} />;
}

export const VideoSoundControl = memo(function VideoSoundControl(props: {
  readonly isMute: boolean;
  readonly onPress: () => void;
}) {
  return <MuteButton {...props} btnStyle={styles.sound} iconStyle={styles.soundIcon} />;
});

interface VideoCenterControlsProps {
  readonly isPlaying: boolean;
  /** A spinner stands in the place of the middle button's picture. */
  readonly isWaiting: boolean;
  readonly offersReplay: boolean;
  readonly showTimeMoveControls: boolean;
  readonly togglePlay: () => void;
  readonly moveBackward: () => void;
  readonly moveForward: () => void;
  readonly replay: () => void;
}

export const VideoCenterControls = memo(function VideoCenterControls(props: VideoCenterControlsProps) {
  const { isPlaying, isWaiting, showTimeMoveControls } = props;
  const t = useTranslation();
  if (props.offersReplay) {
    return (
      <VideoButton
        Icon={RetryIcon}
        name={t('global-user:player.replay')}
        onPress={props.replay}
        btnStyle={styles.main}
        iconStyle={styles.replayIcon}
      />
    );
  }
  const jump = (Icon: IconComponent, name: string, onPress: () => void) =>
    showTimeMoveControls && (
      <VideoButton {...{ Icon, name, onPress }} btnStyle={styles.jump} iconStyle={styles.jumpIcon} />
    );
  return (
    <View style={styles.row}>
      {jump(BackTenIcon, t('global-user:player.jumpBack'), props.moveBackward)}
      <PlayPauseButton
        isPlaying={isPlaying}
        onPress={props.togglePlay}
        btnStyle={styles.main}
        iconStyle={[isPlaying ? styles.pauseIcon : styles.playIcon, isWaiting && styles.unseen]}
      />
      {jump(ForwardTenIcon, t('global-user:player.jumpForward'), props.moveForward)}
    </View>
  );
});

const styles = StyleSheet.create({
  sound: { position: 'absolute', top: 5, right: 5, width: 45, height: 45 },
  soundIcon: { width: 22, height: 22 },
  row: { flexDirection: 'row', alignItems: 'center', direction: 'ltr', pointerEvents: 'box-none' },
  main: { width: 100, height: 100 },
  replayIcon: { width: 60, height: 60 },
  pauseIcon: { width: 45, height: 45 },
  playIcon: { width: 65, height: 65, marginLeft: 12 },
  unseen: { opacity: 0 },
  jump: { width: 65, height: 65 },
  jumpIcon: { width: 35, height: 35 },
});
