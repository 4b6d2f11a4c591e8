import { endpoint, type PreparedRequest, path } from '../requests/endpoint';
import { inPages } from '../requests/pages';
import type { UploadAddress } from '../state/actions/session';
import type { ListAnswer } from '../state/status';
import type { AvatarRecord } from './avatarRecords';
import type { BadgeRecord, BadgeRuleRecord, CustomBadgeRecord } from './badgeRecords';
import type { AuthorRecord } from './peopleRecords';
import type { UserProfileRecord } from './profile';

type Since = string | null | undefined;

export const fetchUserUrl = () => endpoint<UserProfileRecord>('GET', path`{member}/users/me`);

/** A stored profile holds the token, which is nothing to send in a body. */
export const updateUserProfileUrl = ({ token: _, ...profile }: UserProfileRecord) =>
  endpoint('PUT', path`user/profile`, { json: profile });

export const getUploadPicSignedUrl = (mimeType?: string) =>
  endpoint<UploadAddress>('GET', path`user/profile/picture/signed-upload-url`, { query: { mimeType } });

/** The signed address is not the interface's: it must not see the token. */
export const uploadProfilePictureUrl = (
  file: Blob,
  { signedRequest }: Pick<UploadAddress, 'signedRequest'>,
): PreparedRequest => ({
  method: 'PUT',
  url: signedRequest,
  headers: { 'x-amz-acl': 'public-read' },
  body: { kind: 'file', file },
});

export const sendSecureAccountEmailUrl = () =>
  endpoint('POST', path`user/profile/secureAccountMail`, { json: {} });

export const requestMergeAccountsUrl = () =>
  endpoint('POST', path`user/profile/mergeAccountEmail`, { json: {} });

/** The organisation goes with the headers. */
export const updateMergeAccountSeenDataUrl = () =>
  endpoint('PUT', path`user/profile/merge-account-seen`, { json: { seen: true } });

export const sendMergeAccountEmailUrl = () =>
  endpoint('POST', path`user/profile/send-merge-account-email`, { json: {} });

export const initMergeProcessUrl = ({ mergeIntoUserId }: { readonly mergeIntoUserId: string }) =>
  endpoint('POST', path`user/profile/init-merge-account`, { json: { mergeIntoUserId } });

/** "success" once the account merge that the token stands for is done. */
export interface TokenStatus {
  readonly status?: string;
}
export const fetchTokenCustomStatusUrl = ({ tokenId }: { readonly tokenId: string }) =>
  endpoint<TokenStatus>('GET', path`token/${tokenId}/custom-status`);

export const acceptCgus = (cguVersion: number) =>
  endpoint('POST', path`cgus/accept`, { query: { cguVersion } });

export const getUpdateUserLastAvatarUrl = (points: number) =>
  endpoint('POST', path`users/last-avatar`, { json: { points } });

export const badgesUrl = (pageSize: number, page: number) =>
  inPages(page, (at) => endpoint<ListAnswer<BadgeRecord>>('GET', path`{member}/badges/${pageSize}/${at}`));

export const badgeUrl = (badgeId: string) =>
  endpoint<BadgeRecord>('GET', path`public/member/badges/${badgeId}`);

export const fetchBadges = () =>
  inPages(1, (at) =>
    endpoint<readonly BadgeRuleRecord[] | ListAnswer<BadgeRuleRecord>>(
      'GET',
      path`{user}/badges-rules/200/${at}`,
    ),
  );

export const fetchCustomBadges = () =>
  inPages(1, (at) =>
    endpoint<ListAnswer<CustomBadgeRecord>>('GET', path`{user}/badges/custom-badges/200/${at}`),
  );

export const markAsRead = (badgeId: string) =>
  endpoint<{ readonly _id: string }>('POST', path`{user}/badges/${badgeId}/read`);

/** An organisation's own avatars come as one list, those for everybody in pages. */
export const proAvatarsUrl = (
  ownerMemberId: string | null | undefined,
  pageSize: number,
  page: number,
  since?: Since,
) =>
  ownerMemberId
    ? endpoint<ListAnswer<AvatarRecord>>('GET', path`{user}/avatars/members/${ownerMemberId}`, {
        query: { since },
      })
    : inPages(page, (at) =>
        endpoint<ListAnswer<AvatarRecord>>('GET', path`public/avatars/pro/${pageSize}/${at}`, {
          query: { since },
        }),
      );

export const avatarsUrl = (pageSize: number, page: number, since?: Since) =>
  inPages(page, (at) =>
    endpoint<ListAnswer<AvatarRecord>>('GET', path`public/avatars/${pageSize}/${at}`, {
      bearer: false,
      query: { since },
    }),
  );

export const authorsUrl = (limit: number, page: number) =>
  inPages(page, (at) =>
    endpoint<ListAnswer<AuthorRecord> | readonly AuthorRecord[]>('GET', path`{user}/authors/${limit}/${at}`),
  );
