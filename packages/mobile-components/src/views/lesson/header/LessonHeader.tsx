import { largeScreen } from '@meridane/core/context/layout';
import { pointsWon } from '@meridane/core/progress/score';
import { StyleSheet, View } from 'react-native';
import { HeaderBackButton } from '../../../components/buttons/HeaderBackButton';
import { LAYERS } from '../../../components/design/layers';
import { useDesign } from '../../../components/design/useDesign';
import { HeaderBar } from '../../../components/layout/HeaderBar';
import { canLeaveLesson, LessonCloseButton } from '../../../components/lessonHeader/LessonCloseButton';
import { LessonProgressBar } from '../../../components/lessonHeader/LessonProgressBar';
import { ChapterCurrentScore, CurrentScore } from '../../../components/lessonHeader/scoreBadges';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { backToLessonSummary, closeLesson } from '../../../navigation/lessonActions';
import { BattleLessonHeader } from '../../battles/BattleLessonHeader';
import { usePlayedLesson } from '../playedLesson';
import { ChallengeTimeBar } from './ChallengeTimeBar';

/** The way out, the progress and the points; during a challenge also the time that is left. */
export function LessonHeader({ isSummary = false }: { readonly isSummary?: boolean }) {
  const dispatch = useAppDispatch();
  const { mainColor } = useDesign();
  const canLeave = useAppSelector(canLeaveLesson);
  const { lessonId, lesson, lessonActive, challenge, battleSide } = usePlayedLesson();
  const battleId = battleSide?.battleId;
  if (battleId) return <BattleLessonHeader {...{ lesson, lessonActive, battleId }} />;

  const score = pointsWon(lesson, lessonActive);
  const cross = <LessonCloseButton lesson={lesson} lessonActive={lessonActive} />;
  const progress = <LessonProgressBar lesson={lesson} lessonActive={lessonActive} />;

  if (challenge) {
    return (
      <View style={styles.challenge}>
        {/* A shadow would fall on the time bar. */}
        <HeaderBar noElevation>
          <View style={styles.slot}>{cross}</View>
          <View style={styles.middle}>
            {progress}
            <CurrentScore score={score} />
          </View>
        </HeaderBar>
        <ChallengeTimeBar challenge={challenge} lessonId={lessonId} />
      </View>
    );
  }

  const goBack = () => {
    if (lesson.chapters?.length !== 1 && !largeScreen()) dispatch(backToLessonSummary(lesson, lessonActive));
    else if (canLeave) dispatch(closeLesson());
  };
  return (
    <HeaderBar>
      <View style={styles.slot}>
        {isSummary ? cross : <HeaderBackButton color={mainColor} onPress={goBack} />}
      </View>
      <View style={styles.middle}>{progress}</View>
      <View style={styles.slot}>
        <ChapterCurrentScore score={score} />
      </View>
    </HeaderBar>
  );
}

const styles = StyleSheet.create({
  challenge: { zIndex: LAYERS.header },
  slot: { width: 50, alignItems: 'center' },
  middle: { flex: 1, height: 40, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 10 },
});
