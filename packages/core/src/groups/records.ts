import type { ImageList } from '../common/images';

/** A group of learners. */
export interface UserGroupRecord {
  readonly _id: string;
  readonly lastUpdate?: string;
  readonly title?: string;
  readonly icons?: ImageList;
  readonly disabled?: boolean;
  readonly rank?: number;
  readonly creationDate?: string;
  /** The group comes from an outside directory. */
  readonly _externalId?: string;
  /** The group belongs to a curriculum. */
  readonly _cursusId?: string;
  readonly creatorGroup?: { readonly _id?: string };
  readonly cached?: { readonly userIds?: readonly string[] };
  /** The group has an activity feed. */
  readonly fluxCommunity?: boolean;
  readonly fluxCommunityConfig?: { readonly tipsPublicationAuthorizedGroups?: readonly string[] };
  /** "none" keeps the group out of the rankings. */
  readonly rankingMode?: string;
}
