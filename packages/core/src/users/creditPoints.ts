import { ADD_POINTS_FOR_CORRECT_ANSWER, ADD_POINTS_SUCCESS_LESSON } from '../state/actionTypes';

// These points show in the profile at once; the server's count replaces them with the next profile.
export const ENTRY_QUIZZ_POINTS = 5;
export const POINTS_CORRECT_ANSWER = 10;
export const POINTS_SUCCESS_LESSON = 10;

export const addEntryQuizzPoints = () =>
  ({ type: ADD_POINTS_FOR_CORRECT_ANSWER, points: ENTRY_QUIZZ_POINTS }) as const;

export const addEndQuizzPoints = () =>
  ({ type: ADD_POINTS_FOR_CORRECT_ANSWER, points: POINTS_CORRECT_ANSWER }) as const;

export const addPointsForLessonSuccess = () =>
  ({ type: ADD_POINTS_SUCCESS_LESSON, points: POINTS_SUCCESS_LESSON }) as const;
