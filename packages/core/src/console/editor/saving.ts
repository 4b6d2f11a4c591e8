import * as factories from '../../authoring/factories';
import type { LessonRecord } from '../../lessons/records';
import type { QuestionRecord } from '../../quizzes/records';
import { requestThunk } from '../../requests/request';
import * as Type from '../../state/actionTypes';
import type { Draft, Identified } from '../ids';
import * as endpoints from './endpoints';
import { prepareLesson } from './preparation';

/** Sends a prepared copy; the lesson in the state stays as the author left it. */
export const updateLesson = (lesson: Draft<LessonRecord>) =>
  requestThunk(endpoints.updateLessonUrl(prepareLesson(lesson)), Type.UPDATE_LESSON, lesson);

export const publishLesson = (lesson: LessonRecord) => updateLesson({ ...lesson, status: 'online' });
export const unpublishLesson = (lesson: LessonRecord) => updateLesson({ ...lesson, status: 'saved' });
export const deleteLesson = (lesson: LessonRecord) => updateLesson({ ...lesson, status: 'deleted' });

export const createEmptyLesson = (visibility?: string) =>
  updateLesson({ ...factories.createEmptyLesson(visibility), status: 'draft' });

export const updateLessonCancel = () => ({ type: Type.UPDATE_LESSON_CANCEL }) as const;

export const importLessonFromFile = (file: Blob) =>
  requestThunk(endpoints.importLessonFromFileUrl(file), Type.IMPORT_LESSON_FROM_FILE);

export const forkLesson = (lesson: Identified) =>
  requestThunk(endpoints.forkLesson(lesson._id), Type.FORK_LESSON);

export const validateLesson = (lessonId: string) =>
  requestThunk(endpoints.getValidateLessonUrl(lessonId), Type.VALIDATE_LESSON, { lessonId });

export const addQuestionToLesson = (
  lessonId: string,
  chapter: unknown,
  quizzType: string,
  question: QuestionRecord,
) => requestThunk(endpoints.addQuestionToLesson(lessonId, chapter, quizzType, question), Type.UPDATE_LESSON);
