import { scoreByCapsule } from '@meridane/core/lessons/ranking';
import { lessonDataSelector } from '@meridane/core/lessons/selectors';
import { fetchRankingOnCapsule } from '@meridane/core/lessons/thunks';
import { getLessonsWithRankingEnabled } from '@meridane/core/lessons/traits';
import { useEffect, useState } from 'react';
import { UnlessFailed } from '../../../components/errors/UnlessFailed';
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
    wasShown ? getLessonsWithRankingEnabled(lessonDataSelector(state).lessonsAvailable) : undefined,
  );
  const [chosenId, setChosenId] = useState<string>();
  const lesson = lessons?.length === 1 ? lessons[0] : lessons?.find(({ _id }) => _id === chosenId);
  const lessonId = lesson?._id;
  const entries = useAppSelector((state) => scoreByCapsule(state, lessonId));
  const status = useAppSelector(({ score }) =>
    // Without a status the request is about to start.
    lessonId ? (score.loadingStatusByCapsule[lessonId] ?? 'loading') : undefined,
  );

  useEffect(() => {
    if (lessonId) dispatch(fetchRankingOnCapsule(lessonId)).subscribe({ error: reportOwnFault });
  }, [dispatch, lessonId]);

  return {
    picker: (
      <LessonPicker lessons={lessons} currentLesson={lesson} onChoose={({ key }) => setChosenId(key)} />
    ),
    entries,
    otherwise: lessonId ? (
      <UnlessFailed key={lessonId} status={status} request={() => fetchRankingOnCapsule(lessonId)}>
        {status === 'loading' ? <Waiting /> : <Notice text="noResult" />}
      </UnlessFailed>
    ) : (
      <Notice text="selectCapsule" />
    ),
  };
}
