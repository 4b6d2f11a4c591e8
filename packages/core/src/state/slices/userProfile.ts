import type { OwnProfile, UserProfileRecord } from '../../users/profile';
import type { RequestError } from '../lifecycle';
import type { ConfirmedMeanwhile, LoadStatus } from '../status';

/** The logged user's record lies flat in the slice. */
export interface UserProfileState extends UserProfileRecord {
  /** Stands in where the record has no alias or e-mail. */
  readonly profile: Pick<UserProfileRecord, 'alias' | 'email'>;
  readonly token: string | null;
  readonly status: LoadStatus;
  /** The user's own changes that the server may not have yet: the last one of each field. */
  readonly unsent: OwnProfile;
  /** By the names of fields. */
  readonly confirmedMeanwhile?: ConfirmedMeanwhile;
  readonly loading?: boolean;
  /** Why the last login or account creation failed. */
  readonly error?: RequestError;
}

export const initialUserProfile: UserProfileState = { profile: {}, token: null, status: null, unsent: {} };
