/*
 * Derives the views of the stored creator groups: the root list, the sorted tree for display, a
 * flat index by id, and the acting authorisation's group with the roots below it. All of them
 * start from the same slice of the state and are memoised by reselect, so they recompute only when
 * their inputs change.
 */
import { createSelector } from 'reselect';
import { type Collection, filterValues, keyBy, valuesOf } from '../../common/collection';
import { compareText } from '../../common/order';
import type { ById } from '../../state/status';
import type { Maybe } from '../ids';
import { accessingAccount } from '../rights/account';
import type { ConsoleState } from '../state';
import type { CreatorGroupNode, CreatorGroupRecord } from './records';
import { flattenCreatorGroups } from './tree';

const storedGroups = (state: ConsoleState) => state.memberCreatorGroups?.creatorGroups;

/**
 * Stays undefined while the state holds no groups, which keeps that case apart from an empty list.
 */
export const selectRootGroups = createSelector([storedGroups], (groups) => groups && valuesOf(groups));

/**
 * The id settles the order of groups with equal names: "b" with id "x" gives "BX". A group without
 * a name sorts by its id alone.
 */
const sortKey = ({ name, _id }: CreatorGroupRecord): string => `${name ?? ''}${_id}`.toUpperCase();

function forDisplay(
  groups: Maybe<Collection<CreatorGroupRecord>>,
  expandedById: Maybe<ById<boolean>>,
): readonly CreatorGroupNode[] {
  // The record's own `expanded` is taken out and dropped, so that the status map alone decides
  // what is open. A group missing from the map gets no `expanded` field at all, while a stored
  // false is kept.
  const decorate = ({ children, expanded: _stored, ...group }: CreatorGroupRecord): CreatorGroupNode => {
    const expanded = expandedById?.[group._id];
    return {
      ...group,
      title: group.name,
      ...(expanded !== undefined && { expanded }),
      ...(children && { children: forDisplay(children, expandedById) }),
    };
  };
  // `map` makes a new array, so the sort in place does not touch the state.
  return valuesOf(groups)
    .map(decorate)
    .sort((a, b) => compareText(sortKey(a), sortKey(b)));
}

/** The tree as the tree view shows it. */
export const memberCreatorGroups = createSelector(
  [storedGroups, (state: ConsoleState) => state.memberCreatorGroups?.treeNodeExpandedStatusByCreatorGroupId],
  forDisplay,
);

/** The groups of all depths by id, in the order of their names. */
export const memberCreatorGroupsAsList = createSelector([storedGroups], (groups) =>
  keyBy(
    [...flattenCreatorGroups(groups)].sort((a, b) => compareText(a.name, b.name)),
    '_id',
  ),
);

/** The group of the acting authorisation, with the member's root groups below it. */
export const getParentGroup = createSelector(
  [
    (state: ConsoleState) =>
      accessingAccount(state, null, state.appContext.actingAuthorisationId)?.creatorGroup,
    memberCreatorGroupsAsList,
  ],
  (parent, groups): CreatorGroupRecord | undefined =>
    parent
      ? { ...parent, children: filterValues(groups, ({ _parentIds }) => !_parentIds?.length) }
      : undefined,
);
