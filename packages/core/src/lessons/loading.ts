/*
 * Reads from the state whether the learner's own lessons and those of the catalog are loading or
 * have been fetched, singly and combined.
 */
import type { RootState } from '../state/rootState';

export const isLoadingMainLessons = (state: RootState): boolean => !!state.lessonsPrivate.loading;
export const isLoadingLessonsCatalog = (state: RootState): boolean => !!state.lessonsCatalog.loading;
export const isLoadingAnyLessons = (state: RootState): boolean =>
  isLoadingMainLessons(state) || isLoadingLessonsCatalog(state);

export const hasFetchMainLessons = (state: RootState): boolean => !!state.lessonsPrivate.hasFetchLessons;
export const hasFetchCatalogLessons = (state: RootState): boolean => !!state.lessonsCatalog.hasFetchLessons;
/**
 * Needs both lists; the next one is content with either, so it can be true while the other is
 * still missing.
 */
export const hasFetchAllLessons = (state: RootState): boolean =>
  hasFetchMainLessons(state) && hasFetchCatalogLessons(state);
export const hasFetchAnyLessons = (state: RootState): boolean =>
  hasFetchMainLessons(state) || hasFetchCatalogLessons(state);
