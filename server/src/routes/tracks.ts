/*
 * Lists the tracks open to the account's groups, a track without a group list being open to
 * everybody, and answers a single one by id.
 */
import { Refusal, route } from '../route';

export const trackRoutes = [
  route('GET', { path: '{user}/tracks/:size/:page' }, ({ state, account }) => ({
    results: state.content.tracks.filter(
      ({ _accessingUserGroupIds: ids }) => ids?.some((id) => account.groups.includes(id)) ?? true,
    ),
  })),
  route('GET', { path: '{user}/tracks/:id' }, ({ state, params }) => {
    const track = state.content.tracks.find(({ _id }) => _id === params.id);
    if (!track) throw new Refusal(404);
    return track;
  }),
];
