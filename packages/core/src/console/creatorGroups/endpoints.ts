/*
 * Describes the requests for creator groups: listing, creating, updating, checking a unique name
 * and sending the whole tree. Each builder only returns an endpoint, which the thunks then pass to
 * the request layer.
 */
import { path } from '../../requests/endpoint';
import { memberEndpoint } from '../endpoint';
import type { Draft, Identified, Maybe } from '../ids';
import type { CreatorGroupNode, CreatorGroupRecord } from './records';

export const getCreatorGroups = () =>
  memberEndpoint<readonly CreatorGroupRecord[]>('GET', path`member/creator-groups`);

/**
 * With a parent the group is posted to that parent's `add` path; with null or undefined it goes to
 * the collection itself and so becomes a root group.
 */
export const createNewCreatorGroup = (parent: Maybe<Identified>, group: Draft<CreatorGroupRecord>) =>
  memberEndpoint<CreatorGroupRecord>(
    'POST',
    parent ? path`member/creator-groups/${parent._id}/add` : path`member/creator-groups`,
    { json: group },
  );

export const updateCreatorGroupById = (group: CreatorGroupRecord) =>
  memberEndpoint<CreatorGroupRecord>('PUT', path`member/creator-groups/${group._id}`, { json: group });

export const checkCreatorGroupUniqueName = ({ _id }: Identified, uniqueName: string) =>
  memberEndpoint('POST', path`member/creator-groups/${_id}/check-unique-name-uniqueness`, {
    json: { uniqueName },
  });

/** Despite its name, `idsToRemove` is a single id. */
export const sendUpdateTree = (tree: readonly CreatorGroupNode[], idsToRemove?: string) =>
  memberEndpoint('POST', path`member/creator-groups/updateTree`, { json: { tree, idsToRemove } });
