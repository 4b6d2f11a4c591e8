import { endpoint, path } from '../requests/endpoint';
import { inPages } from '../requests/pages';
import type { ListAnswer } from '../state/status';
import type { CategoryRecord, DeletedCategory } from './records';

export const userCategoriesUrl = (pageSize: number, page: number, since?: string | null) =>
  inPages(page, (at) =>
    endpoint<ListAnswer<CategoryRecord, string | DeletedCategory>>(
      'GET',
      path`{user}/categories/${pageSize}/${at}`,
      { query: { since } },
    ),
  );
