/*
 * Dispatches the quiz help thunk twice on a store with the app's reducers and counts the
 * notifications.
 */
import { configureStore } from '@meridane/app/state/configureStore';
import { buildReducers } from '@meridane/app/state/reducers';
import { expect, it, vi } from 'vitest';
import { tentativelyDisplayQuizzHelp } from './actions';

it('offers the help on quizzes once', () => {
  const store = configureStore()(buildReducers());
  const changed = vi.fn();
  store.subscribe(changed);
  store.dispatch(tentativelyDisplayQuizzHelp());
  expect(store.getState().appContext.lessonTutorial).toBe(true);
  // The module's `quizHelpOffered` flag is set by now, so the thunk returns without an action.
  store.dispatch(tentativelyDisplayQuizzHelp());
  expect(changed).toHaveBeenCalledTimes(1);
});
