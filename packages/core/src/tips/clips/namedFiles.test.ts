/*
 * Fills the document folder with files that stored tips name and files that none does, then checks
 * what a restart leaves. The tips go into the store first, because the names to keep are gathered
 * from its state. A second restart, after a logout, expects the same count.
 */
import { documentFolder, list, makeFolder, writeText } from '@meridane/platform/files';
import { openStore } from '@meridane/tests/openStore';
import { expect, it } from 'vitest';
import { LOGOUT } from '../../state/actionTypes';
import { withVideoCover, withVideoMetaData } from '../edits';
import { createNewTip, createTipAsset, createTipIconList } from '../factories';
import { createLocalTip, tipsSetAssetFrames } from '../localThunks';

it('deletes at a start what no tip names any more, also of a user who is kept out for now', async () => {
  const { store, restart } = await openStore({ as: 'learner' });
  await makeFolder(documentFolder());
  const here = (name: string) => `${documentFolder()}/${name}`;
  const left = async () =>
    (await list(documentFolder())).filter((name) => !/^persistStore|sqlite/i.test(name));

  const asset = createTipAsset({ localUrl: `file://${here('clip.mp4')}` });
  // The cover's folder differs from the document folder: only the last part of a path,
  // `cover.jpg`, is compared.
  const film = withVideoMetaData(withVideoCover(createNewTip(), 'file:///moved/cover.jpg'), {
    assets: [asset],
  });
  const icons = createTipIconList({ localUrl: here('picked.png') });
  store.dispatch(createLocalTip(film));
  store.dispatch(tipsSetAssetFrames({ asset, frames: [`file://${here('clip-1.jpg')}`] }));
  store.dispatch(createLocalTip({ ...createNewTip('information'), notion: { icons } }));
  const named = ['clip-1.jpg', 'clip.mp4', 'cover.jpg', 'picked.png'];
  // `fetched.mp4?key=1` counts as a video, since its query is cut off before the type is looked
  // up; `notes.db` is no medium and stays.
  for (const name of [...named, 'old.mp4', 'old-1.jpg', 'fetched.mp4?key=1', 'notes.db'])
    await writeText(here(name), '');

  await restart();
  await expect.poll(left).toEqual([...named, 'notes.db'].sort());
  store.dispatch({ type: LOGOUT, logoutConfig: { fromAuthError: true } });
  await restart();
  // Four named files and `notes.db`.
  expect(await left()).toHaveLength(5);
});
