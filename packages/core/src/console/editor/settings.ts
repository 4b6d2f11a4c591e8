/*
 * Edits the lesson's own settings in the local store: plain fields, bar codes, conditions for
 * seeing and starting it, and its tracks. The functions build on editLesson, which takes a
 * function from the lesson to its changed fields, and nothing is sent to the server from here.
 * Plain fields come from the factory setting, the rest shape their value first. setNewRankOnLesson
 * differs in that it returns a changed lesson and leaves storing it to the caller.
 */
import { getTrackOrgIndexFromTrack } from '../../lessons/lists/trackPlacement';
import type { LessonBarcode, LessonCondition, LessonRecord } from '../../lessons/records';
import type { Thunk } from '../../state/store';
import type { Identified, Maybe } from '../ids';
import { append, changeAt, replaceAt } from './changes';
import { type Edit, editLesson } from './localLesson';

/**
 * Name ties the value to the field, so updateRank accepts what rank may hold and nothing else. The
 * value replaces the field whole, without merging.
 */
const setting =
  <Name extends keyof LessonRecord>(name: Name) =>
  (lesson: LessonRecord, value: LessonRecord[Name]): Edit =>
    editLesson(lesson, () => ({ [name]: value }));

export const updateLessonVisibility = setting('visibility');
export const updateLessonImages = setting('images');
/**
 * Passes undefined, not an empty list, so the lesson ends up without a value for images.
 */
export const removeLessonImages = (lesson: LessonRecord) => updateLessonImages(lesson, undefined);
export const updateValidationThreshold = setting('validationThreshold');
export const updateMaxRetry = setting('maxRetry');
export const updateForumDisable = setting('forumDisable');
export const updateActivatedOnQrCodeOnly = setting('activatedOnQrCodeOnly');
export const updateLessonTitle = setting('title');
export const updateLessonSummary = setting('summary');
export const updateExternalId = setting('_externalId');
export const updateExternalCourseId = setting('_externalCourseId');
export const updateLessonInternalUrl = setting('url');
export const updateLessonLmsBaseUrl = setting('lmsBaseUrl');
export const updateRank = setting('rank');
export const updateRankingMode = setting('rankingMode');
export const updateLessonCreator = setting('_creatorId');
export const updateLessonCreatorGroup = setting('_creatorGroupId');
export const updateLessonLevel = setting('level');
export const updateLessonFeaturedDate = setting('featuredDate');
export const updatePlayMode = setting('playMode');

/**
 * Stores the id alone. Without a category the field becomes null, an explicit "none", where
 * undefined would vanish from JSON.
 */
export const updateLessonCategory = (lesson: LessonRecord, category?: Maybe<Identified>) =>
  editLesson(lesson, () => ({ category: category?._id ?? null }));

/**
 * A missing list is stored as an empty one, so clearing the categories needs no special call.
 */
export const updateLessonCategories = (lesson: LessonRecord, ids?: Maybe<readonly string[]>) =>
  editLesson(lesson, () => ({ categories: ids ?? [] }));

/**
 * Spreads the present relatedContent first, so kinds of related content other than lessons are
 * kept.
 */
export const updateLessonRecommandations = (lesson: LessonRecord, lessons?: Maybe<readonly LessonRecord[]>) =>
  editLesson(lesson, ({ relatedContent }) => ({
    relatedContent: { ...relatedContent, lessons: lessons ?? [] },
  }));

/**
 * Accepts any iterable, a Set for instance, and copies it into an array, since a Set would not
 * survive JSON.
 */
export const updateLessonAccessGroups = (lesson: LessonRecord, ids: Iterable<string>) =>
  editLesson(lesson, () => ({ _accessingUserGroupIds: [...ids] }));

const withoutResult =
  (edit: Edit): Thunk =>
  (dispatch) => {
    // The result is dropped on purpose: the thunk returns nothing, so callers cannot come to rely
    // on what editLesson yields.
    dispatch(edit);
  };

// Codes

/** Replaces the bar codes; codes of other kinds stay. */
export const updateLessonBarCodes = (lesson: LessonRecord, codes: readonly LessonBarcode[]) =>
  withoutResult(
    editLesson(lesson, ({ barcodes }) => ({
      barcodes: append(
        barcodes?.filter(({ barCodeType }) => barCodeType !== 'barcode'),
        ...codes,
      ),
    })),
  );

/**
 * Adds to the codes of all kinds and filters nothing out, unlike updateLessonBarCodes.
 */
export const addLessonBarCodes = (lesson: LessonRecord, code: LessonBarcode) =>
  withoutResult(editLesson(lesson, ({ barcodes }) => ({ barcodes: append(barcodes, code) })));

// Who sees the lesson, and who may start it

const requiring = (
  condition: LessonCondition | undefined,
  lessonIds: readonly string[],
): LessonCondition => ({
  ...condition,
  completion: { ...condition?.completion, capsules: lessonIds.map((_id) => ({ _id })) },
});

/**
 * A change of mode also empties the list of required lessons. Other parts of the condition stay,
 * because requiring spreads them first.
 */
const visibleIn = (lesson: LessonRecord, visibilityMode: LessonRecord['visibilityMode']) => ({
  visibilityMode,
  visibilityCondition: requiring(lesson.visibilityCondition, []),
});

/**
 * The same rule for starting the lesson: the lessons required under the former mode do not carry
 * over to the new one.
 */
const activeIn = (lesson: LessonRecord, activationMode: LessonRecord['activationMode']) => ({
  activationMode,
  activationCondition: requiring(lesson.activationCondition, []),
});

export const updateLessonVisibilityMode = (lesson: LessonRecord, mode: LessonRecord['visibilityMode']) =>
  editLesson(lesson, () => visibleIn(lesson, mode));

export const updateLessonActivationMode = (lesson: LessonRecord, mode: LessonRecord['activationMode']) =>
  editLesson(lesson, () => activeIn(lesson, mode));

/**
 * Both modes get the same value in a single edit, and both lists of required lessons are emptied.
 * The two sets of fields do not overlap, so the order of the spreads is of no consequence.
 */
export const updateLessonActivationAndVisibilityMode = (
  lesson: LessonRecord,
  mode: LessonRecord['activationMode'],
) => editLesson(lesson, () => ({ ...visibleIn(lesson, mode), ...activeIn(lesson, mode) }));

/**
 * Leaves the mode as it is and replaces the required lessons: ['a', 'b'] becomes capsules [{ _id:
 * 'a' }, { _id: 'b' }]. Since a change of mode empties this list, set the mode first and the
 * lessons after it.
 */
export const updateVisibilityCompletion = (lesson: LessonRecord, lessonIds: readonly string[]) =>
  editLesson(lesson, () => ({ visibilityCondition: requiring(lesson.visibilityCondition, lessonIds) }));

/**
 * Follows the same order as updateVisibilityCompletion: call it after updateLessonActivationMode,
 * which would otherwise clear these lessons again.
 */
export const updateActivationCompletion = (lesson: LessonRecord, lessonIds: readonly string[]) =>
  editLesson(lesson, () => ({ activationCondition: requiring(lesson.activationCondition, lessonIds) }));

// Tracks

export const updateLessonTracks = (lesson: LessonRecord, ids: Iterable<string>) =>
  editLesson(lesson, () => ({ _accessingTrackIds: [...ids] }));

/**
 * Removes the track from the access list only. A placement in _trackOrganization is not touched. A
 * lesson without a list gets an empty one.
 */
export const removeAccessingTrackId = (lesson: LessonRecord, track: Identified) =>
  withoutResult(
    updateLessonTracks(lesson, lesson._accessingTrackIds?.filter((id) => id !== track._id) ?? []),
  );

/**
 * Placing a lesson in a subtrack also gives the track access to it, in the same edit. The track's
 * id is added only if absent, so repeating the call does not list it twice. An existing placement
 * for the track is changed, and if there is none a new one is appended.
 */
export function updateLessonSubTrack(lesson: LessonRecord, track: Identified, subTrack: Identified): Thunk {
  const placements = lesson._trackOrganization;
  const placement = { _trackId: track._id, _subTrackId: subTrack._id };
  return withoutResult(
    editLesson(lesson, ({ _accessingTrackIds: ids }) => ({
      _accessingTrackIds: ids?.includes(track._id) ? ids : append(ids, track._id),
      _trackOrganization:
        changeAt(placements, getTrackOrgIndexFromTrack(placements, track), () => placement) ??
        append(placements, placement),
    })),
  );
}

/** The lesson with another rank in the track, or without a track with another rank of its own. */
export function setNewRankOnLesson(
  lesson: LessonRecord,
  track: Maybe<Identified>,
  subTrackId: Maybe<string>,
  rank: number,
): LessonRecord {
  // Without a track the rank is the lesson's own, and the placements stay as they are.
  if (!track) return { ...lesson, rank };
  const placements = lesson._trackOrganization;
  // The placement is replaced as a whole, so the subtrack has to be passed along with the rank:
  // the former _subTrackId is not carried over.
  const placement = { _trackId: track._id, _subTrackId: subTrackId, rank };
  return {
    ...lesson,
    _trackOrganization:
      replaceAt(placements, getTrackOrgIndexFromTrack(placements, track), placement) ??
      append(placements, placement),
  };
}
