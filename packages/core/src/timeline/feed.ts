import { memo } from '../common/memo';
import type { FeedAction } from './records';

/** One entry of the feed: an action, or a run of like ones, the newest first. */
export interface TimelineFeedItem {
  readonly type: string;
  readonly data: readonly FeedAction[];
  /** It holds an action that the server does not list yet. */
  readonly virtual: boolean;
}

type Actions = readonly FeedAction[];

const GROUPABLE: readonly string[] = ['activity-tips-published', 'auto-ranking'];
/** How much older than its first action the others of a run may be. */
const RUN_WINDOW = 3_600_000;

export const getTimelineFeedData = memo((actions: Actions): readonly TimelineFeedItem[] => {
  const runs: FeedAction[][] = [];
  let run: { readonly type: string; readonly since: number; readonly data: FeedAction[] } | undefined;
  for (const action of actions) {
    const type = action.actionType;
    const time = Date.parse(action.createdAt ?? '');
    if (run && run.type === type && time >= run.since) {
      run.data.push(action);
    } else if (GROUPABLE.includes(type)) {
      run = { type, since: time - RUN_WINDOW, data: [action] };
      runs.push(run.data);
    } else {
      run = undefined;
      runs.push([action]);
    }
  }
  return runs.map((data) => ({
    type: data[0].actionType,
    data,
    virtual: data.some(({ virtual }) => virtual),
  }));
});

/** Changes with the entry's actions. A virtual one goes by its tip: its date is new at each derivation. */
export const getFeedItemKey = ({ data }: TimelineFeedItem): string =>
  data.map((action) => action._id ?? action.data?.tips?.cid).join();

export const filterTimelineActionsByGroup = (
  actions: Actions,
  groupId: string | null | undefined,
): Actions => (groupId ? actions.filter(({ _userGroupIds }) => _userGroupIds?.includes(groupId)) : actions);

/** What is not public shows only in the feed of its group. */
export const filterTimelineActionsByPrivacy = (actions: Actions, hasGroup: boolean): Actions =>
  hasGroup ? actions : actions.filter((action) => action.public !== false);

export const getTimelineFeedDataByGroup = memo((actions: Actions, groupId: string | null | undefined) =>
  getTimelineFeedData(
    filterTimelineActionsByPrivacy(filterTimelineActionsByGroup(actions, groupId), !!groupId),
  ),
);

export const getNbrOfWidgetInGroupFeed = (actions: Actions, groupId: string | null | undefined): number =>
  getTimelineFeedDataByGroup(actions, groupId).length;
