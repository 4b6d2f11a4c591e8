import { currentRevisionQuizzes } from '@meridane/core/revisions/pool';
import { getCurrentRevisionQuestion, nextRevisionQuestion } from '@meridane/core/revisions/session';
import type { Thunk } from '@meridane/core/state/store';
import { useEffect, useState } from 'react';
import { useAppDispatch, useAppSelector } from '../../components/state/hooks';
import { getCurrentRoute } from '../../navigation/navigationService';
import { goToMemorizeFinish } from '../../navigation/practiceActions';
import { HeaderMemorizeFollow } from './question/HeaderMemorizeFollow';
import { MemorizeQuestionPage } from './question/MemorizeQuestionPage';

/** The screen stays mounted while it slides away: a session that was left, or has ended already, opens nothing. */
const endSession = (): Thunk => (dispatch) => {
  if (getCurrentRoute()?.name === 'MemorizeFollow') dispatch(goToMemorizeFinish({ replaceRoute: true }));
};

const moveOn = (): Thunk => (dispatch, getState) => {
  const count = currentRevisionQuizzes(getState()).questions.length;
  if (!dispatch(nextRevisionQuestion(count))) dispatch(endSession());
};

/** The questions of a session, one at a time. */
export function MemorizeFollow() {
  const dispatch = useAppDispatch();
  const current = useAppSelector(getCurrentRevisionQuestion);
  // A session that is given up has no question any more, while its page is still to be seen.
  const [question, setQuestion] = useState(current);
  if (current && current !== question) setQuestion(current);

  const isEmpty = !question;
  useEffect(() => {
    if (isEmpty) dispatch(endSession());
  }, [dispatch, isEmpty]);

  return (
    <>
      <HeaderMemorizeFollow question={question} onTimeUp={() => dispatch(endSession())} />
      {question && (
        <MemorizeQuestionPage key={question._id} question={question} onNext={() => dispatch(moveOn())} />
      )}
    </>
  );
}
