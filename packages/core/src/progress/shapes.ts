import { IMAGES } from '../common/imageShapes';
import { needed, oneOf, orEmpty, type ShapeOf } from '../common/shape';
import { ANSWERS } from '../quizzes/shapes';
import type { ActiveLesson, BattleRecord, LessonActivity, ScormTrackingRecord } from './records';

const TEXT_OR_NUMBER = oneOf('text', 'number');

const TRACKING = {
  session_time: TEXT_OR_NUMBER,
  suspend_data: TEXT_OR_NUMBER,
  lesson_location: TEXT_OR_NUMBER,
  score: { min: TEXT_OR_NUMBER, max: TEXT_OR_NUMBER, scaled: TEXT_OR_NUMBER, raw: TEXT_OR_NUMBER },
  interactions: 'anything',
  completion: 'text',
  success: 'text',
  status: 'text',
} satisfies Omit<ShapeOf<ScormTrackingRecord> & object, '_chapterId'>;

export const RUN: ShapeOf<ActiveLesson> = {
  _id: 'text',
  cid: 'text',
  clientId: 'text',
  _userId: 'text',
  _lessonId: needed('text'),
  _lessonSessionId: 'text',
  badges: [{ _id: 'text', type: 'text', _categoryId: 'text', name: 'text', images: IMAGES }],
  entryQuizzAnswers: ANSWERS,
  answers: ANSWERS,
  archivedEntryQuizzAnswers: ANSWERS,
  archivedAnswers: ANSWERS,
  drawQuestions: ['text'],
  viewedContent: [{ _chapterId: needed('text'), viewd: 'flag' }],
  scormTrackings: [{ ...TRACKING, _chapterId: needed('text') }],
  achieved: 'number',
  attemptNumber: 'number',
  archived: 'flag',
  score: 'number',
  startDate: 'date',
  lastDate: 'date',
  stats: { success: oneOf('flag', 'number') },
  scormData: { ...TRACKING, _chapterId: needed('text') },
  isKeptApart: 'flag',
  updateTimeStamp: 'number',
  type: 'text',
  battleId: 'text',
};

const SIDES = [{ _userId: needed('text'), userName: 'text', points: 'number', lessonActive: RUN }] as const;

export const BATTLE = {
  clientId: needed('text'),
  _id: 'text',
  _lessonId: needed('text'),
  users: orEmpty(SIDES),
  updateTimeStamp: 'number',
} satisfies ShapeOf<BattleRecord>;

/** The server's copy of a battle that is known here. */
export const CONFIRMED_BATTLE = { ...BATTLE, _lessonId: 'text', users: SIDES } as const;

export const LESSON_ACTIVITY: ShapeOf<LessonActivity> = {
  _id: needed('text'),
  views: 'number',
  rating: 'number',
};
