import { isLargeScreen } from '@meridane/core/context/layout';
import { isAppActive } from '@meridane/core/context/selectors';
import type { AnswerValue } from '@meridane/core/quizzes/records';
import { getCurrentState } from '@meridane/core/state/store';
import { getActiveTips } from '@meridane/core/tips/activeTips';
import { getTipQuestion } from '@meridane/core/tips/display';
import { moodChange } from '@meridane/core/tips/moods';
import type { Mood, TipRecord } from '@meridane/core/tips/records';
import { getTipsUserMetrics } from '@meridane/core/tips/selectors';
import { addTipsMetricsAction } from '@meridane/core/tips/thunks';
import {
  answerTipsQuestion,
  canShowPage,
  finishTips,
  getFinishPage,
  getOpeningPage,
  QUESTION_PAGE,
  startTips,
} from '@meridane/core/tips/viewing';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useEffect, useLayoutEffect, useState } from 'react';
import { useDesign } from '../../../components/design/useDesign';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { goBack } from '../../../navigation/actions';
import { ViewTipCube } from '../cube/ViewTipCube';
import { ViewTipLargeScreen } from '../largeScreen/ViewTipLargeScreen';
import { TipActivityTracker, TipQuestionDisplayTracker } from './trackers';

interface ViewTipScreenProps {
  readonly tip: TipRecord;
  /** What viewing, moods and time go by. */
  readonly tipId: string;
}

/** Keeps the page and writes the learner's record; the window's size picks the layout. */
export function ViewTipScreen({ tip, tipId }: ViewTipScreenProps) {
  const dispatch = useAppDispatch();
  const design = useDesign();
  const record = useAppSelector((state) => getActiveTips(state, tipId));
  const tipsUserMetrics = useAppSelector((state) => getTipsUserMetrics(state, tipId));
  const isLarge = useAppSelector(isLargeScreen);
  const isInForeground = useAppSelector(isAppActive);

  const [initialIndex] = useState(() => getOpeningPage(getCurrentState(), tip));
  const [chosenIndex, setChosenIndex] = useState(initialIndex);
  // A refresh may take the question away.
  const pageIndex = Math.min(chosenIndex, getFinishPage(tip));
  const isAtFinish = pageIndex === getFinishPage(tip);

  useLayoutEffect(() => dispatch(startTips(tipId)), [dispatch, tipId]);
  useEffect(() => {
    if (isAtFinish) dispatch(finishTips(tipId));
  }, [dispatch, tipId, isAtFinish]);

  const changePage = useSteadyHandler((index: number) => {
    if (canShowPage(getCurrentState(), tip, index)) setChosenIndex(index);
  });
  const onMoodPress = useSteadyHandler((mood: Mood) =>
    dispatch(addTipsMetricsAction(moodChange(tipId, tipsUserMetrics, mood))),
  );
  const onValidateQuestionAnswer = (questionId: string, values: readonly AnswerValue[]) =>
    dispatch(answerTipsQuestion(tipId, questionId, values));
  const onClose = () => dispatch(goBack());

  if (!record) return null;
  const Layout = isLarge ? ViewTipLargeScreen : ViewTipCube;
  const questionId = getTipQuestion(tip)?._id;
  return (
    <>
      <Layout
        {...{ design, tip, record, tipsUserMetrics, pageIndex, initialIndex }}
        {...{ changePage, onClose, onMoodPress, onValidateQuestionAnswer }}
      />
      {isInForeground && <TipActivityTracker tipsId={tipId} tipsActiveCid={record.clientId} />}
      {!!questionId && pageIndex === QUESTION_PAGE && (
        <TipQuestionDisplayTracker tipId={tipId} questionId={questionId} />
      )}
    </>
  );
}
