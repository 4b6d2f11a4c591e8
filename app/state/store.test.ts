/*
 * Checks the store as configureStore builds it from the reducers: an action that no slice handles
 * must leave the very same state object, a dispatched function runs as a thunk, and the two tables
 * of action types must not collide.
 */
import * as core from '@meridane/core/state/actionTypes';
import * as app from '@meridane/core/state/appActionTypes';
import { startAction } from '@meridane/core/state/lifecycle';
import { initialState } from '@meridane/core/state/rootState';
import { expect, it } from 'vitest';
import { configureStore } from './configureStore';
import { buildReducers } from './reducers';

it('gives the same state back for an action that no slice handles', () => {
  const store = configureStore()(buildReducers());
  expect(store.getState()).toBe(initialState);
  // toBe compares identity, so a reducer that copied its slice without a change would fail here.
  store.dispatch(startAction(core.FETCH_TRACK, undefined));
  expect(store.getState()).toBe(initialState);
});

it('runs thunks with the state and gives back what they return', () => {
  const store = configureStore()(buildReducers());
  expect(store.dispatch((_dispatch, getState) => getState())).toBe(initialState);
});

it('has one action for each value, and only the login and the logout in both tables', () => {
  const values = Object.values(core);
  expect(new Set(values).size).toBe(values.length);
  const both = Object.values(app).filter((value) => (values as string[]).includes(value));
  expect(both).toEqual(['LOGIN', 'LOGOUT']);
});
