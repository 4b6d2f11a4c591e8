import { lessonDisplayed } from '@meridane/core/lessons/actions';
import { doesLessonHaveChapters } from '@meridane/core/lessons/completion';
import type { LessonRecord } from '@meridane/core/lessons/records';
import { useEffect } from 'react';
import { useAppDispatch } from '../state/hooks';

/**
 * Tells whether a lesson's chapters are at hand, on which progress and points are counted. At first they are in the
 * device's database only, and are read from there where they are needed.
 */
export function useLessonChapters(lesson: Pick<LessonRecord, '_id' | 'chapters'>, areNeeded = true): boolean {
  const dispatch = useAppDispatch();
  const hasChapters = doesLessonHaveChapters(lesson);
  const areMissing = areNeeded && !hasChapters;
  useEffect(() => {
    if (areMissing) dispatch(lessonDisplayed(lesson._id));
  }, [dispatch, areMissing, lesson._id]);
  return hasChapters;
}
