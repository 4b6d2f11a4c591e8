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

const hasListedCompulsoryLessons = createSelector(
  [getIntroductionCompulsoryTracks, getAvailablePrivateLessons],
  (compulsory, lessons): boolean =>
    compulsory.some(({ _id }) =>
      filterFromTrack(lessons, _id).some(({ fetchedAlone }) => fetchedAlone === undefined),
    ),
);

/**
 * What comes before the list of all lessons, or with its first pages, may lack those that are compulsory. A list that has
 * told of some holds up nobody, even if it breaks off each time.
 */
const isListTelling = (state: RootState): boolean =>
  getIntroductionCompulsoryTracks(state).length === 0 ||
  !!state.lessonsPrivate.since ||
  hasListedCompulsoryLessons(state);

/** Compulsory lessons or what the learner has achieved of them are still on their way, or the tracks that tell of them. */
export function isIntroductionUnknown(state: RootState): boolean {
  if (isExempt(state)) return false;
  const hasTracks = hasEnabledTracks(state);
  if (hasTracks && hasPrivateLessons(state) && isListTelling(state))
    return state.lessonsActive.status === 'loading' && !isIntroductionTracksCompleted(state);
  if (!hasFetchTracks(state)) return true;
  return hasTracks && getIntroductionCompulsoryTracks(state).length > 0 && !hasFetchMainLessons(state);
}
