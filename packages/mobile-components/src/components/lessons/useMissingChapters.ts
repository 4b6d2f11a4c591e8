import { doesLessonHaveChapters } from '@meridane/core/lessons/completion';
import { ensureChapters } from '@meridane/core/lessons/ensureChapters';
import { getLessonFromId } from '@meridane/core/lessons/selectors';
import { useAppSelector } from '../state/hooks';
import { usePoll } from '../state/usePoll';

/** In milliseconds. No phone tells reliably that the network is back: asking does. */
const PAUSE = 5000;

/** Asks for the chapters of a lesson that came without them, until they are there. The page itself has asked first. */
export function useMissingChapters(lessonId: string): void {
  const areMissing = useAppSelector((state) => {
    const lesson = getLessonFromId(state, lessonId);
    return !!lesson && lesson.type !== 'onsite' && !doesLessonHaveChapters(lesson);
  });
  usePoll(() => ensureChapters(lessonId), { interval: PAUSE, isOn: areMissing, startsLate: true });
}
