import { collate } from '../i18n/collation';
import { formatCalendar } from '../i18n/dates';
import { scoreboardOf } from '../lessons/ranking';
import type { LessonRecord } from '../lessons/records';
import type { TipRecord } from '../tips/records';
import type { FeedAction, TimelineRanking } from './records';

// What the card of a feed entry reads from its actions.

type Actions = readonly FeedAction[];

/** Depends on the day and the language: not to be remembered. */
export function getFormatedWidgetDateFromActions(actions: Actions): string | null {
  const time = Date.parse(actions[0]?.createdAt ?? '');
  return Number.isNaN(time) ? null : formatCalendar(time);
}

/** The later one takes the place of an earlier one of the same key. */
const onePer = <T>(records: readonly T[], keyOf: (record: T) => string): T[] => [
  ...new Map(records.map((record) => [keyOf(record), record])).values(),
];

/** Those that have scores, by the name of their group. */
export function getGroupsRankingsFromActions(actions: Actions): readonly TimelineRanking[] {
  const rankings = actions.flatMap(({ data }) =>
    data?.ranking && scoreboardOf(data.ranking).length > 0 ? [data.ranking] : [],
  );
  return onePer(rankings, ({ groupId }) => groupId).sort((a, b) => collate(a.groupName, b.groupName));
}

export const getTipsListFromActions = (actions: Actions): readonly TipRecord[] =>
  onePer(
    actions.flatMap(({ data }) => data?.tips ?? []),
    ({ _id, cid }) => _id ?? cid,
  );

export const getTipFromActions = (actions: Actions): TipRecord | null => actions[0]?.data?.tips ?? null;

export const getLessonFromActions = (actions: Actions): LessonRecord | null =>
  actions[0]?.data?.lesson ?? null;
