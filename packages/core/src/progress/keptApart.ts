import { changeValues } from '../common/collection';
import { memo } from '../common/memo';
import type { RootState } from '../state/rootState';
import type { LessonsActiveState } from '../state/slices/lessonsActive';
import type { ById } from '../state/status';
import { CONTENT, joinRuns } from './joinRuns';
import type { ActiveLesson } from './records';
import { isFinished, isOtherRun } from './traits';

// After years, most of what the state holds was done in finished runs. That lies in the device's database, as chapters
// do, and is read together with them: without the questions, nothing can be told from the answers.

/** A package's bookmark stays with the run: it doesn't say when it was made, and so can't be joined later. */
type Apart = Exclude<(typeof CONTENT)[number], 'scormTrackings'>;
const APART = CONTENT.filter((name): name is Apart => name !== 'scormTrackings');

/** What was done in a run, with what tells this run from others. */
export type RunContent = Pick<ActiveLesson, '_lessonId' | '_id' | 'clientId' | Apart>;

const isContent = ([name]: readonly [string, unknown]): boolean => APART.some((content) => content === name);

export const contentOf = (run: ActiveLesson): RunContent => ({
  _lessonId: run._lessonId,
  _id: run._id,
  clientId: run.clientId,
  ...Object.fromEntries(Object.entries(run).filter(isContent)),
});

/** The run once its content lies apart. */
export const withoutContent = (run: ActiveLesson): ActiveLesson => ({
  _lessonId: run._lessonId,
  ...Object.fromEntries(Object.entries(run).filter((field) => !isContent(field))),
  isKeptApart: true,
});

/** By a run that was completed from the database: the form that is stored already. */
const storedForms = new WeakMap<ActiveLesson, ActiveLesson>();

/** A run with its content again; any other stays as it is. */
export function withContent(run: ActiveLesson, content: RunContent): ActiveLesson {
  if (!run.isKeptApart || isOtherRun(run, content)) return run;
  const { isKeptApart: _, ...whole } = joinRuns(content, run);
  // What the database has lost is no longer apart.
  if (APART.some((name) => content[name])) storedForms.set(whole, run);
  return whole;
}

const asStored = memo((runs: ById<ActiveLesson>) => changeValues(runs, (run) => storedForms.get(run) ?? run));

/** The learner's runs as they are written: what was only read from the database is not written once more. */
export function runsToStore({ lessonsActive, lessonsActiveTemp }: LessonsActiveState): ById<ActiveLesson> {
  const stored = asStored(lessonsActive);
  // What is still to be sent is told from what the server has by the whole run.
  const changed = Object.keys(lessonsActiveTemp).filter((id) => stored[id] !== lessonsActive[id]);
  if (changed.length === 0) return stored;
  return { ...stored, ...Object.fromEntries(changed.map((id) => [id, lessonsActive[id]])) };
}

/** Whether the content of a run through this lesson is still to be read. */
export function lacksContent({ lessonsActive: runs }: RootState, lessonId: string): boolean {
  const { lessonsActive, lessonsActiveTemp, lessonsActiveArchiveTemp } = runs;
  return (
    !!lessonsActive[lessonId]?.isKeptApart ||
    !!lessonsActiveTemp[lessonId]?.isKeptApart ||
    Object.values(lessonsActiveArchiveTemp).some((run) => run.isKeptApart && run._lessonId === lessonId)
  );
}

/** The finished runs whose content can leave the state: the server has it, and no screen shows it. */
export function runsToKeepApart(state: RootState, lessonIds: readonly string[]): ById<ActiveLesson> {
  const { lessonsActive, lessonsActiveTemp, lessonsActiveRivals } = state.lessonsActive;
  const { chapters, displayedLessons } = state.lessonsChapters;
  const inUse = [lessonsActiveTemp, lessonsActiveRivals, chapters, displayedLessons];
  const mayGo = (lessonId: string): boolean => {
    const run = lessonsActive[lessonId];
    const isDone = !!run?._id && isFinished(run) && APART.some((name) => run[name]?.length);
    return isDone && !inUse.some((records) => Object.hasOwn(records, lessonId));
  };
  return Object.fromEntries(lessonIds.filter(mayGo).map((lessonId) => [lessonId, lessonsActive[lessonId]]));
}
