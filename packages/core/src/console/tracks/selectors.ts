/*
 * Derives the views of a member's tracks from the console state. Most selectors start from
 * `ownTracks` and narrow it step by step, from visible to enabled, and are memoised so that
 * unchanged input gives the same object back. `hasSuggestion` differs: it filters whatever tracks
 * the caller passes, going from pending suggestions to their lessons and from there to the tracks.
 */
import { createSelector } from 'reselect';
import { filterValues, valuesOf } from '../../common/collection';
import { memo } from '../../common/memo';
import type { ById } from '../../state/status';
import { EMPTY_MAP } from '../empty';
import type { ConsoleSlices, ConsoleState } from '../state';
import type { MemberTrackRecord } from './records';
import { isCatalogTrack, keepTracks, type Tracks } from './tracks';

/**
 * The shared `EMPTY_MAP` keeps the reference stable while nothing is loaded; a fresh object on
 * each call would make every selector built on this one compute again.
 */
const ownTracks = (state: ConsoleState): ById<MemberTrackRecord> => state.memberTracks?.tracks ?? EMPTY_MAP;

const isIntroduction = ({ trackType }: MemberTrackRecord): boolean => trackType === 'introduction-compulsory';

/**
 * Where an id is in both maps, the parent's track wins because it is spread last. Missing parent
 * tracks add nothing.
 */
export const getOwnedAndParentTracks = createSelector(
  [ownTracks, (state: ConsoleState) => state.memberTracks?.parentTracks],
  (own, ofParent): ById<MemberTrackRecord> => ({ ...own, ...ofParent }),
);

/** Those without a fixed role. */
export const visibleTracks = createSelector([ownTracks], (tracks) =>
  filterValues(tracks, (track) => !isCatalogTrack(track) && !isIntroduction(track)),
);

/**
 * A track without the `disabled` field counts as enabled.
 */
export const enabledTracks = createSelector([visibleTracks], (tracks) =>
  filterValues(tracks, ({ disabled }) => !disabled),
);

/**
 * Starts from `ownTracks`, since `visibleTracks` has already dropped the introduction.
 */
export const getIntroductionTracks = createSelector([ownTracks], (tracks) =>
  filterValues(tracks, isIntroduction),
);

/**
 * Takes the first if there are several, and gives undefined if there is none.
 */
export const getIntroductionTrack = (state: ConsoleState): MemberTrackRecord | undefined =>
  valuesOf(getIntroductionTracks(state))[0];

export const isIntroductionTrackActive = (state: ConsoleState): boolean => !!getIntroductionTrack(state);

type Suggestions = NonNullable<ConsoleSlices['memberSuggestions']>['suggestions'];
type Lessons = NonNullable<ConsoleSlices['memberLesson']>['lessons'];

const withPendingSuggestion = memo(
  <C extends Tracks>(tracks: C, suggestions: Suggestions, lessons: Lessons): C => {
    // This is about collections that are absent. Once both are there, even if empty, the filter
    // applies, and no pending suggestion means no tracks.
    if (!suggestions || !lessons) return tracks;
    const pending = valuesOf(suggestions).filter(({ status }) => status === 'pending');
    // A suggestion without a lesson id, or whose lesson is not loaded or lists no tracks, adds
    // nothing. The set merges tracks shared by several lessons.
    const trackIds = new Set(
      pending.flatMap(({ _lessonId }) => (_lessonId && lessons[_lessonId]?._accessingTrackIds) || []),
    );
    return keepTracks(tracks, ({ _id }) => trackIds.has(_id));
  },
);

/** The tracks with a lesson for which a suggestion waits; all of them while that is not known. */
export const hasSuggestion = <C extends Tracks>(state: ConsoleState, tracks: C): C =>
  withPendingSuggestion(tracks, state.memberSuggestions?.suggestions, state.memberLesson?.lessons);
