import { alpha } from '@meridane/core/design/colors';
import { type Ref, useImperativeHandle, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated, { Easing, useAnimatedStyle } from 'react-native-reanimated';
import { LAYERS } from '../design/layers';
import { useDesign } from '../design/useDesign';
import { AnswerFailAnimation, AnswerSuccessAnimation } from './answers';
import { through, usePlayOnce } from './progress';

export const ANIM_TYPES = { SUCCESS: 'success', FAIL: 'fail', NEUTRAL: 'neutral' } as const;
export type AnimType = (typeof ANIM_TYPES)[keyof typeof ANIM_TYPES];

export interface AnswerAnimation {
  /** Calls `done` when the verdict has played, at once for a neutral answer, and never once the overlay is gone. */
  readonly startAnimation: (kind: AnimType, done: () => void) => void;
}

interface VerdictProps {
  readonly isRight: boolean;
  readonly onEnd: () => void;
}

/** Lies over its parent, and takes all touches, while a verdict plays. Starting one draws nothing else again. */
export function AnswerAnimationOverlay({ ref }: { readonly ref: Ref<AnswerAnimation> }) {
  const [playing, setPlaying] = useState<VerdictProps>();
  useImperativeHandle(ref, () => ({
    startAnimation(kind, done) {
      if (kind === ANIM_TYPES.NEUTRAL) return done();
      const onEnd = () => {
        setPlaying(undefined);
        done();
      };
      setPlaying({ isRight: kind === ANIM_TYPES.SUCCESS, onEnd });
    },
  }));
  return playing ? <Verdict {...playing} /> : null;
}

const DURATION = 1375;
const EASE = Easing.bezier(0.25, 0.1, 0.5, 1);

/** The share of its room that the drawing ends at. It is drawn that large, so that it is sharp where it rests. */
const FINAL_SCALE = 0.6;

function Verdict({ isRight, onEnd }: VerdictProps) {
  const { mainColor } = useDesign();
  const { width, height } = useWindowDimensions();
  const progress = usePlayOnce(DURATION, { easing: EASE, onEnd });
  const veil = useAnimatedStyle(() => ({ opacity: progress.get() }));
  const growing = useAnimatedStyle(() => ({
    transform: [{ scale: through(progress, [0, 1], [0.3, FINAL_SCALE]) / FINAL_SCALE }],
  }));
  const Picture = isRight ? AnswerSuccessAnimation : AnswerFailAnimation;
  return (
    <View
      testID={`answer.${isRight ? ANIM_TYPES.SUCCESS : ANIM_TYPES.FAIL}`}
      collapsable={false}
      style={[StyleSheet.absoluteFill, styles.layer]}
    >
      <Animated.View style={[StyleSheet.absoluteFill, { backgroundColor: alpha(mainColor, 0.6) }, veil]} />
      <Animated.View style={[styles.picture, growing]}>
        <Picture progress={progress} size={Math.min(width, height) * FINAL_SCALE} />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  // It gets a surface of its own: a browser would paint the veil over itself wherever the drawing moves.
  picture: { backfaceVisibility: 'hidden' },
  layer: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden', zIndex: LAYERS.modal },
});
