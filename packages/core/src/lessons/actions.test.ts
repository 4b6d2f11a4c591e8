import { expect, it, vi } from 'vitest';
import { DISPLAY_QUIZZ_HELP } from '../state/actionTypes';
import { initialState } from '../state/rootState';
import { tentativelyDisplayQuizzHelp } from './actions';

it('offers the help on quizzes once', () => {
  const dispatch = vi.fn();
  tentativelyDisplayQuizzHelp()(dispatch, () => initialState);
  tentativelyDisplayQuizzHelp()(dispatch, () => initialState);
  expect(dispatch.mock.calls).toEqual([[{ type: DISPLAY_QUIZZ_HELP }]]);
});
