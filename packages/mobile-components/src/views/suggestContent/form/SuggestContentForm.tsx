/*
 * Lets the user pick a lesson, write a question for it and send it. The picked lesson and the
 * begun question live in the store, while the flag for the confirmation is local. At each change
 * the editor writes the question to the store, and on validation hands it to the form, which sends
 * it with the picked lesson. Then the confirmation takes the place of the form until one of its
 * buttons resets the flag.
 */
import { createDefaultQuestionWithoutId } from '@meridane/core/authoring/factories';
import { selectLessonToSuggestContent, writeSuggestion } from '@meridane/core/lessons/actions';
import { getLessonFromId, lessonDataSelector } from '@meridane/core/lessons/selectors';
import { createLessonSuggestion } from '@meridane/core/lessons/thunks';
import type { QuestionRecord } from '@meridane/core/quizzes/records';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDesign } from '../../../components/design/useDesign';
import { LessonPicker } from '../../../components/selects/pickers';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { goToHome } from '../../../navigation/actions';
import { SuggestionConfirmation } from './SuggestionConfirmation';
import { SuggestionQuestionEditor } from './SuggestionQuestionEditor';

/**
 * Shared by all renders, so it must not be altered: the spread below copies its fields into a new
 * object.
 */
const EMPTY_QUESTION = createDefaultQuestionWithoutId();

interface BegunQuestionProps {
  readonly onValidate: (question: QuestionRecord) => void;
}

/** Another page, or the end of the app, costs its author nothing. */
function BegunQuestion({ onValidate }: BegunQuestionProps) {
  const dispatch = useAppDispatch();
  const design = useDesign();
  // Read here and not in the form, so that a keystroke, which changes it in the store, doesn't
  // redraw the lesson picker. Its fields go over the empty question: a begun `{ title: 'Why?' }`
  // keeps that title and takes the rest from the default, and with nothing begun the default
  // stands alone.
  const begun = useAppSelector(({ lessonsSuggestion }) => lessonsSuggestion.begunQuestion);
  return (
    <SuggestionQuestionEditor
      question={{ ...EMPTY_QUESTION, ...begun }}
      design={design}
      onChange={(question) => dispatch(writeSuggestion(question))}
      onValidate={onValidate}
    />
  );
}

export function SuggestContentForm() {
  const dispatch = useAppDispatch();
  const design = useDesign();
  const lessons = useAppSelector((state) => lessonDataSelector(state).lessonsAvailable);
  // The store holds the id and the lesson is looked up from it. Picking another one leaves the
  // editor mounted, so the text already written stays.
  const lesson = useAppSelector((state) =>
    getLessonFromId(state, state.appContextNatif.suggestContentOnLessonId),
  );
  const [successSave, setSuccessSave] = useState(false);

  // The confirmation follows the dispatch at once, without waiting for a result.
  const send = (question: QuestionRecord) => {
    dispatch(createLessonSuggestion(question, lesson));
    setSuccessSave(true);
  };
  // The editor was unmounted behind the confirmation. It now mounts afresh and starts from what
  // the store holds by then.
  const writeAnother = () => setSuccessSave(false);
  const leave = () => {
    // Reset before leaving, so that a form which stays mounted doesn't greet its user with the old
    // confirmation on return.
    setSuccessSave(false);
    dispatch(goToHome());
  };

  if (successSave) return <SuggestionConfirmation design={design} onNew={writeAnother} onHome={leave} />;
  return (
    <View style={styles.form}>
      <View style={styles.picker}>
        <LessonPicker
          lessons={lessons}
          currentLesson={lesson}
          onChoose={({ key }) => dispatch(selectLessonToSuggestContent(key))}
        />
      </View>
      <BegunQuestion onValidate={send} />
    </View>
  );
}

const styles = StyleSheet.create({
  form: { flexGrow: 1, width: '100%', maxWidth: 600, gap: 20, padding: 20, backgroundColor: 'white' },
  picker: { alignItems: 'center' },
});
