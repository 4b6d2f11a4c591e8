/** How far one picture has got. */
export interface PictureProgress {
  /** The picture behind the address itself, not its downloaded copy. */
  readonly remote: 'untried' | 'shown' | 'failed';
  /** The path of a copy that could not be read. */
  readonly brokenCopy?: string;
}

export const NOT_STARTED: PictureProgress = { remote: 'untried' };

export type PictureSource =
  | { readonly kind: 'copy' | 'remote'; readonly address: string }
  | { readonly kind: 'none' }
  /** Neither could be loaded. */
  | { readonly kind: 'failed' };

/** The downloaded copy comes first, but what is already on the screen is not loaded a second time. */
export function pictureSource(
  url: string | null | undefined,
  /** Undefined while nobody knows whether there is one. */
  copy: string | null | undefined,
  { remote, brokenCopy }: PictureProgress,
): PictureSource {
  if (!url) return { kind: 'none' };
  if (remote === 'shown') return { kind: 'remote', address: url };
  if (copy && copy !== brokenCopy) return { kind: 'copy', address: copy };
  if (copy === undefined) return { kind: 'none' };
  return remote === 'failed' ? { kind: 'failed' } : { kind: 'remote', address: url };
}

/** What a picture has learnt from a source that failed. */
export const afterFailure = (source: PictureSource, progress: PictureProgress): PictureProgress =>
  source.kind === 'copy'
    ? { remote: 'untried', brokenCopy: source.address }
    : { ...progress, remote: 'failed' };
