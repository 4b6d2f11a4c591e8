import type { Design } from '@meridane/core/design/records';
import { type ReactElement, useEffect, useRef, useState } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { hasNativeDriver } from '../animation/driver';
import { useAnimationValue } from '../animation/instanceValues';
import { SECONDARY_TEXT_COLOR } from '../design/colors';
import { ELEVATION_STYLES } from '../elevation/elevation';
import { useTranslation } from '../i18n/useTranslation';
import { Pulse } from '../progress/Pulse';
import { PullArea } from './PullArea';

interface PullToRefreshProps {
  /** The content is not at its top: see `useIsAtTop`. */
  readonly isDisabled?: boolean;
  readonly isRefreshing?: boolean;
  /** How far the indicator must have come down to count, and to show in full. */
  readonly minPullDistance?: number;
  readonly onRefresh?: () => void;
  readonly design?: Pick<Design, 'mainColor'>;
  readonly style?: StyleProp<ViewStyle>;
  /** A scroller that does not bounce. */
  readonly children: ReactElement;
}

/** A shorter pull is taken for a slip. */
const SLIP = 10;
const PULLED_OFFSET = 110;
const SIZE = 36;

/** A pull at the top of the content brings an indicator down, which stays until the refresh has ended. */
export function PullToRefresh({
  isDisabled = false,
  isRefreshing = false,
  minPullDistance = 15,
  onRefresh,
  design,
  style,
  children,
}: PullToRefreshProps) {
  const t = useTranslation();
  const [phase, setPhase] = useState<'idle' | 'pulled' | 'refreshing'>('idle');
  // Also when the refresh ends before it was ever seen to run, as it does without network.
  if (phase !== 'idle' && (isDisabled || (phase === 'refreshing' && !isRefreshing))) setPhase('idle');
  const isDown = phase !== 'idle';

  const offset = useAnimationValue(0);
  useEffect(() => {
    if (isDown) offset.setValue(PULLED_OFFSET);
    else
      Animated.spring(offset, { toValue: 0, isInteraction: false, useNativeDriver: hasNativeDriver }).start();
  }, [isDown, offset]);

  // A quick pull can end before its first move has been drawn.
  const isPulled = useRef(false);
  const move = (distance: number) => {
    if (distance <= SLIP) return;
    isPulled.current = true;
    setPhase('pulled');
  };
  const end = () => {
    const counts = isPulled.current && !isDisabled && PULLED_OFFSET >= minPullDistance;
    isPulled.current = false;
    if (counts) onRefresh?.();
    setPhase(counts ? 'refreshing' : 'idle');
  };

  const opacity = offset.interpolate({
    inputRange: [0, 1, Math.max(1, minPullDistance)],
    outputRange: [0, 0.6, 1],
    extrapolate: 'clamp',
  });
  return (
    <View style={[styles.all, style]}>
      <PullArea isEnabled={!isDisabled && (!isRefreshing || phase === 'pulled')} onMove={move} onEnd={end}>
        {children}
      </PullArea>
      <Animated.View
        testID="pull.indicator"
        accessibilityRole="progressbar"
        accessibilityLabel={t('global-user:notifications.loadingStart')}
        aria-hidden={!isDown}
        style={[styles.indicator, { opacity, transform: [{ translateY: offset }] }]}
      >
        {isDown && <Pulse size={SIZE} color={design?.mainColor ?? SECONDARY_TEXT_COLOR} />}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  all: { flex: 1 },
  indicator: {
    position: 'absolute',
    top: 0,
    alignSelf: 'center',
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    backgroundColor: 'white',
    pointerEvents: 'none',
    ...ELEVATION_STYLES.lvl8,
  },
});
