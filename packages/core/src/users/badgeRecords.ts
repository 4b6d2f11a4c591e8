import type { ImageList } from '../common/images';

/** A badge that the learner earned with a lesson. */
export interface BadgeRecord {
  readonly _id: string;
  readonly lastUpdate?: string;
  readonly _categoryId?: string;
}

/** A badge granted for what the learner does. */
export interface CustomBadgeRecord extends BadgeRecord {
  readonly creationDate?: string;
  readonly ruleType?: string;
  /** For the rule type "certifCapsule": the rule that it grants. */
  readonly _badgeId?: string;
  /** The learner has seen it. */
  readonly acknowledged?: boolean;
}

/** What earns a badge. */
export interface BadgeRuleRecord {
  readonly _id: string;
  readonly lastDate?: string;
  readonly name?: string;
  readonly description?: string;
  /** "certification" for a certificate. */
  readonly type?: string;
  readonly ruleType?: string;
  readonly images?: ImageList;
  /** The pictures of the badge not earned yet. */
  readonly imagesDisabled?: ImageList;
  readonly svgIcon?: string;
  readonly svgIconHidden?: string;
}
