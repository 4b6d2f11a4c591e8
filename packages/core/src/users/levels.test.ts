import { expect, it } from 'vitest';
import { getAvatarGain } from './avatars';
import { getLevelInfo } from './badgeLevels';

it.each([
  [0, 'Beginner', 0],
  [5, 'Apprentice', 0],
  [7, 'Apprentice', 40],
  [19, 'Pro', 90],
  [23, 'Expert', 20],
  [35, 'Master', 0],
  [99, 'Genius', 97.5],
  [100, 'Alien', 100],
])('%i badges make a %s at %d percent', (count, level, progress) => {
  expect(getLevelInfo(count)).toEqual({ level, progress });
});

it.each([
  ['inside a level', 200, 40, { before: 30, arc: 20 }],
  ['into a new level', 150, 80, { before: 0, arc: 25 }],
  ['more than the profile has', 120, 500, { before: 0, arc: 10 }],
])('points won %s', (_, points, won, gain) => {
  expect(getAvatarGain(points, won, { _id: 'a', points: 100 }, { _id: 'b', points: 300 })).toEqual(gain);
});
