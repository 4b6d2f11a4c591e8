/*
 * Describes the requests about lessons: method, path, query or body, and the type of the answer.
 * Lists that come in pages hand inPages a function that describes the request for a given page
 * number. A query that depends on how the app is integrated is a function of the request's
 * context, so it is worked out when that context is known.
 */
import type { ActiveLesson, LessonActivity } from '../progress/records';
import { endpoint, path, type RequestContext } from '../requests/endpoint';
import { inPages } from '../requests/pages';
import type { LessonChapters, LessonRecommandations } from '../state/actions/lessons';
import type { ListAnswer } from '../state/status';
import type { LessonUser, ScoreboardEntry } from '../users/peopleRecords';
import type { LessonRecord } from './records';
import type { LessonRating, LessonSuggestionRecord } from './sharing';

type LessonList = ListAnswer<LessonRecord>;
type Since = string | null | undefined;

/**
 * Shared by the requests that ask for this status by themselves; the catalogue, an author's
 * lessons and the lists by activity send none.
 */
const online = { status: 'online' } as const;

/** Which lessons a learner gets; a learner who has opened no track says so by an empty text. */
const accessQuery = ({ integrationType }: RequestContext, trackIds: readonly string[] | undefined) => ({
  ...online,
  additionnalVisibilityMode: integrationType === 'lms' ? 'lms' : undefined,
  alreadyAccessedTracksIds: trackIds?.join(','),
});

/**
 * The path has to use the number that inPages hands in, not the page given here, or each page
 * would ask for the same lessons. The size stands before it: 50 lessons of page 2 are at
 * private/50/2. Tracks "a" and "b" are sent as "a,b", while leaving out the list sends no text for
 * them.
 */
export const getPrivateLessons = (
  pageSize: number,
  page: number,
  since?: Since,
  trackIds?: readonly string[],
) =>
  inPages(page, (at) =>
    endpoint<LessonList>('GET', path`{user}/lessons/private/${pageSize}/${at}`, (context) => ({
      query: { ...accessQuery(context, trackIds), since },
    })),
  );

/**
 * Follows the same rules of access as the private lessons, but takes neither pages nor a date.
 */
export const getExternalPrivateLessonsUrl = (trackIds?: readonly string[]) =>
  endpoint<LessonList>('GET', path`{user}/lesson-external`, (context) => ({
    query: accessQuery(context, trackIds),
  }));

/**
 * Starts at page 1 with a fixed size of 200. The default argument lets it be called with nothing,
 * which leaves the date undefined.
 */
export const getLessonCatalogUrl = ({ since }: { readonly since?: Since } = {}) =>
  inPages(1, (at) =>
    endpoint<LessonList>('GET', path`{user}/lessons/catalog/200/${at}`, { query: { since } }),
  );

export const getLessonUrl = (lessonId: string) =>
  endpoint<LessonRecord>('GET', path`{user}/lessons/${lessonId}`);

/**
 * Lessons in lists come without chapters, so these are asked for by lesson.
 */
export const getLessonChaptersUrl = (lessonId: string) =>
  endpoint<LessonChapters>('GET', path`{user}/lessons/${lessonId}/chapters`);

/**
 * Answers with a plain array, not with the ListAnswer of the lists of lessons.
 */
export const getLessonsActiveHistoryUrl = (lessonId: string) =>
  endpoint<readonly ActiveLesson[]>('GET', path`{user}/lessons/${lessonId}/lessons-active`);

/** Without a text the search is empty, but sent. */
export const getLessonUsers = (lessonId: string, search?: string | null, maxResults?: number) =>
  endpoint<ListAnswer<LessonUser>>('GET', path`{user}/lessons/${lessonId}/users`, {
    query: { search: (search ?? '').toLowerCase(), maxResults },
  });

export const getLessonRanking = (lessonId: string, maxResults?: number) =>
  endpoint<readonly ScoreboardEntry[]>('GET', path`{user}/lessons/${lessonId}/scores`, {
    query: { maxResults },
  });

export const getLessonRecommandations = (lessonId: string) =>
  endpoint<LessonRecommandations>('GET', path`{user}/lessons/${lessonId}/recommandations`);

/**
 * The id in the path is taken from the rating that is also the body, so the two cannot differ.
 */
export const rateLesson = (rating: LessonRating) =>
  endpoint('POST', path`/member/lessons/${rating._lessonId}/rateLesson/`, { json: rating });

/**
 * Both ids are in the path; there is no body.
 */
export const sendLessonSharedUrl = (lessonId: string, userId: string) =>
  endpoint('POST', path`/user/lessons/${lessonId}/share/${userId}`);

export const createLessonSuggestionUrl = (suggestion: LessonSuggestionRecord) =>
  endpoint<LessonSuggestionRecord>('POST', path`{user}/lesson-suggestion`, { json: suggestion });

/**
 * Has the fixed start /public in place of {user}, which getLessonUrl uses for the same type of
 * record.
 */
export const getLesson = (lessonId: string) =>
  endpoint<LessonRecord>('GET', path`/public/lessons/${lessonId}`);

/**
 * Unlike the private lessons, these are asked for without the learner's tracks or the kind of
 * integration.
 */
export const getLessons = (pageSize: number, page: number, since?: Since) =>
  inPages(page, (at) =>
    endpoint<LessonList>('GET', path`/public/lessons/${pageSize}/${at}`, { query: { ...online, since } }),
  );

export const getLessonsForCategory = (categoryId: string, pageSize: number, page: number) =>
  inPages(page, (at) =>
    endpoint<LessonList>('GET', path`/member/categories/${categoryId}/lessons/${pageSize}/${at}`, {
      query: online,
    }),
  );

/**
 * Sends no query, so the status of the lessons is left to the server.
 */
export const getLessonsFromAuthor = (authorId: string, pageSize: number, page: number) =>
  inPages(page, (at) => endpoint<LessonList>('GET', path`/member/authors/${authorId}/${pageSize}/${at}`));

/**
 * This and the next two differ only in the last part of the path and are not paged. Functions of
 * the same names under lists choose from lessons that they are given and send nothing.
 */
export const getFeaturedLessons = () => endpoint<LessonList>('GET', path`/user/lesson-activity/featuredDate`);

export const getMostViewedLessons = () => endpoint<LessonList>('GET', path`/user/lesson-activity/mostViewed`);

export const getTopRatedLessons = () => endpoint<LessonList>('GET', path`/user/lesson-activity/topRated`);

/** Views and ratings of the learner's lessons. */
export const getLessonsActivity = () =>
  endpoint<readonly LessonActivity[] | null>('GET', path`{user}/lesson-activity`);
