import { type ReactNode, useEffect, useRef } from 'react';
import {
  KeyboardAvoidingView,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { scheduleOnRN } from 'react-native-worklets';
import { useReducedMotion } from '../animation/useReducedMotion';
import { Pressable } from '../buttons/Pressable';
import { useTranslation } from '../i18n/useTranslation';
import { PlatformModal } from '../modals/PlatformModal';
import { useSheetDrag } from './useSheetDrag';

export interface BottomSheetProps {
  /** What a screen reader says when it opens. */
  readonly label: string;
  /** Of the content; the phone's lower edge is added. */
  readonly height: number;
  /** What stays of the sheet when it has closed. */
  readonly minClosingHeight?: number;
  /** Milliseconds. */
  readonly openDuration?: number;
  readonly closeDuration?: number;
  readonly disableCloseSwipe?: boolean;
  /** Leaves drags on the content to the content. */
  readonly dragFromTopOnly?: boolean;
  /** Moves up with the on-screen keyboard. */
  readonly keyboardAvoidingViewEnabled?: boolean;
  readonly customStyles?: {
    /** The dimmed backdrop. */
    readonly wrapper?: StyleProp<ViewStyle>;
    /** The sheet. */
    readonly container?: StyleProp<ViewStyle>;
    /** The drag handle. */
    readonly draggableIcon?: StyleProp<ViewStyle>;
  };
  /** A drag has closed the sheet. */
  readonly onSwipeClose?: () => void;
  /** A touch beside the sheet, or the back button, has closed it; without it they do nothing. */
  readonly onOverlayPress?: () => void;
  readonly children?: ReactNode;
}

/**
 * Slides up from the lower edge as soon as it is there. It never goes by itself: who draws it leaves it out when one of
 * the callbacks comes.
 */
export function BottomSheet({
  label,
  height,
  minClosingHeight = 0,
  openDuration = 300,
  closeDuration = 200,
  disableCloseSwipe = false,
  dragFromTopOnly = false,
  keyboardAvoidingViewEnabled = false,
  customStyles,
  onSwipeClose,
  onOverlayPress,
  children,
}: BottomSheetProps) {
  const t = useTranslation();
  const insets = useSafeAreaInsets();
  const visibleHeight = Math.min(height + insets.bottom, useWindowDimensions().height - insets.top);
  /** How far the sheet stands below its place. */
  const offset = useSharedValue(visibleHeight);
  const place = useAnimatedStyle(() => ({ transform: [{ translateY: offset.get() }] }));
  const isCalm = useReducedMotion();
  const isClosed = useRef(false);

  useEffect(() => offset.set(withTiming(0, { duration: openDuration })), [offset, openDuration]);

  const close = (callback?: () => void) => {
    if (isClosed.current) return;
    // When nobody is told, nobody will take the sheet away: it stays ready to be closed by a touch beside it.
    isClosed.current = !!callback;
    offset.set(
      withTiming(visibleHeight - minClosingHeight, { duration: closeDuration }, () => {
        if (callback) scheduleOnRN(callback);
      }),
    );
  };
  const { content, onHandle, onContent } = useSheetDrag(
    offset,
    visibleHeight,
    () => close(onSwipeClose),
    !disableCloseSwipe && !dragFromTopOnly,
  );
  const closeByTouch = () => onOverlayPress && close(onOverlayPress);

  return (
    <PlatformModal
      aria-label={label}
      transparent
      animationType={isCalm ? 'fade' : 'none'}
      onRequestClose={closeByTouch}
    >
      <KeyboardAvoidingView
        behavior="padding"
        enabled={keyboardAvoidingViewEnabled}
        style={[styles.backdrop, customStyles?.wrapper]}
      >
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={t('global-user:close')}
          aria-hidden={!onOverlayPress}
          disabled={!onOverlayPress}
          onPress={closeByTouch}
          style={styles.beside}
        />
        <GestureDetector gesture={onContent}>
          <Animated.View
            style={[
              SHEET,
              {
                height: visibleHeight,
                paddingLeft: insets.left,
                paddingRight: insets.right,
                paddingBottom: insets.bottom,
              },
              customStyles?.container,
              place,
            ]}
          >
            {!disableCloseSwipe && (
              <GestureDetector gesture={onHandle}>
                <View collapsable={false} style={styles.handleArea}>
                  <View style={[styles.handle, customStyles?.draggableIcon]} />
                </View>
              </GestureDetector>
            )}
            <View ref={content} style={styles.all}>
              {children}
            </View>
          </Animated.View>
        </GestureDetector>
      </KeyboardAvoidingView>
    </PlatformModal>
  );
}

/** A browser would begin to select text where the sheet is dragged with a mouse. */
const SHEET = { width: '100%', overflow: 'hidden', backgroundColor: 'white', userSelect: 'none' } as const;

const styles = StyleSheet.create({
  all: { flex: 1 },
  backdrop: { flex: 1, backgroundColor: '#00000077', overflow: 'hidden' },
  beside: { flex: 1, cursor: 'auto' },
  handleArea: { alignItems: 'center' },
  handle: { width: 35, height: 5, margin: 10, borderRadius: 5, backgroundColor: '#ccc' },
});
