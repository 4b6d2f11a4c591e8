import type { BadgeRuleRecord } from '../../users/badgeRecords';
import type { ById, LoadStatus } from '../status';

export interface BadgeRulesState {
  readonly badgeRules: ById<BadgeRuleRecord>;
  readonly status: LoadStatus;
  readonly since: string | null;
}

export const initialBadgeRules: BadgeRulesState = { badgeRules: {}, status: null, since: null };
