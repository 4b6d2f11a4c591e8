import { now } from '@meridane/core/common/clock';
import { speak } from '@meridane/platform/speech';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useEffect, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useTranslation } from '../i18n/useTranslation';
import { useHasFocus } from '../state/useHasFocus';
import { Text } from '../text/Text';
import { ProgressBar } from './ProgressBar';
import { useSpokenTimeLeft } from './useSpokenTimeLeft';

interface CountdownStripProps {
  /** Both in milliseconds. It goes by the clock, so time in the background counts. */
  readonly start: number;
  readonly duration: number;
  /** Of the time that is gone, and of the time that is left. */
  readonly fill: string;
  readonly trackColor: string;
  /** Puts the seconds that are left into words. */
  readonly say?: (seconds: number) => string;
  /** Called at each tick after the last second while the page around is in view; a page beneath has a strip of its own. */
  readonly onTimeUp: () => void;
}

/** A strip across the window that shows how much of a session is left. A tick draws nothing else. */
export function CountdownStrip({ start, duration, fill, trackColor, say, onTimeUp }: CountdownStripProps) {
  const t = useTranslation();
  const { width } = useWindowDimensions();
  const [time, setTime] = useState(now);
  useEffect(() => {
    const ticking = setInterval(() => setTime(now()), 1000);
    return () => clearInterval(ticking);
  }, []);
  const elapsed = time - start;
  const remaining = Math.round((duration - elapsed) / 1000);

  const timeLeft = useSpokenTimeLeft(remaining, say);
  const hasFocus = useHasFocus();
  const isDue = remaining < 0 && hasFocus;
  const timeUp = useSteadyHandler(onTimeUp);
  const sayTimeUp = useSteadyHandler(() => speak(t('global-user:quizz.timeUp')));
  useEffect(() => {
    if (isDue) sayTimeUp();
  }, [isDue, sayTimeUp]);
  useEffect(() => {
    if (remaining < 0 && hasFocus) timeUp();
  }, [remaining, hasFocus, timeUp]);

  return (
    <View role="timer" style={styles.strip}>
      <View aria-hidden style={[StyleSheet.absoluteFill, styles.bar]}>
        <ProgressBar
          progress={elapsed / duration}
          fill={fill}
          style={{ width, height: HEIGHT, backgroundColor: trackColor }}
        />
      </View>
      <Text style={styles.text}>{timeLeft}</Text>
    </View>
  );
}

const HEIGHT = 15;

const styles = StyleSheet.create({
  // Marks below Arabic letters reach over what follows.
  strip: { height: HEIGHT, zIndex: 1 },
  bar: { overflow: 'hidden' },
  text: {
    color: 'white',
    fontSize: 12,
    lineHeight: HEIGHT,
    textAlign: 'center',
    // The track may be pale.
    textShadowColor: 'rgba(0, 0, 0, 0.9)',
    textShadowRadius: 2,
    textShadowOffset: { width: 0, height: 0.5 },
  },
});
