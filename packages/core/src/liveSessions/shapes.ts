/*
 * Sets out which kind of value each field of a live session may hold, nested status and results
 * included. `joinRoom` hands `LIVE_SESSION` to `usableOf`, through which a server push must pass
 * before it reaches the store.
 */
import { needed, oneOf, type ShapeOf } from '../common/shape';
import type { LessonSessionRecord, LiveResultData, LiveStatusData } from './records';

const STATUS: ShapeOf<LiveStatusData> = {
  presenterScreen: 'text',
  clientScreen: 'text',
  _currentQuestionId: 'text',
  _currentChapterId: 'text',
  paused: 'flag',
  updateTime: 'date',
};

const RESULTS: ShapeOf<LiveResultData> = {
  users: 'number',
  answerStats: [
    {
      _questionId: needed('text'),
      nbParticipants: 'number',
      values: [{ val: needed(oneOf('number', 'text')), nb: needed('number') }],
      nbCorrectAnswers: 'number',
      nbIncorrectAnswers: 'number',
    },
  ],
  rankings: [
    {
      userId: needed('text'),
      userName: 'text',
      rank: 'number',
      score: 'number',
      userGlobalPoints: 'number',
    },
  ],
};

/**
 * Both ids are needed because sessions are looked up by `_id` and matched to the learner's lessons
 * by `_lessonId`.
 */
export const LIVE_SESSION: ShapeOf<LessonSessionRecord> = {
  _id: needed('text'),
  _lessonId: needed('text'),
  startDate: 'date',
  location: { name: 'text', room: 'text' },
  room: 'text',
  code: 'text',
  codes: [{ type: 'text', value: 'text' }],
  protected: 'flag',
  presenters: ['text'],
  visibilityModes: ['anything'],
  lastUpdate: 'date',
  statusData: STATUS,
  resultData: RESULTS,
};
