/*
 * Draws the position in a list between two round arrows. `Paginator` holds no state: it works out
 * the neighbouring index, hands it to `onPrev` or `onNext`, and shows the new position once the
 * parent passes another `actualIndex`. `PageButton` is the arrow by itself and can stand without
 * the rest. Arrows and pill share their colours through `ground`.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { OpacityTouchable } from '../buttons/OpacityTouchable';
import type { PressRules } from '../buttons/usePress';
import { useTranslation } from '../i18n/useTranslation';
import { BackIcon } from '../icons/BackIcon';
import { Text } from '../text/Text';

interface Colors {
  readonly textColor: string;
  readonly bgColor: string;
  readonly borderColor?: string;
}

/**
 * Without a border colour the width is left out too, so that no border in a default colour
 * appears.
 */
const ground = ({ bgColor, borderColor }: Colors): ViewStyle => ({
  backgroundColor: bgColor,
  ...(borderColor !== undefined && { borderColor, borderWidth: 1 }),
});

interface PageButtonProps extends Colors {
  /**
   * Picks both the translated label and the direction of the arrow.
   */
  readonly to: 'prev' | 'next';
  readonly onPress: () => void;
  readonly disabled?: boolean;
  /** See `PressRules`. */
  readonly purpose?: PressRules['purpose'];
  readonly style?: StyleProp<ViewStyle>;
}

/** The round arrow to the page before or after. */
export function PageButton({ to, onPress, disabled = false, purpose, style, ...colors }: PageButtonProps) {
  // The arrow forward is the back icon mirrored by `turned`. Fading for `disabled` and the
  // caller's `style` sit on the outer View, apart from the touchable's own style. With 7 more on
  // each side, the button of 36 takes touches over 50.
  const t = useTranslation();
  return (
    <View style={[disabled && styles.disabled, style]}>
      <OpacityTouchable
        accessibilityLabel={t(`global-user:${to}`)}
        purpose={purpose}
        disabled={disabled}
        onPress={() => onPress()}
        hitSlop={7}
        style={[styles.button, ground(colors)]}
      >
        <View style={to === 'next' && styles.turned}>
          <BackIcon fill={colors.textColor} style={styles.arrow} />
        </View>
      </OpacityTouchable>
    </View>
  );
}

interface PaginatorProps extends Colors {
  /**
   * Counts from 0; the text shows one more.
   */
  readonly actualIndex: number;
  readonly nbrOfElements: number;
  /**
   * Gets the index to go to, not the present one. With `enableFirst` this can be -1, which the
   * parent must take as leaving at the start.
   */
  readonly onPrev: (index: number) => void;
  readonly onNext: (index: number) => void;
  /** The arrow that leads out at that end can be pressed too. */
  readonly enableFirst?: boolean;
  /**
   * On the last of 7 elements, index 6, the arrow then calls `onNext(7)`, one past the end.
   */
  readonly enableLast?: boolean;
  /** Of the arrow forward; see `PressRules`. */
  readonly purpose?: PressRules['purpose'];
  readonly style?: StyleProp<ViewStyle>;
}

/** "3 / 7" between two arrows. */
export const Paginator = ({
  actualIndex,
  nbrOfElements,
  onPrev,
  onNext,
  enableFirst,
  enableLast,
  purpose,
  style,
  ...colors
}: PaginatorProps) => (
  <View style={[styles.row, style]}>
    <PageButton
      {...colors}
      to="prev"
      disabled={actualIndex <= 0 && !enableFirst}
      onPress={() => onPrev(actualIndex - 1)}
    />
    <View style={[styles.pill, ground(colors)]}>
      <Text
        style={[styles.position, { color: colors.textColor }]}
      >{`${actualIndex + 1} / ${nbrOfElements}`}</Text>
    </View>
    <PageButton
      {...colors}
      to="next"
      purpose={purpose}
      disabled={actualIndex >= nbrOfElements - 1 && !enableLast}
      onPress={() => onNext(actualIndex + 1)}
    />
  </View>
);

/**
 * The pill has a least width, so that the arrows stay put while short positions change; a longer
 * text widens it.
 */
const styles = StyleSheet.create({
  row: { maxHeight: 50, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  button: { width: 36, height: 36, borderRadius: 18, alignItems: 'center', justifyContent: 'center' },
  disabled: { opacity: 0.2 },
  arrow: { width: 15, height: 15 },
  turned: { transform: [{ scaleX: -1 }] },
  pill: {
    minWidth: 65,
    height: 30,
    borderRadius: 15,
    marginHorizontal: 10,
    paddingHorizontal: 10,
    alignItems: 'center',
    justifyContent: 'center',
  },
  position: { fontSize: 14 },
});
