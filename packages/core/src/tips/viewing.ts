import { newClientId } from '../common/clientId';
import { nextStamp, now } from '../common/clock';
import type { AnswerValue } from '../quizzes/records';
import type { RootState } from '../state/rootState';
import type { Thunk } from '../state/store';
import {
  getActiveTips,
  getInitialIndexForTip,
  isTipComplete,
  tipsHasFirstQuestionBeenAnswered,
} from './activeTips';
import { getTipQuestion } from './display';
import type { ActiveTipsRecord, TipAnswer, TipRecord } from './records';
import { createActiveTips, updateActiveTips } from './thunks';

// What watching a tip writes, and which of its pages are open to the learner. `tipId` is the tip's `_id`.

export function buildActiveTips(tipId: string): ActiveTipsRecord {
  const date = new Date(now()).toISOString();
  return {
    clientId: newClientId(),
    creationCreationDate: date,
    creationStartDate: date,
    answers: [],
    _tipsId: tipId,
    version: 1,
    stats: {},
  };
}

const viewingOf = (state: RootState, tipId: string) => getActiveTips(state, tipId) ?? buildActiveTips(tipId);

export const startTips =
  (tipId: string): Thunk =>
  (dispatch, getState) =>
    dispatch(createActiveTips(viewingOf(getState(), tipId)));

/** Changes the question's entry, which is first made if the question was never shown. */
const changeAnswer =
  (tipId: string, questionId: string, change: (entry: TipAnswer) => TipAnswer): Thunk =>
  (dispatch, getState) => {
    const record = viewingOf(getState(), tipId);
    const isAsked = ({ _questionId }: TipAnswer) => _questionId === questionId;
    const known = record.answers ?? [];
    const entries = known.some(isAsked)
      ? known
      : [...known, { _questionId: questionId, startTimeStamp: now() }];
    const answers = entries.map((entry) => (isAsked(entry) ? change(entry) : entry));
    dispatch(updateActiveTips({ ...record, answers }));
  };

export const displayTipsQuestion = (tipId: string, questionId: string): Thunk =>
  changeAnswer(tipId, questionId, (entry) => entry);

export const answerTipsQuestion = (
  tipId: string,
  questionId: string,
  values: readonly AnswerValue[],
): Thunk =>
  changeAnswer(tipId, questionId, (entry) => ({
    ...entry,
    values,
    endTimeStamp: nextStamp(now(), entry.endTimeStamp),
  }));

/** A tip is finished once. */
export const finishTips =
  (tipId: string): Thunk =>
  (dispatch, getState) => {
    const record = viewingOf(getState(), tipId);
    if (!isTipComplete(record)) dispatch(updateActiveTips({ ...record, completion: 100 }));
  };

export const CONTENT_PAGE = 0;
/** Of a tip that has a question. */
export const QUESTION_PAGE = 1;

/** The last page. */
export const getFinishPage = (tip: TipRecord): number => (getTipQuestion(tip) ? 2 : 1);

/** The question that the learner left off at may have been removed since. */
export const getOpeningPage = (state: RootState, tip: TipRecord): number =>
  Math.min(getInitialIndexForTip(state, tip._id), getFinishPage(tip));

/** The way to the finish page leads through the answer. */
export function canShowPage(state: RootState, tip: TipRecord, page: number): boolean {
  const last = getFinishPage(tip);
  if (page < CONTENT_PAGE || page > last) return false;
  return (
    page < last || !getTipQuestion(tip) || tipsHasFirstQuestionBeenAnswered(getActiveTips(state, tip._id))
  );
}
