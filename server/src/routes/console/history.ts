/*
 * Stores the edits made to a lesson between saves, and rebuilds from them how the lesson stood at
 * a given date. An edit is a delta tied to the lesson version it started from, so a rebuild takes
 * the saved lesson and applies the deltas of that version in the order in which they were stored.
 */
import { type Static, Type } from '@sinclair/typebox';
import { Value } from '@sinclair/typebox/value';
import { clone, patch } from 'jsondiffpatch';
import { type Member, memberRoute } from './member';

const change = Type.Object({
  diffPatch: Type.Object({ delta: Type.Optional(Type.Any()) }),
  lastUpdate: Type.String({ pattern: '\\.\\d{3}Z$' }),
  sourceHistoryVersion: Type.Integer({ minimum: 1 }),
});

/**
 * Records in the table are loosely typed, so the check both narrows the type and skips what is not
 * a change. The version may be text from a query: "3" matches 3, and undefined lets all versions
 * through.
 */
const changesOf = (member: Member, id: string | undefined, version?: unknown): Static<typeof change>[] =>
  member.history
    .all()
    .flatMap(({ lessonId, changes }) => (lessonId === id && Value.Check(change, changes) ? changes : []))
    .filter(({ sourceHistoryVersion }) => version === undefined || sourceHistoryVersion === Number(version));

export const historyRoutes = [
  memberRoute(
    'POST',
    { path: '/member/lesson-history', body: Type.Object({ lessonId: Type.String(), change }) },
    ({ member, body }) =>
      member.history.add({ lessonId: member.lessons.get(body.lessonId)._id, changes: body.change }),
  ),

  memberRoute(
    'GET',
    {
      path: '/member/lesson-history/:id/changes',
      query: { version: Type.Optional(Type.String()), startDate: Type.Optional(Type.String()) },
    },
    ({ member, params, query }) =>
      changesOf(member, params.id, query.version)
        .filter(({ lastUpdate }) => !query.startDate || Date.parse(lastUpdate) >= Date.parse(query.startDate))
        .map((changes) => ({ changes })),
  ),

  // The last save with the edits up to the date. It goes by position, which holds for one editor at a time.
  memberRoute('GET', { path: '/member/lesson-history/:id/changes/:date' }, ({ member, params }) => {
    const lesson = member.lessons.get(params.id);
    // Patching alters its target and may place parts of the delta in it, so both are copied to
    // keep the stored lesson and history intact. A date that cannot be read compares as false,
    // which leaves the lesson as last saved.
    return changesOf(member, lesson._id, lesson.version ?? 1)
      .filter(({ lastUpdate }) => Date.parse(lastUpdate) <= Date.parse(params.date ?? ''))
      .reduce((soFar, { diffPatch }) => patch(soFar, structuredClone(diffPatch.delta)), clone(lesson));
  }),
];
