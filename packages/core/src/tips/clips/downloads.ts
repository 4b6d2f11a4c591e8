import { download } from '@meridane/platform/downloader';
import { cacheFolder, exists, makeFolder, moveFile, remove } from '@meridane/platform/files';
import { concat, defer, map, type Observable, of, retry, throwError, timer } from 'rxjs';
import { newClientId } from '../../common/clientId';
import { findDeviceRoom } from '../../offline/deviceRoom';
import { begun, getFilePathWithPrefixAndroid } from '../../offline/filePaths';
import type { Thunk } from '../../state/store';
import { getCurrentEditedTip } from '../editList';
import { withVideoMetaData } from '../edits';
import { getTipAssets } from '../film/assets';
import { tipsSetAssetFrames, updateLocalTip } from '../localThunks';
import type { MaybeTip, TipAsset, TipRecord } from '../records';
import { placeOfFile, plainFileName } from './files';

const RETRY_DELAY = 2000;

/** The file gets its name only when it is whole. */
async function fetchClip(url: string, room: number): Promise<string> {
  const path = await placeOfFile(plainFileName(url));
  if (!path) throw new Error('The address of a clip names no file');
  if (room === 0) throw new Error('The device has no room for a clip');
  const unfinished = `${cacheFolder()}/${newClientId()}.part`;
  await makeFolder(cacheFolder());
  try {
    const outcome = await download(url, unfinished, { accepts: (bytes) => bytes / 1_000_000 <= room });
    const isWhole = outcome.kind === 'answered' && outcome.status >= 200 && outcome.status < 300;
    if (!isWhole) throw new Error('A clip could not be downloaded');
    await moveFile(unfinished, path);
    return path;
  } finally {
    await remove(unfinished);
  }
}

async function ownCopy({ localUrl }: TipAsset): Promise<string | undefined> {
  const path = localUrl && (await placeOfFile(plainFileName(localUrl)));
  if (!path) return undefined;
  // Earlier versions kept a clip under the name that its address has.
  const earlier = await placeOfFile(localUrl);
  if (earlier && earlier !== path && (await exists(earlier))) await moveFile(earlier, path);
  return (await exists(path)) ? path : undefined;
}

const bringClip =
  ({ cid }: TipRecord, asset: TipAsset): Thunk<Promise<true>> =>
  async (dispatch, getState) => {
    const own = await ownCopy(asset);
    const fetchNow = async () => fetchClip(asset.url ?? '', await dispatch(findDeviceRoom()));
    const localUrl = getFilePathWithPrefixAndroid(own ?? (await fetchNow()));
    const tip = getCurrentEditedTip(getState(), cid);
    if (!tip) throw new Error('The tip is gone');
    // Pictures that are still listed may have been deleted with a draft: they are to be made anew.
    if (!own) dispatch(tipsSetAssetFrames({ asset, frames: [] }));
    const assets = getTipAssets(tip).map((each) => (each.cid === asset.cid ? { ...each, localUrl } : each));
    dispatch(updateLocalTip(withVideoMetaData(tip, { assets })));
    return true;
  };

/** Begins at the dispatch, and notes the file in the tip as that is stored by then. A clip that is there is kept. */
export const downloadTipsAssetToLocal =
  (tip: TipRecord, asset: TipAsset): Thunk<Observable<true>> =>
  (dispatch) =>
    begun(dispatch(bringClip(tip, asset)));

/** All at once; emits the progress in the order of the clips. What fails is tried again for as long as the tip exists. */
export const downloadTipsAssetsToLocal =
  (tip: MaybeTip): Thunk<Observable<number>> =>
  (dispatch, getState) => {
    const assets = getTipAssets(tip);
    if (!tip || assets.length === 0) return of(100);
    const attempt = (asset: TipAsset) => dispatch(downloadTipsAssetToLocal(tip, asset));
    const pause = (error: unknown) =>
      getCurrentEditedTip(getState(), tip.cid) ? timer(RETRY_DELAY) : throwError(() => error);
    const withRetries = (asset: TipAsset, index: number) => {
      const running = [attempt(asset)];
      return defer(() => running.pop() ?? attempt(asset)).pipe(
        retry({ delay: pause }),
        map(() => Math.round(((index + 1) / assets.length) * 100)),
      );
    };
    return defer(() => concat(...assets.map(withRetries)));
  };
