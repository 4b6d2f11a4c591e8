/*
 * Keeps the learner's runs through lessons, and reconciles what was done here with what the server
 * tells. A change goes into a queue first, under its lesson, and leaves it when the server
 * confirms that same copy; runs to be archived have a queue of their own. Whatever the server
 * sends goes through receive, which hands takeIn all that is held of a lesson and spreads the
 * outcome over the stored runs, the queue and the rivals.
 */
import { nextStamp } from '@meridane/core/common/clock';
import {
  changeValues,
  keyBy,
  mapValues,
  recordsWith,
  withEntries,
  without,
} from '@meridane/core/common/collection';
import { type HeldRuns, takeIn } from '@meridane/core/progress/arrivals';
import { withContent, withoutContent } from '@meridane/core/progress/keptApart';
import type { ActiveLesson } from '@meridane/core/progress/records';
import { isOtherRun } from '@meridane/core/progress/traits';
import {
  ARCHIVE_ACTIVE_LESSON,
  CREATE_ACTIVE_LESSON,
  FETCH_ACTIVE_LESSONS,
  FETCH_ACTIVE_LESSONS_HISTORY,
  FINISH_ACTIVE_LESSON,
  KEEP_RUNS_APART,
  RESET_ACTIVE_LESSON,
  RESTORE_RUN_CONTENT,
  SEND_ARCHIVE_LESSON,
  SEND_UPDATE_ACTIVE_LESSON,
  UPDATE_ACTIVE_LESSON,
} from '@meridane/core/state/actionTypes';
import { reject, resolve } from '@meridane/core/state/lifecycle';
import { initialLessonsActive, type LessonsActiveState } from '@meridane/core/state/slices/lessonsActive';
import type { ById } from '@meridane/core/state/status';
import { change, resetWithOrganisation, restoreSlice, sinceAfter } from '../conventions';
import { completeWith, confirm, isOtherCopy, requeued } from '../queue';
import { sliceReducer } from '../sliceReducer';

/**
 * Given to confirm, so that a run changed or replaced during the send stays queued. The stamp
 * tells copies of one run apart, and isOtherRun catches a new run of the same lesson.
 */
const hasChangedSince =
  (sent: ActiveLesson) =>
  (queued: ActiveLesson): boolean =>
    isOtherCopy(queued.updateTimeStamp, sent.updateTimeStamp) || isOtherRun(queued, sent);

/**
 * The stamp of the queued copy goes into the new one, because two copies with the same stamp could
 * not be told apart when the first is confirmed.
 */
const stamped = (run: ActiveLesson, time: number, queued: ActiveLesson | undefined): ActiveLesson => ({
  ...run,
  updateTimeStamp: nextStamp(time, queued?.updateTimeStamp),
});

/**
 * The queue holds one run for each lesson, so a later change takes the place of the one that
 * waits.
 */
const queueChange = (state: LessonsActiveState, run: ActiveLesson, time: number): LessonsActiveState => {
  const queue = state.lessonsActiveTemp;
  const queued = queue[run._lessonId];
  return { ...state, lessonsActiveTemp: { ...queue, [run._lessonId]: stamped(run, time, queued) } };
};

/** Where a run waits to be archived, or would wait. */
function archiveKey(queue: ById<ActiveLesson>, run: ActiveLesson): string {
  // The same run is looked for under any key first, so that archiving it again replaces its entry
  // instead of adding a second.
  const known = Object.keys(queue).find(
    (key) => queue[key]._lessonId === run._lessonId && !isOtherRun(queue[key], run),
  );
  if (known !== undefined) return known;
  const lessonId = String(run._lessonId);
  // Several runs of one lesson can wait at once. With lesson a, the first run is put under "a",
  // and another with clientId c2 finds that taken and goes under "a/c2".
  return Object.hasOwn(queue, lessonId) ? `${lessonId}/${run.clientId ?? run._id}` : lessonId;
}

/**
 * The history also holds the present run, so only those marked archived count, along with the ones
 * still waiting to be archived.
 */
const putAsideIn = (
  { lessonsActiveHistory, lessonsActiveArchiveTemp }: LessonsActiveState,
  lessonId: string,
) => [
  ...Object.values(lessonsActiveHistory[lessonId] ?? {}).filter((run) => run.archived),
  ...Object.values(lessonsActiveArchiveTemp).filter((run) => run._lessonId === lessonId),
];

/**
 * What is shown is left to receive, which may have to take it from an earlier state.
 */
const heldIn = (state: LessonsActiveState, lessonId: string): Omit<HeldRuns, 'shown'> => ({
  stored: state.lessonsActive[lessonId],
  queued: state.lessonsActiveTemp[lessonId],
  archived: putAsideIn(state, lessonId),
  rival: state.lessonsActiveRivals[lessonId],
});

/** Runs that the server tells of, in whatever answer. What is confirmed has left the queue that was there before. */
function receive(
  state: LessonsActiveState,
  received: readonly ActiveLesson[],
  { isHistory = false, before = state } = {},
): LessonsActiveState {
  // Runs are grouped by lesson first, so that takeIn weighs all those of one lesson together and
  // not one after the other.
  const arrived = new Map<string, ActiveLesson[]>();
  for (const run of recordsWith('_lessonId', received)) {
    const others = arrived.get(run._lessonId);
    if (others) others.push(run);
    else arrived.set(run._lessonId, [run]);
  }
  const stored: Record<string, ActiveLesson | undefined> = {};
  const queued: Record<string, ActiveLesson | undefined> = {};
  const rivals: Record<string, ActiveLesson | undefined> = {};
  for (const [lessonId, runs] of arrived) {
    const held = heldIn(state, lessonId);
    // After a confirmed send the run is already out of the queue in state, but the learner was
    // still looking at it. It is therefore read from the queue in before, and only then from the
    // stored runs.
    const shown = before.lessonsActiveTemp[lessonId] ?? held.stored;
    const next = takeIn({ ...held, shown }, runs, isHistory);
    stored[lessonId] = next.stored;
    // The outcome is set against the copy that was queued, which is still the one in state.
    queued[lessonId] = requeued(held.queued, next.queued);
    rivals[lessonId] = next.rival;
  }
  return change(state, {
    lessonsActive: withEntries(state.lessonsActive, stored),
    lessonsActiveTemp: withEntries(state.lessonsActiveTemp, queued),
    lessonsActiveRivals: withEntries(state.lessonsActiveRivals, rivals),
  });
}

/**
 * Once a list has arrived, a later fetch or its failure no longer shows in the status.
 */
const unlessAnswered = (
  state: LessonsActiveState,
  status: 'loading' | 'loading-error',
): LessonsActiveState => (state.status === 'loading-success' ? state : change(state, { status }));

export const lessonsActive = sliceReducer(initialLessonsActive, (on) => {
  on(FETCH_ACTIVE_LESSONS, (state) => unlessAnswered(state, 'loading'));
  on(reject(FETCH_ACTIVE_LESSONS), (state) => unlessAnswered(state, 'loading-error'));
  on(resolve(FETCH_ACTIVE_LESSONS), (state, { payload }) => ({
    ...receive(state, payload.results),
    since: sinceAfter(state.since, payload, 'lastDate'),
    status: 'loading-success',
  }));
  on(resolve(FETCH_ACTIVE_LESSONS_HISTORY), (state, { payload, originalData: { _id } }) => {
    // Read before the history is replaced below, since the former entries tell which runs were
    // already archived.
    const putAside = putAsideIn(state, _id);
    const { lessonsActiveRivals, lessonsActiveTemp, lessonsActive } = state;
    // A rival comes before the queued run, and that before the stored one.
    const present = lessonsActiveRivals[_id] ?? lessonsActiveTemp[_id] ?? lessonsActive[_id];
    // A run known here as put aside is archived even if the server says false. Otherwise the
    // server's word counts, and where it gives none, only the run that matches the present one is
    // taken as not archived. With no present run, each of those is archived.
    const history = recordsWith('_id', payload).map((run) => ({
      ...run,
      archived:
        // The answer may have left the server before it heard of the retry.
        putAside.some((other) => !isOtherRun(run, other)) ||
        // A history of past runs alone need not say so of each.
        (run.archived ?? !(present && !isOtherRun(run, present))),
    }));
    // The rivals are taken from state and not from what receive returns, so none is left for this
    // lesson once its history is in.
    return {
      ...receive(state, history, { isHistory: true }),
      lessonsActiveRivals: without(state.lessonsActiveRivals, [_id]),
      lessonsActiveHistory: {
        ...state.lessonsActiveHistory,
        [_id]: keyBy(history, '_id'),
      },
    };
  });

  on([CREATE_ACTIVE_LESSON, UPDATE_ACTIVE_LESSON], (state, { payload, timestamp }) =>
    queueChange(state, payload, timestamp),
  );
  // The progress is set to 100 whatever the payload says.
  on(FINISH_ACTIVE_LESSON, (state, { payload, timestamp }) =>
    queueChange(state, { ...payload, achieved: 100 }, timestamp),
  );
  on(resolve(SEND_UPDATE_ACTIVE_LESSON), (state, { payload, originalData }) => {
    const queue = state.lessonsActiveTemp;
    // The queue is settled before receive runs, so that a confirmed copy no longer counts as
    // waiting there, while the former state goes along to tell what was shown.
    const lessonsActiveTemp = confirm(queue, originalData._lessonId, hasChangedSince(originalData));
    const stored = completeWith(originalData, payload);
    return receive({ ...state, lessonsActiveTemp }, [stored], { before: state });
  });

  on(RESET_ACTIVE_LESSON, (state, { activeLesson, oldActiveLesson, timestamp }) => {
    // The old run serves only to find the lesson; putting it aside is the work of
    // ARCHIVE_ACTIVE_LESSON.
    const lessonId = oldActiveLesson._lessonId;
    // The new run is stored and queued at once, so it replaces both the old one and any change to
    // it that still waited.
    const fresh = stamped(activeLesson, timestamp, state.lessonsActiveTemp[lessonId]);
    return {
      ...state,
      lessonsActive: { ...state.lessonsActive, [lessonId]: fresh },
      lessonsActiveTemp: { ...state.lessonsActiveTemp, [lessonId]: fresh },
    };
  });
  on(ARCHIVE_ACTIVE_LESSON, (state, { activeLesson, timestamp }) => {
    const queue = state.lessonsActiveArchiveTemp;
    const key = archiveKey(queue, activeLesson);
    const archived = stamped(activeLesson, timestamp, queue[key]);
    return { ...state, lessonsActiveArchiveTemp: { ...queue, [key]: archived } };
  });
  on(resolve(SEND_ARCHIVE_LESSON), (state, { originalData }) => {
    const queue = state.lessonsActiveArchiveTemp;
    // The same search as when it was queued finds the entry, also under a key that names the
    // client.
    const key = archiveKey(queue, originalData);
    const { _lessonId, _id, clientId } = originalData;
    // The stamp and cid are left out of the copy that goes into the history.
    const { updateTimeStamp: _, cid: __, ...run } = originalData;
    const history = {
      ...state.lessonsActiveHistory[_lessonId],
      [_id ?? clientId ?? key]: { ...run, archived: true },
    };
    return {
      ...state,
      lessonsActiveArchiveTemp: confirm(queue, key, hasChangedSince(originalData)),
      // A list that is still on its way may name it as the present run.
      lessonsActiveHistory: { ...state.lessonsActiveHistory, [_lessonId]: history },
    };
  });

  // The runs are stored without their content, and the queues are left as they are.
  on(KEEP_RUNS_APART, (state, { runs }) =>
    change(state, { lessonsActive: withEntries(state.lessonsActive, mapValues(runs, withoutContent)) }),
  );
  on(RESTORE_RUN_CONTENT, (state, { contents }) => {
    const completeIn = (runs: ById<ActiveLesson>): ById<ActiveLesson> => {
      // Content for a lesson that has no run in this collection is passed over, so nothing is
      // added.
      const known = contents.filter(({ _lessonId }) => Object.hasOwn(runs, _lessonId));
      const whole = known.map((content) => [
        content._lessonId,
        withContent(runs[content._lessonId], content),
      ]);
      return withEntries(runs, Object.fromEntries(whole));
    };
    // Keys of the archive queue may be longer than the lesson id, so the content is matched by the
    // run's own _lessonId.
    const completeArchived = (run: ActiveLesson): ActiveLesson => {
      const content = contents.find(({ _lessonId }) => _lessonId === run._lessonId);
      return content ? withContent(run, content) : run;
    };
    return change(state, {
      lessonsActive: completeIn(state.lessonsActive),
      lessonsActiveTemp: completeIn(state.lessonsActiveTemp),
      lessonsActiveArchiveTemp: changeValues(state.lessonsActiveArchiveTemp, completeArchived),
    });
  });

  restoreSlice(on, 'lessonsActive', initialLessonsActive);
  resetWithOrganisation(on, initialLessonsActive);
});
