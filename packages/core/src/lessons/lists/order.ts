import { type Collection, valuesOf } from '../../common/collection';
import { memo } from '../../common/memo';
import { compareText } from '../../common/order';
import { sorter } from '../../common/sorter';
import { collate, memoInLanguage } from '../../i18n/collation';
import type { LessonRecord } from '../records';
import { getLessonRank, type TrackReference } from './trackPlacement';

export type SortOrder = 'ASC' | 'DESC';

/** As lists show it: they don't translate it. */
const shownTitle = ({ title }: LessonRecord): string => (title ?? '').trim();

/** Orders two lessons by title; it never calls them equal. */
export function lessonAlphaComparator(order: SortOrder = 'DESC') {
  return (a: LessonRecord, b: LessonRecord): -1 | 1 => {
    const [titleA, titleB] = [shownTitle(a), shownTitle(b)];
    const isGreater = !!titleA && !!titleB && collate(titleA, titleB) > 0;
    return isGreater === (order === 'DESC') ? -1 : 1;
  };
}

const compare = <K extends string | number>(a: K, b: K): number => (a === b ? 0 : a > b ? 1 : -1);

/** Unranked lessons come first, then the ranked ones, the smallest rank first. */
const compareRanks = (a: number | null | undefined, b: number | null | undefined): number =>
  compare(a || Number.NEGATIVE_INFINITY, b || Number.NEGATIVE_INFINITY);

/** Outside a track, the lesson's own rank counts. */
const rankIn = (lesson: LessonRecord, track: TrackReference | null | undefined): number | null | undefined =>
  track ? getLessonRank(lesson, track) : lesson.rank;

/**
 * Orders two lessons by rank; the title decides between equal ranks. Unless told, it goes from Z to A in a track, and
 * from A to Z elsewhere.
 */
export function lessonRankComparator(order?: SortOrder) {
  return (a: LessonRecord, b: LessonRecord, track: TrackReference | null | undefined): number =>
    compareRanks(rankIn(a, track), rankIn(b, track)) ||
    lessonAlphaComparator(order ?? (track ? 'DESC' : 'ASC'))(a, b);
}

type Dated = Pick<LessonRecord, 'lastUpdate'>;

export const sortByLastUpdate = (a: Dated, b: Dated): number => compareText(b.lastUpdate, a.lastUpdate);

type Ranked = Pick<LessonRecord, 'rank' | 'lastUpdate'>;

/** For lists outside a track: by the lesson's own rank, unranked ones first and the latest of them at the top. */
export const sortByRank = (a: Ranked, b: Ranked): number =>
  a.rank || b.rank ? (a.rank ?? 0) - (b.rank ?? 0) : sortByLastUpdate(a, b);

/** Puts a list into the order of `sortByRank`. */
export const inOrderOfRank = sorter(
  ({ rank, lastUpdate }: LessonRecord): Ranked => ({ rank, lastUpdate }),
  sortByRank,
);

const byTitle = memoInLanguage(() => sorter(shownTitle, collate));

export const sortLessonsByTitle = memoInLanguage(
  <L extends LessonRecord>(lessons: Collection<L> | null | undefined): readonly L[] =>
    byTitle()(valuesOf(lessons)),
);

const byRankIn = memoInLanguage((track: TrackReference | null | undefined) =>
  sorter(
    (lesson: LessonRecord) => ({ rank: rankIn(lesson, track), title: shownTitle(lesson) }),
    (a, b) => compareRanks(a.rank, b.rank) || collate(a.title, b.title) * (track ? -1 : 1),
  ),
);

export const sortLessonsByRank = memoInLanguage(
  <L extends LessonRecord>(
    lessons: Collection<L> | null | undefined,
    track?: TrackReference | null,
  ): readonly L[] => byRankIn(track)(valuesOf(lessons)),
);

/** The fields by which lessons can be compared as they are. */
type Criterion = {
  [K in keyof LessonRecord]-?: NonNullable<LessonRecord[K]> extends string | number ? K : never;
}[keyof LessonRecord];

const byCriterion = memo((criterion: Criterion) =>
  sorter(
    (lesson: LessonRecord) => lesson[criterion] ?? '',
    (a, b) =>
      typeof a === 'number' && typeof b === 'number'
        ? compare(a, b)
        : compare(String(a).toLowerCase(), String(b).toLowerCase()),
  ),
);

export const sortLessonsByCriteria = memo(
  <L extends LessonRecord>(lessons: Collection<L> | null | undefined, criterion: Criterion): readonly L[] =>
    byCriterion(criterion)(valuesOf(lessons)),
);
