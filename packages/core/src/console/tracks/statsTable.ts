/*
 * Turns the statistics of one track into table rows. `getTrackStatsDataTableData` chains the
 * steps: entries are filtered by the search text, each one left becomes a row of display values,
 * and the rows are sorted by a column. Filtering has to come first, because it compares the
 * learner's email address, while the `email` of a finished row holds a display name.
 */
import { type Collection, valuesOf } from '../../common/collection';
import { memo } from '../../common/memo';
import type { LessonRecord } from '../../lessons/records';
import { searchEqual } from '../../recordTexts/search';
import { getI18nValueForCurrentLang } from '../../recordTexts/translatedValue';
import type { ById } from '../../state/status';
import { getUserDisplayName } from '../../users/names';
import type { Person } from '../../users/person';
import type { Maybe } from '../ids';
import type { TrackStatsEntry } from './records';
import { type SortDirection, sortRows } from './sortRows';

// The table of the learners of one track: filter, format, sort

export interface TrackStatsRow {
  /** The learner's name, where one is known. */
  readonly email: string;
  /**
   * The titles of the distinct lessons, joined by commas; '?' stands for a lesson without a title.
   */
  readonly lessons: string;
  readonly nbLessonsActive?: number;
  readonly nbLessonsAchieved?: number;
  readonly nbLessonsSucceeded?: number;
  /**
   * Share of the lessons in the entry that were succeeded, such as '66.67%', or '-' without
   * lessons.
   */
  readonly trackSuccess: string;
  /**
   * Lessons achieved out of those in the track, such as '3 / 8'; a missing count is shown as 0.
   */
  readonly trackProgress: string;
}

type Entries = Maybe<Collection<TrackStatsEntry>>;
type Users = Maybe<ById<Person>>;

const BLANK = '-';

export const matchSearchValueForTrackStatsUserEmail = searchEqual;

export const filterTrackStatsDataTableData = memo(
  (entries: Entries, search?: Maybe<string>): readonly TrackStatsEntry[] =>
    valuesOf(entries).filter(({ _id }) => matchSearchValueForTrackStatsUserEmail(_id?.user?.email, search)),
);

/**
 * Keeps the first attempt at each lesson, in the order given: attempts at a, b, a leave a, b.
 */
const distinct = (lessons: readonly LessonRecord[]): readonly LessonRecord[] =>
  lessons.filter((lesson, index) => lessons.findIndex(({ _id }) => _id === lesson._id) === index);

/**
 * Rounds to two decimals by scaling to hundredths of a percent: 2 / 3 becomes 6667, then '66.67%'.
 */
const percent = (ratio: number): string => `${Math.round(ratio * 100 * 100) / 100}%`;

function rowOf(entry: TrackStatsEntry, users: Users): TrackStatsRow {
  const named = entry._id?.user;
  // The record in `users` takes precedence over the person in the entry, which serves when that
  // person has no id or is not in the map.
  const user = (named?._id && users?.[named._id]) || named;
  const lessons = distinct(entry.lessons ?? []);
  // The share is measured against the distinct lessons of the entry, not against
  // `nbLessonsInTrack`: attempts at a, a, b with one success give '50%'. The check for an empty
  // list avoids dividing by zero.
  return {
    email: user ? getUserDisplayName(user) : BLANK,
    lessons: lessons.map((lesson) => getI18nValueForCurrentLang(lesson, 'title') || '?').join(', ') || BLANK,
    nbLessonsActive: entry.nbLessonsActive,
    nbLessonsAchieved: entry.nbLessonsAchieved,
    nbLessonsSucceeded: entry.nbLessonsSucceeded,
    trackSuccess:
      lessons.length > 0 ? percent((entry.nbDistinctLessonsSucceeded ?? 0) / lessons.length) : BLANK,
    trackProgress: `${entry.nbDistinctLessonsAchieved ?? 0} / ${entry.nbLessonsInTrack ?? 0}`,
  };
}

export const formatTrackStatsDataTableData = memo(
  (entries: Entries, users?: Users): readonly TrackStatsRow[] =>
    valuesOf(entries).map((entry) => rowOf(entry, users)),
);

/**
 * Narrows `sortRows` to the columns of this table; it is the same function, and without a key it
 * returns the rows as they are.
 */
export const sortTrackStatsDataTableData = sortRows<keyof TrackStatsRow, TrackStatsRow>;

export const getTrackStatsDataTableData = (
  entries: Entries,
  search?: Maybe<string>,
  users?: Users,
  sortKey?: Maybe<keyof TrackStatsRow>,
  direction?: SortDirection,
): readonly TrackStatsRow[] =>
  sortTrackStatsDataTableData(
    formatTrackStatsDataTableData(filterTrackStatsDataTableData(entries, search), users),
    sortKey,
    direction,
  );
