/*
 * Sorts a chapter into passed, failed or not done yet, and holds the colour and text key that go
 * with each result.
 */
import { isChapterCompleted, isChapterSuccess } from '@meridane/core/lessons/chapterCompletion';
import type { ChapterRecord } from '@meridane/core/lessons/records';
import type { ActiveLesson } from '@meridane/core/progress/records';
import { colors } from '../../../components/design/colors';

export const RESULTS = {
  passed: { color: colors.positive, text: 'global-user:lesson.chapter.success' },
  failed: { color: colors.danger, text: 'global-user:lesson.chapter.failed' },
} as const;

/**
 * Follows the keys of RESULTS, so a new result needs its colour and text there first.
 */
export type ChapterResult = keyof typeof RESULTS;

/** None for a chapter that is still to do. */
export function resultOf(chapter: ChapterRecord, record: ActiveLesson): ChapterResult | undefined {
  // Must come before the success check, or a chapter still to do would be reported as failed.
  if (!isChapterCompleted(chapter, record)) return undefined;
  return isChapterSuccess(chapter, record) ? 'passed' : 'failed';
}
