export type { Answer } from './client';

/** A browser has one client, which does all. */
export const ask = (url: string, request: RequestInit, _wantsBytes: boolean): Promise<Response> =>
  fetch(url, request);
