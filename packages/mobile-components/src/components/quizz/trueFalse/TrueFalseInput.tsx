import { selectQuestionImage } from '@meridane/core/quizzes/question';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ELEVATION_STYLES } from '../../elevation/elevation';
import { ReadingScroller } from '../../layout/ReadingScroller';
import { useLowScreen } from '../../layout/useLowScreen';
import { CachedImage } from '../../pictures/CachedImage';
import { QuestionTitle } from '../heading/QuestionTitle';
import { BOTTOM_STRIP_HEIGHT, CARD_RADIUS } from '../measures';
import { type InputProps, isInView } from '../questionType';
import { TrueFalseButton } from './TrueFalseButton';
import { FALSE_VALUE, TRUE_VALUE, truthOf } from './truth';

/** The first press is the answer, and counts at once. */
export function TrueFalseInput(props: InputProps) {
  const { question, design, hasBottomBar, onChoiceSelected } = props;
  const [trueFalseValue, setTrueFalseValue] = useState(() => truthOf(props.selectedChoices[0]));
  const press = (isTrue: boolean) => {
    if (trueFalseValue !== null) return;
    setTrueFalseValue(isTrue);
    onChoiceSelected([{ value: isTrue ? TRUE_VALUE : FALSE_VALUE }], { withValidation: true });
  };
  const picture = selectQuestionImage(question);
  const isLow = useLowScreen();
  return (
    <View style={[styles.input, { backgroundColor: design.mainColor }, hasBottomBar && styles.aboveBar]}>
      <View style={[styles.card, isLow && styles.lying]}>
        <ReadingScroller
          style={styles.title}
          contentContainerStyle={[styles.titleContent, isLow && styles.lyingTitle]}
        >
          <QuestionTitle content={question.title} design={design} isActive={isInView(props)} />
        </ReadingScroller>
        {!!picture && (
          <CachedImage
            url={picture}
            resizeMode="contain"
            style={[styles.picture, isLow && styles.lyingPicture]}
          />
        )}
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
  /** Title, picture and buttons share the little height of a phone on its side. */
  lying: { flexDirection: 'row', alignItems: 'center', margin: 12 },
  lyingTitle: { padding: 8 },
  lyingPicture: { alignSelf: 'stretch', marginVertical: 12 },
  title: { flex: 1 },
  titleContent: { flexGrow: 1, justifyContent: 'center', padding: 40 },
  picture: { flex: 1, marginBottom: 20 },
  buttons: { height: 120, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
});
