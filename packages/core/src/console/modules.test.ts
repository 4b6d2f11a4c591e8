/*
 * Checks the consoleModules table from two sides. The first test compares it with the folder on
 * disk, so that a new file is not forgotten; the second calls the selectors on three nearly empty
 * states.
 */
import { readdirSync } from 'node:fs';
import { expect, test } from 'vitest';
import { initialState } from '../state/rootState';
import { consoleModules } from './modules';
import { actingUnder, stateWith } from './testing';

test('the table has every module of every subject', () => {
  const folder = new URL('.', import.meta.url);
  // Takes files exactly one folder deep: rights/account.ts becomes rights/account, while
  // modules.ts has no folder and a .test.ts name has a dot that \w does not match.
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((file) => /^\w+\/\w+\.ts$/.test(file))
    .map((file) => file.replace('.ts', ''));
  const listed = Object.entries(consoleModules).flatMap(([subject, modules]) =>
    Object.keys(modules).map((name) => `${subject}/${name}`),
  );
  // Types, and helpers that reach the bundle through the others.
  const inner = /\/(records|testing|family|sortRows|pagePlace|preparation|addresses|difference|recorded)$/;
  // Only files missing from the table count. The table may list more, such as tips/consoleTable,
  // which lives outside this folder.
  expect(files.filter((file) => !inner.test(file) && !listed.includes(file))).toEqual([]);
});

const emptySlices = {
  memberUserProfile: {},
  memberConfig: { data: {} },
  memberLesson: {},
  memberTracks: {},
  memberCreatorGroups: {},
};

test.each([
  ['the app’s own state', initialState],
  ['empty slices', stateWith(emptySlices)],
  ['an empty authorisation', actingUnder({}, emptySlices)],
])('on %s no selector throws, and each gives the same answer twice', (_, state) => {
  const { rights, config, creatorGroups, categories, lessons, tracks } = consoleModules;
  // These two are left out because the sweep calls each function with the state as its only
  // argument.
  const { rightOf: _maker, getUserDisplayImage: _ofRecord, ...account } = rights.account;
  const selectors = [
    account,
    rights.editionSelectors,
    rights.diffusionSelectors,
    rights.animationSelectors,
    rights.statisticsSelectors,
    config.selectors,
    creatorGroups.selectors,
    categories.selectors,
    lessons.selectors,
    lessons.lists,
    tracks.selectors,
  ].flatMap((module) => Object.entries(module));
  const answers = () => selectors.map(([, select]) => Reflect.apply(select, null, [state]));
  const [first, second] = [answers(), answers()];
  // Compared by identity, so a selector that builds an equal but new object at each call is found.
  const unsteady = selectors.filter((_, i) => first[i] !== second[i]);
  expect(unsteady.map(([name]) => name)).toEqual(['getGroupMappingsConfigByGroupId']);
  // nbDicussions needs a record besides the state, so it is called by hand.
  expect(lessons.discussions.nbDicussions(state, { _id: 'a' })).toBe(0);
});
