/*
 * Saves, publishes, deletes, imports and copies lessons, and recovers saves whose answers got
 * lost. A stored lesson goes through saveLesson, a new one straight to requestThunk, and both are
 * prepared first and then stripped of local ids. A save without an answer is kept in lostSaves and
 * announced on lostSaveStream. settleSave then fetches the lesson and compares it with what was
 * sent. lostSaves belongs to the module, so it is shared by all callers.
 */
import { EMPTY, type Observable, Subject, tap } from 'rxjs';
import * as factories from '../../authoring/factories';
import { withoutLocalIds } from '../../common/clientId';
import type { LessonRecord } from '../../lessons/records';
import type { QuestionRecord } from '../../quizzes/records';
import { plainRequest, requestThunk } from '../../requests/request';
import * as Type from '../../state/actionTypes';
import type { Thunk } from '../../state/store';
import { editsAfter, isStoredAs, type Saved } from '../afterSave';
import { noteVersion } from '../history/recorded';
import { type Draft, type Identified, isStored } from '../ids';
import { selectLessons } from '../lessons/selectors';
import { saveThunk } from '../saves';
import * as endpoints from './endpoints';
import { asTouched, noteOwnVersion, selectOwnVersion, updateLocalLesson } from './localLesson';
import { prepareLesson } from './preparation';

const requestOf = (content: Draft<LessonRecord>) => endpoints.updateLessonUrl(withoutLocalIds(content));

/** By lesson, the saves whose answers have not come. */
const lostSaves = new Map<string, readonly Saved[]>();

/** The lessons about which the server has to be asked. */
export const lostSaveStream = new Subject<string>();

function noteLostSave(lessonId: string, save: Saved): void {
  // Appends, because several saves of one lesson can lose their answers. The entry must be in the
  // map before the announcement: a Subject calls its subscribers at once, and settleSave does
  // nothing for a lesson that is not listed.
  lostSaves.set(lessonId, [...(lostSaves.get(lessonId) ?? []), save]);
  lostSaveStream.next(lessonId);
}

const saveLesson = (lesson: LessonRecord, changes?: Pick<LessonRecord, 'status'>) =>
  saveThunk(
    {
      record: lesson,
      changes,
      contentOf: prepareLesson,
      endpointOf: requestOf,
      onLost: (save) => noteLostSave(lesson._id, save),
      copy: {
        select: (state) => selectOwnVersion(state, lesson._id),
        store: updateLocalLesson,
        onAnswer: (state) => noteOwnVersion(state, lesson._id),
      },
    },
    Type.UPDATE_LESSON,
    { ...lesson, ...changes },
  );

/**
 * Finds out whether a save has arrived whose answer has not: the lesson then has a new version on the server, and all
 * that is recorded of the old one would be lost.
 */
export const settleSave =
  (lessonId: string): Thunk<Observable<unknown>> =>
  (dispatch, getState) => {
    // Nothing is outstanding for this lesson, so no request is sent.
    if (!lostSaves.has(lessonId)) return EMPTY;
    return plainRequest(dispatch, getState, endpoints.getLessonUrl(lessonId)).pipe(
      tap(({ body }) => {
        // Searches from the newest save backwards for one whose content is what the server now
        // holds. If the same content was sent twice, the later save counts.
        const save = lostSaves.get(lessonId)?.findLast(({ sent }) => isStoredAs(sent, body));
        // Runs once the server has answered, whether or not a save matched. If the fetch fails,
        // the entry stays and settleSave can be tried again.
        lostSaves.delete(lessonId);
        // Read after the answer, not before the request, because the lesson may have been edited
        // in the meantime.
        const lesson = selectLessons(getState())[lessonId];
        // Nothing to do when no save arrived, when the lesson has left the store, or when it
        // already carries the server's version.
        if (!save || !lesson || lesson.version === body.version) return;
        // The fetched lesson stands in for the answer that never came, so edits made since that
        // save are carried over to the new version.
        const edited = editsAfter(lesson, { ...save, answer: body });
        noteVersion(body, edited);
        dispatch(updateLocalLesson(edited));
      }),
    );
  };

/** Sends a prepared copy. A lesson without an id is created. */
export const updateLesson = (lesson: Draft<LessonRecord>) =>
  isStored(lesson)
    ? saveLesson(lesson)
    : requestThunk(requestOf(prepareLesson(lesson)), Type.UPDATE_LESSON, lesson);

/**
 * The new status is passed as a change beside the lesson instead of being written into it first.
 */
const saveAs = (status: LessonRecord['status']) => (lesson: LessonRecord) =>
  saveLesson(asTouched(lesson), { status });

/**
 * The status 'online' is also what makes prepareLesson leave out empty questions.
 */
export const publishLesson = saveAs('online');
export const unpublishLesson = saveAs('saved');
/**
 * Deleting is a save like the others, with the status 'deleted', and not a request of its own
 * kind.
 */
export const deleteLesson = saveAs('deleted');

/**
 * The new lesson has no id yet, so updateLesson takes the branch that creates it. 'draft' is
 * spread last and overrides a status from the factory.
 */
export const createEmptyLesson = (visibility?: string) =>
  updateLesson({ ...factories.createEmptyLesson(visibility), status: 'draft' });

export const updateLessonCancel = () => ({ type: Type.UPDATE_LESSON_CANCEL }) as const;

export const importLessonFromFile = (file: Blob) =>
  requestThunk(endpoints.importLessonFromFileUrl(file), Type.IMPORT_LESSON_FROM_FILE);

export const forkLesson = (lesson: Identified) =>
  requestThunk(endpoints.forkLesson(lesson._id), Type.FORK_LESSON);

export const validateLesson = (lessonId: string) =>
  requestThunk(endpoints.getValidateLessonUrl(lessonId), Type.VALIDATE_LESSON, { lessonId });

/**
 * The question goes to the server by itself and does not pass through prepareLesson.
 */
export const addQuestionToLesson = (
  lessonId: string,
  chapter: unknown,
  quizzType: string,
  question: QuestionRecord,
) => requestThunk(endpoints.addQuestionToLesson(lessonId, chapter, quizzType, question), Type.UPDATE_LESSON);
