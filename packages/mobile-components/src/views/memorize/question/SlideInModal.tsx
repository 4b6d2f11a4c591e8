/*
 * Shows its children in a box over a dimmed page and animates it in once, on mount. A single value
 * running from 0 to 1 drives both the overlay's opacity and the box's movement, so the two stay in
 * step.
 */
import { type ReactNode, useEffect } from 'react';
import { Animated, type StyleProp, StyleSheet, useWindowDimensions, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { hasNativeDriver } from '../../../components/animation/driver';
import { useEntry } from '../../../components/animation/entry';
import { useAnimationValue } from '../../../components/animation/instanceValues';
import { Overlay } from '../../../components/modals/Overlay';
import { PlatformModal } from '../../../components/modals/PlatformModal';

interface SlideInModalProps {
  readonly label: string;
  /**
   * Answers the platform's own request to close, such as the back button on Android.
   */
  readonly onBack: () => void;
  readonly onOverlayPress?: () => void;
  readonly style?: StyleProp<ViewStyle>;
  readonly children: ReactNode;
}

/** A box that springs from the top left corner, where the cross is, to the top of the screen. */
export function SlideInModal({ label, onBack, onOverlayPress, style, children }: SlideInModalProps) {
  const { width } = useWindowDimensions();
  const { top } = useSafeAreaInsets();
  // Starts at 0, so the first frame has the overlay transparent and the box still away from its
  // place.
  const shown = useAnimationValue(0);
  useEffect(
    () => Animated.spring(shown, { toValue: 1, bounciness: 0, useNativeDriver: hasNativeDriver }).start(),
    [shown],
  );
  // At a window width of 390 the box sets out 390 to the left and 110 above its final place. The
  // top margin comes after the caller's style, so a marginTop passed in has no effect.
  const entry = useEntry(shown, { x: -width, y: -110 });
  return (
    <PlatformModal transparent aria-label={label} onRequestClose={onBack}>
      <Overlay opacity={shown} onPress={onOverlayPress} />
      <Animated.View style={[styles.box, style, { marginTop: top + 10 }, entry]}>{children}</Animated.View>
    </PlatformModal>
  );
}

const styles = StyleSheet.create({ box: { alignSelf: 'center' } });
