import { concat, concatMap, defer, from, ignoreElements, map, type Observable, of } from 'rxjs';
import { addNotification, OWN_NOTICE } from '../../context/notices';
import { t } from '../../i18n/translate';
import { roomForDownloads } from '../../offline/deviceRoom';
import { getFileNameFromUrl, getFilePathWithPrefixAndroid } from '../../offline/filePaths';
import { fastUpdatePersitedData } from '../../state/persistence';
import type { RootState } from '../../state/rootState';
import type { Thunk } from '../../state/store';
import { getTipContent, getTipNotionImageUrl, getTipQuestion, getTipTitle } from '../display';
import { getCurrentEditedTip } from '../editList';
import { withVideoCover, withVideoMetaData } from '../edits';
import { createOneTimelinePartPerAsset } from '../factories';
import { getTipAssets, getTipsAsset } from '../film/assets';
import { getTipsTimeline, getTipsTimelinePart } from '../film/timeline';
import { getTipsWithCollapsedData, getTipsWithoutTimelinePart } from '../film/timelineEdits';
import { addTimelineAndAssetsToTips, changeLocalTip, updateLocalTip } from '../localThunks';
import type { RecordedClip, TipAsset, TipRecord } from '../records';
import { createLocalAssetsFromMultipleVideoData, deleteLocalTips } from './files';
import { generateMultipleAssetVideoFrames, generateTipsCoverImageFromTimelineAndAssets } from './pictures';

const isSameFile = (one = '', other = ''): boolean => getFileNameFromUrl(one) === getFileNameFromUrl(other);

const hasWords = (tip: TipRecord): boolean =>
  !!getTipTitle(tip) || !!getTipContent(tip) || !!getTipQuestion(tip);

const isOnline = ({ memberTips }: RootState, tipCid: string): boolean => !!memberTips.tips[tipCid];

/** What colleagues can see of an online tip stays there while its author cuts it anew. */
const asDraft = (state: RootState, tip: TipRecord): TipRecord =>
  isOnline(state, tip.cid) ? tip : { ...tip, status: 'draft' };

/**
 * Notes what waits in the recorder: a call, or a full memory, can end the app without a word. A tip that was only begun
 * for clips is a draft for as long as there are any.
 */
export const keepTakes =
  (tipCid: string, takes: readonly RecordedClip[]): Thunk =>
  (dispatch, getState) => {
    const tip = getCurrentEditedTip(getState(), tipCid);
    if (!tip) return;
    const { _takes, status, ...rest } = tip;
    const isBare = takes.length === 0 && !getTipsTimeline(tip)?.length && !isOnline(getState(), tipCid);
    if (takes.length > 0) dispatch(updateLocalTip({ ...asDraft(getState(), tip), _takes: takes }));
    else if (_takes) dispatch(updateLocalTip(isBare && !hasWords(tip) ? rest : { ...rest, status }));
    void fastUpdatePersitedData();
  };

const LOST_CLIP = 'lost-clip';

/** Says that a recording has left no clip. */
export const tellOfLostClip = (): Thunk<Promise<void>> => async (dispatch) => {
  const isFull = await roomForDownloads().then(
    (room) => room <= 0,
    () => false,
  );
  dispatch(
    addNotification({
      ...OWN_NOTICE,
      id: LOST_CLIP,
      title: t('global-user:tipsEdit.recording.lost'),
      text: isFull ? t('global-user:downloads.deviceFull') : undefined,
    }),
  );
};

/** Until it is closed, its author may take the clips before for the lost one. */
export const isLossUnread = ({ notificationSystem }: RootState): boolean =>
  notificationSystem.notifications.some(({ id }) => id === LOST_CLIP);

/** Makes clips parts of the tip, unless an earlier try has; gives them as the tip has them. */
const storeClips =
  (tipCid: string, clips: readonly TipAsset[], pos: number, insteadOf?: string): Thunk<readonly TipAsset[]> =>
  (dispatch, getState) => {
    const tip = getCurrentEditedTip(getState(), tipCid);
    if (!tip) throw new Error('The tip is gone');
    const ownOf = ({ localUrl }: TipAsset) =>
      getTipAssets(tip).find((asset) => isSameFile(asset.localUrl, localUrl));
    const assets = clips.filter((clip) => !ownOf(clip));
    if (assets.length > 0) {
      const { _takes, ...tips } = asDraft(getState(), tip);
      const without = getTipsWithoutTimelinePart(tips, getTipsTimelinePart(tips, insteadOf));
      const timeline = createOneTimelinePartPerAsset(assets);
      dispatch(addTimelineAndAssetsToTips({ tips: without, timeline, assets, pos }));
    }
    return clips.map((clip) => ownOf(clip) ?? clip);
  };

/** A picture of the first of these clips becomes the tip's cover. */
export const makeCover =
  (tipCid: string, assets: readonly TipAsset[]): Thunk<Observable<void>> =>
  (dispatch, getState) =>
    dispatch(generateTipsCoverImageFromTimelineAndAssets(createOneTimelinePartPerAsset(assets), assets)).pipe(
      map((cover) => {
        if (!cover) throw new Error('No cover could be made');
        const tip = getCurrentEditedTip(getState(), tipCid);
        if (tip) dispatch(updateLocalTip(withVideoCover(tip, getFilePathWithPrefixAndroid(cover))));
      }),
    );

/**
 * Makes recorded clips parts of a tip, at a position of its timeline, and the tip a draft; then their pictures. Emits the
 * progress. The clips are stored before anything that takes time, and in place of the part `insteadOf`, if there is one.
 * A failure can be followed by another try with the same clips.
 */
export const addRecordedClips =
  (
    tipCid: string,
    clips: readonly RecordedClip[],
    pos: number,
    insteadOf?: string,
  ): Thunk<Observable<number>> =>
  (dispatch) =>
    defer(() => createLocalAssetsFromMultipleVideoData(clips)).pipe(
      concatMap((kept) => {
        const assets = dispatch(storeClips(tipCid, kept, pos, insteadOf));
        const pictures = defer(() => dispatch(generateMultipleAssetVideoFrames(assets)));
        return concat(
          from(fastUpdatePersitedData()).pipe(ignoreElements()),
          of(40),
          defer(() => dispatch(makeCover(tipCid, assets))).pipe(map(() => 50)),
          pictures.pipe(map((done) => 50 + done / 2)),
        );
      }),
    );

/** Takes clips back that a failed processing may have made parts of the tip. */
export const takeClipsBack =
  (tipCid: string, clips: readonly RecordedClip[]): Thunk =>
  (dispatch, getState) => {
    const isDropped = (asset: TipAsset | null) => clips.some(({ url }) => isSameFile(url, asset?.localUrl));
    if (!getTipAssets(getCurrentEditedTip(getState(), tipCid)).some(isDropped)) return;
    dispatch(
      changeLocalTip(tipCid, (stored) => {
        const parts = getTipsTimeline(stored)?.filter(({ assetId }) =>
          isDropped(getTipsAsset(stored, assetId)),
        );
        const cut = parts?.reduce((tip, part) => getTipsWithoutTimelinePart(tip, part), stored) ?? stored;
        const rest = getTipsWithCollapsedData(cut);
        return withVideoMetaData(rest, { assets: getTipAssets(rest).filter((asset) => !isDropped(asset)) });
      }),
    );
  };

/** Forgets a tip that was only begun: nothing was recorded, written or chosen. */
export const dropBareTip =
  (tipCid: string): Thunk =>
  (dispatch, getState) => {
    const tip = getCurrentEditedTip(getState(), tipCid);
    if (!tip || isOnline(getState(), tipCid)) return;
    const hasFilm = !!tip._takes?.length || !!getTipsTimeline(tip)?.length;
    const hasChoices = !!getTipNotionImageUrl(tip) || !!tip._categoryIds?.length;
    if (!hasFilm && !hasWords(tip) && !hasChoices) dispatch(deleteLocalTips([tip]));
  };

/** Forgets what is in the recorder. */
export const dropRecordedClips =
  (tipCid: string, clips: readonly RecordedClip[]): Thunk =>
  (dispatch) => {
    dispatch(takeClipsBack(tipCid, clips));
    dispatch(keepTakes(tipCid, []));
  };
