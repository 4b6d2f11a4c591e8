import { documentFolder } from '@meridane/platform/files';
import { concat, defer, firstValueFrom, from, map, type Observable, of, retry } from 'rxjs';
import { newClientId } from '../../common/clientId';
import { roundInteger } from '../../common/roundInteger';
import { getLocalFileUrlFromName } from '../../offline/filePaths';
import type { Thunk } from '../../state/store';
import { getTipVideoAssets } from '../film/assets';
import { tipsSetAssetFrames } from '../localThunks';
import type { MaybeTip, TipAsset, TipTimelinePart } from '../records';
import { VIDEO_FRAME_SIZE, VIDEO_PREVIEW_SIZE } from './pictureSizes';
import { generateAllVideoFrames, generateFrame } from './videoFrames';

/** A clip that is not on this device gives no picture. */
const fileOf = ({ localUrl, url = '' }: TipAsset): string =>
  localUrl ? getLocalFileUrlFromName(localUrl) : url;

// One for each second. The streams emit their progress, from 0 to 100.

/** Makes nothing for a clip that has all its pictures. */
export const generateAssetVideoFrames =
  (asset: TipAsset | null | undefined): Thunk<Observable<number>> =>
  (dispatch, getState) => {
    if (!asset) return of(0);
    const seconds = (asset.duration ?? 0) / 1000;
    if (getState().memberTips.frames[asset.cid]?.length === Math.ceil(seconds)) return of(100);
    return defer(() =>
      generateAllVideoFrames({
        input: fileOf(asset),
        outputFolder: documentFolder(),
        imgSize: VIDEO_FRAME_SIZE,
        videoDurationSec: Math.floor(seconds),
      }),
    ).pipe(
      map((frames) => {
        dispatch(tipsSetAssetFrames({ asset, frames }));
        return 100;
      }),
    );
  };

/** One clip after the other, up to the first that fails. */
export const generateMultipleAssetVideoFrames =
  (assets: readonly TipAsset[]): Thunk<Observable<number>> =>
  (dispatch) => {
    if (assets.length === 0) return of(100);
    const framing = (asset: TipAsset, index: number) =>
      dispatch(generateAssetVideoFrames(asset)).pipe(map((done) => (done + index * 100) / assets.length));
    return defer(() => concat(...assets.map(framing)));
  };

export const generateTipsAssetsVideoFrames = (tip: MaybeTip): Thunk<Observable<number>> =>
  generateMultipleAssetVideoFrames(getTipVideoAssets(tip));

// The cover

/** Seconds before the wanted time at which a picture is looked for, when the film gives none there. */
const STEPS_BACK = [0, 1, 3, 6, 10];

async function makeCover({ startPos, endPos }: TipTimelinePart, asset: TipAsset): Promise<string | null> {
  // In its first second a clip still shakes from the press that began it.
  const wanted = roundInteger(endPos >= startPos + 1000 ? startPos + 1000 : startPos, 1000);
  for (const back of STEPS_BACK) {
    const frame = {
      input: fileOf(asset),
      output: `${documentFolder()}/${newClientId()}.jpg`,
      time: Math.max(0, wanted - back * 1000),
      size: VIDEO_PREVIEW_SIZE,
    };
    const cover = await firstValueFrom(defer(() => generateFrame(frame)).pipe(retry(2))).catch(() => null);
    if (cover) return cover;
  }
  return null;
}

/** A picture of the first part; emits its plain path, or null when none could be made. It never fails. */
export const generateTipsCoverImageFromTimelineAndAssets =
  ([part]: readonly TipTimelinePart[], assets: readonly TipAsset[]): Thunk<Observable<string | null>> =>
  () => {
    const asset = assets.find(({ cid }) => cid === part?.assetId);
    return part && asset ? from(makeCover(part, asset)) : of(null);
  };
