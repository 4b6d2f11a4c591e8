import { isAppActive } from '@meridane/core/context/selectors';
import { doesLessonHaveChapters } from '@meridane/core/lessons/completion';
import { getLessonFromId } from '@meridane/core/lessons/selectors';
import { isBattle } from '@meridane/core/lessons/traits';
import { drawLate, lacksDraw } from '@meridane/core/progress/lateDraw';
import { type ReactNode, useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { UserActivityTracker } from '../../../components/activity/UserActivityTracker';
import { useOtherDevices } from '../../../components/lessons/useOtherDevices';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import type { LessonParams } from '../../../navigation/routes';
import { BattleOrSoloContainer } from '../../battles/BattleOrSoloContainer';
import { OpenedComments } from '../../discussions/LessonDiscussionsModal';
import { LiveSessionContainer } from '../../live/LiveSessionContainer';
import type { LessonPlay } from '../playedLesson';
import { LessonLoadingScreen } from './LessonLoadingScreen';
import { tellOfWithdrawal, useCloseWhen, useLessonOpening } from './useLessonOpening';

/** What the container of each way of playing gets. */
interface PlayModeProps {
  readonly params: LessonParams;
  /** Draws the lesson's pages: for a side of a battle, else for the learner alone. */
  readonly renderContent: (battleSide?: LessonPlay['battleSide']) => ReactNode;
}

/** Starts what an open lesson needs, and decides how it is played. */
export function LessonContainer(props: PlayModeProps) {
  const { lessonId, liveSessionId } = props.params;
  const isKnown = useAppSelector((state) => !!getLessonFromId(state, lessonId));
  const asksForBattles = useAppSelector((state) => isBattle(getLessonFromId(state, lessonId)));
  const appIsActive = useAppSelector(isAppActive);
  const isLiveCapsule = !!liveSessionId;
  useCloseWhen(!isKnown, lessonId, tellOfWithdrawal);
  useLessonOpening(lessonId);
  useOtherDevices();
  if (!isKnown) return null;
  return (
    <View style={styles.lesson}>
      {isLiveCapsule ? (
        <LiveSessionContainer key={liveSessionId} liveSessionId={liveSessionId} />
      ) : asksForBattles ? (
        <BattleLessonContainer {...props} />
      ) : (
        <StandardLessonContainer {...props} />
      )}
      {!isLiveCapsule && appIsActive && <UserActivityTracker lesson={{ _id: lessonId }} />}
      <OpenedComments lessonId={lessonId} />
    </View>
  );
}

/** Not before the chapters are there: a battle and a run alone both draw their questions from them. */
function BattleLessonContainer(props: PlayModeProps) {
  const { lessonId } = props.params;
  const hasChapters = useAppSelector((state) => doesLessonHaveChapters(getLessonFromId(state, lessonId)));
  return hasChapters ? <BattleOrSoloContainer {...props} /> : <LessonLoadingScreen lessonId={lessonId} />;
}

/** Alone, on the record that the start page has made. */
function StandardLessonContainer({ params: { lessonId }, renderContent }: PlayModeProps) {
  const dispatch = useAppDispatch();
  const isStarted = useAppSelector((state) => !!getLessonFromId(state, lessonId)?.lessonActive);
  const mustDraw = useAppSelector((state) => lacksDraw(getLessonFromId(state, lessonId)));
  useCloseWhen(!isStarted, lessonId);
  useLayoutEffect(() => {
    if (mustDraw) dispatch(drawLate(lessonId));
  }, [dispatch, mustDraw, lessonId]);
  return isStarted && !mustDraw ? renderContent() : null;
}

const styles = StyleSheet.create({ lesson: { flex: 1 } });
