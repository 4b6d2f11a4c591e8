import { Subject } from 'rxjs';
import type { ChapterRecord, ContentPageRecord, LessonRecord } from '../../lessons/records';
import type { ActionOf } from '../../state/actions';
import { LESSON_HISTORISATION_STORE_LAST_SYNC_VERSION, UPDATE_LOCAL_LESSON } from '../../state/actionTypes';
import type { Dispatch, Thunk } from '../../state/store';
import type { Maybe } from '../ids';
import { selectLessons } from '../lessons/selectors';
import type { ConsoleState } from '../state';
import { type Change, changeAt, changed, ifMade } from './changes';

export interface LocalEdit {
  readonly getState: () => ConsoleState;
  readonly newLesson: LessonRecord;
}

/** Every local edit of any lesson; the autosave listens. */
export const lessonHistoryStream = new Subject<LocalEdit>();

/**
 * What the lesson's next history entry starts from. The state holds one baseline, which may be another lesson's, or from
 * before a save: entries are applied to the saved version, in which the server's ids have replaced the local ones.
 */
export function getBaseline({ memberLesson }: ConsoleState, lesson: LessonRecord): LessonRecord | undefined {
  const baseline = memberLesson?.lastSyncVersion;
  return baseline?._id === lesson._id && baseline.version === lesson.version ? baseline : undefined;
}

export const storeBaseline = (data: LessonRecord | undefined) =>
  ({ type: LESSON_HISTORISATION_STORE_LAST_SYNC_VERSION, data }) as const;

type Stored = ActionOf<typeof UPDATE_LOCAL_LESSON>;

/** The versions that authors have made on this device. */
const edited = new WeakSet<LessonRecord>();

/** Nothing while the state has the lesson as the server gave it. */
export function selectEditedLesson(state: ConsoleState, id: string): LessonRecord | undefined {
  const lesson = selectLessons(state)[id];
  return lesson && edited.has(lesson) ? lesson : undefined;
}

/** A draft that has been touched is a saved lesson. */
export const asTouched = (lesson: LessonRecord): LessonRecord =>
  lesson.status === 'draft' ? { ...lesson, status: 'saved' } : lesson;

/** Stores a new version of the lesson. */
export function updateLocalLesson(lesson: LessonRecord) {
  const newLesson = asTouched(lesson);
  const action: Stored = { type: UPDATE_LOCAL_LESSON, data: newLesson };
  edited.add(newLesson);
  return (dispatch?: Dispatch, getState?: () => ConsoleState): Stored => {
    if (!dispatch || !getState) return action;
    if (!getBaseline(getState(), lesson)) dispatch(storeBaseline(selectLessons(getState())[lesson._id]));
    lessonHistoryStream.next({ getState, newLesson });
    return dispatch(action);
  };
}

/** Gives the action that stored the lesson, or nothing when what it addresses does not exist. */
export type Edit = Thunk<Stored | undefined>;

export const storeLesson =
  (lesson: LessonRecord | undefined): Edit =>
  (dispatch) =>
    lesson && dispatch(updateLocalLesson(lesson));

export const editLesson = (lesson: LessonRecord, change: Change<LessonRecord>): Edit =>
  storeLesson(changed(lesson, change));

export const withChapter = (lesson: LessonRecord, index: number, change: Change<ChapterRecord>) =>
  changed(lesson, ({ chapters }) => ifMade('chapters', changeAt(chapters, index, change)));

export const editChapter = (lesson: LessonRecord, index: number, change: Change<ChapterRecord>): Edit =>
  storeLesson(withChapter(lesson, index, change));

/** A chapter is its own page 0. */
export const editPage = (
  lesson: LessonRecord,
  chapterIndex: number,
  pageIndex: Maybe<number>,
  change: Change<ContentPageRecord>,
  orElse?: () => ContentPageRecord,
): Edit =>
  editChapter(lesson, chapterIndex, (chapter) =>
    pageIndex
      ? ifMade('contentPages', changeAt(chapter.contentPages, pageIndex - 1, change, orElse))
      : change(chapter),
  );

export function getNotion(
  lesson: LessonRecord,
  chapterIndex: number,
  pageIndex?: Maybe<number>,
): ContentPageRecord | undefined {
  const chapter = lesson.chapters?.[chapterIndex];
  return pageIndex ? chapter?.contentPages?.[pageIndex - 1] : chapter;
}
