import { dropBrokenCopy } from '@meridane/core/offline/copyFirst';
import { findCopy, wantCopy } from '@meridane/core/offline/localPaths';
import { useEffect, useRef, useState } from 'react';
import { useAppDispatch, useAppSelector } from './hooks';

/** How far one picture or film has got. */
interface Progress {
  /** What is behind the address itself, not its downloaded copy. */
  readonly remote: 'untried' | 'shown' | 'failed';
  /** The path of a copy that could not be read. */
  readonly brokenCopy?: string;
  /** The path of a copy that broke off once it had been shown, and is loaded anew. */
  readonly copyAgain?: string;
}

const NOT_STARTED: Progress = { remote: 'untried' };

type Source =
  /** Another key wants another view. */
  | { readonly kind: 'copy' | 'remote'; readonly address: string; readonly key: string }
  | { readonly kind: 'none' }
  /** Neither could be loaded. */
  | { readonly kind: 'failed' };

/** The downloaded copy comes first, but what is already on the screen is not loaded a second time. */
function sourceOf(
  url: string | null | undefined,
  /** Undefined while nobody knows whether there is one. */
  copy: string | null | undefined,
  { remote, brokenCopy, copyAgain }: Progress,
): Source {
  if (!url) return { kind: 'none' };
  if (remote === 'shown') return { kind: 'remote', address: url, key: url };
  if (copy && copy !== brokenCopy) {
    return { kind: 'copy', address: copy, key: copy === copyAgain ? `${copy} again` : copy };
  }
  if (copy === undefined) return { kind: 'none' };
  return remote === 'failed' ? { kind: 'failed' } : { kind: 'remote', address: url, key: url };
}

/** From where a picture or a film is shown, by what its view reports. Another address wants another component. */
export function useCopyFirst(url: string | null | undefined) {
  const dispatch = useAppDispatch();
  const copy = useAppSelector((state) => findCopy(state, url));
  useEffect(() => {
    if (url && copy === undefined) wantCopy(url);
  }, [url, copy]);
  const [progress, setProgress] = useState(NOT_STARTED);
  const source = sourceOf(url, copy, progress);
  const shownCopy = useRef<string>(undefined);
  return {
    source,
    loaded() {
      if (source.kind === 'copy') shownCopy.current = source.address;
      if (source.kind !== 'remote') return;
      setProgress({ ...progress, remote: 'shown' });
      // Only now is it known that the copy was at fault, and not the phone or its network.
      if (url && progress.brokenCopy) dispatch(dropBrokenCopy(url, progress.brokenCopy)).subscribe();
    },
    failed() {
      if (source.kind !== 'copy') return setProgress({ ...progress, remote: 'failed' });
      const { address } = source;
      // While the app is away, an iPhone may take from its players what they need.
      const mayBeWhole = shownCopy.current === address && progress.copyAgain !== address;
      setProgress(
        mayBeWhole ? { ...progress, copyAgain: address } : { remote: 'untried', brokenCopy: address },
      );
    },
    retry: () => setProgress(NOT_STARTED),
  };
}
