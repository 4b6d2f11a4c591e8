/*
 * Puts a `SearchTextInput` in a pill and lays its buttons over the right end. The caller owns the
 * text: it goes out through `onChange` and must come back as `value`, from which each render works
 * out whether the cross is shown and the search button enabled. That button and the keyboard's key
 * both end in `onSubmit`.
 */
import type { Design } from '@meridane/core/design/records';
import { type StyleProp, StyleSheet, type TextInputProps, View, type ViewStyle } from 'react-native';
import { OpacityTouchable } from '../buttons/OpacityTouchable';
import { PLACEHOLDER_COLOR } from '../design/colors';
import { useTranslation } from '../i18n/useTranslation';
import { CloseIcon } from '../icons/CloseIcon';
import { SearchIcon } from '../icons/icons';
import { SearchTextInput } from './SearchTextInput';

/**
 * What is left of `TextInputProps` goes to the input, whereas `style` is for the pill around it.
 */
interface WideSearchInputProps extends Omit<TextInputProps, 'onChange' | 'style'> {
  readonly design: Pick<Design, 'mainColor' | 'mainColorText'>;
  readonly onChange?: (text: string) => void;
  /**
   * The keyboard's key calls it whatever the length, so a caller must be ready for a short or an
   * empty text.
   */
  readonly onSubmit?: () => void;
  /** The caller empties the value; without it there is no cross to press. */
  readonly onReset?: () => void;
  readonly style?: StyleProp<ViewStyle>;
}

/** The button waits for a text that finds something sensible; the keyboard's own key does not. */
const SHORTEST = 3;

/** The search field of large screens, with a button that starts the search. */
export function WideSearchInput({
  design,
  value = '',
  onChange,
  onSubmit,
  onReset,
  style,
  ...props
}: WideSearchInputProps) {
  const t = useTranslation();
  // Spaces count as well: "ab" leaves the button grey and disabled, "abc" gives it the design's
  // colour.
  const canSubmit = value.length >= SHORTEST;
  const canReset = !!onReset && value !== '';
  return (
    <View style={[styles.pill, style]}>
      <SearchTextInput
        {...props}
        value={value}
        onChange={onChange}
        onSubmit={onSubmit}
        style={[styles.input, { paddingRight: canReset ? 70 : 40 }]}
      />
      <View style={styles.buttons}>
        {canReset && (
          <OpacityTouchable
            accessibilityLabel={t('global-user:resetFilters')}
            onPress={onReset}
            hitSlop={8}
            style={styles.reset}
          >
            <CloseIcon fill={PLACEHOLDER_COLOR} style={styles.cross} />
          </OpacityTouchable>
        )}
        <OpacityTouchable
          accessibilityLabel={t('global-user:search.search')}
          disabled={!canSubmit}
          onPress={() => onSubmit?.()}
          style={[styles.submit, canSubmit && { backgroundColor: design.mainColor }]}
        >
          <SearchIcon
            fill={canSubmit ? design.mainColorText : 'rgb(240, 245, 251)'}
            style={styles.searchIcon}
          />
        </OpacityTouchable>
      </View>
    </View>
  );
}

/**
 * The buttons take no room from the input, so its right padding must keep the text clear of them.
 * The search button needs 5 + 30 = 35 of the 40 given; with the cross it is 5 + 30 + 30 = 65 of
 * 70. Wider buttons need a wider padding.
 */
const styles = StyleSheet.create({
  pill: { width: 280, height: 40, borderRadius: 20, overflow: 'hidden', backgroundColor: '#f0f5fb' },
  input: { paddingLeft: 18 },
  buttons: {
    position: 'absolute',
    top: 5,
    right: 5,
    height: 30,
    flexDirection: 'row',
    alignItems: 'center',
  },
  reset: { width: 30, height: 30, alignItems: 'center', justifyContent: 'center' },
  cross: { width: 15, height: 15 },
  submit: {
    width: 30,
    height: 30,
    borderRadius: 15,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(202, 211, 217, 0.9)',
  },
  searchIcon: { width: 15, height: 15 },
});
