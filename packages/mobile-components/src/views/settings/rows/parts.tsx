/*
 * Gives the settings rows their common look: a card, a line with a label, a line with a switch and
 * a card that is pressed as a whole. They hold no state; values, texts and callbacks come from the
 * rows that use them. The lines share one style, a row with the label at its start and the control
 * at its end, and differ in whether they may wrap.
 */
import { alpha } from '@meridane/core/design/colors';
import type { ReactNode } from 'react';
import { StyleSheet, Switch, View } from 'react-native';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { ElevatedCard } from '../../../components/cards/ElevatedCard';
import { TEXT_COLOR } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import { OnwardIcon } from '../../../components/icons/icons';
import { Text } from '../../../components/text/Text';

// What the rows of the settings are made of

export const SettingsCard = ({ children }: { readonly children: ReactNode }) => (
  <ElevatedCard elevation={2} style={styles.card}>
    {children}
  </ElevatedCard>
);

/** A text, and at its end what belongs to it; below it where the window is too narrow for both. */
export const Labelled = ({ text, children }: { readonly text: string; readonly children: ReactNode }) => (
  <View style={[styles.line, styles.wrapping]}>
    <Text style={styles.label}>{text}</Text>
    {children}
  </View>
);

interface SwitchLineProps {
  readonly text: string;
  readonly value: boolean;
  /**
   * Called without the new value: the caller works out the opposite from its own state.
   */
  readonly onToggle: () => void;
  /**
   * The colour of the thumb while the switch is off; while it is on, the main colour of the design
   * takes its place.
   */
  readonly offColor: string;
}

/**
 * The switch is controlled: it shows `value`, and a press shows for good only when the caller
 * hands in a changed one. The thumb colours are spread in as an object because the props of React
 * Native's own `Switch` don't know `activeThumbColor`.
 */
export function SwitchLine({ text, value, onToggle, offColor }: SwitchLineProps) {
  const { mainColor } = useDesign();
  // Browsers know the thumb of a switch that is on by a name of their own.
  const thumb = { thumbColor: value ? mainColor : offColor, activeThumbColor: mainColor };
  return (
    <View style={styles.line}>
      <Text style={styles.label}>{text}</Text>
      <Switch
        {...thumb}
        trackColor={{ false: '#a9b1b7', true: alpha(mainColor, 0.4) }}
        accessibilityLabel={text}
        value={value}
        onValueChange={() => onToggle()}
      />
    </View>
  );
}

interface SettingsLinkRowProps {
  readonly text: string;
  readonly onPress: () => void;
  readonly mainColor: string;
}

/**
 * The pressable lies inside the card but is stretched over its edge, so that a press beside the
 * text counts too.
 */
export const SettingsLinkRow = ({ text, onPress, mainColor }: SettingsLinkRowProps) => (
  <SettingsCard>
    <OpacityTouchable onPress={onPress} style={[styles.line, styles.wholeCard]}>
      <Text style={styles.label}>{text}</Text>
      <OnwardIcon fill={mainColor} style={styles.chevron} />
    </OpacityTouchable>
  </SettingsCard>
);

/**
 * In `wholeCard` the margin of -16 pulls the pressable outwards on all sides and the padding of 18
 * pushes its content back, which leaves it 2 further in than without both. `flexShrink` lets a
 * long label break instead of pushing the control out of the line.
 */
const styles = StyleSheet.create({
  card: { maxWidth: 600, gap: 12 },
  line: {
    minHeight: 30,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 12,
    rowGap: 8,
  },
  wrapping: { flexWrap: 'wrap' },
  wholeCard: { margin: -16, padding: 18 },
  label: { flexShrink: 1, fontSize: 15, color: TEXT_COLOR },
  chevron: { width: 20, height: 20 },
});
