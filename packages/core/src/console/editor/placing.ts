/*
 * Sends the requests that place lessons in tracks, catalogs, categories, creator groups and a
 * department's bookmarks. A function here pairs an endpoint with an action type and leaves sending
 * and reporting to requestThunk, and none of them edits the local lesson itself.
 * applyTrackUpdatesOnLesson is the exception in shape: it chains three of the others, so that one
 * set of track changes goes out in a fixed order.
 */
import { concat, type Observable } from 'rxjs';
import type { TrackPlacement } from '../../lessons/records';
import { requestThunk } from '../../requests/request';
import * as Type from '../../state/actionTypes';
import type { Answer } from '../../state/lifecycle';
import type { Thunk } from '../../state/store';
import type { Identified } from '../ids';
import { addLessonToCatalog, removeLessonFromCatalog } from '../tracks/endpoints';
import type { TrackUpdates } from '../tracks/records';
import * as endpoints from './endpoints';

// Where lessons stand: in tracks, catalogs, categories and departments

type Ids = readonly string[];

/**
 * The lesson's id goes to requestThunk a second time, next to the action type, because the
 * endpoint's result is about the request and not about which lesson it concerns.
 */
export const shareBookmarkedCapsuleToTracks = (lessonId: string, trackIds: Ids) =>
  requestThunk(endpoints.shareLessonToTracksUrl(lessonId, trackIds), Type.SHARE_LESSON_TO_TRACKS, {
    lessonId,
  });

export const removeBookmarkedCapsuleFromTracks = (lessonId: string, trackIds: Ids) =>
  requestThunk(endpoints.removeLessonFromTracksUrl(lessonId, trackIds), Type.SHARE_LESSON_TO_TRACKS, {
    lessonId,
  });

/**
 * Builds the same request as removeBookmarkedCapsuleFromTracks under an action type of its own, so
 * the type is what tells the two apart.
 */
export const removeCapsuleFromTracks = (lessonId: string, trackIds: Ids) =>
  requestThunk(endpoints.removeLessonFromTracksUrl(lessonId, trackIds), Type.REMOVE_CAPSULE_FROM_TRACK, {
    lessonId,
  });

/**
 * The placements serve twice, in the request and as the data given to requestThunk. Unlike the
 * track functions above, the lesson's id is not part of that data.
 */
export const updateTrackOrgsForLesson = (lessonId: string, placements: readonly TrackPlacement[]) =>
  requestThunk(
    endpoints.updateTrackOrgsForLessonUrl(lessonId, placements),
    Type.UPDATE_LESSON_TRACK_ORGS,
    placements,
  );

/**
 * A placement such as { _trackId, _subTrackId } is expected as data. It ends up among the lesson's
 * _trackOrganization entries, beside those of other tracks.
 */
export const updateLessonSubtrack = (lessonId: string, data: object) =>
  requestThunk(endpoints.getUpdateLessonSubtrackUrl(lessonId, data), Type.UPDATE_MEMBER_LESSONS_SUBTRACKS, {
    lessonId,
    data,
  });

export const addLessonsToTrack = (lessons: unknown, track: unknown) =>
  requestThunk(endpoints.addLessonToTrackUrl(lessons, track), Type.ADD_LESSON_TO_TRACK);

/** One request after the other; a failure keeps the later ones back. */
export const applyTrackUpdatesOnLesson =
  (
    lessonId: string,
    { trackIdsToAdd, trackIdsToRemove, modifiedTrackOrgs }: Partial<TrackUpdates>,
  ): Thunk<Observable<Answer>> =>
  (dispatch) =>
    concat(
      trackIdsToAdd?.length ? dispatch(shareBookmarkedCapsuleToTracks(lessonId, trackIdsToAdd)) : [],
      trackIdsToRemove?.length ? dispatch(removeBookmarkedCapsuleFromTracks(lessonId, trackIdsToRemove)) : [],
      modifiedTrackOrgs?.length ? dispatch(updateTrackOrgsForLesson(lessonId, modifiedTrackOrgs)) : [],
    );

/**
 * Takes the lesson itself, not its id, because the endpoint shared with the track code is built
 * from an identified record. removeLessonFromCatalogTrack undoes it with the same two arguments.
 */
export const addLessonToCatalogTrack = (lesson: Identified, catalogTrackId: string) =>
  requestThunk(addLessonToCatalog(lesson, catalogTrackId), Type.ADD_CAPSULE_TO_CATALOG_TRACK);

export const removeLessonFromCatalogTrack = (lesson: Identified, catalogTrackId: string) =>
  requestThunk(removeLessonFromCatalog(lesson, catalogTrackId), Type.REMOVE_CAPSULE_FROM_CATALOG_TRACK);

/**
 * No department is passed: the request names the lesson alone. unbookmarkCapsuleForDepartment
 * takes the bookmark away again.
 */
export const bookmarkCapsuleForDepartment = (lessonId: string) =>
  requestThunk(endpoints.bookmarkCapsuleForDepartmentUrl(lessonId), Type.BOOKMARK_CAPSULE_FOR_DEPARTMENT);

export const unbookmarkCapsuleForDepartment = (lessonId: string) =>
  requestThunk(endpoints.unbookmarkCapsuleForDepartmentUrl(lessonId), Type.UNBOOKMARK_CAPSULE_FOR_DEPARTMENT);

/**
 * The ranks are keyed by lesson id, so { [id]: 7 } gives that lesson rank 7 and one request can
 * rank several lessons.
 */
export const updateLessonsRank = (ranks: object) =>
  requestThunk(endpoints.getUpdateLessonsRankUrl(ranks), Type.UPDATE_MEMBER_LESSONS_RANK);

/**
 * Many lessons but a single group: all the listed lessons get the same creator group in one
 * request.
 */
export const massUpdateLessonsCreatorGroup = (lessonIds: Ids, creatorGroupId: string) =>
  requestThunk(
    endpoints.massUpdateLessonsCreatorGroupUrl(lessonIds, creatorGroupId),
    Type.UPDATE_LESSONS_CREATOR_GROUP,
  );

/**
 * Both sides are lists, and the whole list of categories is meant for all the lessons named, not
 * matched up by position.
 */
export const massUpdateLessonsCategories = (lessonIds: Ids, categoryIds: Ids) =>
  requestThunk(
    endpoints.massUpdateLessonsCategoriesUrl(lessonIds, categoryIds),
    Type.UPDATE_LESSONS_CATEGORIES,
  );

export const massUpdateLessonsTracks = (lessonIds: Ids, trackIds: Ids) =>
  requestThunk(endpoints.massUpdateLessonsTracksUrl(lessonIds, trackIds), Type.UPDATE_LESSONS_TRACKS);
