import { memo } from '../../common/memo';
import type { IntegrationType } from '../../config/records';
import type { ActiveLesson } from '../../progress/records';
import { isFinished } from '../../progress/traits';
import type { ById } from '../../state/status';
import { isRecordAchieved, type JoinedLesson } from '../joinedLesson';
import { recordFinder } from '../learnerRecords';
import type { LessonRecord, StoredChapters } from '../records';
import { mayBeSeen } from '../visibility';

export interface LearnerLists<L> {
  readonly all: readonly L[];
  /** What the learner may see. */
  readonly available: readonly L[];
  /** Started and not finished, whether the learner may still see it or not. */
  readonly ongoing: readonly L[];
  readonly achieved: readonly L[];
}

/** What the lists are made of. */
export interface ListSources<S> {
  readonly lessons: readonly S[];
  readonly chapters: ById<StoredChapters>;
  /** The learner's records, and those that wait to be sent and are newer. */
  readonly stored: ById<ActiveLesson>;
  readonly queued: ById<ActiveLesson>;
  readonly integrationType: IntegrationType | null | undefined;
}

/** Adds to a lesson what the lists show of it. */
type Join<S, L> = (lesson: S, record: ActiveLesson | undefined, chapters: StoredChapters | undefined) => L;

/**
 * A function that makes the lists in one pass over the lessons, and remembers them: an answer changes one record, and
 * then only its lesson is looked at again, however many there are.
 */
export function learnerLists<S extends LessonRecord, L extends JoinedLesson>(join: Join<S, L>) {
  let last: { readonly sources: ListSources<S>; readonly lists: LearnerLists<L> } | undefined;

  function make({ lessons, chapters, stored, queued, integrationType }: ListSources<S>): LearnerLists<L> {
    const findRecord = recordFinder(stored, queued);
    const [all, available, ongoing, achieved]: L[][] = [[], [], [], []];
    for (const lesson of lessons) {
      const record = findRecord(lesson._id);
      const joined = join(lesson, record, chapters[lesson._id]);
      all.push(joined);
      if (mayBeSeen(joined, findRecord, integrationType)) available.push(joined);
      if (record) (isRecordAchieved(record) ? achieved : ongoing).push(joined);
    }
    return { all, available, ongoing, achieved };
  }

  /** Joins one lesson again, and puts it where it stood. */
  function remake(lists: LearnerLists<L>, sources: ListSources<S>, lessonId: string): LearnerLists<L> {
    const position = positionsOf(sources.lessons).get(lessonId);
    if (position === undefined) return lists;
    const [joined] = make({ ...sources, lessons: [sources.lessons[position]] }).all;
    return mapLists(lists, (list) => replace(list, lists.all[position], joined));
  }

  function next(sources: ListSources<S>): LearnerLists<L> {
    if (!last) return make(sources);
    const changed = changedInPlace(last.sources, sources);
    return changed
      ? changed.reduce((lists, lessonId) => remake(lists, sources, lessonId), last.lists)
      : keepEqual(last.lists, make(sources));
  }

  return (sources: ListSources<S>): LearnerLists<L> => {
    const lists = next(sources);
    last = { sources, lists };
    return lists;
  };
}

const positionsOf = memo(
  (lessons: readonly LessonRecord[]): ReadonlyMap<string, number> =>
    new Map(lessons.map(({ _id }, position) => [_id, position])),
);

const changedKeys = (before: ById<unknown>, after: ById<unknown>): readonly string[] =>
  Object.keys({ ...before, ...after }).filter((key) => before[key] !== after[key]);

/** To join so many lessons again one by one takes about as long as to join all. */
const FEW = 20;

/**
 * The lessons whose records or chapters have changed while every lesson stays in its lists; undefined when more may have
 * changed: starting or finishing a lesson moves it, and may open others.
 */
function changedInPlace<S>(before: ListSources<S>, after: ListSources<S>): readonly string[] | undefined {
  if (before.lessons !== after.lessons || before.integrationType !== after.integrationType) return undefined;
  if (after.lessons.length <= FEW) return undefined;
  const [findBefore, findAfter] = [before, after].map(({ stored, queued }) => recordFinder(stored, queued));
  const stored = before.stored === after.stored ? [] : changedKeys(before.stored, after.stored);
  if (stored.length > FEW) return undefined;
  const changed = [...new Set([...stored, ...changedKeys(before.queued, after.queued)])];
  const staysInPlace = (lessonId: string): boolean => {
    const [one, other] = [findBefore(lessonId), findAfter(lessonId)];
    return (
      !!one &&
      !!other &&
      isFinished(one) === isFinished(other) &&
      isRecordAchieved(one) === isRecordAchieved(other)
    );
  };
  if (!changed.every(staysInPlace)) return undefined;
  return before.chapters === after.chapters
    ? changed
    : [...changed, ...changedKeys(before.chapters, after.chapters)];
}

const mapLists = <L>(
  { all, available, ongoing, achieved }: LearnerLists<L>,
  change: (list: readonly L[], name: keyof LearnerLists<L>) => readonly L[],
): LearnerLists<L> => ({
  all: change(all, 'all'),
  available: change(available, 'available'),
  ongoing: change(ongoing, 'ongoing'),
  achieved: change(achieved, 'achieved'),
});

function replace<L>(list: readonly L[], old: L, entry: L): readonly L[] {
  const position = list.indexOf(old);
  if (position === -1 || old === entry) return list;
  const changed = [...list];
  changed[position] = entry;
  return changed;
}

/** A list that comes out equal stays the same object, so that what shows it is not drawn again. */
const keepEqual = <L>(before: LearnerLists<L>, after: LearnerLists<L>): LearnerLists<L> =>
  mapLists(after, (list, name) => {
    const known = before[name];
    return known.length === list.length && known.every((entry, i) => entry === list[i]) ? known : list;
  });
