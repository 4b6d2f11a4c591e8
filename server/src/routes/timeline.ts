import { Type } from '@sinclair/typebox';
import { route } from '../route';

const page = {
  /** Only what is newer than this action, or older than that one. */
  firstId: Type.Optional(Type.String()),
  lastId: Type.Optional(Type.String()),
  limit: Type.String({ pattern: '^[1-9]\\d*$' }),
};

export const timelineRoutes = [
  route('GET', { path: '{user}/timeline-rules' }, ({ state }) => state.content.timelineRules),
  route('GET', { path: '{user}/timeline-actions', query: page }, ({ state, account, query }) =>
    state.content.timelineActions
      .filter(
        ({ _userGroupIds }) =>
          _userGroupIds.length === 0 || _userGroupIds.some((id) => account.groups.includes(id)),
      )
      .filter(({ _id }) => !query.firstId || _id > query.firstId)
      .filter(({ _id }) => !query.lastId || _id < query.lastId)
      .slice(0, Number(query.limit)),
  ),
];
