import { getLessonDiagnosticsQuizz } from '@meridane/core/lessons/content/lessonQuizzes';
import { getRelatedLessons } from '@meridane/core/lessons/relatedLessons';
import { fetchLessonRecommandations } from '@meridane/core/lessons/thunks';
import { finishLessonAndUpdateOfflineFiles } from '@meridane/core/progress/finish';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { shallowEqual } from 'react-redux';
import { CarouselDots } from '../../components/carousel/CarouselDots';
import { SnapCarousel } from '../../components/carousel/SnapCarousel';
import { useDesign } from '../../components/design/useDesign';
import { useNoEdgeSwipe } from '../../components/device/edgeSwipe';
import { useGround } from '../../components/device/ground';
import { useBackButton } from '../../components/device/useBackButton';
import { useTranslation } from '../../components/i18n/useTranslation';
import { canLeaveLesson } from '../../components/lessonHeader/LessonCloseButton';
import { useAppDispatch, useAppSelector } from '../../components/state/hooks';
import { useRequestOnMount } from '../../components/state/useRequest';
import { backToHome } from '../../navigation/actions';
import { closeLesson } from '../../navigation/lessonActions';
import { BattleFinish } from '../battles/BattleFinish';
import { LessonDiagnostics } from './finish/LessonDiagnostics';
import { FinishButton, LessonFinishButtons } from './finish/LessonFinishButtons';
import { LessonFinishRecommendations } from './finish/LessonFinishRecommendations';
import { LessonFinishSummary } from './finish/LessonFinishSummary';
import { usePlayedLesson } from './playedLesson';

const PAGES = ['summary', 'recommendations'] as const;

export function LessonFinishScreen() {
  const { lesson, lessonActive, battleSide } = usePlayedLesson();
  const battleId = battleSide?.battleId;
  return battleId ? <BattleFinish {...{ lesson, lessonActive, battleId }} /> : <StandardFinish />;
}

/** Records the lesson as done, as far as the learner got, and shows what it has brought. */
function StandardFinish() {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const { mainColor, mainColorText } = useDesign();
  const { lesson, lessonActive, challenge } = usePlayedLesson();
  const relatedLessons = useAppSelector((state) => getRelatedLessons(state, lesson), shallowEqual);
  const canLeave = useAppSelector(canLeaveLesson);
  const isAlone = useAppSelector(({ appContext }) => appContext.integrationType === 'sco-lesson');
  const [showDiagResults, setShowDiagResults] = useState(() => getLessonDiagnosticsQuizz(lesson).length > 1);
  const [chosenIndex, setIndex] = useState(0);
  useGround({ top: mainColor, bottom: mainColor });
  useNoEdgeSwipe();

  useRequestOnMount(() => fetchLessonRecommandations(lesson._id));
  const finish = useSteadyHandler(() =>
    dispatch(finishLessonAndUpdateOfflineFiles({ lesson, lessonActive })),
  );
  // Before the first frame, which then has the points for the whole lesson.
  useLayoutEffect(() => finish(), [finish]);

  // A single page stands in the carousel too: recommendations that come late must not start it again.
  const pages = relatedLessons.length > 0 && !isAlone ? PAGES : PAGES.slice(0, 1);
  const index = Math.min(chosenIndex, pages.length - 1);
  const showsDiagnostics = showDiagResults && index === 0;
  const stop = () => {
    if (canLeave) dispatch(challenge ? backToHome() : closeLesson(navigation));
  };
  // The quiz and the pages lie beneath, and are done. The results have a way out of their own.
  useBackButton(showsDiagnostics ? undefined : stop);
  const summary = showDiagResults ? (
    <LessonDiagnostics lesson={lesson} onClose={() => setShowDiagResults(false)} />
  ) : (
    <LessonFinishSummary lesson={lesson} lessonActive={lessonActive} />
  );
  return (
    <View style={[styles.screen, { backgroundColor: mainColor }]}>
      <SnapCarousel
        items={pages}
        index={index}
        onSnap={setIndex}
        // On the results a swipe goes from attempt to attempt.
        swipeEnabled={pages.length > 1 && !showsDiagnostics}
        renderItem={(page) =>
          page === 'summary' ? (
            summary
          ) : (
            <LessonFinishRecommendations lessonId={lesson._id} relatedLessons={relatedLessons} />
          )
        }
        style={styles.screen}
      />
      <CarouselDots
        count={pages.length}
        index={index}
        onSelect={setIndex}
        color={mainColorText}
        size={15}
        style={styles.dots}
      />
      <View style={styles.buttons}>
        {index < pages.length - 1 ? (
          <FinishButton text={t('global-user:lesson.finish.newLesson')} onPress={() => setIndex(index + 1)} />
        ) : (
          <LessonFinishButtons lesson={lesson} challenge={challenge} />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  dots: { marginBottom: -9 },
  buttons: {
    height: 60,
    width: '100%',
    maxWidth: 540,
    paddingHorizontal: 6,
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    pointerEvents: 'box-none',
  },
});
