import { endpoint, path } from '../requests/endpoint';
import type { LessonSessionRecord } from './records';

/** The list comes whole; a date leaves out the sessions that have not changed since. */
export const fetchLessonSessionsUrl = (_pageSize?: number, _page?: number, since?: string | null) =>
  endpoint<readonly LessonSessionRecord[]>('GET', path`{user}/lesson-sessions`, { query: { since } });

export const fetchLessonSessionByCodeUrl = (code: string) =>
  endpoint<LessonSessionRecord>('GET', path`{user}/lesson-sessions/code/${code}`);
