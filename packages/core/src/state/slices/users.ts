import type { LessonUser } from '../../users/peopleRecords';
import type { ById, LoadStatus } from '../status';

/** The users of the lesson last asked for, in the server's order. */
export interface UsersState {
  readonly users: ById<LessonUser>;
  readonly status: LoadStatus;
}

export const initialUsers: UsersState = { users: {}, status: null };
