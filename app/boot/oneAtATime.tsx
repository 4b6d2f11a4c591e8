import { useSubjectValue } from '@meridane/mobile-components/components/state/useSubjectValue';
import { type ComponentType, useEffect, useLayoutEffect, useState } from 'react';
import { BehaviorSubject } from 'rxjs';

/** Those that draw the app or are to, the oldest first. */
const roots = new BehaviorSubject<readonly symbol[]>([]);

const leave = (root: symbol) => roots.next(roots.value.filter((other) => other !== root));

/** Whether this root draws the app: the newest one does, once the one before has cleaned up. */
function useTurn(): boolean {
  const [own] = useState(() => Symbol('root'));
  const all = useSubjectValue(roots);
  const isNewest = all.at(-1) === own;

  useLayoutEffect(() => {
    roots.next([...roots.value, own]);
    // It may go before it has drawn anything.
    return () => leave(own);
  }, [own]);
  useEffect(() => {
    if (isNewest) return () => leave(own);
  }, [isNewest, own]);

  return isNewest && all.length === 1;
}

/**
 * The root component, drawn once however often the phone mounts it. While the script lives on, Android mounts a new root
 * before it takes the old one away, and an iPhone leaves the old one for ever: its navigator, listeners and polls would
 * get in the way of the new one's.
 */
export const oneAtATime =
  (Root: ComponentType): ComponentType =>
  () =>
    useTurn() && <Root />;
