import { createSelector } from 'reselect';
import { filterValues } from '../common/collection';
import { getImageUrlWithType, type ImageType } from '../common/images';
import type { RootState } from '../state/rootState';
import type { ById } from '../state/status';
import type { BadgeRuleRecord } from './badgeRecords';
import { getCustomBadges, isBadgeActive } from './badges';

type MaybeRule = BadgeRuleRecord | null | undefined;

export const isCertificationBadge = (rule: MaybeRule): boolean => rule?.type === 'certification';

export const getBadgeImage = (rule: MaybeRule, type: ImageType = 'site'): string | null =>
  getImageUrlWithType(rule?.images, type, 'original');

export const getBadgeDisabledImage = (rule: MaybeRule, type: ImageType = 'site'): string | null =>
  getImageUrlWithType(rule?.imagesDisabled, type, 'original');

/** A certification has its earned picture only. */
export const getBadgeImageFromCondition = (rule: MaybeRule, isActive: boolean): string | null =>
  isActive || isCertificationBadge(rule) ? getBadgeImage(rule) : getBadgeDisabledImage(rule);

export const getBadgeSvgFromCondition = (rule: MaybeRule, isActive: boolean): string | undefined =>
  isActive ? rule?.svgIcon : rule?.svgIconHidden;

const getAllRules = createSelector(
  [({ badgeRules }: RootState) => badgeRules.badgeRules],
  (rules): ById<BadgeRuleRecord> | null => (Object.keys(rules ?? {}).length > 0 ? rules : null),
);

/** Earned or not; null when the organisation has no rules at all. */
export const getBadgeRules = createSelector(
  [getAllRules],
  (rules) => rules && filterValues(rules, (rule) => !isCertificationBadge(rule)),
);

/** Only those that the learner holds; null when the organisation has no rules at all. */
export const getCertificationBadgeRules = createSelector(
  [getAllRules, getCustomBadges],
  (rules, granted) =>
    rules && filterValues(rules, (rule) => isCertificationBadge(rule) && isBadgeActive(granted, rule)),
);
