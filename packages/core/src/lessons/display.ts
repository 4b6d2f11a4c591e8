/*
 * Turns the stored fields of a lesson into the texts and records that are shown. Ids of categories
 * and tracks are looked up in maps of records, and those without a record drop out silently.
 * Results that go through memo are reused for the same arguments, so a lesson or map has to be
 * replaced, not changed in place.
 */
import type { CategoryRecord } from '../categories/records';
import { lookUp } from '../common/collection';
import { memo } from '../common/memo';
import type { UserGroupRecord } from '../groups/records';
import { formatDate } from '../i18n/dates';
import type { ById } from '../state/status';
import type { TrackRecord } from '../tracks/records';
import type { LessonRecord } from './records';

// What cards and tables show of a lesson

/** In a language, when the lesson has been translated into it. */
export const lessonTitle = memo(
  (lesson: LessonRecord, lang?: string | null): string =>
    (lang && lesson.title_i18n?.find((entry) => entry.lang === lang)?.value) || (lesson.title ?? ''),
);

/**
 * Without this check a missing date would reach the formatter.
 */
const dayAndTime = (date: string | undefined): string => (date ? formatDate(date, 'LLL') : '');

export const lessonLastUpdate = ({ lastUpdate }: LessonRecord): string => dayAndTime(lastUpdate);
export const lessonCreationDate = ({ creationDate }: LessonRecord): string => dayAndTime(creationDate);

/**
 * A missing record becomes an empty list, which flatMap dissolves: ["a", "gone", "b"] gives two
 * records, in the order of the ids. No ids give an empty list.
 */
const found = <T>(ids: readonly string[] | undefined, records: ById<T>): readonly T[] =>
  (ids ?? []).flatMap((id) => lookUp(records, id) ?? []);

/**
 * Joined without a space, as in "Garden,Tools", while names of tracks get one.
 */
export const lessonCategories = memo((lesson: LessonRecord, categories: ById<CategoryRecord>): string =>
  found(lesson.categories, categories)
    .map(({ name }) => name)
    .join(','),
);

/** The group that the lesson was made for; false when it was made for none. */
export const lessonCreatorGroup = (
  { _creatorGroupId }: LessonRecord,
  groups: readonly UserGroupRecord[],
): UserGroupRecord | undefined | false =>
  !!_creatorGroupId && groups.find(({ _id }) => _id === _creatorGroupId);

/**
 * Remembered, so that the same lesson and tracks give the same array again.
 */
export const lessonTracks = memo((lesson: LessonRecord, tracks: ById<TrackRecord>): readonly TrackRecord[] =>
  found(lesson._accessingTrackIds, tracks),
);

export const lessonTrackNames = memo((lesson: LessonRecord, tracks: ById<TrackRecord>): string =>
  lessonTracks(lesson, tracks)
    .map(({ title }) => title)
    .join(', '),
);
