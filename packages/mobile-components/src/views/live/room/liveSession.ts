import type { LessonWithCategory } from '@meridane/core/lessons/joinedLesson';
import type { LessonSessionRecord } from '@meridane/core/liveSessions/records';
import { selectLiveSession } from '@meridane/core/liveSessions/selectors';
import { shallowEqual } from 'react-redux';
import { useAppSelector } from '../../../components/state/hooks';

/** What the screen of each status gets. */
export interface LiveScreenProps {
  readonly sessionId: string;
  /** With its chapters and the learner's run. */
  readonly lesson: LessonWithCategory;
  readonly isPresenter: boolean;
}

/** Reads a part of the session. A push that leaves that part as it was draws nothing. */
export const useLiveSession = <T>(
  sessionId: string,
  read: (session: LessonSessionRecord | undefined) => T,
): T => useAppSelector((state) => read(selectLiveSession(state, sessionId)), shallowEqual);
