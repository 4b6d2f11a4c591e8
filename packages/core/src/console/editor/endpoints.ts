import type { LessonRecord } from '../../lessons/records';
import { path } from '../../requests/endpoint';
import type { ListAnswer } from '../../state/status';
import { memberEndpoint, onlineSince } from '../endpoint';

export const getLessons = (pageSize: number, page: number, since?: string | null) =>
  memberEndpoint<ListAnswer<LessonRecord>>(
    'GET',
    path`member/lessons/${pageSize}/${page}`,
    onlineSince(since),
  );
