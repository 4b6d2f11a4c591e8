import { isRecorded, type Taps } from '@meridane/core/quizzes/imageMapTaps';
import type { ChoiceRecord } from '@meridane/core/quizzes/records';
import { StyleSheet, View } from 'react-native';
import { Pressable } from '../../buttons/Pressable';

interface NamedZonesProps {
  /** In points of the square. */
  readonly zones: readonly ChoiceRecord[];
  readonly taps: Taps;
  readonly onPress: (zone: ChoiceRecord) => void;
}

/** Controls that nobody sees, for whoever can't point at a place. Fingers reach the picture through them. */
export const NamedZones = ({ zones, taps, onPress }: NamedZonesProps) => (
  <View style={styles.layer}>
    {zones.map(
      (zone, place) =>
        zone.position && (
          <Pressable
            key={zone.value}
            // A button could only be disabled once it has been pressed, and would lose the keyboard.
            accessibilityRole="checkbox"
            accessibilityLabel={zone.name || `${place + 1}`}
            aria-checked={isRecorded(zone, taps)}
            onPress={() => onPress(zone)}
            style={[styles.zone, zone.position]}
          />
        ),
    )}
  </View>
);

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  zone: { position: 'absolute' },
});
