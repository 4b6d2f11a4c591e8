import { createSelector } from 'reselect';
import { lookUp } from '../common/collection';
import { memo } from '../common/memo';
import type { QuestionRecord } from '../quizzes/records';
import type { RootState } from '../state/rootState';
import type { ById } from '../state/status';
import type { ActiveTipsRecord, TipAnswer } from './records';

type MaybeRecord = ActiveTipsRecord | null | undefined;

// The learner's viewings, by the `_id` of the tip

/** Those that wait to be sent. */
export const getActiveTipsTemp = ({ tipsActive }: RootState): ById<ActiveTipsRecord> => tipsActive.tipsActive;
export const getTipsActiveToUpdate = getActiveTipsTemp;

export const getActiveTipsPersisted = ({ tipsActive }: RootState): ById<ActiveTipsRecord> =>
  tipsActive.tipsActivePersisted;

/** What waits to be sent is newer. */
export const getAllActiveTips = createSelector(
  [getActiveTipsPersisted, getActiveTipsTemp],
  (persisted, queued): ById<ActiveTipsRecord> => ({ ...persisted, ...queued }),
);

export const getActiveTips = (
  state: RootState,
  tipId: string | null | undefined,
): ActiveTipsRecord | undefined => lookUp(getAllActiveTips(state), tipId);

export const isTipComplete = (record: MaybeRecord): boolean => record?.completion === 100;

export const isTipLikedByUser = (state: RootState, tipId: string | null | undefined): boolean =>
  !!getActiveTips(state, tipId)?.liked;

/** A tip has one question, so any answer is one to it. */
export const tipsHasFirstQuestionBeenAnswered = (record: MaybeRecord): boolean =>
  !!record?.answers?.some(({ endTimeStamp }) => endTimeStamp);

/** Where the learner left off: 0 the video, 1 the question, 2 what follows it. A tip seen to its end starts anew. */
export function getInitialIndexForTip(state: RootState, tipId: string | null | undefined): 0 | 1 | 2 {
  const record = getActiveTips(state, tipId);
  if (!record || isTipComplete(record)) return 0;
  if (tipsHasFirstQuestionBeenAnswered(record)) return 2;
  return record.answers?.some(({ startTimeStamp }) => startTimeStamp) ? 1 : 0;
}

/** An answer without values only marks that the question was shown. */
export const getTipsQuestionAnswer = memo(
  (question: Pick<QuestionRecord, '_id'> | null | undefined, record: MaybeRecord): TipAnswer | null => {
    const answer = question && record?.answers?.find(({ _questionId }) => _questionId === question._id);
    return answer?.values?.length ? answer : null;
  },
);
