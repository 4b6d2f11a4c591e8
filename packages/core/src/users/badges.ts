import { createSelector } from 'reselect';
import type { CategoryRecord } from '../categories/records';
import { selectAllCategories } from '../categories/selectors';
import { type Collection, valuesOf } from '../common/collection';
import { memo } from '../common/memo';
import type { ActiveLesson, BadgeSnapshot } from '../progress/records';
import type { RootState } from '../state/rootState';
import type { ById, LoadStatus } from '../state/status';
import type { BadgeRecord, BadgeRuleRecord, CustomBadgeRecord } from './badgeRecords';

/** The learner's badges by category; a badge without one stands in none. */
export const getCategoryBadges = createSelector(
  [({ badges }: RootState) => badges.badges],
  (badges): ById<readonly BadgeRecord[]> => {
    const groups: Record<string, BadgeRecord[]> = {};
    for (const badge of Object.values(badges ?? {})) {
      if (!badge._categoryId) continue;
      groups[badge._categoryId] ??= [];
      groups[badge._categoryId].push(badge);
    }
    return groups;
  },
);

export interface CategoryBadges {
  readonly categoryId: string;
  readonly category: CategoryRecord;
  /** How many badges of the category the learner has. */
  readonly progress: number;
}

/** In the alphabetical order of the categories. */
export const getCategoryBadgesDataList = createSelector(
  [getCategoryBadges, selectAllCategories],
  (groups, categories): readonly CategoryBadges[] =>
    categories
      .filter(({ _id }) => groups[_id])
      .map((category) => ({ categoryId: category._id, category, progress: groups[category._id].length })),
);

/** Where the requests for the learner's levels stand while none is known. */
export const getMissingCategoryBadgesStatus = (state: RootState): LoadStatus => {
  if (getCategoryBadgesDataList(state).length > 0) return null;
  return Object.keys(getCategoryBadges(state)).length > 0 ? state.categories.status : state.badges.status;
};

export const filterByCategory = <B extends Pick<BadgeRecord, '_categoryId'>>(
  badges: Collection<B> | null | undefined,
  categoryId: string | null | undefined,
): readonly B[] => valuesOf(badges).filter(({ _categoryId }) => _categoryId === categoryId);

/** The badge of a subject that a run through a lesson counts for; false for a run without a list of badges. */
export const getActiveLessonCategoryBadge = (
  record: Pick<ActiveLesson, 'badges'> | null | undefined,
): BadgeSnapshot | false | undefined =>
  record?.badges ? record.badges.find(({ type }) => type === 'category') : false;

/** Whether the learner has earned the badge of a rule: a certificate names its rule, the others go by their type. */
export const isBadgeActive = memo(
  (
    granted: Collection<CustomBadgeRecord> | null | undefined,
    rule: Pick<BadgeRuleRecord, '_id' | 'ruleType'> | null | undefined,
  ): boolean =>
    !!rule &&
    valuesOf(granted).some(({ ruleType, _badgeId }) =>
      ruleType === 'certifCapsule' ? _badgeId === rule._id : ruleType === rule.ruleType,
    ),
);

// Badges for what the learner does

export const getCustomBadges = ({ badges }: RootState): ById<CustomBadgeRecord> => badges.badgesCustom;

const getBadgesToMarkAsRead = ({ badges }: RootState): ById<string> | undefined => badges.badgesToMarkAsRead;

/** Seen on this device, and not known to the server yet. */
export const badgesToMarkAsRead = createSelector([getBadgesToMarkAsRead], (queued): readonly string[] =>
  Object.values(queued ?? {}),
);

/** Those that the learner has not seen. */
export const behavioralBadgesNotAknowledged = createSelector(
  [getCustomBadges, getBadgesToMarkAsRead],
  (badges, queued): readonly CustomBadgeRecord[] =>
    Object.values(badges ?? {}).filter(({ _id, acknowledged }) => !acknowledged && !queued?.[_id]),
);
