import { scoreByCapsule } from '@meridane/core/lessons/ranking';
import { lessonDataSelector } from '@meridane/core/lessons/selectors';
import { fetchRankingOnCapsule } from '@meridane/core/lessons/thunks';
import { getLessonsWithRankingEnabled } from '@meridane/core/lessons/traits';
import { useEffect, useState } from 'react';
import { LessonPicker } from '../../../components/selects/pickers';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { reportOwnFault } from '../../../components/state/useRequest';
import type { Board } from './board';
import { Notice, Waiting } from './notices';

/** The lessons are looked at only once the tab has been shown. */
export function useRankingByCapsule(isShown: boolean): Board {
  const dispatch = useAppDispatch();
  const [wasShown, setWasShown] = useState(false);
  if (isShown && !wasShown) setWasShown(true);
  const lessons = useAppSelector((state) =>
    wasShown ? getLessonsWithRankingEnabled(lessonDataSelector(state).lessons) : undefined,
  );
  const [chosenId, setChosenId] = useState<string>();
  const lesson = lessons?.length === 1 ? lessons[0] : lessons?.find(({ _id }) => _id === chosenId);
  const lessonId = lesson?._id;
  const entries = useAppSelector((state) => scoreByCapsule(state, lessonId));
  // Without a status the request is about to start.
  const isLoading = useAppSelector(
    ({ score }) => !!lessonId && (score.loadingStatusByCapsule[lessonId] ?? 'loading') === 'loading',
  );

  useEffect(() => {
    if (lessonId) dispatch(fetchRankingOnCapsule(lessonId)).subscribe({ error: reportOwnFault });
  }, [dispatch, lessonId]);

  return {
    picker: (
      <LessonPicker lessons={lessons} currentLesson={lesson} onChoose={({ key }) => setChosenId(key)} />
    ),
    entries,
    otherwise: isLoading ? <Waiting /> : <Notice text={lesson ? 'noResult' : 'selectCapsule'} />,
  };
}
