import { createSelector } from 'reselect';
import { keyBy, lookUp } from '../common/collection';
import { memo } from '../common/memo';
import { getMissingOwnLessonsStatus } from '../lessons/missing';
import type { LessonRecord } from '../lessons/records';
import { lessonDataSelector } from '../lessons/selectors';
import type { RootState } from '../state/rootState';
import type { ById, LoadStatus } from '../state/status';
import { enabledTracks, getNotDisabledTracks, isIntroductionTrack } from './lists';
import type { TrackRecord } from './records';

const NO_TRACKS: readonly TrackRecord[] = [];

export const selectTrack = (
  { tracks }: RootState,
  trackId: string | null | undefined,
): TrackRecord | undefined => lookUp(tracks.tracks, trackId);

export const getTrackById = selectTrack;

export const getTracks = ({ tracks }: RootState): ById<TrackRecord> => tracks.tracks;

export const getAllAvailableTracks = ({ tracks }: RootState): readonly TrackRecord[] =>
  getNotDisabledTracks(tracks.tracks) ?? NO_TRACKS;

export const getNumberOfTracks = (state: RootState): number => getAllAvailableTracks(state).length;

/** The learner's tracks in their order. */
export const getEnabledTracks = ({ tracks }: RootState): readonly TrackRecord[] =>
  enabledTracks(tracks.tracks);

export const getEnabledTrackIds = (state: RootState): readonly string[] =>
  getEnabledTracks(state).map(({ _id }) => _id);

export const hasEnabledTracks = (state: RootState): boolean => getEnabledTracks(state).length > 0;

/** Those with something to learn; introductions have a place of their own. */
export const getTracksWithContent = createSelector(
  [getEnabledTracks, lessonDataSelector],
  (tracks, { lessonsAvailable }): readonly TrackRecord[] => {
    const filled = new Set(
      Object.values(lessonsAvailable).flatMap(({ _accessingTrackIds }) => _accessingTrackIds ?? []),
    );
    return tracks.filter((track) => !isIntroductionTrack(track) && filled.has(track._id));
  },
);

/** The title of the first of the lesson's tracks that is known. */
export const getLessonTrackTitle = memo(
  (
    tracks: ById<TrackRecord> | null | undefined,
    lesson: Pick<LessonRecord, '_accessingTrackIds'> | null | undefined,
  ): string | null => {
    const trackId = lesson?._accessingTrackIds?.find((id) => lookUp(tracks, id));
    return lookUp(tracks, trackId)?.title || null;
  },
);

const getEnabledTracksById = createSelector([getEnabledTracks], (tracks) => keyBy(tracks, '_id'));

/** A disabled track is not named. */
export const getEnabledTrackTitle = (
  state: RootState,
  lesson: Pick<LessonRecord, '_accessingTrackIds'>,
): string | null => getLessonTrackTitle(getEnabledTracksById(state), lesson);

/** Where the requests stand that tell which tracks have something to learn, while nothing is known of it. */
export const getMissingTracksStatus = (state: RootState): LoadStatus =>
  getAllAvailableTracks(state).length > 0 ? getMissingOwnLessonsStatus(state) : state.tracks.status;

export const hasFetchTracks = ({ tracks }: RootState): boolean => !!tracks.hasFetchTracks;
export const isLoadingTracks = ({ tracks }: RootState): boolean => tracks.status === 'loading';
