import type { Sound } from '@meridane/platform/sound';
import { StyleSheet, View } from 'react-native';
import { Pressable } from '../buttons/Pressable';
import { PulseIconButton } from '../buttons/PulseIconButton';
import { PLAIN_BUTTON_COLOR, TEXT_COLOR } from '../design/colors';
import { ELEVATION_STYLES } from '../elevation/elevation';
import { useTranslation } from '../i18n/useTranslation';
import { MutedIcon, PauseIcon, PlayIcon, SoundIcon } from '../icons/playerIcons';
import { useMeasuredWidth } from '../layout/useMeasuredWidth';
import { useSpoken } from '../notices/useSpoken';
import { DoubleBounce } from '../progress/DoubleBounce';
import { Text } from '../text/Text';
import { AudioSeekSlider, PILL_TRACK_COLOR } from './AudioSeekSlider';
import { formatTime } from './formatTime';
import { type PlaybackOptions, usePlayback } from './usePlayback';
import { POSITION_INTERVAL } from './usePolledPosition';

interface AudioPlayerViewProps extends PlaybackOptions {
  readonly audioRef?: Sound;
  readonly isLoading?: boolean;
  readonly isInError?: boolean;
  readonly disableControls?: boolean;
  readonly disableContainerPress?: boolean;
  readonly onContainerPress?: () => void;
}

const PILL_WIDTH = 290;
const SLIDER_LENGTH = 85;

/** The pill of a sound: play and pause, the time, a slider, and muting. */
export function AudioPlayerView({
  audioRef,
  isLoading = false,
  isInError = false,
  disableControls = false,
  disableContainerPress = false,
  onContainerPress,
  interval = POSITION_INTERVAL,
  ...options
}: AudioPlayerViewProps) {
  const t = useTranslation();
  const playback = usePlayback(audioRef, { ...options, interval });
  const { isPlaying, isMuted, currentTime, duration } = playback;
  const button = {
    bgColor: TEXT_COLOR,
    iconColor: TEXT_COLOR,
    btnStyle: styles.button,
    disabled: disableControls,
  };
  // In a card or a list of a narrow phone there is less room than a pill takes: the slider gives way.
  const [width, measure] = useMeasuredWidth();
  const sliderLength = Math.max(20, SLIDER_LENGTH + (width || PILL_WIDTH) - PILL_WIDTH);
  const errorText = t('global-user:errorTryAgain');
  useSpoken(isInError ? errorText : '');
  const playText = t('global-user:player.play');

  return (
    // Every touch on the pill ends here: a card around it must not turn.
    <Pressable accessible={false} tabIndex={-1} onLayout={measure} style={styles.pill}>
      <View aria-hidden={!disableContainerPress} style={styles.row}>
        {isInError ? (
          <Text style={styles.error}>{errorText}</Text>
        ) : (
          <>
            {isLoading ? (
              <View style={styles.button}>
                <DoubleBounce size={10} color={TEXT_COLOR} />
              </View>
            ) : (
              <PulseIconButton
                {...button}
                Icon={isPlaying ? PauseIcon : PlayIcon}
                iconStyle={isPlaying ? styles.pause : styles.play}
                accessibilityLabel={isPlaying ? t('global-user:live.statuses.pause') : playText}
                onPress={playback.togglePlay}
              />
            )}
            <Text
              numberOfLines={1}
              style={styles.time}
            >{`${formatTime(currentTime)} / ${formatTime(duration)}`}</Text>
            {audioRef ? (
              <AudioSeekSlider
                currentTime={currentTime}
                max={duration}
                interval={interval}
                sliderLength={sliderLength}
                onValuesChange={playback.seek}
                onValuesChangeFinish={playback.endSeek}
                containerStyle={styles.slider}
              />
            ) : (
              <View style={[styles.slider, styles.bar, { width: sliderLength }]} />
            )}
            <PulseIconButton
              {...button}
              Icon={isMuted ? MutedIcon : SoundIcon}
              iconStyle={styles.sound}
              accessibilityLabel={t(isMuted ? 'global-user:player.unmute' : 'global-user:player.mute')}
              onPress={playback.toggleMute}
            />
          </>
        )}
      </View>
      {!disableContainerPress && (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={isInError ? errorText : playText}
          aria-busy={isLoading}
          onPress={() => onContainerPress?.()}
          style={styles.cover}
        />
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  pill: {
    width: PILL_WIDTH,
    maxWidth: '100%',
    height: 54,
    padding: 8,
    borderRadius: 27,
    backgroundColor: PLAIN_BUTTON_COLOR,
    ...ELEVATION_STYLES.lvl2,
  },
  cover: { ...StyleSheet.absoluteFill, borderRadius: 27 },
  row: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  button: { width: 38, height: 38, alignItems: 'center', justifyContent: 'center' },
  play: { width: 22, height: 22, marginLeft: 4 },
  pause: { width: 15, height: 15 },
  sound: { width: 18, height: 18 },
  time: { fontSize: 13, color: TEXT_COLOR, letterSpacing: -0.25, fontVariant: ['tabular-nums'] },
  slider: { marginLeft: 12, marginRight: 8 },
  // Until the pill is measured, the bar gives way by itself.
  bar: { height: 2, flexShrink: 1, backgroundColor: PILL_TRACK_COLOR },
  error: { flex: 1, fontSize: 13, color: TEXT_COLOR, textAlign: 'center' },
});
