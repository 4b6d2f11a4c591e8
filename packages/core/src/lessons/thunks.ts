import { interactionsSettled } from '@meridane/platform/interactions';
import {
  concat,
  concatMap,
  EMPTY,
  filter,
  ignoreElements,
  map,
  mergeMap,
  type Observable,
  of,
  pipe,
  scan,
  takeWhile,
  tap,
  toArray,
} from 'rxjs';
import { newClientId } from '../common/clientId';
import { lookUp } from '../common/collection';
import { compareText, isAhead, latest } from '../common/order';
import { portions } from '../common/portions';
import { inTurns } from '../common/turns';
import { inDownloadOrder } from '../offline/media';
import type { QuestionRecord } from '../quizzes/records';
import {
  type Answer,
  fsaRequest,
  fsaRequestInto,
  type RequestThunk,
  requestThunk,
} from '../requests/request';
import { lessonsInShape } from '../requests/shapes';
import { isWanted, scopeOf } from '../requests/wanted';
import {
  CREATE_LESSON_SUGGESTION,
  FETCH_ACTIVE_LESSONS_HISTORY,
  FETCH_ALL_EXTERNAL_PRIVATE_LESSONS,
  FETCH_ALL_PRIVATE_LESSONS,
  FETCH_ALL_PRIVATE_LESSONS_COMPLETED,
  FETCH_LESSON,
  FETCH_LESSON_CATALOG,
  FETCH_LESSON_CHAPTERS,
  FETCH_LESSON_RANKING,
  FETCH_LESSON_RECOMMANDATIONS,
  FETCH_LESSON_USERS,
  FETCH_LESSONS_ACTIVITY,
  INVALIDATE_CACHE,
  PERSIST_CHAPTERS,
  QUEUE_LESSONS_MEDIAS,
  RATE_LESSON,
  REMOVE_LESSONS_SHELL,
  SAVE_LESSON_MAX_LAST_UPDATE,
  SAVE_LESSON_SHELL,
  SEND_CREATE_LESSON_SUGGESTION,
  SEND_SHARE_LESSON,
  SHARE_LESSON,
} from '../state/actionTypes';
import type { ById, ListAnswer } from '../state/status';
import type { Dispatch, Thunk } from '../state/store';
import { getEnabledTrackIds } from '../tracks/selectors';
import { chaptersById, type SplitLesson, splitLesson } from './content/storedForm';
import * as endpoints from './endpoints';
import type { LessonRecord, LessonShell } from './records';
import type { LessonRating, LessonShareRecord, LessonSuggestionRecord } from './sharing';

/** The lessons that changed, without their chapters, and the ids of those that are gone. */
export type PrivateLessons = readonly [ById<LessonShell>, readonly string[]];

/** To go through many lessons takes longer than a frame: touches are answered in between. */
const LESSONS_AT_ONCE = 20;

const inPortions = (lessons: readonly LessonRecord[]): Observable<readonly LessonRecord[]> =>
  inTurns(portions(lessons, LESSONS_AT_ONCE));

const chaptersOf = (split: readonly SplitLesson[]) =>
  Object.fromEntries(split.map(({ shell, chapters }) => [shell._id, chapters]));

const joinPages = ([lessons, gone]: PrivateLessons, [more, moreGone]: PrivateLessons): PrivateLessons => [
  { ...lessons, ...more },
  [...gone, ...moreGone],
];

/** Stores a page of lessons. Only with the last one the next fetch may ask for later changes. */
function store(
  dispatch: Dispatch,
  split: readonly SplitLesson[],
  { next, earlier = [], asOf }: ListAnswer<LessonRecord>,
): ById<LessonShell> {
  const lessons = Object.fromEntries(split.map(({ shell }) => [shell._id, shell]));
  const since = latest(latest(null, earlier, 'lastUpdate', asOf), Object.values(lessons), 'lastUpdate', asOf);
  if (split.length > 0) dispatch({ type: SAVE_LESSON_SHELL, lessons });
  if (since && !next) dispatch({ type: SAVE_LESSON_MAX_LAST_UPDATE, since });
  if (split.length > 0) dispatch({ type: PERSIST_CHAPTERS, chapters: chaptersOf(split) });
  if (!next) dispatch({ type: FETCH_ALL_PRIVATE_LESSONS_COMPLETED });
  return lessons;
}

/**
 * Fetches the learner's lessons that changed since a date and stores their chapters apart. The stream gives the
 * outcome once everything is stored; nothing, when the lessons are no longer wanted by then.
 */
export const fetchAllPrivateLessons =
  (since?: string | null, trackIds?: readonly string[]): Thunk<Observable<PrivateLessons>> =>
  (dispatch, getState) => {
    const asked = {
      session: { token: getState().userProfile.token },
      scope: scopeOf(FETCH_ALL_PRIVATE_LESSONS, getState()),
    };
    const isStillWanted = () => isWanted(asked, getState());
    /** A lesson that was asked for alone meanwhile may have come in a later version. */
    const isLatest = ({ shell }: SplitLesson) => {
      const known = lookUp(getState().lessonsPrivate.lessonsPrivate, shell._id);
      return known?.fetchedAlone === undefined || compareText(known.lastUpdate, shell.lastUpdate) <= 0;
    };
    const factory = endpoints.getPrivateLessons(200, 1, since, trackIds);
    const work = pipe(
      concatMap(({ body }: Answer<ListAnswer<LessonRecord>>) => {
        const results: LessonRecord[] = [];
        const deletedIds = body.deleted ?? [];
        dispatch({ type: REMOVE_LESSONS_SHELL, deletedIds });
        // What has come since is unknown: the next fetch asks for everything.
        if (isAhead(since, body.asOf)) dispatch({ type: INVALIDATE_CACHE });
        const lessons = inPortions(body.results).pipe(
          takeWhile(isStillWanted),
          map(lessonsInShape),
          tap((portion) => results.push(...portion)),
          map((portion) => portion.map(splitLesson)),
          toArray(),
          filter(isStillWanted),
          map((split): PrivateLessons => [store(dispatch, split.flat().filter(isLatest), body), deletedIds]),
        );
        return lessons.pipe(map((stored) => ({ stored, results, isLast: !body.next })));
      }),
      scan((before, page) => ({ ...page, stored: joinPages(before.stored, page.stored) })),
      mergeMap(({ stored, results, isLast }) => {
        // The learner waits for the page that shows the lessons, and nobody for what is downloaded.
        const files = interactionsSettled().pipe(
          mergeMap(() => inPortions(inDownloadOrder(results))),
          takeWhile(isStillWanted),
          tap((lessons) => dispatch({ type: QUEUE_LESSONS_MEDIAS, lessons })),
          ignoreElements(),
        );
        return concat(isLast ? of(stored) : EMPTY, files);
      }),
    );
    return fsaRequestInto(dispatch, getState, factory, FETCH_ALL_PRIVATE_LESSONS, undefined, work);
  };

export const fetchAllPrivateLessonsSinceLastUpdate =
  (): Thunk<Observable<PrivateLessons>> => (dispatch, getState) =>
    dispatch(fetchAllPrivateLessons(getState().lessonsPrivate.since, getEnabledTrackIds(getState())));

export const fetchExternalPrivateLessons = (
  trackIds?: readonly string[],
): RequestThunk<typeof FETCH_ALL_EXTERNAL_PRIVATE_LESSONS> =>
  requestThunk(endpoints.getExternalPrivateLessonsUrl(trackIds), FETCH_ALL_EXTERNAL_PRIVATE_LESSONS);

export const refreshAllPrivateLessons = fetchAllPrivateLessons;
export const refreshExternalPrivateLessons = fetchExternalPrivateLessons;

interface CatalogOptions {
  readonly since?: string | null;
}

/** Stores the chapters of the catalogue's lessons, but for those that are stored with the learner's own. */
const persistCatalog =
  (results: readonly LessonRecord[]): Thunk =>
  (dispatch, getState) => {
    const { lessonsPrivate } = getState().lessonsPrivate;
    const others = results.filter(({ _id }) => lookUp(lessonsPrivate, _id)?.chapters?.length !== 0);
    if (others.length === 0) return;
    const chapters = Object.fromEntries(others.map((lesson) => [lesson._id, chaptersById(lesson)]));
    dispatch({ type: PERSIST_CHAPTERS, chapters, ofCatalog: true });
  };

export const fetchCatalog =
  (options: CatalogOptions = {}): RequestThunk<typeof FETCH_LESSON_CATALOG> =>
  (dispatch, getState) =>
    fsaRequest(
      dispatch,
      getState,
      endpoints.getLessonCatalogUrl(options),
      FETCH_LESSON_CATALOG,
      options,
    ).pipe(tap(({ body }) => dispatch(persistCatalog(body.results))));

export const fetchCatalogSinceLastUpdate =
  (): RequestThunk<typeof FETCH_LESSON_CATALOG> => (dispatch, getState) =>
    dispatch(fetchCatalog({ since: getState().lessonsCatalog.since }));

export const refreshCatalog = fetchCatalog;

export const fetchLesson = (lessonId: string): RequestThunk<typeof FETCH_LESSON> =>
  requestThunk(endpoints.getLessonUrl(lessonId), FETCH_LESSON);

export const fetchLessonChapters = (lessonId: string): RequestThunk<typeof FETCH_LESSON_CHAPTERS> =>
  requestThunk(endpoints.getLessonChaptersUrl(lessonId), FETCH_LESSON_CHAPTERS);

export const fetchLessonsActiveHistory = (
  lessonId: string,
): RequestThunk<typeof FETCH_ACTIVE_LESSONS_HISTORY> =>
  requestThunk(endpoints.getLessonsActiveHistoryUrl(lessonId), FETCH_ACTIVE_LESSONS_HISTORY, {
    _id: lessonId,
  });

/** Other learners of the lesson whose name holds the text. */
export const fetchLessonUsers = (
  lessonId: string,
  search?: string | null,
  maxResults?: number,
): RequestThunk<typeof FETCH_LESSON_USERS> =>
  requestThunk(endpoints.getLessonUsers(lessonId, search, maxResults), FETCH_LESSON_USERS);

export const fetchRankingOnCapsule = (lessonId: string): RequestThunk<typeof FETCH_LESSON_RANKING> =>
  requestThunk(endpoints.getLessonRanking(lessonId), FETCH_LESSON_RANKING, { lessonId });

export const fetchLessonRecommandations = (
  lessonId: string,
): RequestThunk<typeof FETCH_LESSON_RECOMMANDATIONS> =>
  requestThunk(endpoints.getLessonRecommandations(lessonId), FETCH_LESSON_RECOMMANDATIONS, { lessonId });

export const rateLesson = (rating: LessonRating): RequestThunk<typeof RATE_LESSON> =>
  requestThunk(endpoints.rateLesson(rating), RATE_LESSON, rating);

/** Queues a lesson to be recommended to a colleague. */
export const createLessonToShare =
  (lessonId: string, userId: string): Thunk<LessonShareRecord> =>
  (dispatch) => {
    const lessonShared = { clientId: newClientId(), _lessonId: lessonId, _userId: userId };
    dispatch({ type: SHARE_LESSON, lessonShared });
    return lessonShared;
  };

export const sendLessonShared = (share: LessonShareRecord): RequestThunk<typeof SEND_SHARE_LESSON> =>
  requestThunk(endpoints.sendLessonSharedUrl(share._lessonId, share._userId), SEND_SHARE_LESSON, share);

/** Queues a question that the learner proposes for a lesson, or for any. */
export const createLessonSuggestion =
  (question: QuestionRecord, lesson?: LessonRecord | null): Thunk<LessonSuggestionRecord> =>
  (dispatch) => {
    const lessonSuggestion = {
      clientId: newClientId(),
      question,
      ...(lesson && { _lessonId: lesson._id, _ownerMemberId: lesson._creatorId || lesson._ownerId }),
    };
    dispatch({ type: CREATE_LESSON_SUGGESTION, lessonSuggestion });
    return lessonSuggestion;
  };

export const sendLessonSuggestion = (
  suggestion: LessonSuggestionRecord,
): RequestThunk<typeof SEND_CREATE_LESSON_SUGGESTION> =>
  requestThunk(endpoints.createLessonSuggestionUrl(suggestion), SEND_CREATE_LESSON_SUGGESTION, suggestion);

export const fetchLessonsActivity = (): RequestThunk<typeof FETCH_LESSONS_ACTIVITY> =>
  requestThunk(endpoints.getLessonsActivity(), FETCH_LESSONS_ACTIVITY);
