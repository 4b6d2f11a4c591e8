/*
 * Selects, orders and groups tips for lists. Choosing and ordering are separate steps: filterTips
 * narrows by category, sortTipsBySocialFilter picks an order, and neither calls the other.
 * Grouping starts from the sorted video tips and relies on their order. Results that depend on
 * collation are remembered through memoInLanguage, the other remembered ones through memo.
 */
import { filedUnder } from '../categories/categories';
import type { CategoryRecord } from '../categories/records';
import { lookUp, valuesOf } from '../common/collection';
import { memo } from '../common/memo';
import { compareText } from '../common/order';
import { collate, memoInLanguage } from '../i18n/collation';
import { LESSON_FILTERS } from '../lessons/vocabulary';
import type { FilterSet } from '../state/slices/appContextNatif';
import type { ById } from '../state/status';
import { getTipRootCategories, getTipTitle, isVideoTip } from './display';
import type { TipRecord, Tips } from './records';

/**
 * One shared array, so repeated calls without a filter return the identical value.
 */
const NO_TIPS: readonly TipRecord[] = [];

export const hasTipsVideo = memo((tips: Tips): boolean => valuesOf(tips).some(isVideoTip));

/** The newest first. */
export const getVideoTips = memo((tips: Tips): readonly TipRecord[] =>
  valuesOf(tips)
    .filter(isVideoTip)
    .sort((a, b) => compareText(b.createdAt, a.createdAt)),
);

/** The tips of a category, and with the flag those of its sub-categories too; all without a category. */
export const getTipsFromCategory = memo(
  (tips: Tips, category: CategoryRecord | null | undefined, withChildren?: boolean): readonly TipRecord[] => {
    if (!category) return valuesOf(tips);
    const ids = filedUnder(category, withChildren);
    // A tip without category ids matches no category and is left out.
    return valuesOf(tips).filter(({ _categoryIds }) => _categoryIds?.some((id) => ids.includes(id)));
  },
);

export const getTipsWithoutCategories = memo((tips: Tips): readonly TipRecord[] =>
  valuesOf(tips).filter(({ _categoryIds }) => _categoryIds?.length === 0),
);

/**
 * Sorting works in place, hence the copy. Tips of equal measure keep their order. Each call makes
 * a function with its own memo, so it belongs at module level.
 */
const highestFirst = (measure: (tip: TipRecord) => number) =>
  memo((tips: Tips): readonly TipRecord[] => [...valuesOf(tips)].sort((a, b) => measure(b) - measure(a)));

/**
 * Missing counts become 0, since an undefined in the sum would give NaN and upset the comparison.
 */
export const getTopRatedTips = highestFirst(
  ({ metrics }) => (metrics?.likes ?? 0) + (metrics?.usefulls ?? 0),
);
export const getMostViewedTips = highestFirst(({ views }) => views ?? 0);

/**
 * Titles are worked out once per tip before sorting, not in every comparison; a tip without one
 * sorts as empty text.
 */
export const sortTipsByTitle = memoInLanguage((tips: Tips): readonly TipRecord[] =>
  valuesOf(tips)
    .map((tip) => ({ tip, title: (getTipTitle(tip) ?? '').trim() }))
    .sort((a, b) => collate(a.title, b.title))
    .map(({ tip }) => tip),
);

export function sortTipsBySocialFilter(tips: Tips, social: string | null | undefined): readonly TipRecord[] {
  switch (social) {
    case LESSON_FILTERS.TOP_RATED:
      return getTopRatedTips(tips);
    case LESSON_FILTERS.MOST_VIEWED:
      return getMostViewedTips(tips);
    // Also taken when no social filter is set or its value is another one.
    default:
      return sortTipsByTitle(tips);
  }
}

/** Nothing as long as no filter was ever touched. */
export function filterTips(
  tips: Tips,
  categories: ById<CategoryRecord> | null | undefined,
  filter: FilterSet | null | undefined,
): readonly TipRecord[] {
  // What counts is whether a key is there, not its value: a categoryId of null passes and leads to
  // all tips.
  if (!filter || Object.keys(filter).length === 0) return NO_TIPS;
  return getTipsFromCategory(tips, lookUp(categories, filter.categoryId), true);
}

export interface TipsOfCategory {
  /** "others" for tips whose categories are not known. */
  readonly categoryId: string;
  readonly categoryName?: string;
  readonly list: readonly TipRecord[];
}

/**
 * Undefined names go last: with only the first undefined the result is 1 - 0 = 1, with both it is
 * 0.
 */
const compareNames = (a: string | undefined, b: string | undefined): number =>
  a === undefined || b === undefined ? Number(a === undefined) - Number(b === undefined) : collate(a, b);

/** The video tips under each root category, the newest first; a tip may stand under several, but once in each. */
export const groupTipsByRootCategory = memoInLanguage(
  (tips: Tips, categories: ById<CategoryRecord>): readonly TipsOfCategory[] => {
    // Keyed by the category object itself, with undefined for tips without a known root. Tips are
    // pushed in the order they arrive, so each list stays newest first.
    const groups = new Map<CategoryRecord | undefined, TipRecord[]>();
    for (const tip of getVideoTips(tips)) {
      const roots = getTipRootCategories(tip, categories);
      // Two sub-categories may lead to the same root; without the set the tip would be pushed
      // twice into one list.
      for (const root of roots.length > 0 ? new Set(roots) : [undefined]) {
        const list = groups.get(root);
        if (list) list.push(tip);
        else groups.set(root, [tip]);
      }
    }
    return [...groups]
      .map(([root, list]) => ({ categoryId: root?._id ?? 'others', categoryName: root?.name, list }))
      .sort((a, b) => compareNames(a.categoryName, b.categoryName));
  },
);
