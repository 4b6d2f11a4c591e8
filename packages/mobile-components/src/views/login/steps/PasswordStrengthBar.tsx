import { type DimensionValue, StyleSheet, View } from 'react-native';
import { Announcement } from '../../../components/notices/Announcement';
import { passwordStrengthLevels, ratePassword } from './passwordStrength';

interface PasswordStrengthBarProps {
  readonly password: string;
  readonly barColor: string;
  readonly width: DimensionValue;
}

/** A guide only: it decides nothing. */
export function PasswordStrengthBar({ password, barColor, width }: PasswordStrengthBarProps) {
  const levels = passwordStrengthLevels();
  const rating = ratePassword(password);
  const level = levels[rating - 1];
  return (
    <View style={[styles.meter, { width }]}>
      <View style={[styles.bar, { backgroundColor: barColor }]}>
        {level && (
          <View
            style={[
              styles.active,
              { width: `${(rating / levels.length) * 100}%`, backgroundColor: level.activeBarColor },
            ]}
          />
        )}
      </View>
      <Announcement
        isQuiet
        text={level?.label ?? ''}
        style={level ? [styles.label, { color: level.labelColor }] : styles.none}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  meter: { maxWidth: '100%', height: 32, justifyContent: 'center' },
  bar: { height: 6, marginRight: 50, borderRadius: 3, overflow: 'hidden' },
  active: { height: 6, borderRadius: 3 },
  none: { position: 'absolute' },
  label: {
    position: 'absolute',
    right: 50,
    paddingHorizontal: 8,
    paddingVertical: 3,
    borderRadius: 9,
    overflow: 'hidden',
    backgroundColor: 'white',
    fontSize: 12,
    fontWeight: 'bold',
  },
});
