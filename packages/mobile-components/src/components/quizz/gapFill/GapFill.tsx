import {
  areGapsFilled,
  type GapAnswers,
  getConvertedGapFillAnswers,
  getFirstGapTag,
  getGapAnswers,
  getGapFillText,
  getNextGapTag,
  randomizeGapFillChoices,
} from '@meridane/core/quizzes/gapFill';
import type { GapWord } from '@meridane/core/quizzes/records';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { QuestionInstruction } from '../heading/QuestionInstruction';
import { BOTTOM_BAR_HEIGHT, CARD_RADIUS } from '../measures';
import type { InputProps } from '../questionType';
import { GapFillText } from './GapFillText';
import { GapWordChooser } from './GapWordChooser';

/** The learner picks a gap, then a word for it. Nothing is reported until every gap has one. */
export function GapFill({
  question: stored,
  design,
  onChoiceSelected,
  selectedChoices,
  hideInstruction,
  questionIsAnswered,
}: InputProps) {
  const [question] = useState(() => (questionIsAnswered ? stored : randomizeGapFillChoices(stored)));
  const [selectedTag, setSelectedTag] = useState(() => getFirstGapTag(question));
  const [answers, setAnswers] = useState<GapAnswers>(() => getGapAnswers(question, selectedChoices));

  const choose = ({ value }: GapWord) => {
    const chosen = new Map(answers).set(selectedTag, value ?? null);
    setAnswers(chosen);
    setSelectedTag(getNextGapTag(question, selectedTag));
    if (areGapsFilled(question, chosen)) onChoiceSelected(getConvertedGapFillAnswers(question, chosen));
  };

  if (!getGapFillText(question)) return null;
  return (
    <ScrollView bounces={false} contentContainerStyle={styles.content}>
      {!hideInstruction && (
        <QuestionInstruction
          text="global-user:lesson.chapter.quizz.gapfill.choice"
          design={design}
          style={styles.instruction}
        />
      )}
      <View style={styles.card}>
        <GapFillText
          question={question}
          answers={answers}
          mainColor={design.mainColor}
          selectedTag={selectedTag}
          onItemPress={setSelectedTag}
        />
      </View>
      <GapWordChooser
        question={question}
        answers={answers}
        selectedTag={selectedTag}
        onItemPress={choose}
        style={styles.chooser}
      />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: '5%',
    paddingBottom: BOTTOM_BAR_HEIGHT,
  },
  instruction: { marginBottom: 18 },
  card: { width: '100%', maxWidth: 500, padding: 16, borderRadius: CARD_RADIUS, backgroundColor: 'white' },
  chooser: { marginTop: 36, marginBottom: 18 },
});
