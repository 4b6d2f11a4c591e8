import { consoleModules } from '@meridane/core/console/modules';
import { fetchConfig } from '@meridane/core/design/thunks';
import * as discussions from '@meridane/core/discussions/actions';
import { pullChapters } from '@meridane/core/lessons/actions';
import { getLessonFromId } from '@meridane/core/lessons/selectors';
import { hidePortal, PORTALS, showPortal } from '@meridane/core/portals/portals';
import { startLesson } from '@meridane/core/progress/run';
import { doLoginMobile } from '@meridane/core/session/thunks';
import { fastUpdatePersitedData } from '@meridane/core/state/persistence';
import { getDispatch } from '@meridane/core/state/store';
import { chooseLanguage } from '@meridane/core/sync/language';
import { pushService } from '@meridane/platform/push/index.web';
import { concat, defer, lastValueFrom } from 'rxjs';
import * as pageActions from '../navigation/actions';
import * as lessonActions from '../navigation/lessonActions';
import { getCurrentRoute } from '../navigation/navigationService';
import * as practiceActions from '../navigation/practiceActions';
import * as tipsActions from '../navigation/tipsActions';
import { enterWith } from '../views/login/enterWith';
import { selectOpenModal } from './ModalHost';
import { DEMANDED_MODALS } from './modals';
import { SCREENS } from './screens';

const remoteControl = {
  getDispatch,
  getCurrentRoute,
  ...pushService,
  /** What the login screen does once it knows address and password. */
  logIn: async (email: string, password: string): Promise<void> => {
    const dispatch = getDispatch();
    const enter = dispatch(enterWith(doLoginMobile(email, password)));
    await lastValueFrom(
      concat(
        enter,
        defer(() => dispatch(fetchConfig())),
      ),
    );
    dispatch(pageActions.goToHome());
  },
  /** Stores the state at once, not within a second, and waits for the chapters that are being written. */
  save: async (): Promise<void> => {
    await fastUpdatePersitedData();
    // The database answers in turn.
    await lastValueFrom(getDispatch()(pullChapters([''])));
  },
  /** A page that has not been opened yet can be given another screen. */
  screens: SCREENS,
  /** Makes the learner's record of a lesson, as its start page does; `goToLesson` can then open it. */
  startLesson: (lessonId: string): void =>
    getDispatch()((dispatch, getState) => {
      dispatch(startLesson(getState().userProfile, getLessonFromId(getState(), lessonId)));
    }),
  /** What lies over the page, by its name. */
  getOpenModal: (): string | undefined => {
    const modal = getDispatch()((_, getState) => selectOpenModal(getState()));
    return modal && ('type' in modal ? modal.type : modal.name);
  },
  /** The names of all that can lie over a page. */
  modals: [...DEMANDED_MODALS.map(({ name }) => name), ...Object.values(PORTALS)],
  /** The management console's modules, which run only from the first call on. */
  console: () => consoleModules,
  /** No control leads to the editor of a discussion. */
  discussions,
  actions: {
    ...pageActions,
    ...lessonActions,
    ...practiceActions,
    ...tipsActions,
    chooseLanguage,
    showPortal,
    hidePortal,
  },
};

declare global {
  var meridane: typeof remoteControl;
}

/** Lets a browser test, or a developer at the browser's console, open any page and modal. */
export function offerRemoteControl(): void {
  globalThis.meridane = remoteControl;
}
