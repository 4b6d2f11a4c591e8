/*
 * Shows the search fields, the labelled field and the question editor, on white. The fields that
 * depend on their owner for a value are wrapped in small components that keep it in state, so
 * typing works as it would in a real page. Both search fields take the same props, so one helper
 * makes the same states for either.
 */
import { createDefaultQuestion, createEmptyQuestion } from '@meridane/core/authoring/factories';
import { withQuestionChoices, withQuestionType } from '@meridane/core/authoring/questionEdits';
import { type ComponentType, type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { useDesign } from '../design/useDesign';
import { CompactSearchField } from '../fields/CompactSearchField';
import { FloatingLabelField } from '../fields/FloatingLabelField';
import { RevealButton } from '../fields/RevealButton';
import { SearchField } from '../fields/SearchField';
import type { SearchFieldProps } from '../fields/SearchInput';
import { QuestionEditor } from '../questionFields/QuestionEditor';
import type { Family } from './family';

interface TypedFieldProps {
  readonly Field: ComponentType<SearchFieldProps>;
  readonly start?: string;
}

/**
 * `start` is read at mounting and not followed afterwards. Resetting empties the field and does
 * not bring `start` back.
 */
function TypedField({ Field, start = '' }: TypedFieldProps) {
  const [value, setValue] = useState(start);
  return <Field value={value} onChange={setValue} onReset={() => setValue('')} style={{ width: 270 }} />;
}

const states = (Field: ComponentType<SearchFieldProps>) => ({
  empty: <TypedField Field={Field} />,
  'with a text': <TypedField Field={Field} start="First aid" />,
  'with a hint of its own': <Field placeholder="Find a user" style={{ width: 270 }} />,
});

/**
 * The button sits inside the field but the state lives here, so one boolean changes both the
 * hiding of the text and the look of the button.
 */
function PasswordField() {
  const [isRevealed, setIsRevealed] = useState(false);
  return (
    <FloatingLabelField label="Password" secureTextEntry={!isRevealed}>
      <RevealButton isRevealed={isRevealed} onPress={() => setIsRevealed(!isRevealed)} />
    </FloatingLabelField>
  );
}

function EditedQuestion() {
  const design = useDesign();
  // The question is made once, through the initialiser function, and each edit replaces it with a
  // new object. Choosing no type starts over from an empty question, so the title and choices
  // typed so far are not carried along.
  const [question, setQuestion] = useState(() => createDefaultQuestion());
  return (
    <View style={{ width: 350 }}>
      <QuestionEditor
        design={design}
        question={question}
        onTypeChange={(type) => setQuestion(type ? withQuestionType(question, type) : createEmptyQuestion())}
        onTitleChange={(title) => setQuestion({ ...question, title })}
        onChoicesChange={(choices) => setQuestion(withQuestionChoices(question, choices))}
      />
    </View>
  );
}

/**
 * Puts a field on a coloured ground of its own, because the family's ground is white and these
 * samples are to be seen on the main colour.
 */
const onColor = (field: ReactNode, backgroundColor: string) => (
  <View style={{ width: 270, padding: 12, backgroundColor }}>{field}</View>
);

export const fields: Family = {
  title: 'Fields',
  ground: 'white',
  controls: ({ mainColor }) => ({
    SearchField: states(SearchField),
    CompactSearchField: states(CompactSearchField),
    QuestionEditor: { 'the fields of a question': <EditedQuestion /> },
    FloatingLabelField: {
      'keeps what is typed': onColor(<FloatingLabelField label="Email" />, mainColor),
      'with a text': onColor(<FloatingLabelField label="Email" value="maya@orlanta.example" />, mainColor),
      'for a password': onColor(<PasswordField />, mainColor),
    },
  }),
};
