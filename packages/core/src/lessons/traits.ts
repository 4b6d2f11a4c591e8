/*
 * Reads single facts off a lesson that may be null or undefined, and finds lessons by the codes
 * they carry. The code lists start from getAllLessonCodes, which the getters per type filter and
 * searchLessonByCode scans. That search compares values exactly, so letter case counts, and the
 * first matching lesson wins.
 */
import { valuesOf } from '../common/collection';
import { memo } from '../common/memo';
import type { LessonBarcode, LessonRecord, Lessons } from './records';
import type { LessonType } from './vocabulary';

type MaybeLesson = LessonRecord | null | undefined;

export const isBattle = (lesson: MaybeLesson): boolean => lesson?.playMode === 'battle';

export const isLessonPrivate = (lesson: MaybeLesson): boolean => !!lesson?.private;

export const getLessonType = (lesson: MaybeLesson): LessonType | undefined => lesson?.type;

/**
 * Only 'none' turns ranking off: a lesson without a rankingMode gives true, and so does a null
 * lesson, because undefined differs from 'none'.
 */
export const isLessonRankingActive = (lesson: MaybeLesson): boolean => lesson?.rankingMode !== 'none';

export const getLessonsWithRankingEnabled = memo(
  <L extends LessonRecord>(lessons: Lessons<L>): readonly L[] =>
    valuesOf(lessons).filter(isLessonRankingActive),
);

/**
 * Shared, so that lessons without barcodes give the same array each time instead of a fresh one.
 */
const NO_CODES: readonly LessonBarcode[] = [];

export const getAllLessonCodes = (lesson: MaybeLesson): readonly LessonBarcode[] =>
  lesson?.barcodes ?? NO_CODES;

const codesOfType = (type: LessonBarcode['barCodeType']) =>
  memo((lesson: MaybeLesson): readonly LessonBarcode[] =>
    getAllLessonCodes(lesson).filter(({ barCodeType }) => barCodeType === type),
  );

export const getLessonBarCodes = codesOfType('barcode');
export const getLessonQrCodes = codesOfType('qr');

/** The lesson that a scanned or typed code opens. */
export const searchLessonByCode = <L extends LessonRecord>(
  lessons: Lessons<L>,
  code: string | null | undefined,
): L | null =>
  (code &&
    valuesOf(lessons).find((lesson) => getAllLessonCodes(lesson).some(({ value }) => value === code))) ||
  null;
