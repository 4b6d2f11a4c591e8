export interface Upload {
  /** A plain path or a "file://" address. */
  readonly path: string;
  /** A signed address is a secret: it is neither logged nor reported. */
  readonly url: string;
  readonly headers?: Readonly<Record<string, string>>;
  /** From 0 to 100. */
  readonly onProgress?: (percentage: number) => void;
  /** Ends the upload early. */
  readonly signal?: AbortSignal;
}

/** The file is stored only when the status is a success. A file that can't be read gets no answer either. */
export type UploadOutcome =
  { readonly kind: 'answered'; readonly status: number } | { readonly kind: 'unanswered' };

export const UNANSWERED: UploadOutcome = { kind: 'unanswered' };

/** No storage sends a page with a 200: that is the login page of a public network, which answers for every address. */
export const answered = (status: number, body: string): UploadOutcome =>
  status === 200 && /<html/i.test(body) ? UNANSWERED : { kind: 'answered', status };

export const percentage = (sent: number, total: number): number =>
  total > 0 ? Math.min(100, (100 * sent) / total) : 0;
