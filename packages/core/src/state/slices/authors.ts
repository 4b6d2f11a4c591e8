import type { AuthorRecord } from '../../users/peopleRecords';
import type { ById, LoadStatus } from '../status';

export interface AuthorsState {
  readonly authors: ById<AuthorRecord>;
  readonly status: LoadStatus;
}

export const initialAuthors: AuthorsState = { authors: {}, status: null };
