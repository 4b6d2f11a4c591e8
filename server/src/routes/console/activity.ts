/*
 * Adds up the time that learners spent, for the console's charts. Three routes select by group, by
 * lesson or by single user, and each hands its query to `figures`, which filters the member's
 * activities and sums their durations by year, month or day.
 */
import { Type } from '@sinclair/typebox';
import { type Member, memberRoute } from './member';
import { userIdsOf } from './userGroups';

const text = Type.Optional(Type.String({ minLength: 1 }));
/**
 * Full UTC time with milliseconds, such as `2024-03-15T08:30:00.000Z`.
 */
const inUtc = Type.Optional(
  Type.String({ pattern: '^\\d{4}-\\d\\d-\\d\\dT\\d\\d:\\d\\d:\\d\\d\\.\\d{3}Z$' }),
);
/** One key for each group. */
const groupIds = Type.Optional(Type.Union([Type.String({ pattern: '^[^,]+$' }), Type.Array(Type.String())]));

type Selection = {
  readonly startDate?: string;
  readonly endDate?: string;
  readonly groupBy?: string;
  readonly userGroupIds?: string | readonly string[];
  readonly lessonId?: string;
  readonly userId?: string;
};

/**
 * Digits alone are taken as milliseconds since 1970, other text as a date. A bound that can't be
 * parsed becomes NaN, and no activity meets it.
 */
const timeOf = (bound: string): number => (/^\d+$/.test(bound) ? Number(bound) : Date.parse(bound));

/** How much of an ISO date names a period; a day for any other unit. */
const PERIOD_LENGTH: Readonly<Record<string, number>> = { year: 4, month: 7 };

/** The milliseconds spent in each period. */
function figures(
  member: Member,
  { startDate, endDate, groupBy = '', userGroupIds, lessonId, userId }: Selection,
) {
  // One id arrives as a string, several as an array; `flat` makes a list of either. Without the
  // parameter this stays undefined and groups don't matter.
  const inGroups =
    userGroupIds && [userGroupIds].flat().flatMap((id) => userIdsOf(member.userGroups.get(id)));
  // Conditions that weren't asked for let everything through. Both time bounds are inclusive and
  // look at the start of an activity.
  const chosen = member.activities.filter(
    (activity) =>
      (!startDate || timeOf(activity.startDate) >= timeOf(startDate)) &&
      (!endDate || timeOf(activity.startDate) <= timeOf(endDate)) &&
      (!inGroups || inGroups.includes(activity._userId)) &&
      (!lessonId || activity._lessonId === lessonId) &&
      (!userId || activity._userId === userId),
  );
  const sums = new Map<string, number>();
  for (const activity of chosen) {
    // `2024-03-15T08:30:00.000Z` gives `2024-03` by month and `2024-03-15` by day. An activity
    // counts wholly for the period in which it began.
    const period = activity.startDate.slice(0, PERIOD_LENGTH[groupBy] ?? 10);
    sums.set(period, (sums.get(period) ?? 0) + activity.duration);
  }
  // Periods come in the order in which they were first met; those without activity are left out.
  return [...sums].map(([period, duration]) => ({ period, duration }));
}

export const activityRoutes = [
  memberRoute(
    'GET',
    {
      path: '/member/user-activity',
      query: { start: text, end: text, groupBy: text, userGroupIds: groupIds },
    },
    ({ member, query }) => figures(member, { ...query, startDate: query.start, endDate: query.end }),
  ),
  memberRoute(
    'GET',
    {
      path: '/member/lesson/:id/user-activity',
      query: { startDate: inUtc, endDate: inUtc, groupBy: text, userGroupIds: groupIds },
    },
    ({ member, params, query }) => figures(member, { ...query, lessonId: params.id }),
  ),
  memberRoute(
    'GET',
    { path: '/member/users/:id/user-activity', query: { startDate: text, endDate: text, groupBy: text } },
    ({ member, params, query }) => figures(member, { ...query, userId: params.id }),
  ),
];
