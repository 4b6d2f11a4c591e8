import type { RootState } from './rootState';

/** Dispatched once at start-up with the stored state. */
export const REHYDRATE_STATE = 'REHYDRATE_STATE';

/** What was stored, by slice; a slice that was not stored is absent. */
export type StoredState = { readonly [K in keyof RootState]?: Partial<RootState[K]> };
