/** The running app, as the stories look into it. */
import type { getLessonFromId } from '../../../packages/core/src/lessons/selectors';
import type { getDispatch } from '../../../packages/core/src/state/store';
import type * as actions from '../../../packages/mobile-components/src/navigation/actions';
import type { getCurrentRoute } from '../../../packages/mobile-components/src/navigation/navigationService';
import type { Exported } from '../bridge';
import { appears, press } from '../surface';

export function appOf(exported: Exported) {
  const dispatch = exported<typeof getDispatch>('getDispatch')();
  // A thunk that returns getState() makes dispatch hand back the current state, so each call reads
  // it afresh. A state kept in a variable would go stale during a wait.
  const state = () => dispatch((_, getState) => getState());
  const route = () => exported<typeof getCurrentRoute>('getCurrentRoute')()?.name;
  const isAt = (page: string) => appears(() => route() === page, `The page ${page}`);
  return {
    exported,
    dispatch,
    state,
    route,
    isAt,
    lesson: ({ _id }: { readonly _id: string }) =>
      appears(() => exported<typeof getLessonFromId>('getLessonFromId')(state(), _id), 'A lesson'),
    async goHome() {
      // The dispatch only sets off the change of page. isAt then waits until the current route is
      // named Content, so that a caller can go on from the home at once.
      dispatch(exported<typeof actions.backToHome>('backToHome')());
      await isAt('Content');
    },
    async openFromMenu(entry: string) {
      await press('menu.button');
      await press(`menu.item.${entry}`);
    },
  };
}

export type App = ReturnType<typeof appOf>;
