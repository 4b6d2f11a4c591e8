import { createSelector } from 'reselect';
import type { RootState } from '../state/rootState';
import type { RevisionRecord } from './records';

/** The record of the running session: the last one made. */
export const activeRevision = ({ revisions }: RootState): RevisionRecord | undefined =>
  Object.values(revisions.revisions).at(-1);

/** Finished, and waiting to be sent. */
export const revisionToSynchronisze = createSelector(
  [({ revisions }: RootState) => revisions.revisions],
  (revisions): readonly RevisionRecord[] =>
    Object.values(revisions).filter(({ endTimeStamp }) => endTimeStamp),
);
