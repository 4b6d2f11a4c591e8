import { selectChoices } from '@meridane/core/quizzes/question';
import type { ChoiceRecord } from '@meridane/core/quizzes/records';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { ScrollView, StyleSheet, View } from 'react-native';
import { BesideAnswers } from '../heading/BesideAnswers';
import { QuestionHeader } from '../heading/QuestionHeader';
import { QuestionInstruction } from '../heading/QuestionInstruction';
import { BOTTOM_BAR_HEIGHT } from '../measures';
import { type InputProps, isInView } from '../questionType';
import { ChoiceImageItem, ChoiceTextItem } from './choiceItems';

export const SimpleChoiceInput = (props: InputProps) => <ChoiceInput {...props} isMultiple={false} />;

export const MultipleChoiceInput = (props: InputProps) => <ChoiceInput {...props} isMultiple />;

function ChoiceInput(props: InputProps & { readonly isMultiple: boolean }) {
  const { question, design, selectedChoices, onChoiceSelected, hideInstruction, isFullScreen, isMultiple } =
    props;
  const isSelected = (choice: ChoiceRecord) => selectedChoices.some(({ value }) => value === choice.value);
  const press = useSteadyHandler((choice: ChoiceRecord) => {
    if (!isSelected(choice)) onChoiceSelected(isMultiple ? [...selectedChoices, choice] : [choice]);
    else if (isMultiple) onChoiceSelected(selectedChoices.filter(({ value }) => value !== choice.value));
  });
  const hasPictures = question.contentType === 'image';
  const Item = hasPictures ? ChoiceImageItem : ChoiceTextItem;
  const heading = <QuestionHeader {...{ question, design, isFullScreen }} isActive={isInView(props)} />;
  return (
    <BesideAnswers design={design} heading={heading}>
      {(above) => (
        <ScrollView bounces={false} contentContainerStyle={styles.content}>
          {above}
          {!hideInstruction && (
            <QuestionInstruction
              text={`global-user:lesson.chapter.quizz.${isMultiple ? 'multiple' : 'simple'}.choice`}
              design={design}
              style={styles.instruction}
            />
          )}
          <View role={isMultiple ? 'group' : 'radiogroup'} style={hasPictures ? styles.tiles : styles.pills}>
            {selectChoices(question).map((choice, position) => (
              <Item
                key={choice.value ?? position}
                choice={choice}
                position={position}
                design={design}
                isMultiple={isMultiple}
                isSelected={isSelected(choice)}
                onPress={press}
              />
            ))}
          </View>
        </ScrollView>
      )}
    </BesideAnswers>
  );
}

const styles = StyleSheet.create({
  content: { paddingBottom: BOTTOM_BAR_HEIGHT },
  instruction: { marginTop: 16, paddingHorizontal: '5%' },
  pills: { gap: 12, paddingVertical: 18, paddingHorizontal: '5%' },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', padding: 12 },
});
