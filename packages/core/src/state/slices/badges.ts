import type { BadgeRecord, CustomBadgeRecord } from '../../users/badgeRecords';
import type { ById, LoadStatus } from '../status';

export interface BadgesState {
  readonly badges: ById<BadgeRecord>;
  readonly badgesCustom: ById<CustomBadgeRecord>;
  readonly status: LoadStatus;
  readonly since: string | null;
  readonly sinceCustom?: string | null;
  /** Badges seen on this device, each under its own id, that the server doesn't know of yet. */
  readonly badgesToMarkAsRead: ById<string>;
}

export const initialBadges: BadgesState = {
  badges: {},
  badgesCustom: {},
  status: null,
  since: null,
  badgesToMarkAsRead: {},
};
