import { dropBrokenCopy } from '@meridane/core/offline/copyFirst';
import { findCopy, wantCopy } from '@meridane/core/offline/localPaths';
import { useEffect, useState } from 'react';
import { useAppDispatch, useAppSelector } from './hooks';

/** How far one picture or film has got. */
interface Progress {
  /** What is behind the address itself, not its downloaded copy. */
  readonly remote: 'untried' | 'shown' | 'failed';
  /** The path of a copy that could not be read. */
  readonly brokenCopy?: string;
}

const NOT_STARTED: Progress = { remote: 'untried' };

type Source =
  | { readonly kind: 'copy' | 'remote'; readonly address: string }
  | { readonly kind: 'none' }
  /** Neither could be loaded. */
  | { readonly kind: 'failed' };

/** The downloaded copy comes first, but what is already on the screen is not loaded a second time. */
function sourceOf(
  url: string | null | undefined,
  /** Undefined while nobody knows whether there is one. */
  copy: string | null | undefined,
  { remote, brokenCopy }: Progress,
): Source {
  if (!url) return { kind: 'none' };
  if (remote === 'shown') return { kind: 'remote', address: url };
  if (copy && copy !== brokenCopy) return { kind: 'copy', address: copy };
  if (copy === undefined) return { kind: 'none' };
  return remote === 'failed' ? { kind: 'failed' } : { kind: 'remote', address: url };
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
  return {
    source,
    loaded() {
      if (source.kind === 'remote') setProgress({ ...progress, remote: 'shown' });
    },
    failed() {
      if (source.kind !== 'copy') return setProgress({ ...progress, remote: 'failed' });
      setProgress({ remote: 'untried', brokenCopy: source.address });
      if (url) dispatch(dropBrokenCopy(url, source.address)).subscribe();
    },
    retry: () => setProgress(NOT_STARTED),
  };
}
