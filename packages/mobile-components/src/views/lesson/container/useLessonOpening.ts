import { addNotification, OWN_NOTICE } from '@meridane/core/context/notices';
import { t } from '@meridane/core/i18n/translate';
import { lessonDisplayed } from '@meridane/core/lessons/actions';
import { doesLessonHaveChapters } from '@meridane/core/lessons/completion';
import { getLessonFromId } from '@meridane/core/lessons/selectors';
import { fetchRankingOnCapsule } from '@meridane/core/lessons/thunks';
import { isBattle } from '@meridane/core/lessons/traits';
import { downloadLessonMedias } from '@meridane/core/offline/thunks';
import type { Thunk } from '@meridane/core/state/store';
import { fetchUserBadges } from '@meridane/core/users/badgeThunks';
import { isLoggedIn } from '@meridane/core/users/selectors';
import { afterInteractions } from '@meridane/platform/interactions';
import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { useMissingChapters } from '../../../components/lessons/useMissingChapters';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { reportOwnFault } from '../../../components/state/useRequest';
import { closeLesson } from '../../../navigation/lessonActions';
import { isLessonInView } from '../../../navigation/navigationService';

/** Asks for the lesson's chapters and files, and for what its finish screen will show. */
export function useLessonOpening(lessonId: string): void {
  const dispatch = useAppDispatch();
  useEffect(() => {
    const lesson = dispatch((_, getState) => getLessonFromId(getState(), lessonId));
    if (!lesson) return;
    dispatch(lessonDisplayed(lessonId));
    if (isBattle(lesson)) return;
    dispatch(fetchRankingOnCapsule(lessonId)).subscribe({ error: reportOwnFault });
    dispatch(fetchUserBadges()).subscribe({ error: reportOwnFault });
  }, [dispatch, lessonId]);

  useMissingChapters(lessonId);

  // Which files it has, only its chapters tell.
  const hasChapters = useAppSelector((state) => doesLessonHaveChapters(getLessonFromId(state, lessonId)));
  useEffect(() => {
    if (hasChapters) return afterInteractions(() => dispatch(downloadLessonMedias(lessonId)));
  }, [dispatch, lessonId, hasChapters]);
}

/** At a logout the lesson goes, too, but then nobody asks why. */
export const tellOfWithdrawal: Thunk = (dispatch, getState) => {
  if (!isLoggedIn(getState())) return;
  const title = t('global-user:lesson.noAccess');
  dispatch(addNotification({ ...OWN_NOTICE, title }));
};

/** Leaves a lesson that cannot be played, or no longer, and says why where the learner can't know. */
export function useCloseWhen(isDue: boolean, lessonId: string, tell?: Thunk): void {
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const isFocused = useIsFocused();
  useEffect(() => {
    if (!isDue || !isFocused || !isLessonInView(lessonId)) return;
    if (tell) dispatch(tell);
    dispatch(closeLesson(navigation));
  }, [dispatch, navigation, isDue, isFocused, lessonId, tell]);
}
