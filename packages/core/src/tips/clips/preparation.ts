import { concat, concatMap, defer, EMPTY, lastValueFrom, map, type Observable, of } from 'rxjs';
import { findLocalFile } from '../../offline/filePaths';
import type { RootState } from '../../state/rootState';
import type { Thunk } from '../../state/store';
import { getCurrentEditedTip } from '../editList';
import { getTipCoverImageUrl, isDraftTips, withVideoMetaData } from '../edits';
import { getTipsType } from '../factories';
import { allTipsAssetsHaveFrames, getPlayedAssets, getTipAssets, getTipsAsset } from '../film/assets';
import {
  allTimelinePartsOfTipsHaveColors,
  getTipsWithAssociatedColorInTimeline,
} from '../film/timelineEdits';
import { updateLocalTip } from '../localThunks';
import type { TipAsset, TipRecord } from '../records';
import { downloadTipsAssetsToLocal, downloadTipsAssetToLocal } from './downloads';
import { checkIfAllTipsAssetsAreLocal } from './files';
import { generateAssetVideoFrames, generateTipsAssetsVideoFrames } from './pictures';
import { makeCover } from './recording';

// A video tip that comes from the server can be cut once its clips and their pictures are on this device.

/** With the clips that can be fetched: the others are only here, or lost. */
const withClipsOfServer = (tip: TipRecord): TipRecord =>
  withVideoMetaData(tip, { assets: getTipAssets(tip).filter(({ url }) => url) });

const isVideoWithoutDraft = (tip: TipRecord): boolean => getTipsType(tip) === 'tips' && !isDraftTips(tip);

/** Its files have to be looked at before it is shown. */
export const needsPreparation = (tip: TipRecord): boolean =>
  isVideoWithoutDraft(tip) && getTipAssets(withClipsOfServer(tip)).length > 0;

const isFramed = ({ memberTips }: RootState, tip: TipRecord) =>
  allTipsAssetsHaveFrames(tip, memberTips.frames);

/** Emits the progress: up to 50 for the downloads, the rest for the pictures. Nothing when all is there. */
export const prepareTipForEdition =
  (tip: TipRecord): Thunk<Observable<number>> =>
  (dispatch, getState) => {
    if (isVideoWithoutDraft(tip) && !allTimelinePartsOfTipsHaveColors(tip)) {
      dispatch(updateLocalTip(getTipsWithAssociatedColorInTimeline(tip)));
    }
    if (!needsPreparation(tip)) return EMPTY;

    const known = withClipsOfServer(tip);
    const downloads = dispatch(downloadTipsAssetsToLocal(known)).pipe(map((done) => done / 2));
    // By then the tip holds the paths of its clips.
    const pictures = defer(() => {
      const stored = getCurrentEditedTip(getState(), tip.cid);
      return dispatch(generateTipsAssetsVideoFrames(stored && withClipsOfServer(stored)));
    }).pipe(map((done) => 50 + done / 2));
    return checkIfAllTipsAssetsAreLocal(known).pipe(
      concatMap((areLocal) => {
        if (!areLocal) return concat(of(0), downloads, pictures);
        return isFramed(getState(), known) ? EMPTY : concat(of(50), pictures);
      }),
    );
  };

/**
 * Makes up for what a killed app has left undone in a film that was recorded here: copies of its clips that are on the
 * server only, their pictures, the cover. What fails stands back for the others, and is tried again the next time.
 */
export const completeRecordedFilm =
  (tipCid: string): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    const current = () => getCurrentEditedTip(getState(), tipCid);
    const attempt = <T>(work: Observable<T>) =>
      lastValueFrom(work, { defaultValue: undefined }).catch((error) =>
        console.warn('A film could not be completed', error),
      );
    let first: TipAsset | null = null;
    for (const { cid } of getPlayedAssets(current())) {
      const [tip, asset] = [current(), getTipsAsset(current(), cid)];
      if (!tip || !asset) continue;
      const isHere = !!asset.localUrl && !!(await findLocalFile(asset.localUrl));
      if (!isHere && asset.url) await attempt(dispatch(downloadTipsAssetToLocal(tip, asset)));
      if (!isHere && !asset.url) continue;
      first ??= getTipsAsset(current(), cid);
      await attempt(dispatch(generateAssetVideoFrames(getTipsAsset(current(), cid))));
    }
    if (first && !getTipCoverImageUrl(current())) await attempt(dispatch(makeCover(tipCid, [first])));
  };
