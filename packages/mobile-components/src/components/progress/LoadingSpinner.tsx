import { Animated, type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { type ToggleAnimation, useOpacityAnimation } from '../animation/toggle';
import { TEXT_COLOR } from '../design/colors';
import { useTranslation } from '../i18n/useTranslation';
import { Text } from '../text/Text';
import { CubeGrid } from './CubeGrid';

interface LoadingSpinnerProps extends Pick<ToggleAnimation, 'inAnimationParams' | 'outAnimationParams'> {
  readonly isVisible?: boolean;
  readonly text?: string;
  readonly textColor?: string;
  readonly textStyle?: StyleProp<TextStyle>;
  readonly loaderSize?: number;
  readonly loaderColor?: string;
  readonly containerStyle?: StyleProp<ViewStyle>;
}

/** Fades in and out with `isVisible`; while out, touches reach what lies below. */
export function LoadingSpinner({
  isVisible = true,
  text,
  textColor = TEXT_COLOR,
  textStyle,
  loaderSize = 50,
  loaderColor,
  containerStyle,
  inAnimationParams,
  outAnimationParams,
}: LoadingSpinnerProps) {
  const t = useTranslation();
  const fade = useOpacityAnimation({
    trigger: isVisible,
    from: 0,
    to: 1,
    inAnimationParams,
    outAnimationParams,
  });
  return (
    <Animated.View
      accessibilityRole="progressbar"
      accessibilityLabel={text ?? t('global-user:notifications.loadingStart')}
      aria-hidden={!isVisible}
      style={[styles.container, containerStyle, { pointerEvents: isVisible ? 'auto' : 'none' }, fade]}
    >
      <CubeGrid size={loaderSize} color={loaderColor} isPaused={!isVisible} />
      {!!text && <Text style={[styles.text, { color: textColor }, textStyle]}>{text}</Text>}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  container: { width: '100%', alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: 15, marginTop: 14, textAlign: 'center' },
});
