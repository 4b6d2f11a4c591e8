import { type Static, Type } from '@sinclair/typebox';
import type { Run } from '../content/runTypes';
import { mergePlays } from '../merging';
import { Refusal, route, since } from '../route';
import { resultOf } from '../scoring';
import { type Account, kept, type LearningState, newId } from '../state';
import { grantBadges } from './badges';

const answers = Type.Optional(
  Type.Array(
    Type.Object({
      _questionId: Type.String({ minLength: 1 }),
      values: Type.Array(Type.Unknown()),
      startTimeStamp: Type.Optional(Type.Number()),
      endTimeStamp: Type.Optional(Type.Number()),
    }),
  ),
);

/** A run through a lesson, or one side of a battle, as the app sends it. */
export const runBody = Type.Object({
  clientId: Type.String({ minLength: 1 }),
  _lessonId: Type.String({ minLength: 1 }),
  _id: Type.Optional(Type.String()),
  _userId: Type.Optional(Type.String()),
  achieved: Type.Optional(Type.Number()),
  entryQuizzAnswers: answers,
  answers,
  archivedEntryQuizzAnswers: answers,
  archivedAnswers: answers,
  drawQuestions: Type.Optional(Type.Array(Type.String())),
  viewedContent: Type.Optional(Type.Array(Type.Object({ _chapterId: Type.String() }))),
  scormTrackings: Type.Optional(Type.Array(Type.Object({ _chapterId: Type.String() }))),
  _lessonSessionId: Type.Optional(Type.String()),
});

const lessonRun = Type.Object({
  ...runBody.properties,
  // These two are the device's own.
  cid: Type.Optional(Type.Never()),
  updateTimeStamp: Type.Optional(Type.Never()),
});

/** Every run of every learner, by the id that the learner's device gave it. */
export const runsOf = kept(({ runs }) => new Map(runs.map((run) => [run.clientId, run])));

/** Without it a run is stored as it was sent last, as some firms' servers do. */
export const mergingOf = kept(() => ({ isOn: true }));

/** Who is told of each run that comes in. */
export const runListenersOf = kept(() => new Set<(run: Run) => void>());

/** Only what is finished can be a success. */
const gradeOf = ({ achieved, stats }: Run): number =>
  (Number(achieved) === 100 ? 1 : 0) + (stats?.success ? 1 : 0);

const isBetter = (run: Run, other: Run): boolean =>
  (gradeOf(run) - gradeOf(other) || run.score - other.score) > 0;

/** Who makes one attempt on two devices may have a run on each: the better one counts. */
export function runsThatCount(runs: Iterable<Run>): readonly Run[] {
  const attempts = new Map<string, Run>();
  for (const run of runs) {
    const attempt = `${run._userId} ${run._lessonId} ${run.attemptNumber}`;
    const other = attempts.get(attempt);
    if (!other || isBetter(run, other)) attempts.set(attempt, run);
  }
  return [...attempts.values()];
}

const own = (state: LearningState, account: Account): readonly Run[] =>
  [...runsOf(state).values()].filter(({ _userId }) => _userId === account._id);

type Received = Static<typeof lessonRun>;

/** The app may send a run again before it knows the run's id here: `clientId` says that it is the same. */
function store(state: LearningState, account: Account, body: Received, archived: boolean): Run {
  const known = runsOf(state).get(body.clientId);
  if (known && known._userId !== account._id) throw new Refusal(403);
  const past = own(state, account).filter((run) => run.archived && run._lessonId === body._lessonId);
  const lesson = state.content.lessons.find(({ _id }) => _id === body._lessonId);
  return keep(state, account, {
    ...(mergingOf(state).isOn ? mergePlays(known, body) : body),
    ...(lesson?.useExternalResults && { achieved: known?.achieved ?? 0 }),
    _id: known?._id ?? newId(),
    _userId: account._id,
    // Two devices may each begin the same attempt.
    attemptNumber: known?.attemptNumber ?? Math.max(0, ...past.map((run) => run.attemptNumber)) + 1,
    startDate: known?.startDate ?? new Date().toISOString(),
    // A device that has not heard of the retry may still send what was done before.
    archived: archived || !!known?.archived,
  });
}

/** Scores a run, and gives the learner what the lesson has earned by it. */
function keep(state: LearningState, account: Account, play: Omit<Run, 'score' | 'lastDate'>): Run {
  const pointsWon = () => {
    const runs = own(state, account).filter(({ _lessonId }) => _lessonId === play._lessonId);
    return runsThatCount(runs).reduce((points, { score }) => points + score, 0);
  };
  const before = pointsWon();
  const lesson = state.content.lessons.find(({ _id }) => _id === play._lessonId);
  const run: Run = { ...play, lastDate: new Date().toISOString(), ...resultOf(lesson, play) };
  runsOf(state).set(run.clientId, run);
  grantBadges(state, run, own(state, account));
  account.profile = { ...account.profile, points: account.profile.points + pointsWon() - before };
  for (const listener of runListenersOf(state)) listener(run);
  return run;
}

/** The attempt that a learner is at. */
export const presentRun = (state: LearningState, account: Account, lessonId: string): Run | undefined =>
  own(state, account).findLast(({ _lessonId, archived }) => _lessonId === lessonId && !archived);

/** What a partner tells of a lesson with external results, in percent. */
export const reportProgress = (state: LearningState, account: Account, run: Run, achieved: number): Run =>
  keep(state, account, { ...run, achieved });

/** Refuses a record that the address and the body name differently. */
function checkId(state: LearningState, id: string | undefined, { clientId }: Received): void {
  const known = runsOf(state).get(clientId);
  if (known?._id !== id) throw new Refusal(404);
}

export const activeLessonRoutes = [
  route('GET', { path: '{user}/active-lessons/:size/:page', query: since }, ({ state, account, query }) => ({
    results: own(state, account).filter(
      ({ archived, lastDate }) => !archived && (!query.since || lastDate > query.since),
    ),
  })),
  route('GET', { path: '{user}/lessons/:id/lessons-active' }, ({ state, account, params }) =>
    own(state, account).filter(({ _lessonId }) => _lessonId === params.id),
  ),
  route('POST', { path: '/user/active-lessons', body: lessonRun }, ({ state, account, body }) =>
    store(state, account, body, false),
  ),
  route('PUT', { path: '/user/active-lessons/:id/', body: lessonRun }, ({ state, account, params, body }) => {
    checkId(state, params.id, body);
    return store(state, account, body, false);
  }),
  route('POST', { path: '/user/active-lessons/archive', body: lessonRun }, ({ state, account, body }) =>
    store(state, account, body, true),
  ),
  route(
    'POST',
    { path: '/user/active-lessons/archive/:id', body: lessonRun },
    ({ state, account, params, body }) => {
      checkId(state, params.id, body);
      return store(state, account, body, true);
    },
  ),
];
