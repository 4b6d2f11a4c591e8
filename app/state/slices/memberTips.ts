import { nextStamp, now } from '@meridane/core/common/clock';
import {
  changeValues,
  filterValues,
  keyBy,
  mapValues,
  withEntries,
  without,
} from '@meridane/core/common/collection';
import { mergeDeep, overlay, replaceWith } from '@meridane/core/common/merge';
import { isDefiniteRefusal } from '@meridane/core/requests/refusals';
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
import type { ById } from '@meridane/core/state/status';
import { isDraftTips, withClipsOf, withVideoMetaData } from '@meridane/core/tips/edits';
import { createDeletion, createTipIconList } from '@meridane/core/tips/factories';
import { getTipAssets, getTipsAsset } from '@meridane/core/tips/film/assets';
import type { TipRecord, TipUploadEntry, TipValidationStatus } from '@meridane/core/tips/records';
import { resetWithUser, restoreSlice } from '../conventions';
import {
  confirm,
  isConfirmedSince,
  isOtherCopy,
  keepConfirmed,
  noteArrival,
  noteConfirmed,
  noteList,
} from '../queue';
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

const isOnlyLookedAt = ({ _isEdited, _canBePublished, _takes }: TipRecord): boolean =>
  !_isEdited && !_canBePublished && !_takes;

/**
 * What the server alone says of a tip holds for the working copy, too; all of it when the author has changed nothing
 * here, since the tip may have been changed on another device.
 */
function withServersWord(own: TipRecord, known: TipRecord | undefined): TipRecord {
  if (!known || own._isDeleted) return own;
  if (isOnlyLookedAt(own) && own.updatedAt !== known.updatedAt)
    return replaceWith(own, withClipsOf(known, own));
  const { _id, status, validationStatus, createdAt, updatedAt, views, metrics } = known;
  const word = { cid: own.cid, _id, status, validationStatus, createdAt, updatedAt, views, metrics };
  return replaceWith(own, overlay(own, word));
}

/**
 * What stays of a deleted working copy. A draft that has been on its way may be on the server, or arrive there: it has to
 * be deleted there, too. A killed app may have sent a confirmed one without keeping that it did. An online tip loses only
 * its changes; the list that would tell may not have come since the login.
 */
function afterDeletion({ tips, sends }: MemberTipsState, tip: TipRecord): TipRecord | undefined {
  const { cid } = tip;
  if (tips[cid] || !isDraftTips(tip) || !(sends[cid] || tip._canBePublished)) return undefined;
  return createDeletion(tip, sends[cid]?.copy);
}

/**
 * Puts the former version of an online tip in line when the server has changes that their author has discarded on the way:
 * colleagues get back what they had.
 */
function withFormerVersion({ tips, tempTips, sends }: MemberTipsState, sent: TipRecord): ById<TipRecord> {
  const { cid } = sent;
  const [own, send] = [tempTips[cid], sends[cid]];
  // The server's list doesn't outlive the session.
  const former = send?.former && (tips[cid] ?? send.former);
  if (!former || (own && !isOnlyLookedAt(own))) return tempTips;
  const again = {
    ...withClipsOf(former, sent),
    _canBePublished: true,
    localUpdatedAt: nextStamp(now(), send.copy),
  };
  return { ...tempTips, [cid]: again };
}

/** Where the answer to such changes was lost, the list of the author's tips tells whether they have arrived. */
const findDiscarded = ({ sends }: MemberTipsState, listed: ById<TipRecord>): readonly TipRecord[] =>
  Object.entries(sends).flatMap(([cid, { former, attempts }]) => {
    const time = listed[cid]?.clientCreatedAt;
    return former && time && attempts?.includes(time) ? listed[cid] : [];
  });

export const memberTips = sliceReducer(initialMemberTips, (on) => {
  on(CREATE_TIP_LOCAL, (state, { tip }) => ({ ...state, tempTips: { ...state.tempTips, [tip.cid]: tip } }));
  on(UPDATE_TIP_LOCAL, (state, { tip }) => {
    const localUpdatedAt = nextStamp(now(), state.tempTips[tip.cid]?.localUpdatedAt);
    return { ...state, tempTips: { ...state.tempTips, [tip.cid]: { ...tip, localUpdatedAt } } };
  });
  on(DELETE_MULTIPLE_TIP_LOCAL, (state, { tipsIds }) => ({
    ...state,
    tempTips: withEntries(
      state.tempTips,
      Object.fromEntries(
        tipsIds.flatMap((cid) => {
          const tip = state.tempTips[cid];
          return tip ? [[cid, afterDeletion(state, tip)]] : [];
        }),
      ),
    ),
    uploads: filterValues(state.uploads, ({ tipCid }) => !tipsIds.includes(tipCid)),
    sends: mapValues(state.sends, (send, cid) =>
      tipsIds.includes(cid) ? { ...send, former: state.tips[cid] ?? send.former } : send,
    ),
  }));

  on(FETCH_EDIT_TIPS, (state, { opId }) => ({
    ...state,
    status: 'loading',
    fetchEditTipsLoading: true,
    confirmedMeanwhile: noteList(state.confirmedMeanwhile, opId),
  }));
  on(resolve(FETCH_EDIT_TIPS), (state, { payload, opId }) => {
    const { confirmedMeanwhile } = state;
    // Also one that was deleted after this list had been asked for.
    const isGone = (cid: string) => !state.tips[cid] && isConfirmedSince(confirmedMeanwhile, cid, opId);
    const listed = filterValues(keyBy(payload, 'cid'), (_, cid) => !isGone(cid));
    const tips = replaceWith(state.tips, keepConfirmed(listed, state.tips, confirmedMeanwhile, opId));
    const discarded = findDiscarded(state, tips);
    const tempTips = discarded.reduce(
      (own, tip) => withFormerVersion({ ...state, tempTips: own }, tip),
      state.tempTips,
    );
    return {
      ...state,
      tips,
      tempTips: changeValues(tempTips, (tip) => withServersWord(tip, tips[tip.cid])),
      sends: without(
        state.sends,
        discarded.map(({ cid }) => cid),
      ),
      status: 'loading-success',
      fetchEditTipsLoading: false,
      confirmedMeanwhile: noteArrival(confirmedMeanwhile, opId),
    };
  });
  on(reject(FETCH_EDIT_TIPS), (state) => ({
    ...state,
    status: 'loading-error',
    fetchEditTipsLoading: false,
  }));

  on(CREATE_OR_UPDATE_TIP, (state, { payload: { cid, localUpdatedAt: copy, clientCreatedAt = 0 } }) => {
    const known = state.sends[cid];
    // A refusal holds until the tip has changed, or has been taken after all.
    const send = known && known.copy === copy ? known : { copy, isRefused: false };
    const attempts = [...(known?.attempts ?? []), clientCreatedAt];
    return { ...state, sends: { ...state.sends, [cid]: { ...send, attempts } } };
  });
  on(reject(CREATE_OR_UPDATE_TIP), (state, { payload, originalData: { cid, localUpdatedAt: copy } }) =>
    isDefiniteRefusal(payload)
      ? { ...state, sends: { ...state.sends, [cid]: { copy, isRefused: true } } }
      : state,
  );
  on(resolve(CREATE_OR_UPDATE_TIP), (state, { payload, originalData }) => {
    const { cid } = payload;
    const { _canBePublished, _isEdited, _takes, ...stored } = mergeDeep(originalData, payload);
    const { localUpdatedAt: copy } = originalData;
    const own = state.sends[cid]?.copy === copy ? withFormerVersion(state, originalData) : state.tempTips;
    const waiting = confirm(own, cid, ({ localUpdatedAt }) => isOtherCopy(localUpdatedAt, copy));
    return {
      ...state,
      tempTips: changeValues(waiting, (tip) => (tip.cid === cid ? withServersWord(tip, stored) : tip)),
      sends: without(state.sends, [cid]),
      tips: { ...state.tips, [cid]: stored },
      confirmedMeanwhile: noteConfirmed(state.confirmedMeanwhile, cid),
    };
  });
  const forget = (state: MemberTipsState, cid: string): MemberTipsState => ({
    ...state,
    tips: without(state.tips, [cid]),
    tempTips: filterValues(state.tempTips, (tip) => tip.cid !== cid || !tip._isDeleted),
    sends: without(state.sends, [cid]),
    confirmedMeanwhile: noteConfirmed(state.confirmedMeanwhile, cid),
  });
  on(resolve(DELETE_TIP), (state, { originalData }) => forget(state, originalData.cid));
  on(reject(DELETE_TIP), (state, { payload, originalData }) =>
    // It never got there, or is gone already.
    payload.status === 404 ? forget(state, originalData.cid) : state,
  );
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

  restoreSlice(on, 'memberTips', initialMemberTips, { status: null, confirmedMeanwhile: undefined });
  resetWithUser(on, initialMemberTips);
});
