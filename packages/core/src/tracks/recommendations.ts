import { createSelector } from 'reselect';
import { now } from '../common/clock';
import { type Collection, haveSameEntries, valuesOf } from '../common/collection';
import { memo } from '../common/memo';
import { randomInteger } from '../common/random';
import type { UserGroupRecord } from '../groups/records';
import { selectUserGroups } from '../groups/selectors';
import type { JoinedLesson } from '../lessons/joinedLesson';
import { lessonDataSelector } from '../lessons/selectors';
import type { ById } from '../state/status';
import type { TrackRecommendation, TrackRecord } from './records';
import { getTracks } from './selectors';

/** A recommendation that holds for the learner now. */
export interface RecommendedTrack extends TrackRecommendation {
  readonly _trackId: string;
}

type Recommendations = Collection<RecommendedTrack> | null | undefined;
type Lessons = Collection<JoinedLesson> | null | undefined;

const isMandatory = ({ endDate }: TrackRecommendation): boolean => !endDate;

export const filterMandatoryTracks = memo((recommendations: Recommendations): readonly RecommendedTrack[] =>
  valuesOf(recommendations).filter(isMandatory),
);
export const filterHotTopicTracks = memo((recommendations: Recommendations): readonly RecommendedTrack[] =>
  valuesOf(recommendations).filter((recommendation) => !isMandatory(recommendation)),
);

/** The ids of the tracks that one of the lessons belongs to. One pass, however many tracks there are. */
const tracksOf = (lessons: readonly JoinedLesson[]): ReadonlySet<string> =>
  new Set(lessons.flatMap(({ _accessingTrackIds }) => _accessingTrackIds ?? []));

const isCurrent = (
  { _userGroupIds, startDate, endDate }: TrackRecommendation,
  groups: ById<UserGroupRecord>,
): boolean =>
  !!_userGroupIds?.some((id) => Object.hasOwn(groups, id)) &&
  !!startDate &&
  now() > Date.parse(startDate) &&
  (!endDate || now() < Date.parse(endDate));

const withTrack = memo(
  (recommendation: TrackRecommendation, _trackId: string): RecommendedTrack => ({
    ...recommendation,
    _trackId,
  }),
);

function recommend(track: TrackRecord, groups: ById<UserGroupRecord>): RecommendedTrack | undefined {
  const entries = track._recommendedUserGroupIds ?? [];
  const current =
    entries.find((entry) => isMandatory(entry) && isCurrent(entry, groups)) ??
    entries.find((entry) => isCurrent(entry, groups));
  return current && withTrack(current, track._id);
}

/** Most answers of a learner change nothing about the tracks: what comes out equal then stays the same object. */
const KEEP_EQUAL = { memoizeOptions: { resultEqualityCheck: haveSameEntries } };

/** What is recommended to the learner, by track: only where there is a lesson left to achieve. */
export const getTrackRecommendations = createSelector(
  [getTracks, selectUserGroups, lessonDataSelector],
  (tracks, groups, { lessonsAvailable }): ById<RecommendedTrack> => {
    const open = tracksOf(Object.values(lessonsAvailable).filter(({ lessonAchieved }) => !lessonAchieved));
    return Object.fromEntries(
      Object.values(tracks)
        .filter(({ _id }) => open.has(_id))
        .flatMap((track) => recommend(track, groups) ?? [])
        .map((recommendation) => [recommendation._trackId, recommendation]),
    );
  },
  KEEP_EQUAL,
);

/** Those in whose track a lesson is under way or achieved. */
export const getStartedTracks = memo(
  (
    recommendations: Recommendations,
    available: Lessons,
    inProgress: Lessons,
  ): readonly RecommendedTrack[] => {
    const achieved = valuesOf(available).filter(({ lessonAchieved }) => lessonAchieved);
    const started = tracksOf([...valuesOf(inProgress), ...achieved]);
    return valuesOf(recommendations).filter(({ _trackId }) => started.has(_trackId));
  },
);

const getStarted = createSelector(
  [getTrackRecommendations, lessonDataSelector],
  (recommendations, { lessonsAvailable, lessonsActive }) =>
    getStartedTracks(recommendations, lessonsAvailable, lessonsActive),
  KEEP_EQUAL,
);

const draw = <T>(entries: readonly T[]): T => entries[randomInteger(0, entries.length - 1)];

/**
 * At most two tracks for the home screen, one of each kind where there are both. Drawn again only when something
 * about them changes: the screen would change under the learner's finger otherwise.
 */
export const filterTrackRecommendationsForPreview = createSelector(
  [getTrackRecommendations, getStarted],
  (recommendations, started): readonly RecommendedTrack[] => {
    const all = Object.values(recommendations);
    if (all.length <= 2) return all;
    const pick = (entries: readonly RecommendedTrack[]): RecommendedTrack => {
      const begun = entries.filter((entry) => started.includes(entry));
      return draw(begun.length > 0 ? begun : entries);
    };
    const [mandatory, hotTopics] = [filterMandatoryTracks(all), filterHotTopicTracks(all)];
    if (mandatory.length > 0 && hotTopics.length > 0) return [pick(mandatory), pick(hotTopics)];
    const first = pick(all);
    return [first, draw(all.filter((entry) => entry !== first))];
  },
);

/** All of them: the mandatory ones first, and of each kind those begun. */
export const sortRecommendTracksByMandatory = createSelector(
  [getTrackRecommendations, getStarted],
  (recommendations, started): readonly RecommendedTrack[] => {
    const place = (entry: RecommendedTrack) =>
      (isMandatory(entry) ? 0 : 2) + (started.includes(entry) ? 0 : 1);
    return Object.values(recommendations).sort((a, b) => place(a) - place(b));
  },
);
