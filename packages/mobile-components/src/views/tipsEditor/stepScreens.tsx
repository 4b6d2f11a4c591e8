/*
 * Holds the pages that edit a tip's question and its content. They keep no copy of the tip: each
 * reads the edited tip through hooks, directly or in its form, and the question page sends changes
 * back as functions from the stored tip to a new one. What is drawn therefore follows the stored
 * tip.
 */
import { createEmptyQuestion } from '@meridane/core/authoring/factories';
import { withQuestionChoices, withQuestionType } from '@meridane/core/authoring/questionEdits';
import type { QuestionRecord } from '@meridane/core/quizzes/records';
import { getTipQuestion } from '@meridane/core/tips/display';
import { getTipsWithEditedQuestion, getTipsWithoutQuestion } from '@meridane/core/tips/edits';
import { StyleSheet, View } from 'react-native';
import { useDesign } from '../../components/design/useDesign';
import { KeyboardScrollView } from '../../components/fields/KeyboardScrollView';
import { QuestionEditor } from '../../components/questionFields/QuestionEditor';
import { TipsTimelinePlayer } from '../../components/video/TipsTimelinePlayer';
import { useBackToOwnTips } from './backToOwnTips';
import { CoverChooser } from './content/CoverChooser';
import { TipContentForm } from './content/TipContentForm';
import { useChangeTip, useEditedTip } from './editedTip';

/**
 * One shared object stands in for the question of a tip that has none, so an edit has to return a
 * new object and leave this one as it was.
 */
const NO_QUESTION = createEmptyQuestion();

/** The question of either kind of tip. Every keystroke is stored. */
export function TipsEditQuizzScreen() {
  const design = useDesign();
  // The empty question is only shown here. It enters the tip with the first edit, not by opening
  // the page.
  const question = getTipQuestion(useEditedTip()) ?? NO_QUESTION;
  const changeTip = useChangeTip();
  // The edit starts from the question in the tip handed to the updater, not from the one drawn, so
  // two changes before the next render build on each other. Clearing the type goes past this
  // helper, because it removes the question instead of editing it.
  const change = (edit: (stored: QuestionRecord) => QuestionRecord) =>
    changeTip((tip) => getTipsWithEditedQuestion(tip, edit(getTipQuestion(tip) ?? NO_QUESTION)));
  return (
    <KeyboardScrollView>
      <View style={styles.form}>
        <QuestionEditor
          design={design}
          question={question}
          onTypeChange={(type) =>
            type ? change((stored) => withQuestionType(stored, type)) : changeTip(getTipsWithoutQuestion)
          }
          onTitleChange={(title) => change((stored) => ({ ...stored, title }))}
          onChoicesChange={(choices) => change((stored) => withQuestionChoices(stored, choices))}
        />
      </View>
    </KeyboardScrollView>
  );
}

/** Title, text and categories of a video tip, above its film. */
export function TipContentStepScreen() {
  const design = useDesign();
  const tip = useEditedTip();
  return (
    <KeyboardScrollView>
      <TipContentForm containerStyle={styles.form} />
      <View style={styles.band}>
        <View style={styles.film}>
          <TipsTimelinePlayer tips={tip} design={design} hideVideoControlsBar />
        </View>
      </View>
    </KeyboardScrollView>
  );
}

/** The first step of an information tip: title, text, cover and categories. */
export function InformationTipContentScreen() {
  // This page comes first in its editor, so it handles the way back itself; the steps header sets
  // no handler for a first step.
  useBackToOwnTips();
  return (
    <KeyboardScrollView>
      <TipContentForm containerStyle={styles.form} cover={<CoverChooser />} />
    </KeyboardScrollView>
  );
}

const styles = StyleSheet.create({
  band: { alignItems: 'center', backgroundColor: 'black' },
  film: { width: '100%', maxWidth: 420 },
  form: { width: '100%', maxWidth: 600, alignSelf: 'center', paddingHorizontal: 16, paddingVertical: 24 },
});
