import { currentUserLessonActive, selectBattlesForLesson } from '@meridane/core/battles/selectors';
import { selectSoloMode } from '@meridane/core/battles/solo';
import { lookUp } from '@meridane/core/common/collection';
import type { ActiveLesson } from '@meridane/core/progress/records';
import { selectActiveLesson } from '@meridane/core/progress/selectors';
import { isFinished } from '@meridane/core/progress/traits';
import type { RootState } from '@meridane/core/state/rootState';
import { type ReactNode, useEffect, useState } from 'react';
import { useAppDispatch, useAppSelector } from '../../components/state/hooks';
import { goToLesson, goToLessonFinishSimple } from '../../navigation/lessonActions';
import { isLessonInView } from '../../navigation/navigationService';
import type { LessonParams } from '../../navigation/routes';
import { BattleModeScreen } from './mode/BattleModeScreen';

interface BattleOrSoloContainerProps {
  readonly params: LessonParams;
  /** Draws the lesson's pages: for a side of a battle, else for the learner alone. */
  readonly renderContent: (battleSide?: Pick<ActiveLesson, 'clientId' | 'battleId'>) => ReactNode;
}

/** A lesson that asks for battles: first the choice of how to play it, unless it was opened with one. */
export function BattleOrSoloContainer({ params, renderContent }: BattleOrSoloContainerProps) {
  const { lessonId, selectedBattleId, soloMode = false } = params;
  const dispatch = useAppDispatch();
  const isKnown = (state: RootState, id: string | undefined) =>
    !!lookUp(selectBattlesForLesson(state, { _id: lessonId }), id);
  // A battle that only arrives later must not take the screen from under the learner's finger.
  const [battleId, choseBattle] = useState(() =>
    dispatch((_, getState) => (isKnown(getState(), selectedBattleId) ? selectedBattleId : undefined)),
  );
  const hasBattle = useAppSelector((state) => isKnown(state, battleId));
  const hasSide = useAppSelector((state) => !!battleId && !!sideOf(state, battleId));
  const hasOwnRecord = useAppSelector((state) => !!selectActiveLesson(state, lessonId));

  if (battleId && hasBattle && hasSide)
    return <BattleLessonRenderer key={battleId} {...{ lessonId, battleId, renderContent }} />;
  // A battle that holds no record for the learner is played alone.
  if ((soloMode || hasBattle) && hasOwnRecord) return renderContent();
  const playAlone = () => {
    dispatch(selectSoloMode(lessonId));
    dispatch(goToLesson({ _id: lessonId }, { soloMode: true }));
  };
  return <BattleModeScreen lessonId={lessonId} onBattleSelected={choseBattle} onSelectSolo={playAlone} />;
}

const sideOf = (state: RootState, battleId: string) =>
  currentUserLessonActive(state, battleId, state.userProfile._id);

interface BattleLessonRendererProps extends Pick<BattleOrSoloContainerProps, 'renderContent'> {
  readonly lessonId: string;
  readonly battleId: string;
}

/** The lesson's pages on the learner's side. A side that is finished opens on its result. */
function BattleLessonRenderer({ lessonId, battleId, renderContent }: BattleLessonRendererProps) {
  const dispatch = useAppDispatch();
  const clientId = useAppSelector((state) => sideOf(state, battleId)?.clientId);
  const [awaitsResult, setAwaitsResult] = useState(() =>
    dispatch((_, getState) => isFinished(sideOf(getState(), battleId))),
  );
  useEffect(() => {
    if (!awaitsResult) return;
    // Not at once: a navigator that mounts together with the lesson then writes its first state over the move.
    const timer = setTimeout(() => {
      if (isLessonInView(lessonId)) dispatch(goToLessonFinishSimple({ _id: lessonId }));
      setAwaitsResult(false);
    });
    return () => clearTimeout(timer);
  }, [dispatch, lessonId, awaitsResult]);
  // The summary would meanwhile open a chapter of its own.
  return awaitsResult ? null : renderContent({ clientId, battleId });
}
