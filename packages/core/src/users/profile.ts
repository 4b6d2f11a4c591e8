import type { ImageList } from '../common/images';

/** Two accounts of one person becoming one, under one organisation. */
export interface AccountMerge {
  readonly _ownerId: string;
  readonly status?: 'pending' | 'completed' | 'error';
  /** The user has been told how it ended. */
  readonly seen?: boolean;
  /** The user still has to do something for it. */
  readonly needMerge?: boolean;
  readonly _tokenId?: string;
}

export interface NotificationsSettings {
  readonly emails?: { readonly disabled?: boolean };
  readonly notifications?: { readonly disabled?: boolean };
}

/** The logged user, as the server sends it. */
export interface UserProfileRecord {
  readonly _id?: string;
  /** Proves who asks, in every request. */
  readonly token?: string | null;
  readonly login?: string;
  readonly email?: string;
  readonly alias?: string;
  /** Some answers have the name and the address only in here. */
  readonly profile?: { readonly alias?: string; readonly email?: string };
  readonly firstname?: string;
  readonly lastname?: string;
  readonly firstName?: string;
  readonly lastName?: string;
  readonly displayName?: string;
  readonly userName?: string;
  /** In the management console; "demo" for a trial. */
  readonly role?: string;
  readonly locale?: string;
  readonly points?: number;
  /** When the account was created. */
  readonly date?: string;
  /** "enable" for an account in use. */
  readonly state?: string;
  readonly img?: ImageList;
  readonly userImg?: ImageList;
  /** Whatever the organisation's directory knows of the user. */
  readonly fields?: Readonly<Record<string, unknown>> | null;
  readonly notificationsSettings?: NotificationsSettings;
  readonly acceptedTosVersion?: number;
  readonly acceptedCguVersion?: { readonly version?: number };
  /** Until when the user wants to learn, in milliseconds since the epoch. */
  readonly nextTimeTarget?: number;
  readonly isAccountSecured?: boolean;
  /** Other accounts of the same person. */
  readonly duplicates?: readonly UserProfileRecord[];
  readonly accountsMerge?: readonly AccountMerge[];
  /** The level last shown to the user in each organisation. */
  readonly avatars?: readonly { readonly _ownerMemberId: string; readonly lastPoints?: number }[];
}

/** What users change themselves. */
export type OwnProfile = Pick<UserProfileRecord, 'alias' | 'email' | 'fields' | 'notificationsSettings'>;
