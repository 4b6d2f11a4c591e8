import { Type } from '@sinclair/typebox';
import type { Lesson } from '../content/types';
import { Refusal, route } from '../route';
import { type Account, changedSince, type LearningState } from '../state';

const lists = {
  status: Type.Optional(Type.Literal('online')),
  additionnalVisibilityMode: Type.Optional(Type.Literal('lms')),
  alreadyAccessedTracksIds: Type.Optional(Type.String()),
  since: Type.Optional(Type.String()),
};

/** The lessons that one of the person's groups receives. */
export function lessonsOf(state: LearningState, account: Account): readonly Lesson[] {
  return state.content.lessons.filter(
    (lesson) =>
      lesson.status === 'online' && lesson._accessingUserGroupIds.some((id) => account.groups.includes(id)),
  );
}

function lesson(state: LearningState, id: string | undefined): Lesson {
  const found = state.content.lessons.find(({ _id }) => _id === id);
  if (!found) throw new Refusal(404);
  return found;
}

export const lessonRoutes = [
  route('GET', { path: '{user}/lessons/private/:size/:page', query: lists }, ({ state, account, query }) =>
    changedSince(lessonsOf(state, account), query.since),
  ),
  route('GET', { path: '{user}/lessons/:id' }, ({ state, params }) => lesson(state, params.id)),
  route(
    'GET',
    { path: '{user}/lessons/:id/chapters' },
    ({ state, params }) => lesson(state, params.id).chapters,
  ),
];
