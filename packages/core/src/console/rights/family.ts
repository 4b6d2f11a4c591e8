import type { Maybe } from '../ids';
import type { RightsFamily } from './records';

export const isEnabled = <F extends RightsFamily>(rights: Maybe<F>): rights is F => rights?.enabled === true;

/** Makes the predicates of one family: each is false for a family that is missing or not enabled. */
export const predicateOf =
  <F extends RightsFamily>() =>
  <A extends readonly unknown[]>(test: (rights: F, ...more: A) => unknown) =>
  (rights: Maybe<F>, ...more: A): boolean =>
    isEnabled(rights) && !!test(rights, ...more);
