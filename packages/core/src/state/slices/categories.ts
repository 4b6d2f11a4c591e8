import type { CategoryRecord } from '../../categories/records';
import type { ById, LoadStatus } from '../status';

export interface CategoriesState {
  readonly categories: ById<CategoryRecord>;
  readonly status: LoadStatus;
  readonly hasFetchCategories: boolean;
  readonly since: string | null;
}

export const initialCategories: CategoriesState = {
  categories: {},
  status: null,
  hasFetchCategories: false,
  since: null,
};
