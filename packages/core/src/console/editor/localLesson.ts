import { Subject } from 'rxjs';
import type { ChapterRecord, ContentPageRecord, LessonRecord } from '../../lessons/records';
import type { ActionOf } from '../../state/actions';
import { LESSON_HISTORISATION_STORE_LAST_SYNC_VERSION, UPDATE_LOCAL_LESSON } from '../../state/actionTypes';
import type { Dispatch, Thunk } from '../../state/store';
import { noteEdit } from '../history/recorded';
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

/** The state tells only of one baseline, which may be another lesson's or from before a save. */
function isBaseline({ memberLesson }: ConsoleState, { _id, version }: LessonRecord): boolean {
  const baseline = memberLesson?.lastSyncVersion;
  return baseline?._id === _id && baseline.version === version;
}

export const storeBaseline = (data: LessonRecord | undefined) =>
  ({ type: LESSON_HISTORISATION_STORE_LAST_SYNC_VERSION, data }) as const;

type Stored = ActionOf<typeof UPDATE_LOCAL_LESSON>;

/** The versions that were made or saved on this device. Others come from fetches, and may be older than a save. */
const ownVersions = new WeakSet<LessonRecord>();

export function selectOwnVersion(state: ConsoleState, id: string): LessonRecord | undefined {
  const lesson = selectLessons(state)[id];
  return lesson && ownVersions.has(lesson) ? lesson : undefined;
}

export function noteOwnVersion(state: ConsoleState, id: string): void {
  const lesson = selectLessons(state)[id];
  if (lesson) ownVersions.add(lesson);
}

/** A draft that has been touched is a saved lesson. */
export const asTouched = (lesson: LessonRecord): LessonRecord =>
  lesson.status === 'draft' ? { ...lesson, status: 'saved' } : lesson;

/** Stores a new version of the lesson. */
export function updateLocalLesson(lesson: LessonRecord) {
  const newLesson = asTouched(lesson);
  const action: Stored = { type: UPDATE_LOCAL_LESSON, data: newLesson };
  ownVersions.add(newLesson);
  return (dispatch?: Dispatch, getState?: () => ConsoleState): Stored => {
    if (!dispatch || !getState) return action;
    const baseline = noteEdit(getState(), newLesson);
    if (!isBaseline(getState(), lesson)) dispatch(storeBaseline(baseline));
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
