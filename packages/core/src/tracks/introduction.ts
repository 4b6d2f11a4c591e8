import { createSelector } from 'reselect';
import { isRecordAchieved } from '../lessons/joinedLesson';
import { lessonDataSelector } from '../lessons/selectors';
import type { RootState } from '../state/rootState';
import type { TrackRecord } from './records';

/** Tracks that welcome the learner; all other content may wait behind the compulsory ones. */
const COMPULSORY = 'introduction-compulsory';

export const isIntroductionTrack = (track: TrackRecord | null | undefined): boolean =>
  track?.trackType === 'introduction' || track?.trackType === COMPULSORY;

export const getIntroductionCompulsoryTracks = createSelector(
  [({ tracks }: RootState) => tracks.tracks],
  (tracks): readonly TrackRecord[] =>
    Object.values(tracks).filter(({ trackType }) => trackType === COMPULSORY),
);

/** A compulsory track that has nothing for the learner holds nobody up. */
export const isIntroductionTracksCompleted: (state: RootState) => boolean = createSelector(
  [getIntroductionCompulsoryTracks, lessonDataSelector],
  (compulsory, lessonData) => {
    if (compulsory.length === 0) return true;
    const ids = new Set(compulsory.map(({ _id }) => _id));
    return Object.values(lessonData.lessonsAvailable)
      .filter(({ _accessingTrackIds }) => _accessingTrackIds?.some((id) => ids.has(id)))
      .every(({ lessonActive }) => lessonActive && isRecordAchieved(lessonActive));
  },
);
