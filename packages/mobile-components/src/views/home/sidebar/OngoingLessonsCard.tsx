/*
 * Lists the first few ongoing lessons from app state in a sidebar card, each of which starts its
 * lesson when pressed. The heading counts all of them, and a button to the full list appears once
 * some are left out. Navigation goes through dispatched actions, so the card needs no navigation
 * object.
 */
import type { Design } from '@meridane/core/design/records';
import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import { getAllOngoingLessons } from '@meridane/core/lessons/selectors';
import { StyleSheet } from 'react-native';
import { ActionButton } from '../../../components/buttons/ActionButton';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { TEXT_COLOR } from '../../../components/design/colors';
import { ELEVATION_STYLES } from '../../../components/elevation/elevation';
import { SidebarCard } from '../../../components/frames/SidebarCard';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { SectionTitle } from '../../../components/text/SectionTitle';
import { Text } from '../../../components/text/Text';
import { goToLessonList, goToStartLesson } from '../../../navigation/actions';

/**
 * Serves both the cut and the test for the button, which have to agree. With 5 lessons the heading
 * counts 5, three rows show and the button appears; with exactly 3 there is no button, as nothing
 * is hidden.
 */
const SHOWN = 3;

/**
 * The whole lesson goes to the start action, not just its id. Each row takes its own dispatch, so
 * the card has no handler to pass down.
 */
function OngoingLessonItem({ lesson }: { readonly lesson: JoinedLesson }) {
  const dispatch = useAppDispatch();
  return (
    <OpacityTouchable onPress={() => dispatch(goToStartLesson(lesson))} style={styles.item}>
      <Text style={styles.lesson}>{lesson.title}</Text>
    </OpacityTouchable>
  );
}

/** The lessons that the learner has started and not finished; no card without any. */
export function OngoingLessonsCard({ design }: { readonly design: Pick<Design, 'mainColor'> }) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const lessons = useAppSelector(getAllOngoingLessons);
  // This return has to follow the hooks above, because the number of lessons can drop to zero or
  // rise from it between renders.
  if (lessons.length === 0) return null;
  // Kept in a variable because the button's spoken label repeats it: "see more" alone wouldn't
  // tell a listener what there is more of.
  const title = t('global-user:home.lessonsActive_plural');
  return (
    <SidebarCard>
      <SectionTitle
        title={title}
        additionalText={t('global-user:onGoingLessons', { count: lessons.length })}
        barColor={design.mainColor}
        containerStyle={styles.title}
      />
      {lessons.slice(0, SHOWN).map((lesson) => (
        <OngoingLessonItem key={lesson._id} lesson={lesson} />
      ))}
      {lessons.length > SHOWN && (
        <ActionButton
          text={t('global-user:seeMore')}
          accessibilityLabel={`${t('global-user:seeMore')}, ${title}`}
          btnStyle={styles.more}
          onPress={() => dispatch(goToLessonList({ social: 'active' }))}
        />
      )}
    </SidebarCard>
  );
}

const styles = StyleSheet.create({
  title: { marginBottom: 6 },
  item: { paddingVertical: 4 },
  lesson: { fontSize: 15, lineHeight: 22, color: TEXT_COLOR },
  more: { height: 32, marginTop: 10, ...ELEVATION_STYLES.lvl2 },
});
