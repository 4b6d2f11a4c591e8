import type { UserProfileRecord } from './profile';

/** What may be known of anybody: the logged user, another learner, a member of a team. */
export interface Person extends Omit<UserProfileRecord, 'token'> {
  readonly score?: number;
}
export type MaybePerson = Person | null | undefined;
