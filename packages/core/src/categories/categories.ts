import { type Collection, lookUp, valuesOf } from '../common/collection';
import { memo } from '../common/memo';
import { collate, memoInLanguage } from '../i18n/collation';
import type { ById } from '../state/status';
import type { CategoryRecord } from './records';

type Categories = ById<CategoryRecord> | null | undefined;
type MaybeCategory = CategoryRecord | null | undefined;

const NO_CATEGORIES: readonly CategoryRecord[] = [];

export const isSubCategory = (category: MaybeCategory): boolean => !!category?._parentIds?.length;

export const getCategory = (
  categoryId: string | null | undefined,
  categories: Categories,
): CategoryRecord | null => lookUp(categories, categoryId) ?? null;

/** Its sub-categories, in the order in which it names them. */
export const getChildCategories = memo(
  (category: MaybeCategory, categories: Categories): readonly CategoryRecord[] =>
    category?._childIds?.flatMap((id) => lookUp(categories, id) ?? []) ?? NO_CATEGORIES,
);

/** The category at the top of a category's branch; nothing when it is not known. */
export function getRootCategory(
  categoryId: string | null | undefined,
  categories: Categories,
): CategoryRecord | null | undefined {
  const category = getCategory(categoryId, categories);
  const parentId = category?._parentIds?.[0];
  return parentId ? lookUp(categories, parentId) : category;
}

export const getRootCategoryId = (
  categoryId: string | null | undefined,
  categories: Categories,
): string | undefined => getRootCategory(categoryId, categories)?._id;

/** Where what belongs to a category may be filed: under itself, and with the flag under its sub-categories too. */
export const filedUnder = (category: CategoryRecord, withSubCategories?: boolean): readonly string[] => [
  category._id,
  ...((withSubCategories && category._childIds) || []),
];

/** The ids under which the category's lessons stand: those of its sub-categories, then its own. */
export const getCategoriesIdsFromCategory = memo(
  (categories: Categories, category: MaybeCategory): readonly string[] =>
    categories && category ? [...(category._childIds ?? []), category._id] : [],
);

export interface CategoryOption {
  readonly data: CategoryRecord;
  readonly value: string;
  readonly label?: string;
}

export const getCategoriesToFilterList = memo(
  (categories: Collection<CategoryRecord> | null | undefined): readonly CategoryOption[] =>
    valuesOf(categories).map((category) => ({ data: category, value: category._id, label: category.name })),
);

/** As people expect it in their language; categories without a name come first. */
export const sortCategoryAlphabeticaly = memoInLanguage(
  (categories: readonly CategoryRecord[]): readonly CategoryRecord[] =>
    categories
      .map((category) => ({
        category,
        name: typeof category.name === 'string' ? category.name.trim() : undefined,
      }))
      .sort((a, b) =>
        a.name !== undefined && b.name !== undefined
          ? collate(a.name, b.name)
          : Number(a.name !== undefined) - Number(b.name !== undefined),
      )
      .map(({ category }) => category),
);
