/** What became of a download. The path holds the whole file only when the status is a success. */
export type DownloadOutcome =
  | {
      readonly kind: 'answered';
      readonly status: number;
      readonly mediaType?: string;
      /** In bytes, as far as the server has told it. */
      readonly length?: number;
    }
  | { readonly kind: 'unanswered' };

/** Reads what the headers tell about the file. */
export function answered(
  status: number,
  header: (name: string) => string | null | undefined,
): DownloadOutcome {
  const length = Number.parseInt(header('content-length') ?? '', 10);
  return {
    kind: 'answered',
    status,
    mediaType: header('content-type') ?? undefined,
    length: Number.isNaN(length) ? undefined : length,
  };
}
