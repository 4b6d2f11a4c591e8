/*
 * Describes the requests of the lesson editor: method, path, and the query or body where there is
 * one. The functions only build these descriptions; the thunks in `fetches.ts` hand several of
 * them to `requestThunk` or `fetchLessonPages`, which see to the request. The type argument of
 * `memberEndpoint` names the answer that callers get to work with, and is left out where no
 * particular answer is declared. Most paths start at `member/lessons`, with the lesson's id next
 * when a single lesson is meant.
 */
import type { LessonRecord, TrackPlacement } from '../../lessons/records';
import type { QuestionRecord } from '../../quizzes/records';
import { path } from '../../requests/endpoint';
import { inPages } from '../../requests/pages';
import type { ListAnswer } from '../../state/status';
import { memberEndpoint, onlineSince } from '../endpoint';
import type { Draft } from '../ids';
import type { CatalogEntry, LessonModification } from '../lessons/records';

/**
 * Gives a description for any page, not just for `page`: the callback builds the path again for
 * each number it is handed, with the same page size and `since`. For size 100 and page 1 the path
 * is `member/lessons/100/1`.
 */
export const getLessons = (pageSize: number, page: number, since?: string | null) =>
  inPages(page, (at) =>
    memberEndpoint<ListAnswer<LessonRecord>>(
      'GET',
      path`member/lessons/${pageSize}/${at}`,
      onlineSince(since),
    ),
  );

type Lessons = readonly LessonRecord[];
type Ids = readonly string[];

export const getLessonUrl = (lessonId: string) =>
  memberEndpoint<LessonRecord>('GET', path`member/lessons/${lessonId}`);

/**
 * The one path here that starts from a user instead of from the lessons.
 */
export const getUserLessonsUrl = (userId: string) =>
  memberEndpoint<Lessons>('GET', path`member/users/${userId}/lessons`);

/**
 * The status is fixed, so this asks for online lessons only, with or without a search text.
 */
export const getCatalog = (search?: string) =>
  memberEndpoint<Lessons>('GET', path`member/lessons/catalog`, { query: { status: 'online', search } });

/**
 * Takes the same query as `getCatalog`, but the answer consists of `CatalogEntry` items instead of
 * lessons, so the two can't stand in for each other.
 */
export const getHierarchieCatalog = (search?: string) =>
  memberEndpoint<readonly CatalogEntry[]>('GET', path`member/lessons/catalog-hierarchie`, {
    query: { status: 'online', search },
  });

/**
 * Calls `onlineSince` without a time, unlike `getLessons`, so the history is not narrowed to what
 * came after a given moment.
 */
export const getModificationsHistory = (lessonId: string) =>
  memberEndpoint<readonly LessonModification[]>(
    'GET',
    path`member/lessons/${lessonId}/history`,
    onlineSince(),
  );

/**
 * Answers with a whole lesson, not with an entry of the history. The version is part of the path,
 * which is why a number and a string both do.
 */
export const loadVersion = (lessonId: string, version: number | string) =>
  memberEndpoint<LessonRecord>(
    'GET',
    path`member/lessons/${lessonId}/history/versions/${version}`,
    onlineSince(),
  );

// One lesson

export const updateLessonUrl = (lesson: Draft<LessonRecord>) =>
  lesson._id
    ? memberEndpoint<LessonRecord>('PUT', path`member/lessons/${lesson._id}`, { json: lesson })
    : memberEndpoint<LessonRecord>('POST', path`member/lessons/`, { json: lesson });

/**
 * The file travels as multipart form data under the name `file`, not as JSON like the other bodies
 * here.
 */
export const importLessonFromFileUrl = (file: Blob) =>
  memberEndpoint<LessonRecord>('POST', path`member/lessons/import`, { multipart: { file } });

/**
 * Sends only the id and gets a lesson back, so the caller learns the copy's own id from the
 * answer.
 */
export const forkLesson = (lessonId: string) =>
  memberEndpoint<LessonRecord>('POST', path`member/lessons/${lessonId}/clone`);

export const getValidateLessonUrl = (lessonId: string) =>
  memberEndpoint('POST', path`member/lessons/${lessonId}/accept`);

/**
 * Sends one question instead of the whole lesson, and gets the whole lesson back. `chapter` is of
 * unknown type and passes into the body as it is, so callers must see to its form themselves.
 */
export const addQuestionToLesson = (
  lessonId: string,
  chapter: unknown,
  quizzType: string,
  question: QuestionRecord,
) =>
  memberEndpoint<LessonRecord>('PUT', path`member/lessons/${lessonId}/add-question`, {
    json: { chapter, quizzType, question },
  });

/**
 * The address travels in the body, so its slashes and query can't mix with those of the request's
 * own path.
 */
export const getWebContentMetadata = (webContentUrl: string) =>
  memberEndpoint('POST', path`member/lessons/web-content-metadata`, { json: { webContentUrl } });

// Its tracks

export const shareLessonToTracksUrl = (lessonId: string, trackIds: Ids) =>
  memberEndpoint('POST', path`member/lessons/${lessonId}/tracks`, { json: trackIds });

/**
 * A DELETE with a body: the path names only the lesson, and the JSON list says which tracks it
 * leaves. Sharing uses the same path and list with POST.
 */
export const removeLessonFromTracksUrl = (lessonId: string, trackIds: Ids) =>
  memberEndpoint('DELETE', path`member/lessons/${lessonId}/tracks`, { json: trackIds });

/**
 * The body is the bare list of placements, without an object around it.
 */
export const updateTrackOrgsForLessonUrl = (lessonId: string, placements: readonly TrackPlacement[]) =>
  memberEndpoint('PUT', path`member/lessons/${lessonId}/track-org`, { json: placements });

export const getUpdateLessonSubtrackUrl = (lessonId: string, data: object) =>
  memberEndpoint('POST', path`member/lessons/${lessonId}/update-subtrack`, { json: data });

/** The server has no address for this: the request fails without being sent. */
export const addLessonToTrackUrl = (_lessons: unknown, _track: unknown) => memberEndpoint('POST', () => null);

// Bookmarks

export const bookmarkedCapsulesUrl = () => memberEndpoint<Lessons>('GET', path`member/lessons/bookmarks`);

/**
 * Setting and removing a bookmark share one path; only the method tells them apart.
 */
export const bookmarkCapsuleForDepartmentUrl = (lessonId: string) =>
  memberEndpoint('POST', path`member/lessons/${lessonId}/bookmark`);

export const unbookmarkCapsuleForDepartmentUrl = (lessonId: string) =>
  memberEndpoint('DELETE', path`member/lessons/${lessonId}/bookmark`);

// Many lessons at once

export const getUpdateLessonsRankUrl = (ranks: object) =>
  memberEndpoint('POST', path`member/lessons/update-ranks`, { json: ranks });

/**
 * The lessons are named in the body, not in the path, so one request covers them all. They share a
 * single group, whereas the next two functions take lists of categories and tracks.
 */
export const massUpdateLessonsCreatorGroupUrl = (lessonIds: Ids, creatorGroupId: string) =>
  memberEndpoint('PUT', path`member/lessons/mass-update/creator-group`, {
    json: { lessonIds, creatorGroupId },
  });

export const massUpdateLessonsCategoriesUrl = (lessonIds: Ids, categoryIds: Ids) =>
  memberEndpoint('PUT', path`member/lessons/mass-update/categories`, { json: { lessonIds, categoryIds } });

/**
 * The body is an object with both lists, unlike `shareLessonToTracksUrl`, which sends a bare list
 * of tracks for one lesson.
 */
export const massUpdateLessonsTracksUrl = (lessonIds: Ids, trackIds: Ids) =>
  memberEndpoint('PUT', path`member/lessons/mass-update/tracks`, { json: { lessonIds, trackIds } });
