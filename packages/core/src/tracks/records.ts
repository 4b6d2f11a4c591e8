import type { ImageList } from '../common/images';

export interface SubTrack {
  readonly _id: string;
  readonly name?: string;
  readonly rank?: number;
}

/** To which groups a track is recommended, and when. */
export interface TrackRecommendation {
  readonly _userGroupIds?: readonly string[];
  readonly startDate?: string;
  /** Without it the track is mandatory. */
  readonly endDate?: string;
}

/** A path of lessons. */
export interface TrackRecord {
  readonly _id: string;
  readonly lastUpdate?: string;
  readonly title?: string;
  readonly icons?: ImageList;
  readonly categories?: readonly string[];
  readonly disabled?: boolean;
  /** "catalog", "introduction" and "introduction-compulsory" are treated apart. */
  readonly trackType?: string;
  readonly rank?: number;
  readonly creationDate?: string;
  readonly subTracks?: readonly SubTrack[];
  readonly _recommendedUserGroupIds?: readonly TrackRecommendation[];
}
