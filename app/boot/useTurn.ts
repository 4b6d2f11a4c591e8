import { useSubjectValue } from '@meridane/mobile-components/components/state/useSubjectValue';
import { useEffect, useLayoutEffect, useState } from 'react';
import { BehaviorSubject } from 'rxjs';

/** The roots that draw the app or are to, the oldest first. */
const roots = new BehaviorSubject<readonly symbol[]>([]);

/**
 * Whether this root draws the app. While the script lives on, Android mounts a new one before it takes the old one away,
 * and an iPhone leaves the old one for ever. So the old one ends by itself, and the new one begins once everything in it has
 * cleaned up: what screens share outside of them belongs to one root at a time.
 */
export function useTurn(): boolean {
  const [own] = useState(() => Symbol('root'));
  const all = useSubjectValue(roots);
  const isNewest = all.at(-1) === own;

  useLayoutEffect(() => roots.next([...roots.value, own]), [own]);
  useEffect(() => {
    if (isNewest) return () => roots.next(roots.value.filter((root) => root !== own));
  }, [isNewest, own]);

  return isNewest && all.length === 1;
}
