/*
 * Turns the creator group endpoints into thunks. Fetching, creating and name checks are plain
 * requests, while updates of a group or of the whole tree go through `saveThunk`. The tree save
 * also describes the local copy, which `storeRootGroups` can replace without sending anything.
 */
import { requestThunk } from '../../requests/request';
import {
  CHECK_CREATOR_GROUP_UNIQUE_NAME,
  CREATE_CREATOR_GROUP,
  FETCH_CREATOR_GROUPS,
  SEND_UPDATE_CREATOR_GROUP_TREE,
  UPDATE_CREATOR_GROUP_BY_ID,
  UPDATE_LOCAL_CREATOR_GROUPS,
} from '../../state/actionTypes';
import type { Draft, Identified, Maybe } from '../ids';
import { localThunk } from '../localThunk';
import { refreshOf } from '../refresh';
import { saveThunk } from '../saves';
import * as endpoints from './endpoints';
import type { CreatorGroupNode, CreatorGroupRecord } from './records';
import { selectRootGroups } from './selectors';

export const fetchCreatorGroups = () => requestThunk(endpoints.getCreatorGroups(), FETCH_CREATOR_GROUPS);
export const refreshCreatorGroups = refreshOf(fetchCreatorGroups, 30);

export const createNewCreatorGroup = (parent: Maybe<Identified>, group: Draft<CreatorGroupRecord>) =>
  requestThunk(endpoints.createNewCreatorGroup(parent, group), CREATE_CREATOR_GROUP);

export const updateCreatorGroupById = (record: CreatorGroupRecord) =>
  saveThunk({ record, endpointOf: endpoints.updateCreatorGroupById }, UPDATE_CREATOR_GROUP_BY_ID);

interface NameCheck {
  readonly creatorGroup: Identified;
  readonly uniqueName: string;
}

export const checkCreatorGroupUniqueName = ({ creatorGroup, uniqueName }: NameCheck) =>
  requestThunk(
    endpoints.checkCreatorGroupUniqueName(creatorGroup, uniqueName),
    CHECK_CREATOR_GROUP_UNIQUE_NAME,
  );

/** Replaces the tree in the state, and sends nothing. */
export const storeRootGroups = (data: readonly CreatorGroupRecord[]) =>
  localThunk({ type: UPDATE_LOCAL_CREATOR_GROUPS, data });

/** The server is not asked to remove a group that it has never known. `coming` is the tree as the state will have it. */
export function sendUpdateTree(
  tree: readonly CreatorGroupNode[],
  removed?: Maybe<CreatorGroupRecord>,
  coming?: readonly CreatorGroupRecord[],
) {
  // A group marked `temp` gives undefined, and so does a call without a removed group; a known
  // group with id "g1" gives "g1". `isNeeded` below is therefore true only when the server has a
  // group to remove.
  const idToRemove = removed?.temp ? undefined : removed?._id;
  return saveThunk(
    {
      record: tree,
      // The save supplies the nodes when it asks for the endpoint; the id is fixed when the thunk
      // is made.
      endpointOf: (nodes) => endpoints.sendUpdateTree(nodes, idToRemove),
      isNeeded: !!idToRemove,
      copy: { select: selectRootGroups, store: storeRootGroups, coming },
    },
    SEND_UPDATE_CREATOR_GROUP_TREE,
  );
}
