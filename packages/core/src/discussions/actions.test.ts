import { configureStore } from '@meridane/app/state/configureStore';
import { buildReducers } from '@meridane/app/state/reducers';
import type { Middleware } from 'redux';
import { beforeEach, expect, it } from 'vitest';
import { CHOOSE_EDIT_DISCUSSION, START_ADD_DISCUSSION } from '../state/actionTypes';
import { type AppStore, setStore } from '../state/store';
import { addDicussion } from './actions';
import { createDiscussion } from './factories';

let store: AppStore;
let actions: unknown[];

beforeEach(() => {
  actions = [];
  const record: Middleware = () => (next) => (action) => {
    actions.push(action);
    return next(action);
  };
  store = configureStore([record])(buildReducers());
  setStore(store);
});

it('goes on with the one discussion being written, and lets the user pick among several', () => {
  const add = (force: boolean) => store.dispatch(addDicussion('u', { _id: 'l' }, null, force, ''));
  const inCreation = () => Object.keys(store.getState().comment.discussions).length;
  add(false);
  add(true);
  expect(inCreation()).toBe(1);
  const second = createDiscussion('u', { _id: 'l' }, null, '');
  store.dispatch({ type: START_ADD_DISCUSSION, discussion: second });
  add(false);
  expect(actions.at(-1)).toEqual({ type: CHOOSE_EDIT_DISCUSSION });
  add(true);
  expect(inCreation()).toBe(3);
});
