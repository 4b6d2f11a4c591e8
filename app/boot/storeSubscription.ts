import { synchroniseModulePointsWithLms } from '@meridane/core/activity/lmsReport';
import type { AppStore } from '@meridane/core/state/store';

/** Keeps the learning platform around the app, if there is one, up to date with the learner's points. */
export function storeSubscription(store: AppStore): void {
  store.subscribe(() => {
    const state = store.getState();
    if (state.appContext.integrationType) synchroniseModulePointsWithLms(state);
  });
}
