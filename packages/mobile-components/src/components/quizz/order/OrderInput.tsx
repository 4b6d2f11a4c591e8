import { shuffle } from '@meridane/core/common/random';
import { selectChoices } from '@meridane/core/quizzes/question';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useLayoutEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useAppSelector } from '../../state/hooks';
import { BesideAnswers } from '../heading/BesideAnswers';
import { QuestionHeader } from '../heading/QuestionHeader';
import { QuestionInstruction } from '../heading/QuestionInstruction';
import { BOTTOM_BAR_HEIGHT } from '../measures';
import { type InputProps, isInView } from '../questionType';
import { OrderChoiceRow } from './OrderChoiceRow';
import { SortableList } from './SortableList';

/** The order of the rows is the answer. An answered question and an author's preview start in the right order. */
export function OrderInput(props: InputProps) {
  const isPreview = useAppSelector((state) => state.appContext.integrationType === 'preview');
  const isSolved = isPreview || !!props.questionIsAnswered;
  return <OrderRows key={String(isSolved)} {...props} isSolved={isSolved} />;
}

function OrderRows(props: InputProps & { readonly isSolved: boolean }) {
  const { question, design, isFullScreen, hideInstruction, isSolved, selectedChoices } = props;
  const [rows, setRows] = useState(() => {
    const stored = selectChoices(question).map((choice, place) => ({ key: String(place), choice }));
    if (isSolved) return stored;
    const given = selectedChoices.flatMap(
      ({ value }) => stored.find(({ choice }) => choice.value === value) ?? [],
    );
    return given.length === stored.length ? given : shuffle(stored);
  });
  // Whatever stands there is the selection, also before the first drag.
  const report = useSteadyHandler(props.onChoiceSelected);
  useLayoutEffect(() => {
    report(rows.map(({ choice }) => choice));
  }, [rows, report]);

  const heading = <QuestionHeader {...{ question, design, isFullScreen }} isActive={isInView(props)} />;
  return (
    <BesideAnswers design={design} heading={heading}>
      {(above) => (
        <SortableList
          data={rows}
          keyOf={({ key }) => key}
          nameOf={({ choice }) => choice.name}
          onChangeOrder={setRows}
          renderRow={({ data, index, active }) => (
            <OrderChoiceRow choice={data.choice} position={index} active={active} design={design} />
          )}
          header={
            <>
              {above}
              {!hideInstruction && (
                <QuestionInstruction
                  text="global-user:lesson.chapter.quizz.order.choice"
                  design={design}
                  style={styles.instruction}
                />
              )}
            </>
          }
          rowsStyle={[styles.rows, { minHeight: 80 * rows.length + 30 }]}
          bottomInset={BOTTOM_BAR_HEIGHT}
        />
      )}
    </BesideAnswers>
  );
}

const styles = StyleSheet.create({
  instruction: { marginTop: 16 },
  rows: { paddingTop: 18, paddingBottom: 100 },
});
