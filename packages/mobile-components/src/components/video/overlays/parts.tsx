import { alpha } from '@meridane/core/design/colors';
import type { Design } from '@meridane/core/design/records';
import { getOverlayLayoutValue } from '@meridane/core/tips/film/overlays';
import type { TipOverlay } from '@meridane/core/tips/records';
import type { ReactNode } from 'react';
import {
  View as PlainView,
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextInputProps,
  type ViewStyle,
} from 'react-native';
import { View } from '../../animation/animatable';
import { NO_OUTLINE } from '../../design/noOutline';
import { useTranslation } from '../../i18n/useTranslation';
import { FONT } from '../../text/font';
import { Text } from '../../text/Text';

export interface OverlayProps {
  readonly overlay: TipOverlay | null | undefined;
  readonly design: Design;
  /** Shown unless false. */
  readonly isVisible?: boolean;
  /** With it the text is an input. */
  readonly onEditTextChange?: (text: string) => void;
  readonly style?: StyleProp<ViewStyle>;
  /** Of the two layouts that shade the picture; black and white unless given. */
  readonly color?: string;
  readonly textColor?: string;
}

const MOVES = {
  inPlace: { animation: 'fadeIn', unmountAnimation: 'fadeOut' },
  below: { animation: 'fadeInUp', unmountAnimation: 'fadeOutDown' },
  above: { animation: 'fadeInDown', unmountAnimation: 'fadeOutUp' },
  left: { animation: 'fadeInLeft', unmountAnimation: 'fadeOutLeft' },
} as const;

interface OverlayFrameProps {
  readonly of: OverlayProps;
  /** Where it comes from, and goes again. */
  readonly from?: keyof typeof MOVES;
  readonly style: StyleProp<ViewStyle>;
  readonly children: ReactNode;
}

/** The container of every layout. Only one that is being edited takes touches. */
export const OverlayFrame = ({ of, from = 'inPlace', style, children }: OverlayFrameProps) => (
  <View
    {...MOVES[from]}
    mounted={of.isVisible}
    duration={250}
    unmountDuration={200}
    style={[of.onEditTextChange ? styles.edited : styles.shown, style, of.style]}
  >
    {children}
  </View>
);

interface OverlayTextProps extends Pick<TextInputProps, 'maxLength' | 'autoFocus' | 'onBlur'> {
  readonly of: OverlayProps;
  readonly color: string;
  readonly fontSize: number;
  readonly lineHeight: number;
  /** A paler text colour unless given. */
  readonly placeholderColor?: string;
  /** The input keeps the line that the platform draws under it. */
  readonly isUnderlined?: boolean;
}

/** The text of an overlay, or the input for it. */
export function OverlayText({
  of: { overlay, onEditTextChange },
  color,
  fontSize,
  lineHeight,
  placeholderColor,
  isUnderlined = false,
  maxLength = 200,
  ...input
}: OverlayTextProps) {
  const t = useTranslation();
  const text = getOverlayLayoutValue(overlay);
  const look = [styles.text, { color, fontSize, lineHeight }];
  if (!onEditTextChange) return <Text style={look}>{text}</Text>;
  const placeholder = t('global-user:tips.editTextPlaceHolder');
  return (
    <PlainView style={styles.field}>
      {/* Gives the input its size on every platform; the mark at its end makes a last empty line count. */}
      <Text aria-hidden style={[look, styles.unseen]}>{`${text || placeholder}\u200b`}</Text>
      <TextInput
        {...input}
        multiline
        scrollEnabled={false}
        autoCorrect={false}
        allowFontScaling={false}
        maxLength={maxLength}
        value={text}
        onChangeText={onEditTextChange}
        placeholder={placeholder}
        accessibilityLabel={placeholder}
        placeholderTextColor={placeholderColor ?? alpha(color, 0.7)}
        underlineColorAndroid={isUnderlined ? undefined : 'transparent'}
        style={[FONT, look, styles.input]}
      />
    </PlainView>
  );
}

const styles = StyleSheet.create({
  shown: { position: 'absolute', overflow: 'hidden', pointerEvents: 'none' },
  edited: { position: 'absolute', overflow: 'hidden', pointerEvents: 'box-none' },
  text: { fontWeight: 'bold', textAlign: 'center' },
  field: { alignSelf: 'stretch' },
  unseen: { opacity: 0 },
  input: {
    ...StyleSheet.absoluteFill,
    ...NO_OUTLINE,
    margin: 0,
    padding: 0,
    paddingTop: 0,
    overflow: 'hidden',
    textAlignVertical: 'top',
  },
});
