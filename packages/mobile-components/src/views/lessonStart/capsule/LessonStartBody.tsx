/*
 * Chooses the text in the middle of the start card from two flags worked out by the caller. A
 * lesson that needs a code asks for it, one that waits on other lessons lists them, and otherwise
 * the summary is shown. Both locked cases go through `Locked`, so they share the same icon and
 * text style.
 */
import { getLessonsToUnlock } from '@meridane/core/lessons/relatedLessons';
import { StyleSheet, View } from 'react-native';
import { shallowEqual } from 'react-redux';
import { SECONDARY_TEXT_COLOR } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { LockIcon } from '../../../components/icons/icons';
import { LessonListSection } from '../../../components/lessons/LessonListSection';
import { useAppSelector } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';
import type { LessonProps } from '../card/LessonHeading';

interface LessonStartBodyProps extends LessonProps {
  readonly needsCode: boolean;
  readonly needsCompletion: boolean;
}

/** Why the lesson is locked, or else its summary. */
export function LessonStartBody({ lesson, needsCode, needsCompletion }: LessonStartBodyProps) {
  const t = useTranslation();
  // The code comes first: when both flags are set, the learner is told about the code and the
  // prerequisites are not looked up.
  if (needsCode) return <Locked text={t('global-user:scan.lessonNeedActivation')} />;
  if (needsCompletion) return <Prerequisites lesson={lesson} />;
  return <Text style={styles.text}>{lesson.summary}</Text>;
}

function Locked({ text }: { readonly text: string }) {
  const { mainColor } = useDesign();
  return (
    <View style={styles.locked}>
      <LockIcon fill={mainColor} />
      <Text style={styles.text}>{text}</Text>
    </View>
  );
}

function Prerequisites({ lesson }: LessonProps) {
  const t = useTranslation();
  const { mainColor } = useDesign();
  // `shallowEqual` compares the lessons one by one, so a newly built array holding the same
  // lessons doesn't cause another render.
  const lessons = useAppSelector((state) => getLessonsToUnlock(state, lesson), shallowEqual);
  // Without a list there is nothing the learner could complete, so the text says there is no
  // access. An empty array is truthy and would still get the completion text, above an empty list.
  if (!lessons) return <Locked text={t('global-user:lesson.noAccess')} />;
  return (
    <>
      <Locked text={t('global-user:lesson.needCompletion')} />
      <LessonListSection lessons={lessons} mainColor={mainColor} style={styles.list} />
    </>
  );
}

const styles = StyleSheet.create({
  text: { marginTop: 6, fontSize: 15, lineHeight: 22, textAlign: 'center', color: SECONDARY_TEXT_COLOR },
  locked: { marginTop: 12, alignItems: 'center' },
  list: { marginBottom: 16 },
});
