import { selectQuestionImage } from '@meridane/core/quizzes/question';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ELEVATION_STYLES } from '../../elevation/elevation';
import { ReadingScroller } from '../../layout/ReadingScroller';
import { CachedImage } from '../../pictures/CachedImage';
import { useSteadyHandler } from '../../state/useSteadyHandler';
import { QuestionTitle } from '../heading/QuestionTitle';
import { BOTTOM_STRIP_HEIGHT, CARD_RADIUS } from '../measures';
import { type InputProps, isInView } from '../questionType';
import { CHOICE_DURATION, TrueFalseButton } from './TrueFalseButton';
import { FALSE_VALUE, TRUE_VALUE } from './truth';

/** The first press is the answer; it is handed in once the buttons have shown it. */
export function TrueFalseInput(props: InputProps) {
  const { question, design, hasBottomBar } = props;
  const [trueFalseValue, setTrueFalseValue] = useState<boolean | null>(null);
  const report = useSteadyHandler(props.onChoiceSelected);

  useEffect(() => {
    if (trueFalseValue === null) return;
    const value = trueFalseValue ? TRUE_VALUE : FALSE_VALUE;
    const timer = setTimeout(() => report([{ value }], { withValidation: true }), CHOICE_DURATION);
    return () => clearTimeout(timer);
  }, [trueFalseValue, report]);

  const press = (isTrue: boolean) => setTrueFalseValue((first) => first ?? isTrue);
  const picture = selectQuestionImage(question);
  return (
    <View style={[styles.input, { backgroundColor: design.mainColor }, hasBottomBar && styles.aboveBar]}>
      <View style={styles.card}>
        <ReadingScroller style={styles.title} contentContainerStyle={styles.titleContent}>
          <QuestionTitle content={question.title} design={design} isActive={isInView(props)} />
        </ReadingScroller>
        {!!picture && <CachedImage url={picture} resizeMode="contain" style={styles.picture} />}
        <View style={styles.buttons}>
          <TrueFalseButton isTrue value={trueFalseValue} design={design} onPress={press} />
          <TrueFalseButton isTrue={false} value={trueFalseValue} design={design} onPress={press} />
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  input: { flex: 1 },
  aboveBar: { paddingBottom: BOTTOM_STRIP_HEIGHT },
  card: {
    flex: 1,
    margin: '4%',
    borderRadius: CARD_RADIUS,
    backgroundColor: 'white',
    ...ELEVATION_STYLES.lvl3,
  },
  title: { flex: 1 },
  titleContent: { flexGrow: 1, justifyContent: 'center', padding: 40 },
  picture: { flex: 1, marginBottom: 20 },
  buttons: { height: 120, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
});
