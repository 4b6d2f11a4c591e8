/*
 * Builds edits of a lesson's chapters as thunks: adding, removing, moving and copying chapters,
 * and writing single fields. Each function works on the lesson it is given and hands a change to
 * `editLesson` or `editChapter`, which store the resulting version on dispatch. A change that
 * gives nothing stores nothing, so a wrong position or id ends without an action. Some functions
 * take a position and others a chapter id, which `indexOf` first turns into a position.
 */
import { createEmptyChapter } from '../../authoring/factories';
import { newLocalId } from '../../common/clientId';
import type { ChapterRecord, LessonRecord } from '../../lessons/records';
import type { QuizRecord } from '../../quizzes/records';
import type { TipPage } from '../../tips/records';
import { isSameId, type Maybe } from '../ids';
import { append, ifMade, moveAt, removeAt, replaceAt, withFields } from './changes';
import { type Edit, editChapter, editLesson } from './localLesson';

/**
 * Gives -1 for an unknown id as well as for a lesson without chapters; an edit at -1 changes
 * nothing.
 */
const indexOf = ({ chapters }: LessonRecord, chapterId: Maybe<string>): number =>
  chapters?.findIndex(({ _id }) => isSameId(_id, chapterId)) ?? -1;

export const addNotion = (lesson: LessonRecord, templateNotionId?: Maybe<string>) =>
  editLesson(lesson, ({ chapters }) => ({
    chapters: append(chapters, createEmptyChapter(templateNotionId)),
  }));

export const removeNotion = (lesson: LessonRecord, index: number) =>
  editLesson(lesson, ({ chapters }) => ifMade('chapters', removeAt(chapters, index)));

/**
 * Both places are looked up by id in `lesson`, so the two records may be older copies. With
 * chapters [first, second], moving second to first goes from 1 to 0 and gives [second, first].
 */
export const moveNotion = (lesson: LessonRecord, moved: ChapterRecord, target: ChapterRecord) =>
  editLesson(lesson, ({ chapters }) =>
    ifMade('chapters', moveAt(chapters, indexOf(lesson, moved._id), indexOf(lesson, target._id))),
  );

/**
 * A chapter without this quiz keeps it undefined instead of getting an empty one.
 */
const withNewQuestionIds = (quiz: QuizRecord | undefined) =>
  quiz &&
  withFields(quiz, { questions: quiz.questions?.map((question) => ({ ...question, _id: newLocalId() })) });

/** Puts a copy of a chapter at a position; it and its questions get ids of their own, so that answers don't mix. */
export function forkNotion(lesson: LessonRecord, index: number, chapter: ChapterRecord): Edit {
  // The new ids come after the chapter's own fields and replace them. The chapter passed in is
  // left as it was, since it may still stand elsewhere in the lesson.
  const copy = withFields(chapter, {
    _id: newLocalId(),
    entryQuizz: withNewQuestionIds(chapter.entryQuizz),
    quizz: withNewQuestionIds(chapter.quizz),
  });
  return editLesson(lesson, ({ chapters }) => ifMade('chapters', replaceAt(chapters, index, copy)));
}

/**
 * The type is set after the spread, so it wins over the one the quiz came with. Without a `notion`
 * the chapter at the position still gives way to one with a new id and no further pages.
 */
export const importNotionTips = (
  lesson: LessonRecord,
  index: number,
  { notion }: { readonly notion?: TipPage },
) =>
  forkNotion(lesson, index, {
    ...notion,
    contentPages: [],
    quizz: notion?.quizz && { ...notion.quizz, type: 'question-list' },
  });

/**
 * Ties the type of the value to the field's name, so that a setter made for one field refuses
 * another's value at compile time.
 */
const setting =
  <Name extends keyof ChapterRecord>(name: Name) =>
  (lesson: LessonRecord, index: number, value: ChapterRecord[Name]): Edit =>
    editChapter(lesson, index, () => ({ [name]: value }));

export const updateNotionTemplate = setting('templateNotionId');
export const updateExtraPointsForNotion = setting('points');
export const updateNotionMainImage = setting('iconsPreview');
export const updateNotionMainDescription = setting('description');
export const updateNotionMainTitle = setting('mainTitle');
export const updateNotionDuration = setting('overrideDuration');
export const updateNotionImage = setting('icons');
export const updateChapterIconCredits = setting('iconCredits');

export const updateNotionValidationThreshold = (
  lesson: LessonRecord,
  chapterId: string,
  validationThreshold: number,
) => editChapter(lesson, indexOf(lesson, chapterId), () => ({ validationThreshold }));

/**
 * A chapter without an entry quiz gives no change, so nothing is stored and no quiz is made just
 * to hold the flag.
 */
export const updateNotionEntryQuizzAllowPositionning = (
  lesson: LessonRecord,
  chapterId: string,
  isPositioningQuiz: boolean,
) =>
  editChapter(
    lesson,
    indexOf(lesson, chapterId),
    ({ entryQuizz }) => entryQuizz && { entryQuizz: { ...entryQuizz, isPositioningQuiz } },
  );
