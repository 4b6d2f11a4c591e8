import type { WrongTap } from '@meridane/core/quizzes/imageMapTaps';
import type { ChoiceRecord } from '@meridane/core/quizzes/records';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { Pressable } from '../../buttons/Pressable';
import { colors } from '../../design/colors';
import { through, usePlayOnce } from '../../drawings/progress';
import { PinIcon } from '../pictures';
import { ImageMapPinLabel } from './ImageMapPinLabel';

const POP_IN = 600;
const PEAK = 425 / POP_IN;

/** A pin grows a little beyond its size and settles; then its name shows. */
function usePopIn(opacity: number) {
  const [showExplanation, setShowExplanation] = useState(false);
  const progress = usePlayOnce(POP_IN, { onEnd: () => setShowExplanation(true) });
  const popping = useAnimatedStyle(() => ({
    opacity: through(progress, [0, PEAK], [0.01, opacity]),
    transform: [{ scale: through(progress, [0, PEAK, 1], [0.01, 1.2, 1]) }],
  }));
  return { popping, showExplanation, setShowExplanation };
}

interface ImageMapSuccessPinProps {
  readonly point: ChoiceRecord;
  readonly size: number;
  readonly readOnly: boolean;
}

export function ImageMapSuccessPin({ point, size, readOnly }: ImageMapSuccessPinProps) {
  const { popping, showExplanation, setShowExplanation } = usePopIn(0.6);
  if (!point.position) return null;
  const { left, top, width, height } = point.position;
  return (
    <>
      <Animated.View style={[styles.zone, { left, top, width, height, borderRadius: height / 2 }, popping]}>
        <Pressable
          role="button"
          aria-label={point.name}
          // Until then the zone has a control of its own.
          aria-hidden={!readOnly || !point.name}
          disabled={!readOnly}
          onPress={() => setShowExplanation(true)}
          style={[StyleSheet.absoluteFill, styles.centred]}
        >
          <PinIcon style={[styles.pin, styles.standing]} />
        </Pressable>
      </Animated.View>
      {showExplanation && (
        <ImageMapPinLabel point={point} size={size} onHide={() => setShowExplanation(false)} />
      )}
    </>
  );
}

const DISC = 45;

export function ImageMapErrorPin({ data, size }: { readonly data: WrongTap; readonly size: number }) {
  const { popping, showExplanation } = usePopIn(0.8);
  const place = { left: data.clickX - DISC / 2, top: data.clickY - DISC / 2 };
  return (
    <>
      <Animated.View style={[styles.disc, styles.centred, place, popping]}>
        <PinIcon isMiss style={styles.pin} />
      </Animated.View>
      {showExplanation && data.choice && <ImageMapPinLabel point={data.choice} size={size} />}
    </>
  );
}

const styles = StyleSheet.create({
  zone: { position: 'absolute', backgroundColor: colors.positive },
  disc: {
    position: 'absolute',
    width: DISC,
    height: DISC,
    borderRadius: DISC / 2,
    backgroundColor: colors.danger,
  },
  centred: { alignItems: 'center', justifyContent: 'center' },
  pin: { width: 28, height: 35, flexShrink: 0 },
  standing: { marginTop: -16 },
});
