import type { QualityReport } from '@meridane/core/authoring/quality/report';
import { truthChoices } from '@meridane/core/quizzes/question';
import { rulesOf, type WritingForm } from '@meridane/core/quizzes/questionTypes';
import type { ChoiceRecord, QuestionType } from '@meridane/core/quizzes/records';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { memo, type ReactNode } from 'react';
import { StyleSheet, Switch, View } from 'react-native';
import { colors, TEXT_COLOR } from '../design/colors';
import { BoxedField, FieldError, FieldLabel } from '../fields/formParts';
import { useTranslation } from '../i18n/useTranslation';
import { CheckIcon } from '../icons/icons';
import { Text } from '../text/Text';

interface RightAnswerSwitchProps {
  readonly label: string;
  readonly choice?: ChoiceRecord;
  readonly onChange: (isRight: boolean) => void;
}

const TRACK = { false: '#c6cdd2', true: colors.positive };
/** Browsers know the thumb of a switch that is on by a name of their own. */
const THUMB = { thumbColor: 'white', activeThumbColor: 'white' };

const RightAnswerSwitch = ({ label, choice, onChange }: RightAnswerSwitchProps) => (
  <Switch
    {...THUMB}
    trackColor={TRACK}
    accessibilityLabel={label}
    value={!!choice?.good}
    onValueChange={onChange}
  />
);

interface QuestionChoiceRowProps {
  readonly choice: ChoiceRecord;
  readonly index: number;
  readonly error?: string;
  readonly onChange: (index: number, fields: ChoiceRecord) => void;
}

const QuestionChoiceRow = memo(function QuestionChoiceRow({
  choice,
  index,
  error,
  onChange,
}: QuestionChoiceRowProps) {
  const t = useTranslation();
  // Tells the rows apart for a screen reader.
  const number = index + 1;
  const placeholder = t('global-user:createQuestion.questionChoices.placeholder');
  return (
    <View style={styles.choice}>
      <View style={styles.row}>
        <RightAnswerSwitch
          label={t('global-user:createQuestion.rightAnswer', { number })}
          choice={choice}
          onChange={(good) => onChange(index, { good })}
        />
      </View>
      <View style={styles.answer}>
        <BoxedField
          placeholder={placeholder}
          accessibilityLabel={`${placeholder} ${number}`}
          value={choice.name ?? ''}
          onChangeText={(name) => onChange(index, { name })}
        />
        {!!error && <FieldError style={styles.lack}>{error}</FieldError>}
      </View>
    </View>
  );
});

interface TrueFalseChooserProps {
  readonly choices: readonly ChoiceRecord[];
  /** With true when "True" becomes the right answer. */
  readonly onGoodChange: (isTrue: boolean) => void;
}

function TrueFalseChooser({ choices, onGoodChange }: TrueFalseChooserProps) {
  const t = useTranslation();
  return [true, false].map((side, index) => {
    const label = t(`global-user:lesson.chapter.quizz.trueFalse.${side}`);
    return (
      <View key={label} style={styles.row}>
        <RightAnswerSwitch
          label={label}
          choice={choices[index]}
          onChange={(isOn) => onGoodChange(isOn === side)}
        />
        <Text aria-hidden style={styles.side}>
          {label}
        </Text>
      </View>
    );
  });
}

interface QuestionChoicesEditorProps {
  readonly type?: QuestionType;
  readonly choices?: readonly ChoiceRecord[];
  /** What is wrong with the choices as a whole. */
  readonly error?: string;
  /** The items of the question's report that are about the names of its choices. */
  readonly choicesReport?: QualityReport;
  /** With the whole new list. */
  readonly onChange: (choices: readonly ChoiceRecord[]) => void;
}

/** The answers of a question, each with a switch that makes it a right one. */
export function QuestionChoicesEditor({
  type,
  choices,
  error,
  choicesReport,
  onChange,
}: QuestionChoicesEditorProps) {
  const t = useTranslation();
  const change = useSteadyHandler((index: number, fields: ChoiceRecord) =>
    onChange((choices ?? []).map((choice, at) => (at === index ? { ...choice, ...fields } : choice))),
  );
  if (!choices?.length) return null;
  const sides = truthChoices({ choices });
  const chooseSide = (isTrue: boolean) =>
    onChange(sides.map((choice, at) => (at < 2 ? { ...choice, good: isTrue === (at === 0) } : choice)));
  const lacksName = (index: number) =>
    choicesReport?.some(({ path, status }) => path.at(-2) === index && status === 'ERROR');
  const fields: Readonly<Record<WritingForm, () => ReactNode>> = {
    simple: () =>
      choices.map((choice, index) => (
        <QuestionChoiceRow
          key={choice.value ?? index}
          choice={choice}
          index={index}
          error={lacksName(index) ? t('global-user:requiredField') : undefined}
          onChange={change}
        />
      )),
    truefalse: () => <TrueFalseChooser choices={sides} onGoodChange={chooseSide} />,
  };
  const { writtenAs } = rulesOf({ type });
  return (
    <View>
      {writtenAs && (
        // Each switch says so to a screen reader by itself.
        <View aria-hidden style={styles.meaning}>
          <CheckIcon fill={colors.positive} style={styles.check} />
          <FieldLabel style={styles.meaningText}>
            {t('global-user:lesson.chapter.quizz.goodAnswerTitle')}
          </FieldLabel>
        </View>
      )}
      {writtenAs && fields[writtenAs]()}
      {!!error && <FieldError style={styles.error}>{error}</FieldError>}
    </View>
  );
}

const styles = StyleSheet.create({
  meaning: { flexDirection: 'row', alignItems: 'center', gap: 6, marginBottom: 4 },
  meaningText: { flexShrink: 1, marginBottom: 0, fontSize: 13 },
  check: { width: 16, height: 16 },
  // It keeps the room for its message, so that nothing moves under the finger when that goes.
  choice: { height: 66, flexDirection: 'row', gap: 12 },
  row: { height: 44, flexDirection: 'row', alignItems: 'center', gap: 12 },
  answer: { flex: 1 },
  lack: { marginTop: 3, marginLeft: 13 },
  side: { fontSize: 15, color: TEXT_COLOR },
  error: { marginTop: 4 },
});
