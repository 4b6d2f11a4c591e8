import { expect, test } from 'vitest';
import { keyBy } from '../common/collection';
import { initialState } from '../state/rootState';
import { getCategoryBadgeLevel } from './badgeLevels';
import type { BadgeRuleRecord, CustomBadgeRecord } from './badgeRecords';
import { getBadgeImageFromCondition, getBadgeRules, getCertificationBadgeRules } from './badgeRules';

const stateWith = (rules: readonly BadgeRuleRecord[], granted: readonly CustomBadgeRecord[] = []) => ({
  ...initialState,
  badgeRules: { ...initialState.badgeRules, badgeRules: keyBy(rules, '_id') },
  badges: { ...initialState.badges, badgesCustom: keyBy(granted, '_id') },
});
const certificate = (_id: string) => ({ _id, type: 'certification', ruleType: 'certifCapsule' });

test('all badges are listed, but only the certifications that the learner holds', () => {
  const draw = { _id: 'draw', ruleType: 'battleDraw' };
  const granted = [{ _id: 'g', ruleType: 'certifCapsule', _badgeId: 'held' }];
  const state = stateWith([draw, certificate('held'), certificate('other')], granted);
  expect(getBadgeRules(state)).toEqual({ draw });
  expect(getCertificationBadgeRules(state)).toEqual({ held: certificate('held') });
  expect(getCertificationBadgeRules(stateWith([draw]))).toEqual({});
  expect([getBadgeRules(stateWith([])), getCertificationBadgeRules(stateWith([]))]).toEqual([null, null]);
});

test.each([
  [undefined, true, 'site'],
  [undefined, false, 'grey'],
  ['certification', false, 'site'],
])('the picture of a rule of type %s, earned: %s, is the %s one', (type, isActive, url) => {
  const images = (['original', 'site'] as const).map((size) => ({ type: size, url: size }));
  const rule = { _id: 'r', type, images, imagesDisabled: [{ type: 'original', url: 'grey' } as const] };
  expect(getBadgeImageFromCondition(rule, isActive)).toBe(url);
});

test.each([
  [undefined, 'None', 0],
  [0, 'None', 0],
  [1, 'Beginner', 20],
  [5, 'Apprentice', 0],
  [80, 'Genius', 50],
  [130, 'Alien', 100],
])('%s badges of a category make the level %s, at %i per cent', (count, text, percentage) => {
  expect(getCategoryBadgeLevel(count)).toEqual({ text, percentage });
});
