import type { Store } from 'redux';

export interface RestingStore<S> {
  /** Dispatches as ever; while it rests, it shows the state of before and tells nobody of changes. */
  readonly store: Store<S>;
  readonly setResting: (isResting: boolean) => void;
}

/** A proxy of a store that can be put to rest. */
export function restingStore<S>(source: Store<S>): RestingStore<S> {
  let kept: { readonly state: S } | undefined;
  const listeners = new Set<() => void>();
  return {
    store: {
      ...source,
      getState: () => (kept ? kept.state : source.getState()),
      subscribe: (listener) => {
        listeners.add(listener);
        const release = source.subscribe(() => kept || listener());
        return () => {
          listeners.delete(listener);
          release();
        };
      },
    },
    setResting: (isResting) => {
      if (isResting === !!kept) return;
      kept = isResting ? { state: source.getState() } : undefined;
      if (!isResting) for (const listener of listeners) listener();
    },
  };
}
