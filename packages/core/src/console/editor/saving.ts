import * as factories from '../../authoring/factories';
import { withoutLocalIds } from '../../common/clientId';
import type { LessonRecord } from '../../lessons/records';
import type { QuestionRecord } from '../../quizzes/records';
import { requestThunk } from '../../requests/request';
import * as Type from '../../state/actionTypes';
import { type Draft, type Identified, isStored } from '../ids';
import { saveThunk } from '../saves';
import * as endpoints from './endpoints';
import { asTouched, selectEditedLesson, updateLocalLesson } from './localLesson';
import { prepareLesson } from './preparation';

const requestOf = (content: Draft<LessonRecord>) => endpoints.updateLessonUrl(withoutLocalIds(content));

const saveLesson = (lesson: LessonRecord, changes?: Pick<LessonRecord, 'status'>) =>
  saveThunk(
    {
      record: lesson,
      changes,
      contentOf: prepareLesson,
      endpointOf: requestOf,
      copy: { select: (state) => selectEditedLesson(state, lesson._id), store: updateLocalLesson },
    },
    Type.UPDATE_LESSON,
    { ...lesson, ...changes },
  );

/** Sends a prepared copy. A lesson without an id is created. */
export const updateLesson = (lesson: Draft<LessonRecord>) =>
  isStored(lesson)
    ? saveLesson(lesson)
    : requestThunk(requestOf(prepareLesson(lesson)), Type.UPDATE_LESSON, lesson);

const saveAs = (status: LessonRecord['status']) => (lesson: LessonRecord) =>
  saveLesson(asTouched(lesson), { status });

export const publishLesson = saveAs('online');
export const unpublishLesson = saveAs('saved');
export const deleteLesson = saveAs('deleted');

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
