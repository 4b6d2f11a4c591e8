import type { CategoryRecord } from '../categories/records';
import { memo, memoLast } from '../common/memo';
import type { ActiveLesson } from '../progress/records';
import type { RootState } from '../state/rootState';
import type { ById } from '../state/status';
import type { SubTrack } from '../tracks/records';
import { orderChapters } from './content/storedForm';
import type { LessonRecord, StoredChapters } from './records';

/** A lesson with what selectors add to it; nothing of this is ever sent. */
export interface JoinedLesson extends LessonRecord {
  /** The learner's record of the lesson. */
  readonly lessonActive?: ActiveLesson;
  /** Set when that record is achieved. */
  readonly lessonAchieved?: boolean | ActiveLesson;

  // The lesson's place in the list of a track.
  readonly subTrack?: SubTrack;
  readonly nbInTrack?: number;
  readonly firstOfTrack?: boolean;
  readonly lastOfTrack?: boolean;
  readonly nbCompletedInTrack?: number;
  readonly nbTotalInTrack?: number;
}

/** A lesson with its category's record in place of the id. */
export interface LessonWithCategory extends JoinedLesson {
  readonly category?: CategoryRecord;
}

// Results are remembered by the records that went into them: an answer in one lesson makes one new joined lesson,
// and all others stay the same objects.

const withCategory = memoLast(
  (lesson: JoinedLesson, category: CategoryRecord | undefined): LessonWithCategory => ({
    ...lesson,
    category,
  }),
);

const withChapters = memo(
  (lesson: LessonRecord, stored: StoredChapters): LessonRecord => ({
    ...lesson,
    chapters: orderChapters(stored),
  }),
);

/** The lessons of lists come without chapters; what draws their questions needs the stored ones. */
export function lessonToPlay<L extends Pick<LessonRecord, '_id' | 'chapters'>>(
  state: RootState,
  lesson: L,
): L {
  if (lesson.chapters?.length) return lesson;
  return { ...lesson, chapters: orderChapters(state.lessonsChapters.chapters[lesson._id]) };
}

/** The number alone counts here; conditions between lessons also take the text "100". */
export const isRecordAchieved = ({ achieved }: ActiveLesson): boolean => achieved === 100;

const withRecord = memoLast(
  (lesson: LessonRecord, record: ActiveLesson): JoinedLesson => ({
    ...lesson,
    lessonActive: record,
    lessonAchieved: isRecordAchieved(record),
  }),
);

export function joinCategory(lesson: JoinedLesson, categories: ById<CategoryRecord>): LessonWithCategory {
  const { category } = lesson;
  return withCategory(lesson, typeof category === 'string' ? categories[category] : category);
}

const withoutChapters = memo((lesson: LessonRecord): LessonRecord => ({ ...lesson, chapters: [] }));

/**
 * Adds the chapters and the learner's record, where there are any. Chapters wait for what was done in them: it would
 * look as if nothing had been.
 */
export function joinProgress(
  lesson: LessonRecord,
  record: ActiveLesson | undefined,
  chapters: StoredChapters | undefined,
): JoinedLesson {
  if (record?.isKeptApart)
    return withRecord(lesson.chapters?.length ? withoutChapters(lesson) : lesson, record);
  const whole = chapters ? withChapters(lesson, chapters) : lesson;
  return record ? withRecord(whole, record) : whole;
}
