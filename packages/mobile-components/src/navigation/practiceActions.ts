import { addNotification } from '@meridane/core/context/notices';
import { type TranslationKey, t } from '@meridane/core/i18n/translate';
import { getRemainingLessons } from '@meridane/core/lessons/challenge';
import { availableQuizzes } from '@meridane/core/revisions/pool';
import type { Thunk } from '@meridane/core/state/store';
import { getWindowDimensions } from '@meridane/platform/window';
import * as navigationService from './navigationService';

/** Says for five seconds why a page does not open. */
function explain(title: TranslationKey, text: TranslationKey): Thunk {
  const { width, height } = getWindowDimensions();
  return addNotification({
    title: t(title),
    text: t(text),
    duration: 5000,
    backgroundColor: '#fff',
    textColor: '#015b94',
    style: { position: 'absolute', width: width * 0.9, top: height * 0.2, left: 0 },
  });
}

/** Opens the challenge against the clock, which needs a lesson that is still to be done alone. */
export const goToObjective = (): Thunk => (dispatch, getState) => {
  if (getRemainingLessons(getState()).length > 0) navigationService.navigate('Challenge');
  else dispatch(explain('global-user:objective.errorTitle', 'global-user:objective.errorText'));
};

/** Opens a memorize session, which needs questions of finished lessons. */
export const goToMemorize = (): Thunk => (dispatch, getState) => {
  if (Object.keys(availableQuizzes(getState()).questions).length > 0) navigationService.navigate('Memorize');
  else dispatch(explain('global-user:memorize.errorTitle', 'global-user:memorize.errorText'));
};

export const backToMemorize = (): Thunk => () => navigationService.navigate('MemorizeStart');
export const startMemorisation = (): Thunk => () => navigationService.navigate('MemorizeFollow');

/** With `replaceRoute`, going back does not lead to the last question again. */
export const goToMemorizeFinish =
  ({ replaceRoute = false }: { readonly replaceRoute?: boolean } = {}): Thunk =>
  () =>
    replaceRoute ? navigationService.replace('MemorizeFinish') : navigationService.navigate('MemorizeFinish');
