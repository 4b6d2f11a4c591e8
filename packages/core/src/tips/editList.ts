/*
 * Derives lists of the user's own tips from the state. Stored tips and their changed copies are
 * merged first, with the changed copy winning under the same key and deleted tips left out; the
 * author's lists all start from that merge. The memoised filters pick tips by status, verdict,
 * type or search, and the selectors put them in order. The list of the last day also depends on
 * the clock, which no selector notices.
 */
import dayjs from 'dayjs';
import { createSelector } from 'reselect';
import { now } from '../common/clock';
import { filterValues, lookUp, valuesOf } from '../common/collection';
import { memo } from '../common/memo';
import { compareText } from '../common/order';
import { foldText } from '../recordTexts/search';
import type { RootState } from '../state/rootState';
import type { ById } from '../state/status';
import { getTipTitle } from './display';
import { getTipsType } from './factories';
import { getTipsFromCategory } from './lists';
import type { TipRecord, TipStatus, Tips, TipsType, TipValidationStatus } from './records';

// The user's own tips, as they are being changed on this device

export const getEditTipList = createSelector(
  [({ memberTips }: RootState) => memberTips.tips, ({ memberTips }: RootState) => memberTips.tempTips],
  (tips, tempTips): ById<TipRecord> =>
    filterValues({ ...tips, ...tempTips }, ({ _isDeleted }) => !_isDeleted),
);

/**
 * Null for a tip marked as deleted too, because the merged list no longer holds it.
 */
export const getCurrentEditedTip = (state: RootState, tipCid: string | null | undefined): TipRecord | null =>
  lookUp(getEditTipList(state), tipCid) ?? null;

// Parts of a list

export const filterTipsByStatus = memo((tips: Tips, status: TipStatus): readonly TipRecord[] =>
  valuesOf(tips).filter((tip) => tip.status === status),
);

/**
 * Looks at the verdict alone, whatever the tip's `status`; `wasFound` below asks for both.
 */
export const filterTipsByValidationStatus = memo(
  (tips: Tips, status: TipValidationStatus): readonly TipRecord[] =>
    valuesOf(tips).filter(({ validationStatus }) => validationStatus === status),
);

/** All but the refused ones. */
export const filterTipsUnvalidated = memo((tips: Tips): readonly TipRecord[] =>
  valuesOf(tips).filter(({ validationStatus }) => validationStatus !== 'refused'),
);

export const filterTipsByCategory = getTipsFromCategory;

/**
 * Without a type every tip passes. A tip that has no type of its own counts as "tips", through
 * `getTipsType`.
 */
export const filterTipsByType = memo((tips: Tips, type?: TipsType | null): readonly TipRecord[] =>
  valuesOf(tips).filter((tip) => !type || getTipsType(tip) === type),
);

/**
 * The verdict counts only for a completed tip: a draft that still carries "refused" is in none of
 * these lists.
 */
const wasFound =
  (verdict: TipValidationStatus) =>
  ({ status, validationStatus }: TipRecord): boolean =>
    status === 'completed' && validationStatus === verdict;
const isValidated = wasFound('validated');

/**
 * Either field may say so: a `status` of "validated" is enough, whatever `validationStatus` holds.
 */
export const getValidatedTips = memo((tips: Tips): readonly TipRecord[] =>
  valuesOf(tips).filter((tip) => tip.status === 'validated' || isValidated(tip)),
);
export const getNeedValidationTips = memo((tips: Tips): readonly TipRecord[] =>
  valuesOf(tips).filter(wasFound('pending')),
);
export const getRefusedTips = memo((tips: Tips): readonly TipRecord[] =>
  valuesOf(tips).filter(wasFound('refused')),
);

// The lists that the author sees

/** Those that the author has worked on, the latest first. */
export const getDraftTipsList = createSelector([getEditTipList], (tips): readonly TipRecord[] =>
  filterTipsByStatus(tips, 'draft')
    .filter(({ localUpdatedAt }) => localUpdatedAt)
    .sort((a, b) => (b.localUpdatedAt ?? 0) - (a.localUpdatedAt ?? 0)),
);

/**
 * Builds one selector for each list. Tips without `updatedAt` are left out, and that filter also
 * makes the copy that `sort` may reorder; sorting the result of `choose` itself would change a
 * memoised array. The arguments of `compareText` are swapped for descending order.
 */
const knownToServer = (choose: (tips: Tips) => readonly TipRecord[]) =>
  createSelector([getEditTipList], (tips): readonly TipRecord[] =>
    choose(tips)
      .filter(({ updatedAt }) => updatedAt)
      .sort((a, b) => compareText(b.updatedAt, a.updatedAt)),
  );

export const getValidatedTipsList = knownToServer(getValidatedTips);
export const getNeedValidationTipsList = knownToServer(getNeedValidationTips);
export const getRefusedTipsList = knownToServer(getRefusedTips);

/**
 * A tip created at 10:00 counts until just before 10:00 on the next day; one without
 * `clientCreatedAt` never does.
 */
const isOfTheDay = ({ clientCreatedAt }: TipRecord): boolean =>
  !!clientCreatedAt && dayjs(now()).isBefore(dayjs(clientCreatedAt).add(1, 'day'));

/** As the hours go by tips only leave, the oldest first: their number tells whether the list still holds. */
const ofTheDay = memo((tips: readonly TipRecord[], _count: number): readonly TipRecord[] =>
  tips.filter(isOfTheDay),
);

/** Sent less than a day ago. */
export function getValidatedTipsCreatedDuringTheDay(state: RootState): readonly TipRecord[] {
  // The selector returns the same array while the state stands still, so the tips are counted anew
  // at each call. With the same list and the same count, `ofTheDay` can hand back its earlier
  // array.
  const tips = getValidatedTipsList(state);
  return ofTheDay(tips, tips.filter(isOfTheDay).length);
}

// Search

/** The search has no accents and is in lower case already. */
export const matchSearchValue = (tip: TipRecord, search: string | null | undefined): boolean =>
  !search || foldText(getTipTitle(tip)).includes(search);

export const selectTipsFromSearch = memo(
  (tips: Tips, search?: string | null, limit?: number): readonly TipRecord[] => {
    // The limit applies to search results only: without a search the whole list comes back.
    if (!search) return valuesOf(tips);
    // Folded once here, because `matchSearchValue` folds the title but takes the search as it is.
    // Without a `limit`, `slice` keeps every match.
    const folded = foldText(search);
    return valuesOf(tips)
      .filter((tip) => matchSearchValue(tip, folded))
      .slice(0, limit);
  },
);
