/*
 * Turns a revision record into a POST request whose JSON omits `cid`.
 */
import { endpoint, path } from '../requests/endpoint';
import type { RevisionRecord } from './records';

export const createRevisionUrl = ({ cid: _, ...revision }: RevisionRecord) =>
  endpoint('POST', path`{user}/revision`, { json: revision });
