import { addNotification, OWN_NOTICE, removeNotification } from '@meridane/core/context/notices';
import { type TranslationKey, t } from '@meridane/core/i18n/translate';
import { lessonDisplayed } from '@meridane/core/lessons/actions';
import { getRemainingLessons } from '@meridane/core/lessons/challenge';
import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import { getMissingHistoryStatus } from '@meridane/core/lessons/missing';
import { startLesson } from '@meridane/core/progress/run';
import { hasQuizzes } from '@meridane/core/revisions/pool';
import { loadCompletedLessons } from '@meridane/core/revisions/thunks';
import type { RootState } from '@meridane/core/state/rootState';
import type { Notice } from '@meridane/core/state/slices/notificationSystem';
import { type Thunk, whenState } from '@meridane/core/state/store';
import { getWindowDimensions } from '@meridane/platform/window';
import { concat, defer, EMPTY, from, ignoreElements, mergeMap, type Observable, of, takeWhile } from 'rxjs';
import { goToLesson } from './lessonActions';
import * as navigationService from './navigationService';
import type { ChallengeRecord } from './routes';

/** Why a page does not open, for five seconds. */
function explanation(title: TranslationKey, text: TranslationKey): Notice {
  const { width, height } = getWindowDimensions();
  return {
    ...OWN_NOTICE,
    title: t(title),
    text: t(text),
    duration: 5000,
    style: { position: 'absolute', width: width * 0.9, top: height * 0.2, left: 0 },
  };
}

/** Looks for what a page needs. The stream gives the action that opens it; else it says why, and gives nothing. */
type Search = Thunk<Observable<Thunk>>;

/** Nobody is told to learn first while it isn't known what they have learnt: once it is, the page is tried again. */
const refuse =
  (title: TranslationKey, text: TranslationKey, again: Search): Search =>
  (dispatch, getState) => {
    const missing = getMissingHistoryStatus(getState());
    const notice =
      missing === 'loading'
        ? explanation('global-user:loadingLessons', 'global-user:notifications.loadingStart')
        : missing === 'loading-error'
          ? explanation('global-user:loadingLessons', 'global-user:errors.fetchLesson')
          : explanation(title, text);
    dispatch(addNotification(notice));
    if (missing !== 'loading') return EMPTY;
    const isKnown = (state: RootState) => getMissingHistoryStatus(state) !== 'loading';
    return from(whenState(isKnown)).pipe(
      mergeMap(() => {
        dispatch(removeNotification(getState().notificationSystem.notifications.indexOf(notice)));
        return dispatch(again);
      }),
    );
  };

const openFound =
  (search: Search): Thunk =>
  (dispatch) => {
    dispatch(search).subscribe(navigationService.unlessLeft((open) => dispatch(open)));
  };

const openObjective = (): Thunk => () => navigationService.navigate('Challenge');

/** The challenge against the clock needs a lesson that is still to be done alone. */
const findObjective = (): Search => (dispatch, getState) =>
  getRemainingLessons(getState()).length > 0
    ? of(openObjective())
    : dispatch(
        refuse('global-user:objective.errorTitle', 'global-user:objective.errorText', findObjective()),
      );

export const goToObjective = (): Thunk => openFound(findObjective());

/** Starts a lesson, or goes on with it, on the clock of a challenge. */
export const playInChallenge =
  (lesson: JoinedLesson, challenge: ChallengeRecord): Thunk =>
  (dispatch, getState) => {
    dispatch(lessonDisplayed(lesson._id));
    dispatch(startLesson(getState().userProfile, lesson));
    dispatch(goToLesson(lesson, { lessonId: lesson._id, challenge }));
  };

const openMemorize = (): Thunk => () => navigationService.navigate('Memorize');

/** A memorize session needs questions of finished lessons. */
export const findMemorize = (): Search => (dispatch, getState) => {
  const hasQuestions = () => hasQuizzes(getState());
  // After a start of the app, most chapters are only in the device's database. The page itself reads the rest.
  const read = hasQuestions()
    ? EMPTY
    : dispatch(loadCompletedLessons()).pipe(takeWhile(() => !hasQuestions()));
  const open = defer(() =>
    hasQuestions()
      ? of(openMemorize())
      : dispatch(refuse('global-user:memorize.errorTitle', 'global-user:memorize.errorText', findMemorize())),
  );
  return concat(read.pipe(ignoreElements()), open);
};

export const goToMemorize = (): Thunk => openFound(findMemorize());

export const backToMemorize = (): Thunk => () => navigationService.navigate('MemorizeStart');
export const startMemorisation = (): Thunk => () => navigationService.navigate('MemorizeFollow');

/** With `replaceRoute`, going back does not lead to the last question again. */
export const goToMemorizeFinish =
  ({ replaceRoute = false }: { readonly replaceRoute?: boolean } = {}): Thunk =>
  () =>
    replaceRoute ? navigationService.replace('MemorizeFinish') : navigationService.navigate('MemorizeFinish');
