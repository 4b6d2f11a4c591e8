import { createSelector } from 'reselect';
import { memo } from '../common/memo';
import type { RootState } from '../state/rootState';
import type { ById } from '../state/status';
import { getPlayedAssets, getTipsAsset } from './film/assets';
import { getTipsTimeline } from './film/timeline';
import type { MaybeTip, TipTimelinePart, TipUploadEntry } from './records';

// The files that tips need on the server, by their path on the device

export const getLocalUploadFiles = ({ memberTips }: RootState): ById<TipUploadEntry> => memberTips.uploads;

/** Why an upload has failed that no further attempt can save. */
export const FILE_IS_GONE = 'The file is gone';

/** Without the clips that their tip no longer plays. */
const getNeededUploads = createSelector(
  [getLocalUploadFiles, ({ memberTips }: RootState) => memberTips.tempTips],
  (uploads, tips): readonly TipUploadEntry[] =>
    Object.values(uploads).filter(({ tipCid, assetCid }) => {
      const asset = getTipsAsset(tips[tipCid], assetCid);
      return !asset || getPlayedAssets(tips[tipCid]).includes(asset);
    }),
);

/** What waits, is being sent or has failed. */
export const getRemainingFilesToUpload = createSelector(
  [getNeededUploads],
  (uploads): readonly TipUploadEntry[] => uploads.filter(({ status }) => status !== 'uploaded'),
);

type Uploads = (state: RootState, tipCid: string | null | undefined) => readonly TipUploadEntry[];

const uploadsOfTip = (status?: TipUploadEntry['status']): Uploads => {
  const choose = memo((uploads: readonly TipUploadEntry[], cid: string | null | undefined) =>
    uploads.filter((entry) => entry.tipCid === cid && (!status || entry.status === status)),
  );
  return (state, tipCid) => choose(getNeededUploads(state), tipCid);
};

export const getCurrentUploadsForTip = uploadsOfTip();
export const getUploadInProgress = uploadsOfTip('requested');
export const getUploadInError = uploadsOfTip('error');
export const getFinishedUploadsForTip = uploadsOfTip('uploaded');

/** Parts of the film whose clip is neither on this device nor on the server any more, by their numbers from 1. */
export const getLostParts = memo(
  (uploads: ById<TipUploadEntry>, tip: MaybeTip): ReadonlyMap<number, TipTimelinePart> => {
    const isLost = ({ assetId }: TipTimelinePart) => {
      const { url, localUrl = '' } = getTipsAsset(tip, assetId) ?? {};
      return !url && uploads[localUrl]?.error === FILE_IS_GONE;
    };
    return new Map(
      (getTipsTimeline(tip) ?? []).flatMap((part, i) => (isLost(part) ? [[i + 1, part] as const] : [])),
    );
  },
);
