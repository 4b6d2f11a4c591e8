import { documentFolder, isFolder, remove } from '@meridane/platform/files';
import { firstValueFrom, forkJoin, map, type Observable, of } from 'rxjs';
import {
  begun,
  checkIfFileExist,
  findLocalFile,
  getFileNameFromUrl,
  getLocalFileUrlFromName,
  moveFileToFileDir,
} from '../../offline/filePaths';
import { fastUpdatePersitedData } from '../../state/persistence';
import type { Thunk } from '../../state/store';
import { isDraftTips, withClipsOf } from '../edits';
import { createDeletion, createTipAsset } from '../factories';
import { allTipsAssetsHaveLocalUrl, getTipAssets } from '../film/assets';
import { createLocalTip, deleteMultipleLocalTips } from '../localThunks';
import type { MaybeTip, RecordedClip, TipAsset, TipRecord } from '../records';
import { filesOfTips, getNamedFiles, isMedium } from './namedFiles';

/** Where the file of an address belongs. Nothing for a name, which may come from the server, that leads to a folder. */
export async function placeOfFile(address: string): Promise<string | undefined> {
  const name = getFileNameFromUrl(address);
  const path = `${documentFolder()}/${name}`;
  return ['', '.', '..'].includes(name) || (await isFolder(path)) ? undefined : path;
}

/** Phones look for a film under the decoded name, or under the encoded one: a name without such characters suits both. */
export const plainFileName = (address: string): string =>
  encodeURIComponent(getFileNameFromUrl(address).split('?').reverse().join('-')).replace(/%(25)?/g, '_');

const hasPlainName = ({ localUrl = '' }: TipAsset): boolean =>
  getFileNameFromUrl(localUrl) === plainFileName(localUrl);

export function checkIfAllTipsAssetsAreLocal(tip: MaybeTip): Observable<boolean> {
  const assets = getTipAssets(tip);
  if (assets.length === 0 || !allTipsAssetsHaveLocalUrl(tip) || !assets.every(hasPlainName)) return of(false);
  return forkJoin(
    assets.map(({ localUrl = '' }) => checkIfFileExist(getLocalFileUrlFromName(localUrl))),
  ).pipe(map((found) => found.every(Boolean)));
}

// From the camera

async function keepClip({ url, duration }: RecordedClip): Promise<TipAsset> {
  // An earlier try may have moved it already.
  const path = (await findLocalFile(url)) ?? url;
  return createTipAsset({ duration, localUrl: await firstValueFrom(moveFileToFileDir(path)) });
}

export const createLocalAssetFromVideoData = (clip: RecordedClip): Observable<TipAsset> =>
  begun(keepClip(clip));

export const createLocalAssetsFromMultipleVideoData = (
  clips: readonly RecordedClip[],
): Observable<readonly TipAsset[]> =>
  clips.length > 0 ? forkJoin(clips.map(createLocalAssetFromVideoData)) : of([]);

// Deleting, which begins at the dispatch

async function deleteNamed(address: string): Promise<void> {
  const path = await placeOfFile(address);
  if (path) await remove(path);
}

/** Deletes the tip's clips with their pictures, and those that its author picked, unless somebody else has them too. */
export const deleteTipAssets =
  (tip: MaybeTip): Thunk<Observable<unknown>> =>
  (_dispatch, getState) => {
    if (!tip) return of(null);
    const own = filesOfTips([tip], getState().memberTips.frames);
    const deleteOwn = async () => {
      // A killed app would come back to a tip that still needs them, and could never send it.
      await fastUpdatePersitedData();
      const named = getNamedFiles(getState());
      await Promise.all([...own].filter((name) => isMedium(name) && !named.has(name)).map(deleteNamed));
    };
    return begun(deleteOwn());
  };

/** The working copies go at once, their files after them. */
export const deleteLocalTips =
  (tips: readonly TipRecord[] | null | undefined): Thunk<Observable<unknown>> =>
  (dispatch, getState) => {
    if (!tips?.length) return of(null);
    dispatch(deleteMultipleLocalTips(tips.map(({ cid }) => cid)));
    // A draft may have come online while its author was being asked.
    const online = tips.filter((tip) => isDraftTips(tip) && getState().memberTips.tips[tip.cid]);
    for (const tip of online) dispatch(createLocalTip(createDeletion(tip)));
    return forkJoin(tips.map((tip) => dispatch(deleteTipAssets(tip))));
  };

/** Puts a tip back to what the server has. Its clips stay: without a network it could not be cut again. */
export const discardChanges =
  (tip: TipRecord): Thunk<Observable<unknown>> =>
  (dispatch, getState) => {
    const stored = getState().memberTips.tips[tip.cid];
    const restored = stored && withClipsOf(stored, tip);
    dispatch(deleteMultipleLocalTips([tip.cid]));
    if (restored !== stored) dispatch(createLocalTip(restored));
    return dispatch(deleteTipAssets(tip));
  };
