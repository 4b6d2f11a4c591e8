/*
 * Exports an empty list of lessons, typed for its importers.
 */
import type { Lesson } from './types';

export const lessons: Lesson[] = [];
