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

/** `clientId` goes along: a record that is sent again before the first answer came has no other name. */
const bodyOf = ({ cid: _, isKeptApart: __, ...record }: ActiveLesson) => record;

export const updateLessonActiveUrl = (record: ActiveLesson) =>
  record._id
    ? endpoint<ActiveLesson>('PUT', path`/user/active-lessons/${record._id}/`, { json: bodyOf(record) })
    : endpoint<ActiveLesson>('POST', path`/user/active-lessons`, { json: bodyOf(record) });

export const archiveLessonActiveUrl = (record: ActiveLesson) =>
  endpoint(
    'POST',
    record._id ? path`/user/active-lessons/archive/${record._id}` : path`/user/active-lessons/archive`,
    { json: bodyOf(record) },
  );
