import type { LessonRecord, TrackPlacement } from '../../lessons/records';
import type { I18nValueList } from '../../recordTexts/records';
import type { TrackRecord } from '../../tracks/records';
import type { Person } from '../../users/person';

/** A track as its owner sees it. */
export interface MemberTrackRecord extends TrackRecord {
  readonly lang?: string;
  readonly title_i18n?: I18nValueList;
  readonly _ownerId?: string;
  /** Either of the two may name its department. */
  readonly creatorGroup?: { readonly _id: string; readonly name?: string };
  readonly _creatorGroupId?: string;
  /** The groups of learners that it is opened to. */
  readonly _userGroupIds?: readonly string[];
  readonly _categoryIds?: readonly string[];
}

/** One learner in one track. */
export interface TrackStatsEntry {
  readonly _id?: { readonly user?: Person };
  /** A lesson stands here once for each attempt. */
  readonly lessons?: readonly LessonRecord[];
  readonly nbLessonsActive?: number;
  readonly nbLessonsAchieved?: number;
  readonly nbLessonsSucceeded?: number;
  readonly nbDistinctLessonsSucceeded?: number;
  readonly nbDistinctLessonsAchieved?: number;
  readonly nbLessonsInTrack?: number;
}

/** What has to be sent when the tracks of a lesson are saved. */
export interface TrackUpdates {
  readonly trackIdsToAdd: readonly string[];
  readonly trackIdsToRemove: readonly string[];
  readonly modifiedTrackOrgs: readonly TrackPlacement[];
}
