import type { ChoiceRecord } from '@meridane/core/quizzes/records';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { LAYERS } from '../../design/layers';
import { Text } from '../../text/Text';

interface ImageMapPinLabelProps {
  /** The zone, in points of the square. */
  readonly point: ChoiceRecord;
  readonly size: number;
  /** Given, it is called when the name has stood long enough. */
  readonly onHide?: () => void;
}

const SHOWN_FOR = 4000;
const MAX_WIDTH = 160;
/** From the zone's middle, where its pin stands. */
const DISTANCE = { above: 30, below: 22 };

/** A zone's name at its pin, on the side that has more room, and never beyond the square. */
export function ImageMapPinLabel({ point: { name, position }, size, onHide }: ImageMapPinLabelProps) {
  const hide = useSteadyHandler(onHide);
  useEffect(() => {
    if (!hide) return;
    const timer = setTimeout(hide, SHOWN_FOR);
    return () => clearTimeout(timer);
  }, [hide]);

  if (!name || !position) return null;
  const width = Math.min(MAX_WIDTH, size);
  const middle = position.top + position.height / 2;
  const left = Math.max(0, Math.min(size - width, position.left + (position.width - width) / 2));
  const place =
    middle < size / 2 ? { top: middle + DISTANCE.below } : { bottom: size - middle + DISTANCE.above };
  return (
    <View style={[styles.box, { left, width }, place]}>
      <View style={styles.label}>
        <Text style={styles.name}>{name}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    position: 'absolute',
    zIndex: LAYERS.raised,
    paddingHorizontal: 4,
    alignItems: 'center',
    pointerEvents: 'none',
  },
  label: {
    maxWidth: '100%',
    paddingHorizontal: 8,
    paddingVertical: 4,
    borderRadius: 6,
    backgroundColor: 'rgba(35, 35, 35, 0.85)',
  },
  name: { fontSize: 13, color: 'white', textAlign: 'center' },
});
