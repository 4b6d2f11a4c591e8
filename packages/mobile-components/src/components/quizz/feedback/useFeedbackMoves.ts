import { useEffect, useState } from 'react';
import { useAnimatedStyle, useSharedValue, withSpring, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

export type Face = 'front' | 'back';

const DROP = 600;
const ENTRANCE = { duration: 400, dampingRatio: 1 };
const TIMING = { duration: 400 };

/** How the feedback card drops in, turns over and fades for a look at the question. */
export function useFeedbackMoves(disableAnimations: boolean) {
  const opacity = useSharedValue(disableAnimations ? 1 : 0);
  const entrance = useSharedValue(disableAnimations ? 1 : 0);
  const rotate = useSharedValue(0);
  const [displayed, setDisplayed] = useState<Face>('front');

  useEffect(() => {
    opacity.set(withSpring(1, ENTRANCE));
    entrance.set(withSpring(1, ENTRANCE));
  }, [opacity, entrance]);

  const displayCard = (face: Face) =>
    rotate.set(
      withTiming(face === 'back' ? 1 : 0, TIMING, (hasEnded) => {
        if (hasEnded) scheduleOnRN(setDisplayed, face);
      }),
    );

  return {
    /** The face on top; during a turn still the old one. */
    displayed,
    layerStyle: useAnimatedStyle(() => ({ opacity: opacity.get() })),
    facesStyle: useAnimatedStyle(() => ({ transform: [{ translateY: -DROP * (1 - entrance.get()) }] })),
    frontStyle: useAnimatedStyle(() => ({
      opacity: 1 - rotate.get(),
      transform: [{ rotateY: `${180 * rotate.get()}deg` }],
    })),
    backStyle: useAnimatedStyle(() => ({
      opacity: rotate.get(),
      transform: [{ rotateY: `${180 * (rotate.get() - 1)}deg` }],
    })),
    showExplanationCard: () => displayCard('back'),
    showAnswerCard: () => displayCard('front'),
    showQuestionAnswers: () => opacity.set(withTiming(0, TIMING)),
    hideQuestionAnswers: () => opacity.set(withTiming(1, TIMING)),
  };
}
