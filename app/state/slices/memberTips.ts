import { nextStamp, now } from '@meridane/core/common/clock';
import { keyBy, without } from '@meridane/core/common/collection';
import { mergeDeep, replaceWith } from '@meridane/core/common/merge';
import {
  CREATE_OR_UPDATE_TIP,
  CREATE_TIP_FILE_UPLOAD,
  CREATE_TIP_LOCAL,
  DELETE_MULTIPLE_TIP_LOCAL,
  DELETE_TIP,
  FETCH_EDIT_TIPS,
  PUBLISH_TIP,
  TIP_ASSET_SET_FRAMES,
  TIP_START_UPLOAD,
  TIP_UPLOAD_PROGRESS,
  TIP_UPLOAD_REJECTED,
  TIP_UPLOAD_RESOLVED,
  UNPUBLISH_TIP,
  UPDATE_TIP_LOCAL,
} from '@meridane/core/state/actionTypes';
import { reject, resolve } from '@meridane/core/state/lifecycle';
import { initialMemberTips, type MemberTipsState } from '@meridane/core/state/slices/memberTips';
import { withVideoMetaData } from '@meridane/core/tips/edits';
import { createTipIconList } from '@meridane/core/tips/factories';
import { getTipAssets, getTipsAsset } from '@meridane/core/tips/film/assets';
import type { TipRecord, TipUploadEntry, TipValidationStatus } from '@meridane/core/tips/records';
import { resetWithUser, restoreSlice } from '../conventions';
import { confirm, isOtherCopy, keepConfirmed, noteConfirmed, noteList } from '../queue';
import { sliceReducer } from '../sliceReducer';

const withUpload = (
  state: MemberTipsState,
  path: string,
  change: Partial<TipUploadEntry>,
): MemberTipsState => {
  const entry = state.uploads[path];
  return entry ? { ...state, uploads: { ...state.uploads, [path]: { ...entry, ...change } } } : state;
};

const moderated = (state: MemberTipsState, cid: string, validationStatus: TipValidationStatus) => {
  const tip = state.tips[cid];
  return tip ? { ...state, tips: { ...state.tips, [cid]: { ...tip, validationStatus } } } : state;
};

/** Writes the address of an uploaded file into the working copy that needs it. */
function withUploadedFile(tip: TipRecord, entry: TipUploadEntry, url: string): TipRecord {
  if (entry.type === 'notion-image') {
    const chosen = tip.notion?.icons?.[0]?.localUrl;
    const localUrl = entry.sourceFilePath;
    // The author may have removed the picture since, or taken another: this one must not go out.
    if (chosen !== localUrl) return tip;
    return { ...tip, notion: { ...tip.notion, icons: createTipIconList({ url, localUrl }) } };
  }
  if (!getTipsAsset(tip, entry.assetCid)) return tip;
  return withVideoMetaData(tip, {
    assets: getTipAssets(tip).map((asset) => (asset.cid === entry.assetCid ? { ...asset, url } : asset)),
  });
}

export const memberTips = sliceReducer(initialMemberTips, (on) => {
  on(CREATE_TIP_LOCAL, (state, { tip }) => ({ ...state, tempTips: { ...state.tempTips, [tip.cid]: tip } }));
  on(UPDATE_TIP_LOCAL, (state, { tip }) => {
    const localUpdatedAt = nextStamp(now(), state.tempTips[tip.cid]?.localUpdatedAt);
    return { ...state, tempTips: { ...state.tempTips, [tip.cid]: { ...tip, localUpdatedAt } } };
  });
  on(DELETE_MULTIPLE_TIP_LOCAL, (state, { tipsIds }) => ({
    ...state,
    tempTips: without(state.tempTips, tipsIds),
  }));

  on(FETCH_EDIT_TIPS, (state, { opId }) => ({
    ...state,
    fetchEditTipsLoading: true,
    confirmedMeanwhile: noteList(state.confirmedMeanwhile, opId),
  }));
  on(resolve(FETCH_EDIT_TIPS), (state, { payload, opId }) => ({
    ...state,
    tips: replaceWith(
      state.tips,
      keepConfirmed(keyBy(payload, 'cid'), state.tips, state.confirmedMeanwhile, opId),
    ),
    fetchEditTipsLoading: false,
  }));
  on(reject(FETCH_EDIT_TIPS), (state) => ({ ...state, fetchEditTipsLoading: false }));

  on(resolve(CREATE_OR_UPDATE_TIP), (state, { payload, originalData }) => {
    // With the mark, the author's next edit would go out half-written.
    const { _canBePublished: _, ...stored } = mergeDeep(originalData, payload);
    return {
      ...state,
      tempTips: confirm(state.tempTips, payload.cid, ({ localUpdatedAt }) =>
        isOtherCopy(localUpdatedAt, originalData.localUpdatedAt),
      ),
      tips: { ...state.tips, [payload.cid]: stored },
      confirmedMeanwhile: noteConfirmed(state.confirmedMeanwhile, payload.cid),
    };
  });
  on(resolve(DELETE_TIP), (state, { originalData }) => ({
    ...state,
    tips: without(state.tips, [originalData.cid]),
  }));
  on(resolve(PUBLISH_TIP), (state, { originalData }) => moderated(state, originalData.cid, 'validated'));
  on(resolve(UNPUBLISH_TIP), (state, { originalData }) => moderated(state, originalData.cid, 'refused'));

  on(CREATE_TIP_FILE_UPLOAD, (state, { data }) => ({
    ...state,
    uploads: {
      ...state.uploads,
      [data.sourceFilePath]: { ...data, progress: 0, error: null, status: 'requested' },
    },
  }));
  on(TIP_START_UPLOAD, (state, { data }) =>
    withUpload(state, data.sourceFilePath, { error: null, status: 'requested', progress: 0 }),
  );
  on(TIP_UPLOAD_PROGRESS, (state, { data }) =>
    withUpload(state, data.sourceFilePath, { progress: data.progress }),
  );
  on(TIP_UPLOAD_REJECTED, (state, { data }) =>
    withUpload(state, data.sourceFilePath, { error: data.error || '500', status: 'error' }),
  );
  on(TIP_UPLOAD_RESOLVED, (state, { data }) => {
    const entry = state.uploads[data.sourceFilePath];
    if (!entry) return state;
    const uploaded = withUpload(state, data.sourceFilePath, { progress: 100, status: 'uploaded' });
    const tip = state.tempTips[entry.tipCid];
    if (!tip) return uploaded;
    const complete = withUploadedFile(tip, entry, data.finalUrl);
    return { ...uploaded, tempTips: { ...state.tempTips, [tip.cid]: complete } };
  });
  on(TIP_ASSET_SET_FRAMES, (state, { data }) => ({
    ...state,
    frames: { ...state.frames, [data.asset.cid]: data.frames },
  }));

  restoreSlice(on, 'memberTips', initialMemberTips, { confirmedMeanwhile: undefined });
  resetWithUser(on, initialMemberTips);
});
