import { expect, test } from 'vitest';
import { pickAt } from './draw';

const choices = ['Battles', 'Settings', 'Home'].map((name, i) => ({ name, weight: 1 + 4 * i, value: name }));
const pickAll = (from: typeof choices) =>
  Array.from({ length: 1000 }, (_, turn) => pickAt(`home ${turn}`, from));

test('an occasion picks by weight, and the same again where another choice is missing', () => {
  const picks = pickAll(choices);
  const counts = choices.map(({ value }) => picks.filter((pick) => pick === value).length);
  for (const [i, { weight }] of choices.entries())
    expect(Math.abs(counts[i] - (1000 * weight) / 15)).toBeLessThan(50);

  const without = pickAll(choices.slice(1));
  expect(without.filter((pick, turn) => picks[turn] !== 'Battles' && pick !== picks[turn])).toEqual([]);
});
