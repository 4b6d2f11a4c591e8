import dayjs from 'dayjs';
import { path } from '../../requests/endpoint';
import { memberEndpoint } from '../endpoint';
import type { Maybe } from '../ids';

/** The start or the end of a period, sent as it is. */
export type Bound = Maybe<string | number>;
/** The same, for the requests that turn it into a time in UTC. */
export type Moment = Bound | Date;
/** The unit of time by which the figures are summed. */
export type GroupBy = Maybe<string>;
export type GroupIds = Maybe<string | readonly string[]>;

export interface LessonActivityQuery {
  readonly startDate?: Moment;
  readonly endDate?: Moment;
  readonly lessonId: string;
  readonly groupId?: GroupIds;
  readonly groupBy?: GroupBy;
}

const inUtc = (moment: Moment): string | undefined =>
  moment || moment === 0 ? dayjs(moment).toISOString() : undefined;

export const userActivityUrl = (start?: Bound, end?: Bound, userGroupIds?: GroupIds, groupBy?: GroupBy) =>
  memberEndpoint('GET', path`member/user-activity`, {
    query: { start, end, groupBy: groupBy || undefined, userGroupIds: userGroupIds || undefined },
  });

export const userActivityOnCapsuleWithGroupIdUrl = ({
  startDate,
  endDate,
  lessonId,
  groupId,
  groupBy,
}: LessonActivityQuery) =>
  memberEndpoint('GET', path`member/lesson/${lessonId}/user-activity`, {
    query: {
      startDate: inUtc(startDate),
      endDate: inUtc(endDate),
      groupBy: groupBy || undefined,
      userGroupIds: groupId || undefined,
    },
  });

export const userActivityOnCapsuleUrl = (
  startDate: Moment,
  endDate: Moment,
  lessonId: string,
  groupBy?: GroupBy,
) => userActivityOnCapsuleWithGroupIdUrl({ startDate, endDate, lessonId, groupBy });

export const userActivityForUserUrl = (startDate: Bound, endDate: Bound, userId: string, groupBy?: GroupBy) =>
  memberEndpoint('GET', path`member/users/${userId}/user-activity`, {
    query: { startDate, endDate, groupBy: groupBy || undefined },
  });
