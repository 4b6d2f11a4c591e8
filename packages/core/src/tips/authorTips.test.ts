import { afterEach, expect, it } from 'vitest';
import { setClock } from '../common/clock';
import { initialState, type RootState } from '../state/rootState';
import * as lists from './editList';
import { cleanupTipForPublication } from './publication';
import type { TipRecord } from './records';

afterEach(() => setClock());

const stateOf = (tips: readonly TipRecord[], tempTips: readonly TipRecord[] = []): RootState => ({
  ...initialState,
  memberTips: {
    ...initialState.memberTips,
    tips: Object.fromEntries(tips.map((tip) => [tip.cid, tip])),
    tempTips: Object.fromEntries(tempTips.map((tip) => [tip.cid, tip])),
  },
});
const cids = (tips: readonly TipRecord[]) => tips.map(({ cid }) => cid);

it('lists an author’s tips by what has become of them, as they stand on the device', () => {
  const sent = (cid: string, updatedAt: string, validationStatus?: TipRecord['validationStatus']) =>
    ({ cid, updatedAt, validationStatus, status: 'completed' }) as const;
  const state = stateOf(
    [
      sent('old', '2026-01-01', 'validated'),
      sent('new', '2026-03-01', 'validated'),
      { cid: 'own', status: 'validated', updatedAt: '2026-02-01' },
      sent('waiting', '2026-01-01', 'pending'),
      sent('refused', '2026-01-01', 'refused'),
      sent('unknown', '2026-01-01'),
    ],
    [
      { ...sent('refused', '2026-01-01', 'refused'), notion: { name: 'Better' } },
      { cid: 'untouched', status: 'draft' },
      { cid: 'draft', status: 'draft', localUpdatedAt: 1 },
      { cid: 'later', status: 'draft', localUpdatedAt: 2 },
    ],
  );
  expect(cids(lists.getDraftTipsList(state))).toEqual(['later', 'draft']);
  expect(cids(lists.getValidatedTipsList(state))).toEqual(['new', 'own', 'old']);
  expect(cids(lists.getNeedValidationTipsList(state))).toEqual(['waiting']);
  expect(lists.getRefusedTipsList(state).map(({ notion }) => notion?.name)).toEqual(['Better']);
});

it('counts a tip as new for one day by the calendar', () => {
  const clientCreatedAt = new Date(2026, 2, 1, 12).getTime();
  const tip = { cid: 'a', status: 'validated', updatedAt: '2026', clientCreatedAt } as const;
  const state = stateOf([tip, { ...tip, cid: 'b', clientCreatedAt: clientCreatedAt + 1 }]);
  const newOnes = () => lists.getValidatedTipsCreatedDuringTheDay(state);
  setClock(() => clientCreatedAt);
  const first = newOnes();
  expect(cids(first)).toEqual(['a', 'b']);
  setClock(() => new Date(2026, 2, 2, 12).getTime() - 1);
  expect(newOnes()).toBe(first);
  setClock(() => new Date(2026, 2, 2, 12).getTime());
  expect(cids(newOnes())).toEqual(['b']);
});

it('finds a tip whatever the accents and capitals of its title', () => {
  const tips = ['Été', 'été indien', 'L’ete', 'hiver'].map((name) => ({ cid: name, notion: { name } }));
  expect(cids(lists.selectTipsFromSearch(tips, 'ete'))).toEqual(['Été', 'été indien', 'L’ete']);
  expect(lists.selectTipsFromSearch(tips, 'ÉTÉ', 2)).toHaveLength(2);
  expect(lists.selectTipsFromSearch(tips, '')).toBe(tips);
});

it('sends a refused tip as a new one, without what only the device knows', () => {
  setClock(() => 5);
  const tip: TipRecord = {
    cid: 'a',
    tipsType: 'information',
    status: 'completed',
    validationStatus: 'refused',
    localUpdatedAt: 3,
    _canBePublished: true,
    notion: {
      _id: 'local-n',
      name: 'Roses',
      icons: [{ type: 'original', url: 'https://a', localUrl: '/a' }],
      quizz: { questions: [{ _id: 'local-q', title: 'When?' }] },
    },
  };
  const sent = cleanupTipForPublication(tip);
  expect(JSON.parse(JSON.stringify(sent))).toEqual({
    cid: 'a',
    tipsType: 'information',
    status: 'completed',
    clientCreatedAt: 5,
    notion: {
      name: 'Roses',
      icons: [{ type: 'original', url: 'https://a' }],
      quizz: { questions: [{ title: 'When?' }] },
    },
  });
  expect(cleanupTipForPublication({ ...tip, validationStatus: 'validated' }).validationStatus).toBe(
    'validated',
  );
});
