import { changedSince, pageOf } from '../../state';
import { memberRoute, onlineSince } from './member';

export const lessonRoutes = [
  // The console always asks for "online", and gets its drafts too.
  memberRoute(
    'GET',
    { path: '/member/lessons/:size/:page', query: onlineSince },
    ({ member, params, query }) => pageOf(changedSince(member.lessons.all(), query.since).results, params),
  ),
];
