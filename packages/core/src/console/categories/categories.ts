/*
 * Sorts categories into private, public and owned ones, and finds them by parent or by name. The
 * selections by owner pass through one filter that drops holes and disabled entries; the lookups
 * by parent and by name do not, so disabled categories can turn up there.
 */
import type { CategoryRecord } from '../../categories/records';
import { type Collection, valuesOf } from '../../common/collection';
import { memo } from '../../common/memo';
import { foldText } from '../../recordTexts/search';
import { EMPTY_LIST } from '../empty';
import { type Identified, isSameId, type Maybe } from '../ids';

/** A slice may have holes. */
type Categories = Maybe<Collection<Maybe<CategoryRecord>>>;

/**
 * An empty array makes `flatMap` leave an entry out, which removes holes and disabled categories
 * in one pass.
 */
const enabled = (categories: Categories): readonly CategoryRecord[] =>
  valuesOf(categories).flatMap((category) => (category && !category.disabled ? category : []));

export const privateCategories = memo((categories: Categories): readonly CategoryRecord[] =>
  enabled(categories).filter(({ _ownerId }) => _ownerId),
);

/**
 * An empty owner id counts as no owner, so this and `privateCategories` split the enabled
 * categories without overlap.
 */
export const publicCategories = memo((categories: Categories): readonly CategoryRecord[] =>
  enabled(categories).filter(({ _ownerId }) => !_ownerId),
);

export const ownedCategories = (ownerId: Maybe<string>, categories: Categories): readonly CategoryRecord[] =>
  enabled(categories).filter(({ _ownerId }) => isSameId(_ownerId, ownerId));

/** One level down only. */
export const getChildOfCategory = (
  parent: Maybe<Identified>,
  categories: Categories,
): readonly CategoryRecord[] =>
  valuesOf(categories).flatMap((category) =>
    parent && category?._parentIds?.includes(parent._id) ? category : [],
  );

/** Takes a search that has been through `foldText`. */
export const matchSearchValue = ({ name }: CategoryRecord, foldedSearch: Maybe<string>): boolean =>
  !foldedSearch || foldText(name ?? '').includes(foldedSearch);

/** The limit counts only while something is searched for. */
export const selectCategoriesFromSearch = memo(
  <C extends Collection<CategoryRecord>>(
    categories: Maybe<C>,
    search: Maybe<string>,
    limit?: number,
  ): C | readonly CategoryRecord[] => {
    // Returns the collection as it is, in its own shape, so callers must handle both a collection
    // and a list.
    if (!categories || !search) return categories ?? EMPTY_LIST;
    const folded = foldText(search);
    // A limit left undefined makes `slice` keep every match.
    return valuesOf<CategoryRecord>(categories)
      .filter((category) => matchSearchValue(category, folded))
      .slice(0, limit);
  },
);
