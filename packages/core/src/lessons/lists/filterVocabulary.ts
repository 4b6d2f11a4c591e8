/*
 * Holds the fixed words of the lesson filters: the keys of filtered lists, the names of the
 * filters, their choices and the translation keys of their labels. Types are derived from these
 * constants, so that stored names and choices are checked wherever they are used. Labels stay keys
 * until they are shown; only getLessonFilterLabel translates.
 */
import { type Translate, type TranslationKey, t } from '../../i18n/translate';
import type { FilterKey, FilterName } from '../../state/slices/appContextNatif';
import { LESSON_FILTERS, type LessonFilter, type LessonType } from '../vocabulary';

/** The lists of lessons that have filters of their own. */
export const FILTER_KEYS = {
  LESSON_LIST: 'lesson-list',
  SEARCH: 'search-page',
  CATALOG: 'catalog',
} as const satisfies Readonly<Record<string, FilterKey>>;

/**
 * The values are the names under which the state keeps the filters, which the type checks; the
 * keys are only for use in code. The constant keeps its exact texts, from which MainFilter is
 * made.
 */
export const MAIN_FILTERS = {
  CATEGORY: 'categoryId',
  SUBCATEGORY: 'subCategoryId',
  LESSON_TYPES: 'types',
  MEDIATAGS: 'mediaTags',
  SOCIAL: 'social',
} as const satisfies Readonly<Record<string, FilterName>>;
/**
 * A name added above joins this type by itself, but MAIN_FILTERS_DATA will not demand an entry for
 * it.
 */
export type MainFilter = (typeof MAIN_FILTERS)[keyof typeof MAIN_FILTERS];

/**
 * Not every main filter has such data: mediaTags has no entry, so code that goes from a name to
 * its data has to allow for none.
 */
export interface MainFilterData {
  /**
   * Repeats the key of its entry, so that an entry taken from the list still tells its filter. The
   * type accepts any main filter here, so key and value must be kept equal by hand.
   */
  readonly value: MainFilter;
  /** Titles the filter's choices. */
  readonly labelKey: TranslationKey;
  /** Stands there while nothing is chosen. */
  readonly defaultLabelKey: TranslationKey;
}

/** The filters that people choose from lists, in the order of display. */
export const MAIN_FILTERS_DATA = {
  categoryId: {
    value: 'categoryId',
    labelKey: 'global-user:catalog.filterModal.categories.title',
    defaultLabelKey: 'global-user:catalog.filterModal.categories.subtitle',
  },
  subCategoryId: {
    value: 'subCategoryId',
    labelKey: 'global-user:catalog.filterModal.subCategories.title',
    defaultLabelKey: 'global-user:catalog.filterModal.subCategories.subtitle',
  },
  types: {
    value: 'types',
    labelKey: 'global-user:catalog.filterModal.learningTypes.title',
    defaultLabelKey: 'global-user:catalog.filterModal.learningTypes.subtitle',
  },
  social: {
    value: 'social',
    labelKey: 'global-user:catalog.filterModal.sort.title',
    defaultLabelKey: 'global-user:catalog.filterModal.sort.subtitle',
  },
} as const satisfies { readonly [F in MainFilter]?: MainFilterData };

/** Lesson types as people choose them; some stand for several of the lessons' own. */
export const LESSON_TYPES_FILTERS = {
  DIGITAL: 'digital',
  MICROLEARNING: 'microlearning',
  ONSITE: 'onsite',
  VIRTUAL_CLASSROOM: 'virtual-classroom',
  LIVE: 'live',
} as const;
/**
 * LESSON_TYPES_OPTIONS is keyed by this type without "live": a new choice needs an option there,
 * or has to be excluded too.
 */
export type LessonTypesFilter = (typeof LESSON_TYPES_FILTERS)[keyof typeof LESSON_TYPES_FILTERS];

/**
 * Joins one choice to the lesson types that it covers.
 */
export interface LessonTypesOption {
  /**
   * A list, because a choice can cover several types: "digital" stands for "digital" and
   * "digital-mobile". A lesson's type is to be looked for in it, not compared with the key of the
   * choice.
   */
  readonly value: readonly LessonType[];
  readonly labelKey: TranslationKey;
}

/** In the order of display; live lessons are not offered. */
export const LESSON_TYPES_OPTIONS: Readonly<Record<Exclude<LessonTypesFilter, 'live'>, LessonTypesOption>> = {
  digital: {
    value: ['digital', 'digital-mobile'],
    labelKey: 'global-user:lessonTypes.filter.digital',
  },
  microlearning: {
    value: ['digital-kavrimo', 'digital-microlearning'],
    labelKey: 'global-user:lessonTypes.filter.microlearning',
  },
  onsite: {
    value: ['onsite'],
    labelKey: 'global-user:lessonTypes.filter.onsite',
  },
  'virtual-classroom': {
    value: ['virtual-classroom'],
    labelKey: 'global-user:lessonTypes.filter.virtualClassroom',
  },
};

export interface SocialFilterOption {
  /**
   * One filter for each option, unlike the lists of lesson types above.
   */
  readonly value: LessonFilter;
  /**
   * The label of the option itself; the title of the list that it leads to comes from LIST_TITLES
   * and can differ.
   */
  readonly labelKey: TranslationKey;
}

/** In the order of display; what is featured has no chip. */
export const SOCIAL_FILTER_OPTIONS = [
  { value: LESSON_FILTERS.TOP_RATED, labelKey: 'global-user:catalog.filterBar.topRated' },
  { value: LESSON_FILTERS.MOST_VIEWED, labelKey: 'global-user:catalog.filterBar.mostViewed' },
  { value: LESSON_FILTERS.ACHIEVED, labelKey: 'global-user:catalog.filterBar.achieved' },
  { value: LESSON_FILTERS.ACTIVE, labelKey: 'global-user:catalog.filterBar.active' },
] as const satisfies readonly SocialFilterOption[];

/**
 * Keyed by any text, since the social filter arrives as a plain string. The undefined in the type
 * keeps the fallback necessary: a filter without an entry gets the title for all lessons.
 */
const LIST_TITLES: Readonly<Record<string, TranslationKey | undefined>> = {
  [LESSON_FILTERS.FEATURED]: 'global-user:lessonFeatured.title',
  [LESSON_FILTERS.ACHIEVED]: 'global-user:lessonsAchieved.title',
  [LESSON_FILTERS.ACTIVE]: 'global-user:header.activeLesson',
  [LESSON_FILTERS.MOST_VIEWED]: 'global-user:mostViewed.title',
  [LESSON_FILTERS.TOP_RATED]: 'global-user:lessonsBestScore.title',
};

/** The title of a list of lessons under a social filter. */
export const getLessonFilterLabel = (social: string | null | undefined, translate: Translate = t): string =>
  translate(LIST_TITLES[social ?? ''] ?? 'global-user:allLessons');
