/*
 * Describes the requests that list, save and archive a learner's runs. Saving and archiving pick
 * their path by whether the run has the server's `_id`, and send it without the fields that
 * `bodyOf` takes out.
 */
import { endpoint, path } from '../requests/endpoint';
import { inPages } from '../requests/pages';
import type { ListAnswer } from '../state/status';
import type { ActiveLesson } from './records';

export const getLessonsActiveUrl = (pageSize: number, page: number, since?: string | null) =>
  inPages(page, (at) =>
    endpoint<ListAnswer<ActiveLesson>>('GET', path`{user}/active-lessons/${pageSize}/${at}`, {
      query: { since },
    }),
  );

/** `clientId` makes the request idempotent: a run that is sent again before the first answer came has no other name. */
const bodyOf = ({ cid: _, isKeptApart: __, ...run }: ActiveLesson) => run;

/**
 * Creates a run without an `_id` and replaces one that has it.
 */
export const updateLessonActiveUrl = (run: ActiveLesson) =>
  run._id
    ? endpoint<ActiveLesson>('PUT', path`/user/active-lessons/${run._id}/`, { json: bodyOf(run) })
    : endpoint<ActiveLesson>('POST', path`/user/active-lessons`, { json: bodyOf(run) });

/**
 * Without an `_id` the path names no run, so the body has to identify it.
 */
export const archiveLessonActiveUrl = (run: ActiveLesson) =>
  endpoint(
    'POST',
    run._id ? path`/user/active-lessons/archive/${run._id}` : path`/user/active-lessons/archive`,
    { json: bodyOf(run) },
  );
