import { keyBy, recordsWith } from '@meridane/core/common/collection';
import { mergeDeep } from '@meridane/core/common/merge';
import { latest } from '@meridane/core/common/order';
import { isOtherAttempt } from '@meridane/core/progress/attempts';
import type { ActiveLesson } from '@meridane/core/progress/records';
import {
  ARCHIVE_ACTIVE_LESSON,
  CREATE_ACTIVE_LESSON,
  FETCH_ACTIVE_LESSONS,
  FETCH_ACTIVE_LESSONS_HISTORY,
  FINISH_ACTIVE_LESSON,
  RESET_ACTIVE_LESSON,
  SEND_ARCHIVE_LESSON,
  SEND_UPDATE_ACTIVE_LESSON,
  UPDATE_ACTIVE_LESSON,
} from '@meridane/core/state/actionTypes';
import { reject, resolve } from '@meridane/core/state/lifecycle';
import { initialLessonsActive, type LessonsActiveState } from '@meridane/core/state/slices/lessonsActive';
import type { ById } from '@meridane/core/state/status';
import { change, resetWithOrganisation, restoreSlice } from '../conventions';
import { completeWith, confirm, isOtherCopy, nextStamp } from '../queue';
import { sliceReducer } from '../sliceReducer';

const hasChangedSince =
  (sent: ActiveLesson) =>
  (queued: ActiveLesson): boolean =>
    isOtherCopy(queued.updateTimeStamp, sent.updateTimeStamp) || isOtherAttempt(queued, sent);

const stamped = (record: ActiveLesson, time: number, queued: ActiveLesson | undefined): ActiveLesson => ({
  ...record,
  updateTimeStamp: nextStamp(time, queued?.updateTimeStamp),
});

const queueChange = (state: LessonsActiveState, record: ActiveLesson, time: number): LessonsActiveState => {
  const queue = state.lessonsActiveTemp;
  const queued = queue[record._lessonId];
  return { ...state, lessonsActiveTemp: { ...queue, [record._lessonId]: stamped(record, time, queued) } };
};

/** Where an attempt waits to be archived, or would wait. */
function archiveKey(queue: ById<ActiveLesson>, attempt: ActiveLesson): string {
  const known = Object.keys(queue).find(
    (key) => queue[key]._lessonId === attempt._lessonId && !isOtherAttempt(queue[key], attempt),
  );
  if (known !== undefined) return known;
  const lessonId = String(attempt._lessonId);
  return Object.hasOwn(queue, lessonId) ? `${lessonId}/${attempt.clientId ?? attempt._id}` : lessonId;
}

/** A list may have left the server before the answer to a later send: what was confirmed since then is newer. */
const isOutdated = (received: ActiveLesson, known: ActiveLesson | undefined): boolean =>
  !!received.lastDate && !!known?.lastDate && received.lastDate < known.lastDate;

/** Another attempt than the one kept replaces it whole: mixed, the two would be wrong. */
function mergeReceived(kept: ById<ActiveLesson>, received: readonly ActiveLesson[]): ById<ActiveLesson> {
  let merged: Record<string, ActiveLesson> | undefined;
  for (const record of recordsWith('_lessonId', received)) {
    const known = (merged ?? kept)[record._lessonId];
    if (isOutdated(record, known)) continue;
    const next = known?._id === record._id ? mergeDeep(known, record) : record;
    if (next === known) continue;
    merged ??= { ...kept };
    merged[record._lessonId] = next;
  }
  return merged ?? kept;
}

const unlessAnswered = (
  state: LessonsActiveState,
  status: 'loading' | 'loading-error',
): LessonsActiveState => (state.status === 'loading-success' ? state : change(state, { status }));

export const lessonsActive = sliceReducer(initialLessonsActive, (on) => {
  on(FETCH_ACTIVE_LESSONS, (state) => unlessAnswered(state, 'loading'));
  on(reject(FETCH_ACTIVE_LESSONS), (state) => unlessAnswered(state, 'loading-error'));
  on(resolve(FETCH_ACTIVE_LESSONS), (state, { payload }) => ({
    ...state,
    lessonsActive: mergeReceived(state.lessonsActive, payload.results),
    since: latest(state.since, payload.results, 'lastDate'),
    status: 'loading-success',
  }));
  on(resolve(FETCH_ACTIVE_LESSONS_HISTORY), (state, { payload, originalData }) => ({
    ...state,
    lessonsActiveHistory: { ...state.lessonsActiveHistory, [originalData._id]: keyBy(payload, '_id') },
  }));

  on([CREATE_ACTIVE_LESSON, UPDATE_ACTIVE_LESSON], (state, { payload, timestamp }) =>
    queueChange(state, payload, timestamp),
  );
  on(FINISH_ACTIVE_LESSON, (state, { payload, timestamp }) =>
    queueChange(state, { ...payload, achieved: 100 }, timestamp),
  );
  on(resolve(SEND_UPDATE_ACTIVE_LESSON), (state, { payload, originalData }) => ({
    ...state,
    lessonsActive: { ...state.lessonsActive, [payload._lessonId]: completeWith(originalData, payload) },
    lessonsActiveTemp: confirm(
      state.lessonsActiveTemp,
      originalData._lessonId,
      hasChangedSince(originalData),
    ),
  }));

  on(RESET_ACTIVE_LESSON, (state, { activeLesson, oldActiveLesson, timestamp }) => {
    const lessonId = oldActiveLesson._lessonId;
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
    const key = archiveKey(queue, originalData);
    return { ...state, lessonsActiveArchiveTemp: confirm(queue, key, hasChangedSince(originalData)) };
  });

  restoreSlice(on, 'lessonsActive', initialLessonsActive);
  resetWithOrganisation(on, initialLessonsActive);
});
