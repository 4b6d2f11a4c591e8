import { READ_DELAY_MS } from '@meridane/core/progress/score';
import { speak } from '@meridane/platform/speech';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useEffect, useRef } from 'react';
import { LayoutAnimation, StyleSheet, View } from 'react-native';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { QuestionTimerBar } from '../../../components/quizz/bar/QuestionTimerBar';
import { QUESTION_WIDTH } from './currentQuestion';

/** The time to answer. It tells of its end once: when the time is up, or when it goes away before. */
export function LiveAnswerTimerBar({ onEnd }: { readonly onEnd: () => void }) {
  const t = useTranslation();
  const hasEnded = useRef(false);
  const end = useSteadyHandler(() => {
    if (hasEnded.current) return;
    hasEnded.current = true;
    LayoutAnimation.easeInEaseOut();
    onEnd();
  });
  useEffect(() => end, [end]);
  return (
    <View testID="elapsed-time" style={styles.bar}>
      <QuestionTimerBar
        maxDelay={READ_DELAY_MS}
        height={20}
        maxWidth={QUESTION_WIDTH}
        onAnimationCompleted={() => {
          speak(t('global-user:quizz.timeUp'));
          end();
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({ bar: { width: '100%', maxWidth: QUESTION_WIDTH } });
