import { path } from '../../requests/endpoint';
import { memberEndpoint } from '../endpoint';
import type { GivenAuthorisation } from '../rights/records';

// The member's own two profiles have their builders in `session/endpoints`

/** All personal data that the server holds of a user, in a document. */
export const exportRgpdData = (userId: string) =>
  memberEndpoint<Uint8Array>('GET', path`member/users/${userId}/rgpd.pdf`, { givesBytes: true });

export const updateMergeNeeded = (userId: string) =>
  memberEndpoint('PUT', path`member/users/${userId}/need-merge`);

/** Those that others have given to the member. */
export const fetchGivenAuthorisations = () =>
  memberEndpoint<readonly GivenAuthorisation[]>('GET', path`member/me/authorisations`);
