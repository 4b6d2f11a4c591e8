/*
 * Gives those who lead groups figures about their members: totals per group, a list of people, and
 * one person's results by track. Each request first checks the groups with managed, then builds an
 * examiner that turns runs into one result per lesson, and the routes count the flags in those
 * results. Nothing is stored, so the figures follow the current runs, lessons and memberships.
 */
import { Type } from '@sinclair/typebox';
import type { Run } from '../content/runTypes';
import type { Lesson } from '../content/types';
import { Refusal, route } from '../route';
import { rightShareOf } from '../scoring';
import type { Account, LearningState } from '../state';
import { runsOf, runsThatCount } from './activeLessons';
import { membersOf } from './groups';
import { lessonsOf } from './lessons';

/**
 * Gives 0 for an empty whole instead of NaN; 3 of 4 gives 75.
 */
const percent = (part: number, whole: number) => (whole > 0 ? (100 * part) / whole : 0);
const count = <Item>(items: readonly Item[], flag: keyof Item) => items.filter((item) => item[flag]).length;

function resultIn(lesson: Lesson, runs: readonly Run[]) {
  // Only runs achieved to exactly 100 are finished, and Number lets the text '100' count as well.
  const finished = runs.filter(({ achieved }) => Number(achieved) === 100);
  // Runs for which no share is known fall out of the list instead of counting as 0.
  const rates = finished.flatMap((run) => rightShareOf(lesson, run) ?? []);
  // Success is looked for among finished runs only, so succeeded implies completed. The best rate
  // is null when there is none to compare, which keeps it apart from a real 0; shares of 0.5 and
  // 0.8 give 80.
  return {
    _id: lesson._id,
    title: lesson.title,
    images: lesson.images,
    started: runs.length > 0,
    completed: finished.length > 0,
    succeeded: finished.some(({ stats }) => stats?.success),
    maxSuccessRate: rates.length > 0 ? 100 * Math.max(...rates) : null,
  };
}

/** Tells how a person has done in each of their lessons, or in those of one track. */
function examiner(state: LearningState) {
  // Runs are grouped once by person and lesson, so the returned function looks them up instead of
  // searching all runs for each lesson of each member.
  const runs = new Map<string, Run[]>();
  for (const run of runsThatCount(runsOf(state).values())) {
    const key = `${run._userId} ${run._lessonId}`;
    runs.set(key, [...(runs.get(key) ?? []), run]);
  }
  return (account: Account, trackId?: string) =>
    lessonsOf(state, account)
      .filter(({ _accessingTrackIds }) => !trackId || _accessingTrackIds?.includes(trackId))
      .map((lesson) => resultIn(lesson, runs.get(`${account._id} ${lesson._id}`) ?? []));
}

/**
 * Without a list all managed groups are meant. With one, such as 'g1,g2', a single group the
 * account does not lead refuses the whole request.
 */
function managed(account: Account, asked?: string): readonly string[] {
  const ids = asked ? asked.split(',') : account.managedGroups;
  if (ids.some((id) => !account.managedGroups.includes(id))) throw new Refusal(403);
  return ids;
}

const query = { userGroupIds: Type.Optional(Type.String()) };

export const teamRoutes = [
  route('GET', { path: '{user}/manager/users/global-stats', query }, ({ state, account, query }) => {
    const resultsOf = examiner(state);
    return managed(account, query.userGroupIds).map((_groupId) => {
      const members = membersOf(state, _groupId);
      if (members.length === 0) return { _groupId, groupStats: {} };
      // One entry for each member and lesson, so a lesson shared by three members counts three
      // times.
      const results = members.flatMap((member) => resultsOf(member));
      const completed = count(results, 'completed');
      // Measured against completed lessons, not all of them: 6 succeeded out of 8 completed gives
      // 75.
      const validatedRate = percent(count(results, 'succeeded'), completed);
      return { _groupId, groupStats: { started: count(results, 'started'), completed, validatedRate } };
    });
  }),

  route('GET', { path: '{user}/manager/users', query }, ({ state, account, query }) => {
    const resultsOf = examiner(state);
    return managed(account, query.userGroupIds).map((_groupId) => ({
      _groupId,
      userList: membersOf(state, _groupId).map((member) => {
        // Holds all the member's lessons, including those not started, so the completed rate is a
        // share of everything open to them.
        const results = resultsOf(member);
        const nbCompletedLessons = count(results, 'completed');
        return {
          _userId: member._id,
          userName: member.profile.alias,
          userImg: member.profile.img,
          points: member.profile.points,
          nbCompletedLessons,
          completedRate: percent(nbCompletedLessons, results.length),
          lastConnexionDate: member.lastConnection,
        };
      }),
    }));
  }),

  route('GET', { path: '{user}/manager/:group/users/:user/stats' }, ({ state, account, params }) => {
    // The group in the path passes the same check as a list in the query, so a group the account
    // does not lead gives 403 before any member is looked up.
    const [groupId] = managed(account, params.group);
    const member = membersOf(state, groupId).find(({ _id }) => _id === params.user);
    if (!member) throw new Refusal(404);
    const resultsOf = examiner(state);
    const stats = state.content.tracks.map(({ _id, title }) => {
      const lessonStats = resultsOf(member, _id);
      return {
        _trackId: _id,
        trackTitle: title,
        nbCompletedLessons: count(lessonStats, 'completed'),
        nbValidatedLessons: count(lessonStats, 'succeeded'),
        maxSuccessRate: Math.max(0, ...lessonStats.map(({ maxSuccessRate }) => maxSuccessRate ?? 0)),
        lessonStats,
      };
    });
    // Tracks in which this member has no lessons are left out.
    return { stats: stats.filter(({ lessonStats }) => lessonStats.length > 0) };
  }),
];
