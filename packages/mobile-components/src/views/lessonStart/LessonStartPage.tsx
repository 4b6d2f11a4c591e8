/*
 * Looks a lesson up in the store by its id and shows it in the start card, whether or not it is
 * there yet. The card gets the lesson for its picture, while `Content` chooses what goes inside:
 * the onsite tabs, the standard tabs, or a waiting and error view. Loading is started by
 * `useLessonLoading` within `Content`; once the lesson reaches the store, the selector here
 * renders the page again with it.
 */
import type { LessonWithCategory } from '@meridane/core/lessons/joinedLesson';
import { getLessonFromId } from '@meridane/core/lessons/selectors';
import { StyleSheet, View } from 'react-native';
import { ActionButton } from '../../components/buttons/ActionButton';
import { TEXT_COLOR } from '../../components/design/colors';
import { useDesign } from '../../components/design/useDesign';
import { useTranslation } from '../../components/i18n/useTranslation';
import { canLeaveLesson } from '../../components/lessonHeader/LessonCloseButton';
import { useOtherDevices } from '../../components/lessons/useOtherDevices';
import { Announcement } from '../../components/notices/Announcement';
import { CubeGrid } from '../../components/progress/CubeGrid';
import { useAppSelector } from '../../components/state/hooks';
import { LessonStartCard } from './card/LessonStartCard';
import { useLessonLoading } from './card/useLessonLoading';
import { OnsiteLessonStartTabs } from './onsite/OnsiteLessonStartTabs';
import { StandardLessonStartTabs } from './tabs/StandardLessonStartTabs';

interface LessonStartPageProps {
  readonly lessonId: string;
  /** There is no button to leave it. */
  readonly disableGoBack?: boolean;
}

/** What a learner sees of a lesson before entering it: a card over the dimmed page. */
export function LessonStartPage({ lessonId, disableGoBack = false }: LessonStartPageProps) {
  // Undefined as long as the store has no such lesson; both the card and `Content` accept that.
  const lesson = useAppSelector((state) => getLessonFromId(state, lessonId));
  // Closing needs both this and the absence of `disableGoBack`, so either one is enough to take
  // the button away.
  const canLeave = useAppSelector(canLeaveLesson);
  useOtherDevices();
  return (
    <LessonStartCard lesson={lesson} canClose={!disableGoBack && canLeave}>
      {/* Another lesson opens in the same card, and nothing of the one before may stay. */}
      <Content key={lessonId} lessonId={lessonId} lesson={lesson} />
    </LessonStartCard>
  );
}

interface ContentProps {
  readonly lessonId: string;
  readonly lesson: LessonWithCategory | undefined;
}

/**
 * The key given by the page makes this a new instance for another lesson id, so a failure noted
 * for one lesson can't show for the next.
 */
function Content({ lessonId, lesson }: ContentProps) {
  const t = useTranslation();
  const { mainColor, mainColorText } = useDesign();
  // Stands before the early returns because hooks must run on each render, and because a lesson
  // already in the store still needs its chapters made ready.
  const { hasFailed, retry } = useLessonLoading(lessonId);
  // A missing lesson fails this test and the next one, and so falls through to the waiting view.
  if (lesson?.type === 'onsite') return <OnsiteLessonStartTabs lesson={lesson} />;
  if (lesson) return <StandardLessonStartTabs lesson={lesson} />;
  // The grid shows until a request fails. `retry` clears `hasFailed`, so pressing the button
  // brings the grid back.
  return (
    <View style={styles.middle}>
      {hasFailed ? (
        <>
          <Announcement text={t('global-user:errors.fetchLesson')} style={styles.error} />
          <ActionButton
            text={t('global-user:retry')}
            bgColor={mainColor}
            textColor={mainColorText}
            onPress={retry}
          />
        </>
      ) : (
        <CubeGrid size={50} color={mainColor} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  middle: { flex: 1, padding: 24, alignItems: 'center', justifyContent: 'center', gap: 20 },
  error: { fontSize: 15, lineHeight: 21, textAlign: 'center', color: TEXT_COLOR },
});
