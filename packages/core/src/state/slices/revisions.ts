import type { RevisionRecord } from '../../revisions/records';
import type { ById } from '../status';

export interface RevisionsState {
  /** In the order of their creation: the last one belongs to the running session. */
  readonly revisions: ById<RevisionRecord>;
}

export const initialRevisions: RevisionsState = { revisions: {} };
