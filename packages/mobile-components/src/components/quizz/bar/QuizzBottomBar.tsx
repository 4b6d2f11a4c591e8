import { halfLuminance } from '@meridane/core/design/mixing';
import type { Design } from '@meridane/core/design/records';
import { StyleSheet, View } from 'react-native';
import { BOTTOM_BAR_HEIGHT, BOTTOM_STRIP_HEIGHT } from '../measures';
import { LivesCounter, QuestionCounter } from './counters';
import { ValidateAnswerButton } from './ValidateAnswerButton';

interface QuizzBottomBarProps {
  readonly design: Design;
  readonly onValidateAnswer: () => void;
  readonly disabled?: boolean;
  readonly hideValidationBtn?: boolean;
  readonly isQuizzWithLives?: boolean;
  readonly nbrOfLivesLeft?: number;
  readonly nbrOfQuestions?: number;
  /** From 0. */
  readonly currentQuestionIndex?: number;
}

/** Lies over the foot of its parent: the place in the quiz, the button that confirms, the lives. */
export function QuizzBottomBar({
  design,
  onValidateAnswer,
  disabled,
  hideValidationBtn,
  isQuizzWithLives,
  nbrOfLivesLeft = 0,
  nbrOfQuestions = 0,
  currentQuestionIndex = 0,
}: QuizzBottomBarProps) {
  const hasSeveral = nbrOfQuestions > 1;
  if (!isQuizzWithLives && !hasSeveral && hideValidationBtn) return null;
  return (
    <View style={styles.band}>
      <View style={[styles.strip, { backgroundColor: halfLuminance(design.mainColor) }]}>
        {hasSeveral && (
          <QuestionCounter
            currentIndex={currentQuestionIndex}
            nbrOfQuestions={nbrOfQuestions}
            design={design}
          />
        )}
        {isQuizzWithLives && <LivesCounter lifeLeft={nbrOfLivesLeft} />}
      </View>
      {!hideValidationBtn && (
        <ValidateAnswerButton
          mainColor={design.mainColor}
          mainColorText={design.mainColorText}
          onPress={onValidateAnswer}
          disabled={disabled}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  band: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: BOTTOM_BAR_HEIGHT,
    justifyContent: 'flex-end',
    pointerEvents: 'box-none',
  },
  strip: { height: BOTTOM_STRIP_HEIGHT },
});
