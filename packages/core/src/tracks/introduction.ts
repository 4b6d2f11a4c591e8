import { createSelector } from 'reselect';
import { isRecordAchieved } from '../lessons/joinedLesson';
import { filterFromTrack } from '../lessons/lists/filters';
import { hasFetchMainLessons } from '../lessons/loading';
import { getAvailablePrivateLessons, hasPrivateLessons } from '../lessons/selectors';
import type { RootState } from '../state/rootState';
import type { TrackRecord } from './records';
import { hasEnabledTracks, hasFetchTracks } from './selectors';

export const getIntroductionCompulsoryTracks = createSelector(
  [({ tracks }: RootState) => tracks.tracks],
  (tracks): readonly TrackRecord[] =>
    Object.values(tracks).filter(({ trackType }) => trackType === 'introduction-compulsory'),
);

const findOpenTrack = createSelector(
  [getIntroductionCompulsoryTracks, getAvailablePrivateLessons],
  (compulsory, lessons): TrackRecord | undefined =>
    compulsory.find(({ _id }) =>
      filterFromTrack(lessons, _id).some(
        ({ lessonActive }) => !lessonActive || !isRecordAchieved(lessonActive),
      ),
    ),
);

/**
 * The first one with a lesson left to achieve. A track that has nothing for the learner holds nobody up. Where none is
 * compulsory, the home doesn't wait for the lists of all lessons.
 */
const getFirstOpenTrack = (state: RootState): TrackRecord | undefined =>
  getIntroductionCompulsoryTracks(state).length > 0 ? findOpenTrack(state) : undefined;

export const isIntroductionTracksCompleted = (state: RootState): boolean => !getFirstOpenTrack(state);

/** These launches come for one thing that somebody else has chosen. */
const isExempt = ({ appContext: { integrationType } }: RootState): boolean =>
  integrationType === 'preview' || integrationType === 'sco-track' || integrationType === 'sco-lesson';

/** The track that stands between the learner and the home. */
export const getIntroductionTrackToFollow = (state: RootState): TrackRecord | undefined =>
  isExempt(state) ? undefined : getFirstOpenTrack(state);

const hasListedOpenLessons = createSelector(
  [findOpenTrack, getAvailablePrivateLessons],
  (open, lessons): boolean =>
    !!open && filterFromTrack(lessons, open._id).some(({ fetchedAlone }) => fetchedAlone === undefined),
);

/**
 * What comes before the lists of all tracks and lessons, or with their first pages, may lack those that are compulsory. Once
 * one is left to achieve, the learner goes on with it while the others come.
 */
const areListsTelling = (state: RootState): boolean => {
  const hasCompulsory = getIntroductionCompulsoryTracks(state).length > 0;
  if (hasCompulsory && hasListedOpenLessons(state)) return true;
  return (hasFetchTracks(state) || !!state.tracks.since) && (!hasCompulsory || state.lessonsPrivate.isWhole);
};

/** Compulsory lessons or what the learner has achieved of them are still on their way, or the tracks that tell of them. */
export function isIntroductionUnknown(state: RootState): boolean {
  if (isExempt(state)) return false;
  const hasTracks = hasEnabledTracks(state);
  if (hasTracks && hasPrivateLessons(state) && areListsTelling(state))
    return state.lessonsActive.status === 'loading' && !isIntroductionTracksCompleted(state);
  if (!hasFetchTracks(state)) return true;
  return hasTracks && getIntroductionCompulsoryTracks(state).length > 0 && !hasFetchMainLessons(state);
}
