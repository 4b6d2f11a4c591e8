import type { RevisionRecord } from '../../revisions/records';
import type { ById } from '../status';

export interface RevisionsState {
  /** In the order of their creation: the last one belongs to the running session. */
  readonly revisions: ById<RevisionRecord>;
  /** The beginning of the latest session, also once that is sent: the server tells sessions apart by it. */
  readonly lastStart?: number;
}

export const initialRevisions: RevisionsState = { revisions: {} };
