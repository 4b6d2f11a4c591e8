/*
 * Turns the managed users and their track figures into the lists a manager looks at: by name, by
 * completed lessons, by absence, and tracks by title. Missing lists give empty results, and
 * sorting works on new arrays, so the input keeps its order.
 */
import dayjs from 'dayjs';
import { now } from '../common/clock';
import { memo } from '../common/memo';
import { compareText } from '../common/order';
import { collate, memoInLanguage } from '../i18n/collation';
import { searchEqual } from '../recordTexts/search';
import type { ManagedUser, TrackStats } from './records';

type Users = readonly ManagedUser[] | null | undefined;

/** As many as a list of the most or the least active shows. */
const SHOWN = 30;
const INACTIVE_AFTER_DAYS = 30;

/**
 * The sort is stable, so users with equal counts stay in the order they came in, also at the cut
 * after SHOWN.
 */
const firstBy = (compare: (a: ManagedUser, b: ManagedUser) => number) =>
  memo((users: Users): readonly ManagedUser[] => [...(users ?? [])].sort(compare).slice(0, SHOWN));

const completed = (user: ManagedUser) => user.nbCompletedLessons ?? 0;

export const sortByUsername = memoInLanguage((users: Users): readonly ManagedUser[] =>
  [...(users ?? [])].sort((a, b) => collate(a.userName, b.userName)),
);
export const sortByNbCapsules = firstBy((a, b) => completed(b) - completed(a));
export const sortByInactivity = firstBy((a, b) => completed(a) - completed(b));

/** Those who never came, then those who have stayed away the longest. A date that can't be read counts as old. */
export const filterInactiveUsers = memo((users: Users): readonly ManagedUser[] => {
  const limit = dayjs(now()).subtract(INACTIVE_AFTER_DAYS, 'day').valueOf();
  // The comparison is negated because an unreadable date gives NaN, and NaN > limit is false: such
  // a user stays in.
  return (users ?? [])
    .filter(({ lastConnexionDate }) => !lastConnexionDate || !(dayjs(lastConnexionDate).valueOf() > limit))
    .sort((a, b) => compareText(a.lastConnexionDate, b.lastConnexionDate));
});

export const matchSearchValue = (track: TrackStats, search: string): boolean =>
  searchEqual(track.trackTitle, search);

/**
 * One shared array, so that missing tracks give the same object each time.
 */
const NO_TRACKS: readonly TrackStats[] = [];

export const selectTracksStatsFromSearch = memo(
  (
    tracks: readonly TrackStats[] | null | undefined,
    search: string,
    limit?: number,
  ): readonly TrackStats[] => {
    if (!tracks) return NO_TRACKS;
    // Without a search the array itself comes back, and limit plays no part.
    return search ? tracks.filter((track) => matchSearchValue(track, search)).slice(0, limit) : tracks;
  },
);
