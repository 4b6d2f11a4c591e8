import { fetchLessonUsers } from '@meridane/core/lessons/thunks';
import type { LessonUser } from '@meridane/core/users/peopleRecords';
import { selectRandomUserForLesson } from '@meridane/core/users/selectors';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useEffect, useState } from 'react';
import { useAppDispatch } from '../../../components/state/hooks';
import { useRequest } from '../../../components/state/useRequest';

/**
 * Asks the server for somebody to play against. The slice of users belongs to no lesson, so it is only read at the
 * moment when an answer for this one has come: `takeAnswer` tells of those that a search brings.
 */
export function useRandomOpponent(lessonId: string) {
  const dispatch = useAppDispatch();
  const { send, isRunning } = useRequest();
  const [randomUser, setRandomUser] = useState<LessonUser>();
  const takeAnswer = useSteadyHandler(() =>
    setRandomUser(dispatch((_, getState) => selectRandomUserForLesson(getState())) || undefined),
  );
  useEffect(
    () => void send(fetchLessonUsers(lessonId, null, 1), { next: takeAnswer }),
    [send, lessonId, takeAnswer],
  );
  return { randomUser, usersLoading: isRunning, takeAnswer };
}
