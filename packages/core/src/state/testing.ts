import type { Dispatch } from './store';

/** For tests of single thunks: a dispatch that only shows its actions to a listener, without a store or thunks. */
export const dispatchTo = <A>(listener: (action: A) => unknown): Dispatch => {
  const dispatch = (action: A): A => {
    listener(action);
    return action;
  };
  // The real one also says for each kind of action what it returns, which is of no interest here.
  return dispatch as unknown as Dispatch;
};
