/*
 * Gets a lesson ready when its page opens and tells the page whether the request failed. Success
 * isn't reported here: the page notices it by finding the lesson in the store.
 */
import { ensureChapters } from '@meridane/core/lessons/ensureChapters';
import { getLessonFromId } from '@meridane/core/lessons/selectors';
import { fetchLesson } from '@meridane/core/lessons/thunks';
import { afterInteractions } from '@meridane/platform/interactions';
import { useCallback, useEffect, useState } from 'react';
import { useMissingChapters } from '../../../components/lessons/useMissingChapters';
import { useAppDispatch } from '../../../components/state/hooks';
import { reportOwnFault, useRequest } from '../../../components/state/useRequest';

/** Fetches a lesson that is not on the device; of one that is, it gets the chapters ready. */
export function useLessonLoading(lessonId: string) {
  const dispatch = useAppDispatch();
  const { send } = useRequest();
  const [hasFailed, setFailed] = useState(false);
  // The old failure is cleared before sending, so the page goes back to waiting.
  const retry = useCallback(() => {
    setFailed(false);
    send(fetchLesson(lessonId), { error: () => setFailed(true) });
  }, [send, lessonId]);

  useEffect(() => {
    // Reads the store once, without subscribing, so the lesson's arrival doesn't run the effect
    // again.
    if (!dispatch((_, getState) => getLessonFromId(getState(), lessonId))) return retry();
    // What `afterInteractions` returns becomes the effect's cleanup.
    return afterInteractions(() => dispatch(ensureChapters(lessonId)).subscribe({ error: reportOwnFault }));
  }, [dispatch, retry, lessonId]);
  useMissingChapters(lessonId);
  return { hasFailed, retry };
}
