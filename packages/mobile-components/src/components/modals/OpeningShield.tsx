import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DOUBLE_PRESS } from './pressShield';

/**
 * Covers what has just opened: the second half of the double press that has opened it neither answers it nor puts it
 * aside. A keyboard or a screen reader, which presses once, goes on.
 */
export function OpeningShield() {
  const [isUp, setUp] = useState(true);
  useEffect(() => {
    const timer = setTimeout(() => setUp(false), DOUBLE_PRESS);
    return () => clearTimeout(timer);
  }, []);
  // Android leaves out a view that draws nothing, unless it is told to keep it.
  return isUp && <View testID="modal.shield" collapsable={false} style={StyleSheet.absoluteFill} />;
}
