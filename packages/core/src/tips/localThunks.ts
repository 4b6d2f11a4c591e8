import { saysTheSame } from '../common/merge';
import {
  CREATE_TIP_FILE_UPLOAD,
  CREATE_TIP_LOCAL,
  DELETE_MULTIPLE_TIP_LOCAL,
  TIP_ASSET_SET_FRAMES,
  TIP_START_UPLOAD,
  TIP_UPLOAD_PROGRESS,
  TIP_UPLOAD_REJECTED,
  TIP_UPLOAD_RESOLVED,
  UPDATE_TIP_LOCAL,
} from '../state/actionTypes';
import type { Thunk } from '../state/store';
import { getTipCoverImageUrl } from './display';
import { getCurrentEditedTip } from './editList';
import { ensureTipVideoDataExist, withVideoMetaData } from './edits';
import { getAssetUrl, getTipAssets, getTipsAsset } from './film/assets';
import {
  getTipsWithAssociatedColorInTimeline,
  getTipsWithTimelinePartsInsertedAtPos,
} from './film/timelineEdits';
import type { TipAsset, TipRecord, TipTimelinePart, TipUploadType } from './records';
import { getLocalUploadFiles } from './uploads';

// What an author does on this device, with or without a network

// Files on their way to the server

interface File {
  readonly filePath: string;
  readonly tipCid: string;
  /** The clip, when the file is one. */
  readonly assetCid?: string;
  readonly uploadType: TipUploadType;
}

/** From now on the tip's editor sends the file, again and again until it has arrived. */
export const createTipsFileUpload =
  ({ filePath, assetCid, tipCid, uploadType }: File): Thunk =>
  (dispatch) => {
    const data = { sourceFilePath: filePath, tipCid, assetCid, type: uploadType };
    dispatch({ type: CREATE_TIP_FILE_UPLOAD, data });
  };

interface Upload {
  readonly sourceFilePath: string;
}

export const tipStartFileUpload =
  ({ sourceFilePath }: Upload): Thunk =>
  (dispatch) => {
    dispatch({ type: TIP_START_UPLOAD, data: { sourceFilePath } });
  };

/** In percent. */
export const tipFileUploadProgress =
  ({ sourceFilePath, progress }: Upload & { readonly progress: number }): Thunk =>
  (dispatch) => {
    dispatch({ type: TIP_UPLOAD_PROGRESS, data: { sourceFilePath, progress } });
  };

export const tipFileUploadSuccess =
  ({ sourceFilePath, finalUrl }: Upload & { readonly finalUrl: string }): Thunk =>
  (dispatch) => {
    dispatch({ type: TIP_UPLOAD_RESOLVED, data: { sourceFilePath, finalUrl } });
  };

export const tipFileUploadError =
  ({ sourceFilePath, error }: Upload & { readonly error?: string | null }): Thunk =>
  (dispatch) => {
    dispatch({ type: TIP_UPLOAD_REJECTED, data: { sourceFilePath, error } });
  };

export const tipsSetAssetFrames =
  ({ asset, frames }: { readonly asset: TipAsset; readonly frames: readonly string[] }): Thunk =>
  (dispatch) => {
    dispatch({ type: TIP_ASSET_SET_FRAMES, data: { asset, frames } });
  };

// Working copies

/** The tip becomes the working copy on this device. */
export const createLocalTip =
  (tip: TipRecord): Thunk =>
  (dispatch) => {
    dispatch({ type: CREATE_TIP_LOCAL, tip });
  };

/** Clips may have reached the server while the caller was busy with an older copy of the tip. */
function withAddresses(tip: TipRecord, stored: TipRecord | undefined): TipRecord {
  const known = getTipAssets(tip);
  const assets = known.map((asset) => {
    const url = asset.url || getTipsAsset(stored, asset.cid)?.url;
    return url === asset.url ? asset : { ...asset, url };
  });
  return assets.some((asset, i) => asset !== known[i]) ? withVideoMetaData(tip, { assets }) : tip;
}

/** Stores a change of the working copy. A picture that is only on this device is registered for upload. */
export const updateLocalTip =
  (tip: TipRecord): Thunk =>
  (dispatch, getState) => {
    const filePath = getTipCoverImageUrl(tip, 'original');
    const isOnServer = !!getTipCoverImageUrl(tip, 'original', true);
    const upload = filePath ? getLocalUploadFiles(getState())[filePath] : undefined;
    // A picture taken away and chosen again has lost its address, and gets one only by another upload.
    if (filePath && !isOnServer && (!upload || upload.status === 'uploaded')) {
      dispatch(createTipsFileUpload({ filePath, tipCid: tip.cid, uploadType: 'notion-image' }));
    }
    dispatch({ type: UPDATE_TIP_LOCAL, tip: withAddresses(tip, getState().memberTips.tempTips[tip.cid]) });
  };

/** A change by the author takes the confirmation back: colleagues would get what is half-written. */
const asEdited = (tip: TipRecord): TipRecord => ({ ...tip, _canBePublished: false, _isEdited: true });

/**
 * An author's change of the tip as it is stored at this moment, so that late changes don't undo each other; nothing once
 * it is gone.
 */
export const changeLocalTip =
  (tipCid: string, change: (tip: TipRecord) => TipRecord): Thunk =>
  (dispatch, getState) => {
    const tip = getCurrentEditedTip(getState(), tipCid);
    const changed = tip && change(tip);
    if (!changed) return;
    // Fields hand on their text also as it stood, and make a new tip a saved draft by that.
    if (!saysTheSame(tip, changed)) {
      dispatch(updateLocalTip(asEdited(changed)));
    } else if (getState().memberTips.tempTips[tipCid] && !tip.localUpdatedAt) dispatch(updateLocalTip(tip));
  };

/** The tip goes out as it is now, once it is complete and its files are on the server. */
export const confirmPublication =
  (tipCid: string): Thunk =>
  (dispatch, getState) => {
    const tip = getCurrentEditedTip(getState(), tipCid);
    if (tip) dispatch(updateLocalTip({ ...tip, _canBePublished: true }));
  };

export const deleteMultipleLocalTips =
  (tipsIds: readonly string[]): Thunk =>
  (dispatch) => {
    dispatch({ type: DELETE_MULTIPLE_TIP_LOCAL, tipsIds });
  };

interface Recording {
  readonly tips: TipRecord;
  readonly timeline: readonly TipTimelinePart[];
  readonly assets: readonly TipAsset[];
  /** Milliseconds of the tip. */
  readonly pos: number;
}

/** Adds recorded clips to a tip, and to its timeline at a position. */
export const addTimelineAndAssetsToTips =
  ({ tips, timeline, assets, pos }: Recording): Thunk =>
  (dispatch) => {
    const tip = ensureTipVideoDataExist(tips);
    const known = [...getTipAssets(tip)];
    // A file that is there already, under another name: the new parts play that one.
    const sameFile = new Map<string, string>();
    for (const asset of assets) {
      const url = getAssetUrl(asset);
      const same = known.find((each) => each.cid === asset.cid || (url && getAssetUrl(each) === url));
      if (same) {
        sameFile.set(asset.cid, same.cid);
        continue;
      }
      known.push(asset);
      const { cid: assetCid, localUrl: filePath } = asset;
      if (filePath) {
        dispatch(createTipsFileUpload({ filePath, assetCid, tipCid: tip.cid, uploadType: 'video-asset' }));
      }
    }
    const parts = timeline.map((part) => ({ ...part, assetId: sameFile.get(part.assetId) ?? part.assetId }));
    const longer = getTipsWithTimelinePartsInsertedAtPos(
      withVideoMetaData(tip, { assets: known }),
      parts,
      pos,
    );
    dispatch(updateLocalTip(asEdited(getTipsWithAssociatedColorInTimeline(longer))));
  };
