import type { Design } from '@meridane/core/design/records';
import type { ChoiceRecord } from '@meridane/core/quizzes/records';
import { memo, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { ELEVATION_STYLES } from '../../elevation/elevation';
import { Text } from '../../text/Text';

interface OrderChoiceRowProps {
  readonly choice: ChoiceRecord;
  /** From 0. */
  readonly position: number;
  /** The row is held. */
  readonly active: boolean;
  readonly design: Design;
}

export const OrderChoiceRow = memo(function OrderChoiceRow({
  choice,
  position,
  active,
  design,
}: OrderChoiceRowProps) {
  const { mainColor, mainColorText } = design;
  const scale = useSharedValue(1);
  useEffect(() => {
    scale.set(withTiming(active ? 1.08 : 1, { duration: 300, easing: Easing.bounce }));
  }, [active, scale]);
  const lifted = useAnimatedStyle(() => ({ transform: [{ scale: scale.get() }] }));
  return (
    <Animated.View style={[styles.row, lifted]}>
      <View style={[styles.pastille, { backgroundColor: mainColor, borderColor: mainColorText }]}>
        <Text style={styles.number}>{position + 1}</Text>
      </View>
      <View
        style={[
          styles.card,
          active ? ELEVATION_STYLES.lvl6 : ELEVATION_STYLES.lvl2,
          { backgroundColor: mainColorText },
        ]}
      >
        <Text style={[styles.name, { color: mainColor }]}>{choice.name}</Text>
      </View>
    </Animated.View>
  );
});

const styles = StyleSheet.create({
  row: { marginHorizontal: '5%', marginBottom: 10, flexDirection: 'row', alignItems: 'center', gap: 10 },
  pastille: {
    width: 30,
    height: 30,
    borderRadius: 15,
    borderWidth: 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  number: { fontSize: 14, fontWeight: 'bold', color: 'white' },
  card: {
    flex: 1,
    minHeight: 64,
    paddingHorizontal: 20,
    paddingVertical: 8,
    borderRadius: 32,
    justifyContent: 'center',
    cursor: 'pointer',
  },
  name: { fontSize: 15, textAlign: 'center' },
});
