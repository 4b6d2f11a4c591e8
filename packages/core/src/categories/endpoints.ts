import { endpoint, path } from '../requests/endpoint';
import type { ListAnswer } from '../state/status';
import type { CategoryRecord, DeletedCategory } from './records';

export const userCategoriesUrl = (pageSize: number, page: number, since?: string | null) =>
  endpoint<ListAnswer<CategoryRecord, string | DeletedCategory>>(
    'GET',
    path`{user}/categories/${pageSize}/${page}`,
    { query: { since } },
  );
