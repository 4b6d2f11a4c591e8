import { requestThunk } from '../../requests/request';
import {
  CHECK_CREATOR_GROUP_UNIQUE_NAME,
  CREATE_CREATOR_GROUP,
  FETCH_CREATOR_GROUPS,
  SEND_UPDATE_CREATOR_GROUP_TREE,
  UPDATE_CREATOR_GROUP_BY_ID,
} from '../../state/actionTypes';
import type { Draft, Identified, Maybe } from '../ids';
import { refreshOf } from '../refresh';
import * as endpoints from './endpoints';
import type { CreatorGroupNode, CreatorGroupRecord } from './records';

export const fetchCreatorGroups = () => requestThunk(endpoints.getCreatorGroups(), FETCH_CREATOR_GROUPS);
export const refreshCreatorGroups = refreshOf(fetchCreatorGroups, 30);

export const createNewCreatorGroup = (parent: Maybe<Identified>, group: Draft<CreatorGroupRecord>) =>
  requestThunk(endpoints.createNewCreatorGroup(parent, group), CREATE_CREATOR_GROUP);

export const updateCreatorGroupById = (group: CreatorGroupRecord) =>
  requestThunk(endpoints.updateCreatorGroupById(group), UPDATE_CREATOR_GROUP_BY_ID);

interface NameCheck {
  readonly creatorGroup: Identified;
  readonly uniqueName: string;
}

export const checkCreatorGroupUniqueName = ({ creatorGroup, uniqueName }: NameCheck) =>
  requestThunk(
    endpoints.checkCreatorGroupUniqueName(creatorGroup, uniqueName),
    CHECK_CREATOR_GROUP_UNIQUE_NAME,
  );

/** The server is not asked to remove a group that it has never known. */
export const sendUpdateTree = (tree: readonly CreatorGroupNode[], removed?: Maybe<CreatorGroupRecord>) =>
  requestThunk(
    endpoints.sendUpdateTree(tree, removed?.temp ? undefined : removed?._id),
    SEND_UPDATE_CREATOR_GROUP_TREE,
  );
