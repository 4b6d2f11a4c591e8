/*
 * Keeps the member's creator groups as one nested tree and lets the console read it, add to it,
 * change one group or replace it whole. Edits do not touch the tree in place: replaced builds a
 * new tree with one group swapped, asStored works out the parent ids again from the nesting, and
 * the result is assigned to the member. Lookups flatten the tree first, so a group is found at any
 * depth.
 */
import { Type } from '@sinclair/typebox';
import type { CreatorGroup } from '../../content/member';
import { Refusal } from '../../route';
import { newId } from '../../state';
import { type Member, memberRoute } from './member';
import { named, newRecord, storedRecord } from './table';

type Tree = readonly CreatorGroup[];

const group = { name: Type.String({ minLength: 1 }), uniqueName: Type.Optional(Type.String()) };

const node = Type.Recursive((self) => storedRecord({ ...group, children: Type.Optional(Type.Array(self)) }));

/**
 * Puts a group before those below it: A holding B and C, followed by D, gives A, B, C, D. The
 * groups still carry their children.
 */
const flatten = (tree: Tree): Tree => tree.flatMap((each) => [each, ...flatten(each.children ?? [])]);

export function findCreatorGroup(member: Member, id: string | undefined): CreatorGroup {
  const found = flatten(member.creatorGroups).find(({ _id }) => _id === id);
  if (!found) throw new Refusal(404);
  return found;
}

/** Without what only the tree view needs; each group names all those above it. */
const asStored = (tree: Tree, _parentIds: readonly string[] = []): Tree =>
  tree.map(({ title: _title, expanded: _expanded, temp: _temp, children, ...fields }) => ({
    ...fields,
    _parentIds,
    ...(children && { children: asStored(children, [..._parentIds, fields._id]) }),
  }));

/**
 * The matching group is swapped whole, so the caller has to put the children into changed, or the
 * groups below are lost. If no id matches, the tree comes back with the same groups.
 */
const replaced = (tree: Tree, changed: CreatorGroup): Tree =>
  tree.map((each) =>
    each._id === changed._id
      ? changed
      : { ...each, children: each.children && replaced(each.children, changed) },
  );

function create(member: Member, fields: object, parent?: CreatorGroup): CreatorGroup {
  const made = { ...fields, _id: newId() };
  // The new group goes last, among the parent's children or at the top. A group made under B,
  // which is itself under A, gets the _parentIds A, B.
  member.creatorGroups = asStored(
    parent
      ? replaced(member.creatorGroups, { ...parent, children: [...(parent.children ?? []), made] })
      : [...member.creatorGroups, made],
  );
  // Looked up again because asStored builds new objects, and made has no _parentIds.
  return findCreatorGroup(member, made._id);
}

export const creatorGroupRoutes = [
  memberRoute('GET', { path: '/member/creator-groups' }, ({ member }) => member.creatorGroups),
  memberRoute('POST', { path: '/member/creator-groups', body: newRecord(group) }, ({ member, body }) =>
    create(member, body),
  ),
  memberRoute(
    'POST',
    { path: '/member/creator-groups/:id/add', body: newRecord(group) },
    ({ member, params, body }) => create(member, body, findCreatorGroup(member, params.id)),
  ),
  // The groups below it change with the whole tree only.
  memberRoute(
    'PUT',
    { path: '/member/creator-groups/:id', body: storedRecord(group) },
    ({ member, params, body }) => {
      // The present children are put over whatever the body says about them. The lookup also
      // refuses an unknown id before anything is assigned.
      const { children } = findCreatorGroup(member, params.id);
      member.creatorGroups = asStored(
        replaced(member.creatorGroups, { ...named(params.id, body), children }),
      );
      return findCreatorGroup(member, params.id);
    },
  ),
  memberRoute(
    'POST',
    {
      path: '/member/creator-groups/:id/check-unique-name-uniqueness',
      body: Type.Object({ uniqueName: Type.String() }, { additionalProperties: false }),
    },
    ({ member, params, body }) => ({
      available: flatten(member.creatorGroups).every(
        ({ _id, uniqueName }) => _id === params.id || uniqueName !== body.uniqueName,
      ),
    }),
  ),
  memberRoute(
    'POST',
    {
      path: '/member/creator-groups/updateTree',
      body: Type.Object(
        { tree: Type.Array(node), idsToRemove: Type.Optional(Type.String()) },
        { additionalProperties: false },
      ),
    },
    ({ member, body }) => {
      // Groups left out of the sent tree are gone afterwards, and any _parentIds sent with it give
      // way to those worked out from the nesting.
      member.creatorGroups = asStored(body.tree);
      return member.creatorGroups;
    },
  ),
];
