import { Type } from '@sinclair/typebox';
import { actionAt, type Happening, secondOf, tipPublished } from '../content/timelineActions';
import type { TimelineAction, Tip } from '../content/types';
import { route } from '../route';
import type { LearningState } from '../state';

const page = {
  /** Only what is newer than this action, or older than that one. */
  firstId: Type.Optional(Type.String()),
  lastId: Type.Optional(Type.String()),
  limit: Type.String({ pattern: '^[1-9]\\d*$' }),
};

/** Puts it at the top of the feed, in a later second than what stood there: the app tells actions apart by that. */
export function announce({ content: { timelineActions } }: LearningState, happening: Happening): void {
  const next = timelineActions.length > 0 ? secondOf(timelineActions[0]) + 1 : 0;
  timelineActions.unshift(actionAt(Math.max(next, Math.floor(Date.now() / 1000)), happening));
}

const placeOf = (actions: readonly TimelineAction[], { cid }: Tip): number =>
  actions.findIndex(({ data }) => data.tips?.cid === cid);

/** A tip that is changed keeps its place in the feed. */
export function announceTip(state: LearningState, tip: Tip): void {
  const actions = state.content.timelineActions;
  const place = placeOf(actions, tip);
  if (place === -1) announce(state, tipPublished(tip));
  else actions[place] = { ...actions[place], ...tipPublished(tip) };
}

export function withdrawTip({ content: { timelineActions } }: LearningState, tip: Tip): void {
  const place = placeOf(timelineActions, tip);
  if (place !== -1) timelineActions.splice(place, 1);
}

export const timelineRoutes = [
  route('GET', { path: '{user}/timeline-rules' }, ({ state }) => state.content.timelineRules),
  route('GET', { path: '{user}/timeline-actions', query: page }, ({ state, account, query }) => {
    const actions = state.content.timelineActions
      .filter(
        ({ _userGroupIds }) =>
          _userGroupIds.length === 0 || _userGroupIds.some((id) => account.groups.includes(id)),
      )
      .filter(({ _id }) => !query.firstId || _id > query.firstId)
      .filter(({ _id }) => !query.lastId || _id < query.lastId);
    const limit = Number(query.limit);
    // Those next to what the app holds: it would never fill a hole.
    return query.firstId ? actions.slice(-limit) : actions.slice(0, limit);
  }),
];
