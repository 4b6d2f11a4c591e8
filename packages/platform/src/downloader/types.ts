export interface DownloadOptions {
  /** Ends the download early. */
  readonly signal?: AbortSignal;
  /** The ETag, or else the date, of the version on the device: a server that has no other one answers 304. */
  readonly version?: string;
  /** Asked once the size is known, in bytes; a refused file is not loaded any further. Some servers don't tell the size. */
  readonly accepts?: (length: number) => boolean;
}

/** What became of a download. The path holds the whole file only when the status is a success. */
export type DownloadOutcome =
  | {
      readonly kind: 'answered';
      readonly status: number;
      readonly mediaType?: string;
      /** In bytes, as far as the server has told it. */
      readonly length?: number;
      /** Names this version of the file, as far as the server tells versions apart. */
      readonly version?: string;
    }
  | { readonly kind: 'refused' }
  | { readonly kind: 'unanswered' };

export function lengthIn(header: string | null | undefined): number | undefined {
  const length = Number.parseInt(header ?? '', 10);
  return Number.isNaN(length) ? undefined : length;
}

/** Reads what the headers tell about the file. */
export function answered(
  status: number,
  header: (name: string) => string | null | undefined,
): DownloadOutcome {
  const mediaType = header('content-type') ?? undefined;
  // The login page of a public network, which answers for every address.
  if (status < 300 && /html/i.test(mediaType ?? '')) return { kind: 'unanswered' };
  return {
    kind: 'answered',
    status,
    mediaType,
    length: lengthIn(header('content-length')),
    version: header('etag') ?? header('last-modified') ?? undefined,
  };
}

/** A tag of the server stands in quotes; without tags the date of the last change is the version. */
export function headersFor(version: string | undefined): Record<string, string> {
  if (!version) return {};
  const name = version.endsWith('"') ? 'If-None-Match' : 'If-Modified-Since';
  // Else `fetch` would ask for the whole file anew.
  return { [name]: version, 'Cache-Control': 'max-age=0' };
}
