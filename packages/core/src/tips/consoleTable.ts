/*
 * Turns the tips into the rows of a table in three steps: filter, then format, then sort. The
 * filtered array goes on as the `tips` of the formatting step, since both steps read their input
 * through `valuesOf`. Each step has its own `memo`, so a change of sort order alone calls for
 * neither a new filtering nor new rows. Search and title column share one way to name a tip, so a
 * search matches what the row shows.
 */
import { valuesOf } from '../common/collection';
import { memo } from '../common/memo';
import { compareText } from '../common/order';
import { chapterName } from '../lessons/content/pages';
import { searchEqual } from '../recordTexts/search';
import type { ById } from '../state/status';
import { getUserDisplayName } from '../users/names';
import type { Person } from '../users/person';
import { getTipNotion } from './display';
import type { TipRecord, Tips, TipValidationStatus } from './records';

// The console's table of tips: filter, format, sort

export interface TipRow {
  readonly status?: TipValidationStatus;
  readonly title: string;
  readonly creator: string;
  readonly date?: string;
  /** What the row's buttons act on. */
  readonly actions: TipRecord;
  readonly key?: string;
}

const titleOf = (tip: TipRecord): string => {
  const page = getTipNotion(tip);
  // An empty `mainTitle` falls through to `chapterName` as well, not only a missing one; `page`
  // may be null there.
  return page?.mainTitle || chapterName(page);
};

export const matchSearchValue = (tip: TipRecord, search: string | null | undefined): boolean =>
  searchEqual(titleOf(tip), search);

export const filterTipsDataTableData = memo(
  (
    tips: Tips,
    search: string | null | undefined,
    status: TipValidationStatus | 'all',
  ): readonly TipRecord[] =>
    valuesOf(tips).filter(
      (tip) => (status === 'all' || tip.validationStatus === status) && matchSearchValue(tip, search),
    ),
);

export const formatTipsDataTableData = memo(
  (tips: Tips, users: ById<Person> | null | undefined, defaultCreatorName: string): readonly TipRow[] =>
    valuesOf(tips).map((tip) => {
      // Without a creator's id, or while `users` lacks that person, the row gets
      // `defaultCreatorName`.
      const creator = tip._creatorId ? users?.[tip._creatorId] : undefined;
      return {
        status: tip.validationStatus,
        title: titleOf(tip),
        creator: creator ? getUserDisplayName(creator) : defaultCreatorName,
        date: tip.createdAt,
        actions: tip,
        key: tip._id,
      };
    }),
);

/** Character by character, a row without a value first; -1 turns the order round. */
export const sortTipsDataTableData = memo(
  (
    rows: readonly TipRow[],
    sortKey: Exclude<keyof TipRow, 'actions'>,
    direction: 1 | -1,
  ): readonly TipRow[] => [...rows].sort((a, b) => direction * compareText(a[sortKey], b[sortKey])),
);

/**
 * One shared array, so that repeated calls without tips give the same reference.
 */
const NO_ROWS: readonly TipRow[] = [];

/** The rows as the console shows them: "all" for any status. */
export const getTipsDataTableData = (
  tips: Tips,
  search: string | null | undefined,
  status: TipValidationStatus | 'all',
  users: ById<Person> | null | undefined,
  defaultCreatorName: string,
  sortKey: Exclude<keyof TipRow, 'actions'>,
  direction: 1 | -1,
): readonly TipRow[] =>
  tips
    ? sortTipsDataTableData(
        formatTipsDataTableData(filterTipsDataTableData(tips, search, status), users, defaultCreatorName),
        sortKey,
        direction,
      )
    : NO_ROWS;
