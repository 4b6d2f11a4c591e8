import { startTipsActivity } from '@meridane/core/activity/thunks';
import { displayTipsQuestion } from '@meridane/core/tips/viewing';
import { useEffect } from 'react';
import { useActivityTime } from '../../../components/activity/useActivityTime';
import { useAppDispatch } from '../../../components/state/hooks';

/** Counts the time spent on a tip as long as it is there. */
export function TipActivityTracker(viewed: { readonly tipsId: string; readonly tipsActiveCid: string }) {
  useActivityTime(viewed.tipsId, () => startTipsActivity(viewed));
  return null;
}

/** Notes that the question is shown, each time that it comes. */
export function TipQuestionDisplayTracker({
  tipId,
  questionId,
}: {
  readonly tipId: string;
  readonly questionId: string;
}) {
  const dispatch = useAppDispatch();
  useEffect(() => dispatch(displayTipsQuestion(tipId, questionId)), [dispatch, tipId, questionId]);
  return null;
}
