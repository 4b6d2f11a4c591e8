/*
 * Tests creator groups in two parts. The first runs the selectors and tree functions on a small
 * hand-made state; the second dispatches thunks against a console with a test server and compares
 * the local tree with what the server holds. Saves finish after the local edit, so the server's
 * side is polled while the local side is checked directly.
 */
import { answerTo, openConsole } from '@meridane/tests/openConsole';
import { run } from '@meridane/tests/openStore';
import { describe, expect, it } from 'vitest';
import { SEND_UPDATE_CREATOR_GROUP_TREE } from '../../state/actionTypes';
import { reject } from '../../state/lifecycle';
import { actingUnder, stateWith } from '../testing';
import type { CreatorGroupRecord } from './records';
import { getParentGroup, memberCreatorGroups, memberCreatorGroupsAsList } from './selectors';
import {
  checkCreatorGroupUniqueName,
  createNewCreatorGroup,
  fetchCreatorGroups,
  updateCreatorGroupById,
} from './thunks';
import * as tree from './tree';
import { addSubCreatorGroup, removeSubCreatorGroup, updateCreatorGroupTree } from './treeEdits';

/**
 * Depth first, so a parent's name stands directly before those of its descendants.
 */
const namesOf = (groups: Parameters<typeof tree.flattenCreatorGroups>[0]) =>
  tree.flattenCreatorGroups(groups).map(({ name }) => name);

describe('the tree', () => {
  // The fixture nests `leaf` in `z` and `z` in `x`. `_parentIds` lists every ancestor, not just
  // the nearest, and the counts further down rely on that.
  const leaf = { _id: 'l', name: 'leaf', _parentIds: ['x', 'z'] };
  const z = { _id: 'z', name: 'Z', _parentIds: ['x'], children: [leaf] };
  // This stored `expanded` must not reach the view: the expected value for `a` is undefined,
  // because only the status map in the slice counts.
  const a = { _id: 'a', name: 'a', _parentIds: ['x'], expanded: true };
  // This name differs from that of `x` only in case, so the ids decide: the keys are "BY" here and
  // "BX" there, which puts `x` first although it comes second in the state.
  const upper = { _id: 'y', name: 'B' };
  // The children are an object here and an array in `z`, so both forms of a collection are
  // covered.
  const lower: CreatorGroupRecord = { _id: 'x', name: 'b', _parentIds: [], children: { z, a } };
  const slices = {
    memberCreatorGroups: {
      creatorGroups: [upper, lower],
      treeNodeExpandedStatusByCreatorGroupId: { x: true },
    },
  };

  it('is shown by name and id, whatever the case, and open where the view says so', () => {
    const shown = memberCreatorGroups(stateWith(slices));
    expect(tree.flattenCreatorGroups(shown).map(({ title, expanded }) => [title, expanded])).toEqual([
      ['b', true],
      ['a', undefined],
      ['Z', undefined],
      ['leaf', undefined],
      ['B', undefined],
    ]);
    expect(shown[0].children).toBeInstanceOf(Array);
  });

  it('is flattened, searched and counted', () => {
    const flat = memberCreatorGroupsAsList(stateWith(slices));
    // Unlike in the tree view, case matters here: the names B, Z, a, b, leaf put the capitals
    // first.
    expect(Object.keys(flat)).toEqual(['y', 'z', 'a', 'x', 'l']);
    // `toEqual` ignores the order of keys, so this holds although the index is built depth first
    // and not by name.
    expect(tree.indexedCreatorGroup([upper, lower])).toEqual(flat);
    expect(tree.getCreatorGroupAllChildren(lower)).toEqual([z, leaf, a]);
    expect(tree.creatorGroupById([lower], 'z')).toBeUndefined();
    // All five groups count for the account. `x` is named as a parent by `z`, `a` and `leaf`, and
    // `z` by `leaf` alone. The function does not descend, so it needs the flat list.
    expect(tree.creatorGroupsChildrenNumberByCreatorGroupId(flat)).toEqual({
      __MAIN_ACCOUNT__: 5,
      x: 3,
      z: 1,
    });
  });

  it('hangs below the group of the acting authorisation', () => {
    expect(getParentGroup(actingUnder({}, slices))).toBeUndefined();
    // The group's own child `leaf` is replaced by the root groups. A missing `_parentIds`, as in
    // `y`, and an empty one, as in `x`, both mark a root.
    expect(
      getParentGroup(actingUnder({}, slices, { creatorGroup: { _id: 'top', children: [leaf] } })),
    ).toEqual({
      _id: 'top',
      children: { y: upper, x: lower },
    });
  });

  it.each([
    [[], false],
    [[{ _id: 'other' }], undefined],
    [[{ _id: 'lesson' }], { _id: 'lesson' }],
  ])('with the bookmarks %j gives %j for a lesson', (lessons, expected) => {
    expect(
      tree.hasCreatorGroupBookmarkedCapsule({ _id: 'g', bookmarkedContent: { lessons } }, 'lesson'),
    ).toEqual(expected);
  });
});

describe('on the server', () => {
  const UPDATE = 'POST /member/creator-groups/updateTree';

  async function openTree() {
    const opened = await openConsole();
    await run(fetchCreatorGroups());
    const shown = () => memberCreatorGroups(opened.state());
    // Reads the state anew on each call, so a group fetched this way reflects the edits made
    // before the call, not after it.
    const named = (name: string) =>
      tree.flattenCreatorGroups(shown()).filter((group) => group.name === name)[0];
    return { ...opened, shown, named };
  }

  it('single groups are created, renamed and checked', async () => {
    const { shown, named } = await openTree();
    // The server's answer is needed because it carries the id that the next calls put in their
    // paths.
    const depots = await answerTo(createNewCreatorGroup(null, { name: 'Depots' }));
    await run(createNewCreatorGroup(depots, { name: 'North', uniqueName: 'north' }));
    await run(updateCreatorGroupById({ ...depots, name: 'A depot' }));
    await run(fetchCreatorGroups());
    expect(namesOf(shown()).slice(0, 2)).toEqual(['A depot', 'North']);
    expect(named('North')._parentIds).toEqual([depots._id]);
    expect(
      await answerTo(checkCreatorGroupUniqueName({ creatorGroup: depots, uniqueName: 'north' })),
    ).toEqual({ available: false });
  });

  it('groups are added and removed at any depth, on a copy of the tree', async () => {
    const { dispatch, server, member, shown, named, types } = await openTree();
    const given = shown();
    // A deep copy, since comparing `given` with itself could not reveal a change made in place.
    const before = structuredClone(given);

    const stored = dispatch(addSubCreatorGroup(given, named('Garden centres'), 'Roses', 'roses'))?.data;
    expect(given).toEqual(before);
    expect(types().slice(-2)).toEqual(['SEND_UPDATE_CREATOR_GROUP_TREE', 'UPDtATE_LOCAL_CREATOR_GROUPS']);
    const roses = named('Roses');
    expect(tree.indexedCreatorGroup(stored)[named('Garden centres')._id]).toMatchObject({
      expanded: true,
      children: { [roses._id]: { temp: true } },
    });
    // The given tree comes from the selector that adds `title`, and the stored one must have lost
    // it again.
    expect(JSON.stringify(stored)).not.toContain('"title"');
    await expect
      .poll(() => namesOf(member.creatorGroups))
      .toEqual(['Head office', 'Shops', 'Garden centres', 'Roses']);

    // `Roses` was read from the state while still marked `temp`, so its removal sends the new tree
    // without an id.
    dispatch(removeSubCreatorGroup(shown(), roses));
    await expect.poll(() => namesOf(member.creatorGroups)).not.toContain('Roses');
    const shops = named('Shops');
    dispatch(removeSubCreatorGroup(shown(), shops));
    expect(namesOf(shown())).toEqual(['Head office']);
    await expect.poll(() => namesOf(member.creatorGroups)).toEqual(['Head office']);
    // The three requests are the addition, the removal of the temporary group and the removal of
    // `Shops`. The last one names only `Shops`, although `Garden centres` disappears with it.
    expect(server.received(UPDATE).map(({ body }) => Reflect.get(Object(body), 'idsToRemove'))).toEqual([
      undefined,
      undefined,
      shops._id,
    ]);
  });

  it('a refused edit stays; one below an unknown parent, or a replaced tree, sends nothing', async () => {
    const { dispatch, server, shown, named, last } = await openTree();
    server.disturb(UPDATE, { kind: 'refuse', status: 409 });

    expect(dispatch(addSubCreatorGroup(shown(), { _id: 'unknown' }, 'Lost', 'lost'))).toBeUndefined();
    dispatch(updateCreatorGroupTree(shown().slice(0, 1)));
    dispatch(addSubCreatorGroup(shown(), named('Head office'), 'Legal', 'legal'));
    await expect.poll(() => last(reject(SEND_UPDATE_CREATOR_GROUP_TREE))?.payload.status).toBe(409);

    expect(namesOf(shown())).toEqual(['Head office', 'Legal']);
    // Three edits were dispatched, but only the addition of `Legal` reaches the server: the
    // unknown parent ends the first early, and the second is local.
    expect(server.received(UPDATE)).toHaveLength(1);
  });
});
