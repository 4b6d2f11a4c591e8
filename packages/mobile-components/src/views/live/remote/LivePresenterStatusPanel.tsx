/*
 * Tells the presenter which lesson and chapter are on, what the room sees, how far the questions
 * have come and how many answers are in. The lesson comes in as a prop, while the status and the
 * count are read from the session in the store, so a push redraws the panel without help from its
 * parent. On a low screen the title, status and count share one row above the question strip;
 * otherwise the count stands below the strip.
 */
import { getChapterById, getQuestions } from '@meridane/core/lessons/content/lessonQuizzes';
import { getCurrentQuestionIdNumberOfAnswers, getQuestionIndex } from '@meridane/core/liveSessions/sessions';
import { StyleSheet, View } from 'react-native';
import { DIVIDER_COLOR, MUTED_TEXT_COLOR, TEXT_COLOR } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { useLowScreen } from '../../../components/layout/useLowScreen';
import { Text } from '../../../components/text/Text';
import { ScreenIcon } from '../icons';
import { type LiveScreenProps, useLiveSession } from '../room/liveSession';
import { statusLabel } from '../sessionTexts';
import { QuestionStrip } from './QuestionStrip';

/** Where the room stands. */
export function LivePresenterStatusPanel({ sessionId, lesson }: Omit<LiveScreenProps, 'isPresenter'>) {
  const t = useTranslation();
  const { mainColor } = useDesign();
  // Undefined as long as the session has no status. The lesson title shows all the same, but the
  // chapter name stays blank and the status block is left out.
  const status = useLiveSession(sessionId, (session) => session?.statusData);
  const questions = getQuestions(lesson);
  // Counts from zero, so the text adds one: index 2 of 10 questions reads "3 / 10". With no
  // current question the index is -1, which reads "0 / 10" and leaves the strip where it is.
  const index = getQuestionIndex(questions, status?._currentQuestionId);
  const isLow = useLowScreen();
  // Goes to one of two places, depending on isLow. Turning the phone mounts it anew, which loses
  // nothing, since its count lives in the store.
  const answers = <NumberOfAnswers sessionId={sessionId} />;
  return (
    <>
      <View style={isLow && styles.lying}>
        <View style={[styles.titleLine, isLow && styles.third]}>
          <Text numberOfLines={2} style={[styles.text, styles.title]}>
            {lesson.title}:{' '}
            <Text style={styles.chapter}>{getChapterById(lesson, status?._currentChapterId)?.name}</Text>
          </Text>
        </View>
        {!!status && (
          <View style={[styles.status, isLow && styles.third]}>
            <ScreenIcon fill={mainColor} style={styles.icon} />
            <View>
              <Text style={styles.text}>{statusLabel(t, status.clientScreen)}</Text>
              <Text
                style={styles.position}
              >{`${t('global-user:live.remote.question')} ${index + 1} / ${questions.length}`}</Text>
            </View>
          </View>
        )}
        {isLow && <View style={styles.third}>{answers}</View>}
      </View>
      <QuestionStrip questions={questions} currentIndex={index} />
      {!isLow && answers}
    </>
  );
}

function NumberOfAnswers({ sessionId }: Pick<LiveScreenProps, 'sessionId'>) {
  const t = useTranslation();
  // Tested with !! below because a bare 0 would otherwise be handed to the View as a child, and
  // React Native does not draw text outside a Text.
  const count = useLiveSession(sessionId, getCurrentQuestionIdNumberOfAnswers);
  // Its room is kept: the first answer must not move the controls from under the presenter's thumb.
  return (
    <View style={[styles.answers, !!count && styles.lined]}>
      {!!count && (
        <Text
          style={[styles.text, styles.title]}
        >{`${t('global-user:live.numberOfanswers')} : ${count}`}</Text>
      )}
    </View>
  );
}

/**
 * The row for a low screen and the answers box are both 60 high, so the count fills its third of
 * the row exactly.
 */
const styles = StyleSheet.create({
  text: { fontSize: 15, color: TEXT_COLOR },
  /** All that the presenter has to know stands in one line on a phone on its side. */
  lying: { height: 60, flexDirection: 'row', alignItems: 'center' },
  third: { flex: 1 },
  titleLine: { height: 46, paddingHorizontal: 20, justifyContent: 'center' },
  title: { fontWeight: 'bold', textAlign: 'center' },
  chapter: { fontWeight: 'normal' },
  status: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 12 },
  icon: { width: 25, height: 25 },
  position: { fontSize: 12, color: MUTED_TEXT_COLOR },
  answers: { height: 60, justifyContent: 'center' },
  lined: { borderTopWidth: 1, borderColor: DIVIDER_COLOR },
});
