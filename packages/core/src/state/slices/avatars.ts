import type { AvatarRecord } from '../../users/avatarRecords';
import type { ById, LoadStatus } from '../status';

export interface AvatarsState {
  readonly avatars: ById<AvatarRecord>;
  readonly status: LoadStatus;
  readonly since: string | null;
}

export const initialAvatars: AvatarsState = { avatars: {}, status: null, since: null };
