import { createSelector } from 'reselect';
import { memo } from '../common/memo';
import { compareText } from '../common/order';
import { timeOf } from '../discussions/dates';
import type { DiscussionRecord } from '../discussions/records';
import { userDiscussions } from '../discussions/selectors';
import type { RootState } from '../state/rootState';
import type { ById, LoadStatus } from '../state/status';
import type { ForumEntry, NotificationRecord } from './records';

export const userNotifications = (state: RootState): ById<NotificationRecord> =>
  state.userNotifications.userNotifications;

/** As an ISO text. A discussion that waits to be sent has only the time of the device. */
export function entryDate(entry: ForumEntry): string | undefined {
  const { creationDate } = entry.content;
  if (creationDate || entry.type !== 'comment' || !entry.content.clientCreationDate) return creationDate;
  return new Date(timeOf(entry.content)).toISOString();
}

// A record keeps its entry, so that its row isn't drawn again when others arrive.
const commentEntry = memo((content: DiscussionRecord): ForumEntry => ({ type: 'comment', content }));
const notificationEntry = memo(
  (content: NotificationRecord): ForumEntry => ({ type: 'notification', content }),
);

/** The inbox, the newest first; at the same date a notification stands before a discussion. */
export const forumEntries = createSelector(
  [userDiscussions, userNotifications],
  (discussions, notifications): readonly ForumEntry[] =>
    [
      ...discussions.map((content) => commentEntry(content)),
      ...Object.values(notifications).map((content) => notificationEntry(content)),
    ]
      .sort((a, b) => compareText(entryDate(a), entryDate(b)))
      .reverse(),
);

/** Where the inbox's requests stand: the notifications are asked for once the discussions have come. */
export const getInboxStatus = ({ comment, userNotifications: { status } }: RootState): LoadStatus =>
  comment.status === 'loading-success' ? status : comment.status;
