import { filterValues } from '../common/collection';
import { joinLists, overlay } from '../common/merge';
import { compareText } from '../common/order';
import { isCompletion } from '../lessons/content/scorm';
import { isQuestionAnswered } from '../quizzes/answers';
import { joinAnswers, joinLostLives } from '../quizzes/joinAnswers';
import type { ActiveLesson, ScormTrackingRecord } from './records';
import { isFinished, isOtherRun } from './traits';

/** What a learner does in a run. */
export const CONTENT = [
  'entryQuizzAnswers',
  'answers',
  'archivedEntryQuizzAnswers',
  'archivedAnswers',
  'viewedContent',
  'scormTrackings',
  'drawQuestions',
] as const;

/** How far the learner has come in a package. */
export const progressIn = ({ completion, success }: Partial<ScormTrackingRecord> = {}): number =>
  (isCompletion(completion) ? 1 : 0) + (success === 'passed' ? 1 : 0);

/** A package’s bookmark and its results belong together: they come from the copy that got further. */
function joinTrackings(known: ScormTrackingRecord, later: ScormTrackingRecord): ScormTrackingRecord {
  const [behind, ahead] = progressIn(known) > progressIn(later) ? [later, known] : [known, later];
  const joined = overlay(behind, ahead);
  return behind.score && ahead.score ? { ...joined, score: overlay(behind.score, ahead.score) } : joined;
}

/**
 * A changed run, beside the copy that it was changed from. A package that is opened again after its end may say that it is
 * not through: it keeps what was reached, at its new place.
 */
export function withResults(changed: ActiveLesson, before: ActiveLesson | undefined): ActiveLesson {
  if (!before || isOtherRun(changed, before)) return changed;
  const reached = (tracking: ScormTrackingRecord) =>
    before.scormTrackings?.find(
      (known) => known._chapterId === tracking._chapterId && progressIn(known) > progressIn(tracking),
    );
  if (!changed.scormTrackings?.some(reached)) return changed;
  const scormTrackings = changed.scormTrackings.map((tracking) => {
    const known = reached(tracking);
    if (!known) return tracking;
    const { completion, success, score, status } = known;
    return { ...tracking, completion, success, score, status };
  });
  return { ...changed, scormTrackings };
}

type Draw = readonly string[];

/** Two devices may both have drawn for a run that began without its questions: the draw that was answered counts. */
function chooseDraw(known: Draw | undefined, later: Draw | undefined, answered: ReadonlySet<string>) {
  if (!known?.length || !later?.length) return known?.length ? known : later;
  const worth = (draw: Draw) => draw.filter((id) => answered.has(id)).length;
  const difference = worth(later) - worth(known) || compareText(known.join(), later.join());
  return difference > 0 ? later : known;
}

/**
 * What two copies of one run, or of one side of a battle, say together: the answers of both, what was read in either,
 * and finished if one is. Where neither tells which is right, as with a package’s bookmark, the later copy counts.
 */
export function joinRuns(known: ActiveLesson, later: ActiveLesson): ActiveLesson {
  // The score and the dates are the server’s, so its latest word on them counts, whichever copy has it.
  const isNewer = compareText(known.lastDate, later.lastDate) <= 0;
  const joined = isNewer ? overlay(known, later) : overlay(later, known);
  const lists = {
    entryQuizzAnswers: joinAnswers(known.entryQuizzAnswers, later.entryQuizzAnswers),
    answers: joinAnswers(known.answers, later.answers),
    archivedEntryQuizzAnswers: joinLostLives(
      known.archivedEntryQuizzAnswers,
      later.archivedEntryQuizzAnswers,
    ),
    archivedAnswers: joinLostLives(known.archivedAnswers, later.archivedAnswers),
    viewedContent: joinLists('_chapterId', known.viewedContent, later.viewedContent, overlay),
    scormTrackings: joinLists('_chapterId', known.scormTrackings, later.scormTrackings, joinTrackings),
  };
  const given = [...lists.entryQuizzAnswers, ...lists.answers].filter(isQuestionAnswered);
  const drawQuestions = chooseDraw(
    known.drawQuestions,
    later.drawQuestions,
    new Set(given.map(({ _questionId }) => _questionId)),
  );
  return {
    ...joined,
    // A list that neither copy has stays away.
    ...filterValues(lists, (_, name) => Reflect.get(joined, name)),
    ...(drawQuestions && { drawQuestions }),
    ...((isFinished(known) || isFinished(later)) && { achieved: 100 }),
    ...((known.archived || later.archived) && { archived: true }),
  };
}
