import { type ComponentType, type ReactNode, useLayoutEffect, useState } from 'react';
import { Provider, useStore } from 'react-redux';
import { restingStore } from './restingStore';
import { useHasFocus } from './useHasFocus';

/**
 * Around a page that stays mounted under others. While it is out of sight no selector below runs, not even in shared
 * cards: each keeps what it last read and catches up when the page comes back. Thunks always see the present state.
 */
export function RestWhenCovered({ children }: { readonly children: ReactNode }) {
  const source = useStore();
  const [{ store, setResting }] = useState(() => restingStore(source));
  const hasFocus = useHasFocus();
  useLayoutEffect(() => setResting(!hasFocus), [hasFocus, setResting]);
  return <Provider store={store}>{children}</Provider>;
}

/** Makes a whole screen rest while it is covered. */
export const resting =
  <Props extends object>(Screen: ComponentType<Props>) =>
  (props: Props) => (
    <RestWhenCovered>
      <Screen {...props} />
    </RestWhenCovered>
  );
