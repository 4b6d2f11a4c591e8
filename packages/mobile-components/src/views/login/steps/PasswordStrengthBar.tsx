import { type DimensionValue, StyleSheet, View } from 'react-native';
import { Text } from '../../../components/text/Text';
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
      {level && (
        <Text aria-live="polite" style={[styles.label, { color: level.labelColor }]}>
          {level.label}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  meter: { maxWidth: '100%', height: 32, justifyContent: 'center' },
  bar: { height: 6, marginRight: 50, borderRadius: 3, overflow: 'hidden' },
  active: { height: 6, borderRadius: 3 },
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
