/*
 * Edits the creator group tree: adding a group, removing one, replacing the local tree and
 * toggling a node. Adding and removing build a changed copy of the given tree, then `saveAndStore`
 * dispatches the save and the local replacement. The tree sent and the tree stored are separate
 * arguments, because the view's nodes hold children as arrays and carry a title, while
 * `normalised` yields records without it.
 */
import { newClientId } from '../../common/clientId';
import { keyBy } from '../../common/collection';
import type { ActionOf } from '../../state/actions';
import {
  TOGGLE_TREE_NODE_EXPAND_STATUS_FOR_CREATOR_GROUP,
  type UPDATE_LOCAL_CREATOR_GROUPS,
} from '../../state/actionTypes';
import type { Thunk } from '../../state/store';
import type { Identified } from '../ids';
import { localThunk } from '../localThunk';
import { sendUnattended } from '../unattended';
import type { CreatorGroupNode, CreatorGroupRecord } from './records';
import { sendUpdateTree, storeRootGroups } from './thunks';
import { flattenCreatorGroups } from './tree';

// The given tree is a selector's result or the state itself: edits make a copy.
// The local tree follows at once, and keeps the edit when the server refuses.

type Tree = readonly CreatorGroupNode[];
type TreeUpdate = ActionOf<typeof UPDATE_LOCAL_CREATOR_GROUPS>;

/**
 * Works from the leaves up: children `[{ _id: 'a', title: 'A' }]` become `{ a: { _id: 'a' } }`. An
 * empty array becomes an empty object, and a node without children stays without.
 */
const normalised = ({ title: _title, children, ...group }: CreatorGroupNode): CreatorGroupRecord =>
  children ? { ...group, children: keyBy(children.map(normalised), '_id') } : group;

/** Replaces the local tree and sends nothing. */
export const updateCreatorGroupTree = (tree: Tree): Thunk<TreeUpdate> =>
  storeRootGroups(tree.map(normalised));

const saveAndStore =
  (tree: Tree, local: readonly CreatorGroupRecord[], removed?: CreatorGroupRecord): Thunk<TreeUpdate> =>
  (dispatch) => {
    // The save is dispatched before the state changes, which is why it is handed `local` as the
    // coming tree. Its outcome is not awaited, so the caller gets the local update at once.
    sendUnattended(dispatch(sendUpdateTree(tree, removed, local)));
    return dispatch(storeRootGroups(local));
  };

const withChild = (tree: Tree, parentId: string, child: CreatorGroupNode): Tree =>
  tree.map((node) => {
    // The search ends at the matching node; the new child is put behind the existing ones.
    if (node._id === parentId)
      return { ...node, expanded: true, children: [...(node.children ?? []), child] };
    return node.children ? { ...node, children: withChild(node.children, parentId, child) } : node;
  });

/** Does nothing for a parent that is not in the tree. */
export const addSubCreatorGroup =
  (tree: Tree, parent: Identified, name: string, uniqueName: string): Thunk<TreeUpdate | undefined> =>
  (dispatch) => {
    // `withChild` does not report a missing parent: it would return an equal tree, which would
    // then be sent and stored for nothing.
    if (!flattenCreatorGroups(tree).some(({ _id }) => _id === parent._id)) return undefined;
    const edited = withChild(tree, parent._id, { name, uniqueName, _id: newClientId(), temp: true });
    return dispatch(saveAndStore(edited, edited.map(normalised)));
  };

/**
 * Filtering comes before descending, so the matching node is dropped together with its whole
 * subtree.
 */
const withoutNode = (tree: Tree, id: string): Tree =>
  tree
    .filter(({ _id }) => _id !== id)
    .map((node) => (node.children ? { ...node, children: withoutNode(node.children, id) } : node));

/** Takes all groups below it along. */
export function removeSubCreatorGroup(tree: Tree, group: CreatorGroupRecord): Thunk<TreeUpdate> {
  const remaining = withoutNode(tree, group._id);
  return saveAndStore(remaining, remaining, group);
}

/**
 * The tree itself is not edited here; the action carries only the id of the node to toggle.
 */
export const toggleTreeNodeExpandedStatusForCreatorGroup = (groupId: string) =>
  localThunk({ type: TOGGLE_TREE_NODE_EXPAND_STATUS_FOR_CREATOR_GROUP, payload: groupId });
