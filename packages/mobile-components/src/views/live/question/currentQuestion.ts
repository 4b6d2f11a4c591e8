import { getCurrentQuestion, type LiveQuestion } from '@meridane/core/liveSessions/participation';
import { type LiveScreenProps, useLiveSession } from '../room/liveSession';

/** A question is no wider than its timer. */
export const QUESTION_WIDTH = 600;

export const useCurrentQuestion = ({ sessionId, lesson }: LiveScreenProps): LiveQuestion | undefined =>
  useLiveSession(sessionId, (session) => getCurrentQuestion(lesson, session?.statusData));
