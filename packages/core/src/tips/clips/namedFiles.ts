import { documentFolder, isFolder, list, remove } from '@meridane/platform/files';
import { typeOfFile } from '@meridane/platform/mediaTypes';
import { getFileNameFromUrl } from '../../offline/filePaths';
import { getKeptAside } from '../../state/persistence';
import type { StoredState } from '../../state/restore';
import type { RootState } from '../../state/rootState';
import type { Thunk } from '../../state/store';
import { getTipAssets } from '../film/assets';
import type { TipRecord } from '../records';

// Clips, their pictures and picked pictures lie directly in the document folder, and are known there by their names.

/** What is on the server is no file of this device, although a copy of it has the same name. */
function addNames(value: unknown, names: Set<string>): void {
  if (typeof value === 'string') {
    if (!value.startsWith('http')) names.add(getFileNameFromUrl(value));
  } else if (value && typeof value === 'object')
    for (const each of Object.values(value)) addNames(each, names);
}

/** The names of the files that these tips are made of on this device. */
export function filesOfTips(
  tips: readonly TipRecord[],
  frames: RootState['memberTips']['frames'] = {},
): ReadonlySet<string> {
  const names = new Set<string>();
  // The pictures of a clip that is not here are made anew with it.
  const clips = tips.flatMap(getTipAssets).filter(({ localUrl }) => localUrl);
  addNames([tips, clips.map(({ cid }) => frames[cid])], names);
  return names;
}

function addFilesOf({ memberTips, userProfile }: StoredState, names: Set<string>): void {
  const { tips = {}, tempTips = {}, frames } = memberTips ?? {};
  for (const name of filesOfTips([...Object.values(tips), ...Object.values(tempTips)], frames))
    names.add(name);
  addNames(userProfile, names);
}

/**
 * The names of all files that a tip, a draft or the profile needs, also those of users whose work is kept until they are
 * back.
 */
export function getNamedFiles(state: RootState): ReadonlySet<string> {
  const names = new Set<string>();
  for (const work of [state, ...Object.values(getKeptAside())]) addFilesOf(work, names);
  return names;
}

/** Databases and the like lie beside them. A clip that was fetched has the query of its address in its name. */
export const isMedium = (name: string): boolean =>
  // Mostly there are only folders, which a start tells apart without the table of all types.
  /[^/]\.\w/.test(name) && /^(image|video)\//.test(typeOfFile(name.replace(/\?.*/, '')));

/**
 * Deletes the clips and pictures that nobody names any more: those of drafts that have gone, and what a killed app has
 * left behind. To be called only when no file is about to get its record.
 */
export const deleteUnnamedFiles = (): Thunk<Promise<void>> => async (_dispatch, getState) => {
  const found = (await list(documentFolder())).filter(isMedium);
  const named = getNamedFiles(getState());
  for (const name of found) {
    const path = `${documentFolder()}/${name}`;
    if (!named.has(name) && !(await isFolder(path))) await remove(path);
  }
};
