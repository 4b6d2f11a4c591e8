import type { LessonRecord } from '../../lessons/records';
import { isQuestionType } from '../../quizzes/questionTypes';
import { quizQuestions } from '../../quizzes/quiz';
import { QUESTION_TYPES, QUIZZ_NAMES } from '../../quizzes/records';
import { getChapterQualityReport } from './chapterReport';
import {
  checkOn,
  error,
  judgeList,
  judgeText,
  type ListLimits,
  type QualityReport,
  type TextLimits,
  VALID,
} from './report';

const check = checkOn('LESSON');

export const buildLessonTitleCheck = check(['title'], (lesson: LessonRecord, limits: TextLimits) =>
  judgeText(lesson.title, limits),
);

export const buildLessonSummaryCheck = check(['summary'], (lesson: LessonRecord, limits: TextLimits) =>
  judgeText(lesson.summary, limits),
);

export const buildLessonCategoryCheck = check(['category'], (lesson: LessonRecord, limits: ListLimits) =>
  lesson.category ? VALID : judgeList(lesson.categories, limits, 'error.undefined'),
);

/** A lesson that comes from outside need not stand in a track. */
export const buildLessonAccessingTracksCheck = check(
  ['_accessingTrackIds'],
  (lesson: LessonRecord, limits: ListLimits) =>
    '_externalId' in lesson ? VALID : judgeList(lesson._accessingTrackIds, limits, 'error.notEnough'),
);

export const buildLessonChaptersCheck = check(['chapters'], (lesson: LessonRecord, limits: ListLimits) =>
  judgeList(lesson.chapters, limits, 'error.notEnough'),
);

const NAMES = [QUIZZ_NAMES.BEFORE, QUIZZ_NAMES.AFTER];

/**
 * What keeps a question from being asked although its own report finds nothing. Not part of that report: a question that
 * is just being written has no id yet, nor anything to put in order.
 */
const getUnaskedReport = ({ chapters }: LessonRecord): QualityReport =>
  (chapters ?? []).flatMap((chapter, i) =>
    NAMES.flatMap((name) =>
      quizQuestions(chapter[name]).flatMap(({ _id, type, choices }, k) =>
        [
          !_id && '_id',
          !isQuestionType(type) && 'type',
          type === QUESTION_TYPES.ORDER && !choices?.length && 'choices',
        ]
          .filter((field) => field !== false)
          .map((field) => ({
            path: ['chapters', i, name, 'questions', k, field],
            editType: 'QUESTION' as const,
            ...error('error.undefined'),
          })),
      ),
    ),
  );

const CHECKS = [
  buildLessonTitleCheck({ maxLength: 60 }),
  buildLessonSummaryCheck({ maxLength: 300, minLength: 50 }),
  buildLessonCategoryCheck({ minItemCount: 1 }),
  buildLessonAccessingTracksCheck({ minItemCount: 1 }),
  buildLessonChaptersCheck({ minItemCount: 1 }),
];

/** Everything that can keep a lesson from being published, or should be looked at before. */
export const getLessonQualityReport = (lesson: LessonRecord): QualityReport => [
  ...CHECKS.map((run) => run(lesson, [])),
  ...(lesson.chapters ?? []).flatMap((chapter, i) => getChapterQualityReport(chapter, i, ['chapters'])),
  ...getUnaskedReport(lesson),
];
