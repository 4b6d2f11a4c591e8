/*
 * Draws a pill with an icon, a text or both in a row, unless children take their place. It settles
 * the content and the colours and leaves the handling of presses to `OpacityTouchable`. In the
 * style list the defaults come first, then the caller's `btnStyle`, the background worked out here
 * and the disabled look, so each can override those before it.
 */
import type { ReactNode } from 'react';
import { type ColorValue, type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { TEXT_COLOR } from '../design/colors';
import type { IconComponent } from '../icons/iconProps';
import { Text } from '../text/Text';
import { OpacityTouchable } from './OpacityTouchable';
import type { OnPress, PressRules } from './usePress';

export interface ActionButtonProps extends PressRules {
  /**
   * An empty text draws nothing and leaves the icon without its right margin, so an icon alone
   * stays centred.
   */
  readonly text?: string;
  readonly onPress?: OnPress;
  readonly disabled?: boolean;
  /** Without it the background of `btnStyle` counts, else white. */
  readonly bgColor?: ColorValue;
  /**
   * Wins over a colour in `textStyle`, and colours the icon too unless `iconColor` is given.
   */
  readonly textColor?: string;
  readonly textStyle?: StyleProp<TextStyle>;
  /**
   * The height of the pill doesn't follow this number; more lines may need a height in `btnStyle`.
   */
  readonly textNbOfLines?: number;
  readonly btnStyle?: StyleProp<ViewStyle>;
  /**
   * Replaces the default fading instead of adding to it. Null counts as given, so a disabled
   * button then looks like an enabled one.
   */
  readonly disabledStyle?: StyleProp<ViewStyle>;
  readonly Icon?: IconComponent;
  readonly iconStyle?: StyleProp<ViewStyle>;
  /** The text's colour unless given. */
  readonly iconColor?: string;
  readonly iconSecondaryColor?: string;
  /** For editions with a pointer; a phone has no hover effect. */
  readonly disableHover?: boolean;
  /** Takes the place of icon and text. */
  readonly children?: ReactNode;
  /** What a screen reader says where the text alone doesn't tell. */
  readonly accessibilityLabel?: string;
}

/** The app's pill button. */
export function ActionButton({
  text,
  onPress,
  disabled = false,
  debounceTime,
  purpose,
  bgColor,
  textColor,
  textStyle,
  textNbOfLines = 1,
  btnStyle,
  disabledStyle,
  Icon,
  iconStyle,
  iconColor = textColor,
  iconSecondaryColor,
  children,
  accessibilityLabel = text,
}: ActionButtonProps) {
  // The result stands after `btnStyle` in the list, so a background set there has to be read out
  // first or white would cover it. With `btnStyle` red and no `bgColor` this gives red; with a
  // blue `bgColor` it gives blue.
  const backgroundColor = bgColor ?? StyleSheet.flatten(btnStyle)?.backgroundColor ?? 'white';
  return (
    <OpacityTouchable
      onPress={onPress}
      debounceTime={debounceTime}
      purpose={purpose}
      disabled={disabled}
      accessibilityLabel={accessibilityLabel}
      hitSlop={TOUCH_MARGIN}
      style={[
        styles.button,
        btnStyle,
        { backgroundColor },
        disabled && (disabledStyle === undefined ? styles.disabled : disabledStyle),
      ]}
    >
      {children ?? (
        <>
          {Icon && (
            <Icon
              fill={iconColor}
              fillSecondary={iconSecondaryColor}
              style={[styles.icon, !!text && styles.iconBeforeText, iconStyle]}
            />
          )}
          {!!text && (
            <Text
              numberOfLines={textNbOfLines}
              style={[styles.text, textStyle, textColor !== undefined && { color: textColor }]}
            >
              {text}
            </Text>
          )}
        </>
      )}
    </OpacityTouchable>
  );
}

/** The button is lower than a finger is wide. */
const TOUCH_MARGIN = { top: 4, bottom: 4 };

const styles = StyleSheet.create({
  button: {
    height: 36,
    borderRadius: 30,
    paddingHorizontal: 18,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  },
  disabled: { opacity: 0.45 },
  icon: { width: 15, height: 15 },
  iconBeforeText: { marginRight: 8 },
  text: { fontSize: 15, color: TEXT_COLOR, textAlign: 'center', flexShrink: 1 },
});
