/*
 * Keeps the categories by `_id` as a tree whose links are stored on both ends. A list answer is
 * merged in, its deletions are taken out, and only then are the child lists worked out from the
 * parents that remain. A restore works them out again as well.
 */
import type { CategoryRecord } from '@meridane/core/categories/records';
import { recordsWith, without } from '@meridane/core/common/collection';
import { mergeDeep } from '@meridane/core/common/merge';
import { latest } from '@meridane/core/common/order';
import { FETCH_CATEGORIES, FETCH_CATEGORY, REMOVE_CATEGORY } from '@meridane/core/state/actionTypes';
import { reject, resolve } from '@meridane/core/state/lifecycle';
import { REHYDRATE_STATE } from '@meridane/core/state/restore';
import { initialCategories } from '@meridane/core/state/slices/categories';
import type { ById } from '@meridane/core/state/status';
import { resetWithOrganisation, sinceAfter } from '../conventions';
import { sliceReducer } from '../sliceReducer';

type Categories = ById<CategoryRecord>;

/** Files an answer; the parents count as received, or a category moved to the top would keep its old parent. */
function mergeCategories(kept: Categories, results: readonly CategoryRecord[]): Categories {
  const merged = { ...kept };
  for (const category of recordsWith('_id', results)) {
    // The known parents are set aside before the merge. A category held with parent `a` that
    // arrives without parents thus ends up with none. A new category is merged with itself.
    const { _parentIds, ...known } = merged[category._id] ?? category;
    merged[category._id] = mergeDeep(known, category);
  }
  return merged;
}

/** Gives every category the list of its children, from the parents that the categories name. */
function withChildIds(categories: Categories): Categories {
  // Turns the links round: if `b` and `c` both name `a`, the map holds `a` with `[b, c]`, in the
  // order of the records.
  const children = new Map<string, string[]>();
  for (const { _id, _parentIds } of Object.values(categories)) {
    for (const parentId of _parentIds ?? []) {
      const siblings = children.get(parentId);
      if (siblings) siblings.push(_id);
      else children.set(parentId, [_id]);
    }
  }
  const complete: Record<string, CategoryRecord> = {};
  for (const [id, category] of Object.entries(categories)) {
    const before = category._childIds ?? [];
    const now = children.get(id) ?? [];
    // A category whose children are the same, in the same order, keeps its object, so that
    // comparing by reference shows no change. With `[b, c]` before and `[b]` now, a new object is
    // made.
    const same = now.length === before.length && now.every((childId, i) => childId === before[i]);
    complete[id] = same ? category : { ...category, _childIds: now };
  }
  return complete;
}

export const categories = sliceReducer(initialCategories, (on) => {
  on(FETCH_CATEGORIES, (state) => ({ ...state, status: 'loading' }));
  on(resolve(FETCH_CATEGORIES), (state, { payload }) => {
    const { results, deleted, next, asOf } = payload;
    // A deletion comes either as a bare id or as a record; both are brought to the form of a
    // record.
    const gone = (deleted ?? []).map((entry) => (typeof entry === 'string' ? { _id: entry } : entry));
    // Deletions follow the merge, so an id found both in `results` and in `deleted` ends up
    // removed.
    const left = without(
      mergeCategories(state.categories, results),
      gone.map(({ _id }) => _id),
    );
    // The deletions count towards `since` only when no `next` is given, that is, with the last
    // part of the answer.
    return {
      ...state,
      categories: withChildIds(left),
      since: latest(sinceAfter(state.since, payload, 'lastUpdate'), next ? [] : gone, 'lastUpdate', asOf),
      status: 'loading-success',
      hasFetchCategories: true,
    };
  });
  // `hasFetchCategories` is set here too: it tells that a fetch has ended, not that it succeeded.
  on(reject(FETCH_CATEGORIES), (state) => ({
    ...state,
    status: 'loading-error',
    hasFetchCategories: true,
  }));
  on(resolve(FETCH_CATEGORY), (state, { payload }) => ({
    ...state,
    categories: { ...state.categories, [payload._id]: payload },
  }));
  on(REMOVE_CATEGORY, (state, { payload }) => ({
    ...state,
    categories: without(state.categories, [payload._id]),
  }));
  // The initial values come first, to fill fields that the storage lacks. The status and the flag
  // are put back, since no fetch has ended in this run yet.
  on(REHYDRATE_STATE, (state, { payload }) =>
    payload.categories
      ? {
          ...initialCategories,
          ...payload.categories,
          categories: withChildIds(payload.categories.categories ?? {}),
          status: null,
          hasFetchCategories: false,
        }
      : state,
  );
  resetWithOrganisation(on, initialCategories);
});
