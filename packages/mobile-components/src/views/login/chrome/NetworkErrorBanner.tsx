import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useEffect } from 'react';
import { Animated, StyleSheet, useWindowDimensions } from 'react-native';
import { hasNativeDriver } from '../../../components/animation/driver';
import { useEntry } from '../../../components/animation/entry';
import { useAnimationValue } from '../../../components/animation/instanceValues';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { Announcement } from '../../../components/notices/Announcement';
import type { Obstacle } from '../loginState';

interface NetworkErrorBannerProps {
  readonly obstacle: Obstacle;
  /** The message has been there long enough to be read. */
  readonly onAnimationEnd?: () => void;
}

const READING_TIME: Readonly<Record<Obstacle, number>> = {
  networkUnavailable: 2000,
  serverUnavailable: 5000,
  tooManyAttempts: 5000,
};

/** Slides in along the bottom. Whoever shows it takes it away. */
export function NetworkErrorBanner({ obstacle, onAnimationEnd }: NetworkErrorBannerProps) {
  const t = useTranslation();
  const { width } = useWindowDimensions();
  const progress = useAnimationValue(0.01);
  const end = useSteadyHandler(() => onAnimationEnd?.());

  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    const move = Animated.spring(progress, { toValue: 1, bounciness: 0, useNativeDriver: hasNativeDriver });
    move.start(({ finished }) => {
      if (finished) timer = setTimeout(end, READING_TIME[obstacle]);
    });
    return () => {
      move.stop();
      clearTimeout(timer);
    };
  }, [progress, end, obstacle]);

  const entry = useEntry(progress, { x: -width });
  return (
    <Animated.View style={[styles.strip, entry]}>
      <Announcement text={t(`global-user:login.${obstacle}`)} style={styles.text} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  strip: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    minHeight: 50,
    paddingHorizontal: 12,
    paddingVertical: 5,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'white',
  },
  text: { fontSize: 16, lineHeight: 20, textAlign: 'center', color: 'red' },
});
