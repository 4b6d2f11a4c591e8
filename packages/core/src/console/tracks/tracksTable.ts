/*
 * Turns the member's tracks into sorted table rows. Tracks are filtered first by search, creator
 * group and status, the remaining ones become rows with their counts, and the rows are sorted
 * last. Filtering and formatting are memoised, so they depend on callers passing the same tracks
 * and lessons objects while nothing has changed. Each row keeps its track, so that a table can get
 * back from a row to the record.
 */
import { valuesOf } from '../../common/collection';
import { memo } from '../../common/memo';
import { groupByTracks } from '../../lessons/lists/grouping';
import type { LessonRecord, Lessons } from '../../lessons/records';
import { getI18nValueForCurrentLang } from '../../recordTexts/translatedValue';
import { getTrackImage, matchSearchValue } from '../../tracks/lists';
import { EMPTY_LIST } from '../empty';
import type { Maybe } from '../ids';
import type { MemberTrackRecord } from './records';
import { type SortDirection, sortRows } from './sortRows';
import { keepTracks, type Tracks } from './tracks';

// The table of the member's tracks: filter, format, sort

export interface TrackRow {
  readonly track: MemberTrackRecord;
  readonly icon: string | null;
  readonly title?: string;
  /**
   * The creator group's name, else the default department, else a dash.
   */
  readonly department?: string;
  readonly groupAccessesNumber: number;
  /**
   * Counts the lessons grouped under this track, out of those passed in.
   */
  readonly onlineCapsulesNumber: number;
  readonly subTracksNumber: number;
}

/**
 * The track is a whole record and no column, so it cannot be a sort key.
 */
export type TrackColumn = Exclude<keyof TrackRow, 'track'>;

/** The id "none" asks for the tracks of no creator group. */
export const matchTrackDepartment = ({ creatorGroup }: MemberTrackRecord, groupId: Maybe<string>): boolean =>
  groupId === 'none' ? !creatorGroup : !groupId || creatorGroup?._id === groupId;

/**
 * No status lets everything pass, "enabled" asks for tracks that are not disabled, and any other
 * text asks for disabled ones. A track without the flag counts as enabled.
 */
const matchStatus = ({ disabled }: MemberTrackRecord, status: Maybe<string>): boolean =>
  !status || (status === 'enabled') === !disabled;

/**
 * Without a group id the very same collection comes back, so whatever is memoised on it stays
 * valid.
 */
export const filterTracksByCreatorGroup = memo(
  <C extends Tracks>(tracks: C, groupId: Maybe<string>): C =>
    groupId ? keepTracks(tracks, (track) => matchTrackDepartment(track, groupId)) : tracks,
);

/**
 * A track must pass all three tests; a criterion left out does not restrict.
 */
export const filterTracksDataTableData = memo(
  <C extends Tracks>(tracks: C, search?: Maybe<string>, groupId?: Maybe<string>, status?: Maybe<string>): C =>
    keepTracks(
      tracks,
      (track) =>
        matchSearchValue(track, search) && matchTrackDepartment(track, groupId) && matchStatus(track, status),
    ),
);

export const formatTracksDataTableData = memo(
  (
    tracks: Maybe<Tracks>,
    lessons?: Lessons<LessonRecord>,
    defaultDepartment?: Maybe<string>,
  ): readonly TrackRow[] => {
    // One pass over the lessons, not one for each track.
    const lessonsByTrack = groupByTracks(lessons, tracks);
    // The grouping must hold a list for every track, also for one without lessons and when no
    // lessons are given, since its length is read without a check.
    return valuesOf(tracks).map((track) => ({
      track,
      icon: getTrackImage(track, 'mobile'),
      title: getI18nValueForCurrentLang(track, 'title'),
      department: track.creatorGroup ? track.creatorGroup.name : defaultDepartment || '-',
      groupAccessesNumber: track._userGroupIds?.length ?? 0,
      onlineCapsulesNumber: lessonsByTrack[track._id].length,
      subTracksNumber: track.subTracks?.length ?? 0,
    }));
  },
);

/**
 * Only fixes the types of the shared sorting function; at run time it is that same function.
 */
export const sortTracksDataTableData = sortRows<TrackColumn, TrackRow>;

export function getTracksDataTableData(
  tracks: Maybe<Tracks>,
  search?: Maybe<string>,
  groupId?: Maybe<string>,
  status?: Maybe<string>,
  lessons?: Lessons<LessonRecord>,
  defaultDepartment?: Maybe<string>,
  sortKey?: Maybe<TrackColumn>,
  direction?: SortDirection,
): readonly TrackRow[] {
  if (!tracks) return EMPTY_LIST;
  // Filtering comes before formatting, so lessons are grouped and rows built only for the tracks
  // that will be shown.
  const kept = filterTracksDataTableData(tracks, search, groupId, status);
  return sortTracksDataTableData(
    formatTracksDataTableData(kept, lessons, defaultDepartment),
    sortKey,
    direction,
  );
}
