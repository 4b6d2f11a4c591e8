import { expect, it } from 'vitest';
import { initialState } from '../state/rootState';
import { behavioralBadgesNotAknowledged, getCategoryBadgesDataList, isBadgeActive } from './badges';

it('counts the badges of each category that is known', () => {
  const badge = (_id: string, _categoryId: string) => ({ _id, _categoryId });
  const badges = { a: badge('a', 'x'), b: badge('b', 'gone'), c: badge('c', 'y'), d: badge('d', 'x') };
  const categories = {
    x: { _id: 'x', name: 'Tools' },
    y: { _id: 'y', name: 'Sales' },
    z: { _id: 'z', name: 'A' },
  };
  const state = {
    ...initialState,
    badges: { ...initialState.badges, badges },
    categories: { ...initialState.categories, categories },
  };
  expect(getCategoryBadgesDataList(state)).toEqual([
    { categoryId: 'y', category: categories.y, progress: 1 },
    { categoryId: 'x', category: categories.x, progress: 2 },
  ]);
});

it('lets a badge go that was read on the device', () => {
  const badgesCustom = { a: { _id: 'a' }, b: { _id: 'b' }, c: { _id: 'c', acknowledged: true } };
  const badges = { ...initialState.badges, badgesCustom, badgesToMarkAsRead: { a: 'a' } };
  expect(behavioralBadgesNotAknowledged({ ...initialState, badges })).toEqual([badgesCustom.b]);
});

it('tells by rule which badges are earned', () => {
  const granted = [
    { _id: 'r', ruleType: 'certifCapsule', _badgeId: 'a' },
    { _id: 's', ruleType: 'battles' },
  ];
  expect(isBadgeActive(granted, { _id: 'a' })).toBe(true);
  expect(isBadgeActive(granted, { _id: 'b', ruleType: 'certifCapsule' })).toBe(false);
  expect(isBadgeActive(granted, { _id: 'b', ruleType: 'battles' })).toBe(true);
  expect(isBadgeActive([], { _id: 'a' })).toBe(false);
});
