/*
 * Checks ratings through their labels. Neighbouring levels can share one: "summer26" rates 4, but
 * a 3 would read "Weak" too.
 */
import { expect, test } from 'vitest';
import { passwordStrengthLevels, ratePassword } from './passwordStrength';

test('a password is the stronger the longer one would have to guess', () => {
  const labels = ['aaaaaaaaaa', 'abcdefg1', 'summer26', 'Orlanta-2025', 'correct Horse 7 battery!'].map(
    (password) => passwordStrengthLevels()[ratePassword(password) - 1]?.label,
  );
  expect(labels).toEqual(['Very weak', 'Very weak', 'Weak', 'Strong', 'Unbelievably strong']);
  expect(ratePassword('')).toBe(0);
});
