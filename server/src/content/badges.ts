/*
 * Defines the badges that can be won and those already granted. Both draw ids from the `badge`
 * family: rules use 1 to 5, grants start at 101, so a rule numbered above 100 could collide with a
 * grant.
 */
import { sampleId } from './ids';
import type { BadgeRule, GrantedBadge } from './types';

export const rule = (number: number, rest: Omit<BadgeRule, '_id' | 'lastDate'>): BadgeRule => ({
  _id: sampleId('badge', number),
  lastDate: '2025-01-06T08:00:00.000Z',
  ...rest,
});

/**
 * Has to keep the number of the certification rule below, because a grant points to it through
 * `_badgeId`.
 */
export const SAFETY = sampleId('badge', 5);

export const badgeRules: BadgeRule[] = [
  rule(1, { name: 'First lesson', description: 'Finish a lesson', ruleType: 'lessonFinishedCount' }),
  rule(2, { name: 'Every day', description: 'Come back on the next day', ruleType: 'regularityDay' }),
  rule(3, { name: 'Hat trick', description: 'Win three battles in a row', ruleType: 'battleWonStreak3' }),
  rule(4, { name: '1000 points', description: 'Earn a thousand points', ruleType: 'pointsWon1000' }),
  rule(5, {
    name: 'Safety at work',
    description: 'Pass the lesson on safety in the shop',
    type: 'certification',
    ruleType: 'certifCapsule',
  }),
];

/**
 * `rest` comes last and replaces the defaults. The number also sets the day: 4 gives 14 January,
 * and above 21 the date would be invalid.
 */
export const granted = (number: number, person: number, rest: Partial<GrantedBadge>): GrantedBadge => ({
  _id: sampleId('badge', 100 + number),
  _userId: sampleId('person', person),
  ruleType: 'certifCapsule',
  creationDate: `2025-01-${10 + number}T08:00:00.000Z`,
  acknowledged: true,
  ...rest,
});

/** The first learner has one badge that the app still has to announce. */
export const grantedBadges: GrantedBadge[] = [
  granted(1, 1, { ruleType: 'lessonFinishedCount' }),
  granted(2, 1, { ruleType: 'regularityDay', acknowledged: false }),
  granted(3, 2, { ruleType: 'lessonFinishedCount' }),
  granted(4, 2, { _badgeId: SAFETY }),
];
