import { legacy_createStore } from 'redux';
import { expect, test } from 'vitest';
import { restingStore } from './restingStore';

test('a resting store keeps what it showed, still dispatches, and catches up in one step', () => {
  const source = legacy_createStore((count: number = 0, { type }) => (type === 'add' ? count + 1 : count));
  const { store, setResting } = restingStore(source);
  const seen: number[] = [];
  const release = store.subscribe(() => seen.push(store.getState()));
  const add = () => store.dispatch({ type: 'add' });

  add();
  setResting(true);
  add();
  setResting(true);
  add();
  expect([store.getState(), source.getState()]).toEqual([1, 3]);
  setResting(false);
  add();
  release();
  add();
  expect(seen).toEqual([1, 3, 4]);
});
