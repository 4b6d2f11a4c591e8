import { type ReactNode, useEffect } from 'react';
import { Animated, type StyleProp, StyleSheet, useWindowDimensions, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { hasNativeDriver } from '../../../components/animation/driver';
import { useAnimationValue } from '../../../components/animation/instanceValues';
import { Overlay } from '../../../components/modals/Overlay';
import { PlatformModal } from '../../../components/modals/PlatformModal';

interface SlideInModalProps {
  readonly label: string;
  readonly onBack: () => void;
  readonly onOverlayPress?: () => void;
  readonly style?: StyleProp<ViewStyle>;
  readonly children: ReactNode;
}

/** A box that springs from the top left corner, where the cross is, to the top of the screen. */
export function SlideInModal({ label, onBack, onOverlayPress, style, children }: SlideInModalProps) {
  const { width } = useWindowDimensions();
  const { top } = useSafeAreaInsets();
  const shown = useAnimationValue(0);
  useEffect(
    () => Animated.spring(shown, { toValue: 1, bounciness: 0, useNativeDriver: hasNativeDriver }).start(),
    [shown],
  );
  const between = (from: number, to: number) =>
    shown.interpolate({ inputRange: [0, 1], outputRange: [from, to] });
  const transform = [{ translateX: between(-width, 0) }, { translateY: between(-100, 10) }];
  return (
    <PlatformModal transparent aria-label={label} onRequestClose={onBack}>
      <Overlay opacity={shown} onPress={onOverlayPress} />
      <Animated.View style={[styles.box, style, { marginTop: top, transform }]}>{children}</Animated.View>
    </PlatformModal>
  );
}

const styles = StyleSheet.create({ box: { alignSelf: 'center' } });
