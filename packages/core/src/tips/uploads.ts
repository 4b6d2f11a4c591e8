import { createSelector } from 'reselect';
import { memo } from '../common/memo';
import type { RootState } from '../state/rootState';
import type { ById } from '../state/status';
import type { TipUploadEntry } from './records';

// The files that tips need on the server, by their path on the device

export const getLocalUploadFiles = ({ memberTips }: RootState): ById<TipUploadEntry> => memberTips.uploads;

/** What waits, is being sent or has failed. */
export const getRemainingFilesToUpload = createSelector(
  [getLocalUploadFiles],
  (uploads): readonly TipUploadEntry[] =>
    Object.values(uploads).filter(({ status }) => status !== 'uploaded'),
);

type Uploads = (state: RootState, tipCid: string | null | undefined) => readonly TipUploadEntry[];

const uploadsOfTip = (status?: TipUploadEntry['status']): Uploads => {
  const choose = memo((uploads: ById<TipUploadEntry>, cid: string | null | undefined) =>
    Object.values(uploads).filter((entry) => entry.tipCid === cid && (!status || entry.status === status)),
  );
  return (state, tipCid) => choose(getLocalUploadFiles(state), tipCid);
};

export const getCurrentUploadsForTip = uploadsOfTip();
export const getUploadInProgress = uploadsOfTip('requested');
export const getUploadInError = uploadsOfTip('error');
export const getFinishedUploadsForTip = uploadsOfTip('uploaded');
