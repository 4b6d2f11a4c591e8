import { afterEach, expect, it } from 'vitest';
import { newClientId, setClientIds } from './clientId';
import { setRandom, shuffle } from './random';

afterEach(() => {
  setRandom();
  setClientIds();
});

it('shuffles without losing an entry, as chance tells', () => {
  setRandom(() => 0);
  expect(shuffle([1, 2, 3])).toEqual([3, 1, 2]);
  setRandom(() => 0.999);
  expect(shuffle([1, 2, 3])).toEqual([1, 2, 3]);
});

it('gives every order the same chance', () => {
  const counts = new Map<string, number>();
  let seed = 1;
  setRandom(() => {
    seed = (seed * 48271) % 2147483647;
    return seed / 2147483647;
  });
  for (let i = 0; i < 6000; i++) {
    const order = shuffle(['a', 'b', 'c']).join('');
    counts.set(order, (counts.get(order) ?? 0) + 1);
  }
  expect(counts.size).toBe(6);
  for (const count of counts.values()) expect(Math.abs(count - 1000)).toBeLessThan(150);
});

it('makes client ids that differ and begin with c', () => {
  const ids = Array.from({ length: 1000 }, newClientId);
  expect(new Set(ids).size).toBe(1000);
  for (const id of ids) expect(id).toMatch(/^c[0-9a-z]{28}$/);
  setClientIds(() => 'c1');
  expect(newClientId()).toBe('c1');
});
