import {
  cacheFolder,
  documentFolder,
  exists,
  list,
  makeFolder,
  moveFile,
  readText,
  remove,
  writeText,
} from '@meridane/platform/files';
import { readDuration, saveFrames } from '@meridane/platform/videoFrames';
import { killApp, startApp } from '@meridane/tests/device';
import { type OpenedStore, openStore, run, runAll } from '@meridane/tests/openStore';
import { firstValueFrom } from 'rxjs';
import { beforeEach, expect, it, vi } from 'vitest';
import { mapValues } from '../../common/collection';
import {
  getFileNameFromUrl,
  getFilePathWithoutPrefix,
  getLocalFileUrlFromName,
} from '../../offline/filePaths';
import { fastUpdatePersitedData } from '../../state/persistence';
import { getDraftTipsList, getEditTipList } from '../editList';
import { getTipCoverImageUrl, withNotion, withVideoMetaData } from '../edits';
import { createNewTip, createTipAsset, createTipTimeline } from '../factories';
import { getTipAssets } from '../film/assets';
import { getTipsTimeline } from '../film/timeline';
import { changeLocalTip, createLocalTip } from '../localThunks';
import { fetchEditTips } from '../memberThunks';
import { cleanupTipForPublication, getUnpublished, tipHasUploadedContent } from '../publication';
import type { TipAsset } from '../records';
import { uploadPendingFiles } from '../uploadProcess';
import { getLostParts, getRemainingFilesToUpload } from '../uploads';
import { downloadTipsAssetToLocal } from './downloads';
import { deleteLocalTips, discardChanges } from './files';
import { generateTipsCoverImageFromTimelineAndAssets } from './pictures';
import { completeRecordedFilm, prepareTipForEdition } from './preparation';
import { addRecordedClips, dropBareTip, dropRecordedClips, keepTakes } from './recording';
import { getVideoDuration } from './videoFrames';

// Node decodes no film: the browser's tests make real pictures.
vi.mock('@meridane/platform/videoFrames');

const PUBLISHED = 'corlantatip460';

let store: OpenedStore['store'];
let server: OpenedStore['server'];
let restart: OpenedStore['restart'];
beforeEach(async () => {
  ({ store, server, restart } = await openStore({ as: 'learner' }));
  await Promise.all([makeFolder(documentFolder()), makeFolder(cacheFolder())]);
  vi.mocked(saveFrames)
    .mockReset()
    .mockImplementation(async (film, frames) => {
      if (!(await exists(film))) throw new Error('No film');
      await Promise.all(frames.map(({ path }) => writeText(path, '')));
    });
});

const stored = (cid: string) => getEditTipList(store.getState())[cid];
const filesLike = async (pattern: RegExp) =>
  (await list(documentFolder())).filter((name) => pattern.test(name));

async function record(name: string, seconds: number) {
  await writeText(`${cacheFolder()}/${name}.mp4`, name);
  return { url: `file://${cacheFolder()}/${name}.mp4`, duration: seconds * 1000 };
}

it('fetches and frames a published tip, through a refusal; again once its draft was deleted', async () => {
  await run(fetchEditTips());
  server.disturb('GET /media/films/lift-a-box.mp4', { kind: 'refuse', status: 500 }, 1);
  expect(await runAll(prepareTipForEdition(stored(PUBLISHED)))).toEqual([0, 25, 50, 75, 100]);
  expect(server.received('GET /media/films/*')).toHaveLength(3);
  expect([await filesLike(/mp4$/), await filesLike(/jpg$/)]).toMatchObject([{ length: 2 }, { length: 24 }]);
  expect(await runAll(prepareTipForEdition(stored(PUBLISHED)))).toEqual([]);

  const withPaths = stored(PUBLISHED);
  await run(deleteLocalTips([withPaths]));
  expect(await filesLike(/(mp4|jpg)$/)).toEqual([]);
  // The copy that was sent from this device still names the files.
  expect((await runAll(prepareTipForEdition(withPaths))).at(-1)).toBe(100);
  const pictures = Object.values(store.getState().memberTips.frames).flat();
  expect(await Promise.all(pictures.map((path) => exists(getFilePathWithoutPrefix(path))))).toEqual(
    Array(24).fill(true),
  );
});

it('takes no login page of a network for a clip', async () => {
  await run(fetchEditTips());
  const page = { kind: 'answer', status: 200, text: '<p>Hotel', type: 'text/html' } as const;
  server.disturb('GET /media/films/*', page, 1);
  await run(prepareTipForEdition(stored(PUBLISHED)));
  const clips = await filesLike(/mp4$/);
  const texts = await Promise.all(clips.map((name) => readText(`${documentFolder()}/${name}`)));
  expect(texts.map((text) => text.startsWith('<'))).toEqual([false, false]);
});

it('makes pictures of clips whose names have encoded characters, also of those that an earlier version has kept', async () => {
  const refuseCoded: typeof saveFrames = async (film) => {
    if (/[^\w/.-]/.test(film)) throw new Error('Android finds no such film');
  };
  vi.mocked(saveFrames).mockImplementation(refuseCoded);
  const change = (changeClip: (clip: TipAsset) => TipAsset) =>
    store.dispatch(
      changeLocalTip(PUBLISHED, (tip) =>
        withVideoMetaData(tip, { assets: getTipAssets(tip).map(changeClip) }),
      ),
    );
  await run(fetchEditTips());
  change((clip) => ({ ...clip, url: `${clip.url}?cut=1%202` }));
  expect((await runAll(prepareTipForEdition(stored(PUBLISHED)))).at(-1)).toBe(100);

  for (const { localUrl = '', url = '' } of getTipAssets(stored(PUBLISHED)))
    await moveFile(getFilePathWithoutPrefix(localUrl), `${documentFolder()}/${getFileNameFromUrl(url)}`);
  change(({ url = '', ...clip }) => ({ ...clip, url, localUrl: getLocalFileUrlFromName(url) }));
  const fetched = server.received('GET /media/films/*').length;
  expect((await runAll(prepareTipForEdition(stored(PUBLISHED)))).at(-1)).toBe(100);
  expect(server.received('GET /media/films/*')).toHaveLength(fetched);
  expect(await filesLike(/^[\w.-]+\.mp4$/)).toHaveLength(2);
});

it('keeps the clips of a published tip whose changes are discarded, so that it can be cut without network', async () => {
  await run(fetchEditTips());
  await run(prepareTipForEdition(stored(PUBLISHED)));
  const before = stored(PUBLISHED);
  store.dispatch(changeLocalTip(PUBLISHED, (tip) => withNotion(tip, { name: 'Half a ti' })));
  await run(discardChanges(stored(PUBLISHED)));
  expect(getUnpublished(store.getState(), PUBLISHED)).toBeNull();
  expect(stored(PUBLISHED).notion?.name).toBe(before.notion?.name);
  expect(await runAll(prepareTipForEdition(stored(PUBLISHED)))).toEqual([]);
  expect([await filesLike(/mp4$/), await filesLike(/jpg$/)]).toMatchObject([{ length: 2 }, { length: 24 }]);
});

it('shows what was published on another device of a tip that was only looked at here', async () => {
  await run(fetchEditTips());
  await run(prepareTipForEdition(stored(PUBLISHED)));
  const tip = server.state.content.tips.find(({ cid }) => cid === PUBLISHED);
  Object.assign(tip?.notion ?? {}, { name: 'Three moves' });
  Object.assign(tip ?? {}, { updatedAt: '2100-01-01T00:00:00.000Z' });
  await run(fetchEditTips());
  expect(stored(PUBLISHED).notion?.name).toBe('Three moves');
  expect(await runAll(prepareTipForEdition(stored(PUBLISHED)))).toEqual([]);
});

it('brings back no deleted draft without its clips when the app is killed', async () => {
  const tip = createNewTip();
  store.dispatch(createLocalTip(tip));
  await run(addRecordedClips(tip.cid, [await record('a', 4)], 0));
  await fastUpdatePersitedData();
  await run(deleteLocalTips([stored(tip.cid)]));
  expect(await filesLike(/mp4$/)).toEqual([]);
  await killApp();
  await startApp(server.url);
  expect(stored(tip.cid)).toBeUndefined();
});

it.each(['', '.', '..', 'own'])(
  'neither replaces nor deletes a folder for a clip named "%s"',
  async (name) => {
    await makeFolder(`${documentFolder()}/own`);
    const asset = createTipAsset({ url: `${server.url}/media/films/lift-a-box.mp4?/${name}` });
    const tip = withVideoMetaData(createNewTip(), { assets: [asset] });
    store.dispatch(createLocalTip(tip));
    await expect(run(downloadTipsAssetToLocal(tip, asset))).rejects.toThrow('names no file');
    await run(deleteLocalTips([tip]));
    expect(await list(`${documentFolder()}/own`)).toEqual([]);
  },
);

it('adds recorded clips once, however often the processing fails, and splits the part at the marker', async () => {
  const { cid } = createNewTip();
  store.dispatch(createLocalTip({ cid }));
  const clips = [await record('a', 4), await record('b', 2)];
  const works = vi.mocked(saveFrames).getMockImplementation() ?? saveFrames;
  vi.mocked(saveFrames).mockRejectedValue(new Error('No cover'));
  await expect(run(addRecordedClips(cid, clips, 0))).rejects.toThrow('No cover');
  vi.mocked(saveFrames).mockImplementationOnce(works);
  await expect(run(addRecordedClips(cid, clips, 0))).rejects.toThrow();
  const durations = () => getTipsTimeline(stored(cid))?.map(({ duration }) => duration);
  expect(durations()).toEqual([4000, 2000]);

  vi.mocked(saveFrames).mockImplementation(works);
  expect(await runAll(addRecordedClips(cid, clips, 0))).toEqual([40, 50, 75, 100]);
  await run(addRecordedClips(cid, [await record('c', 3)], 1000));
  expect(durations()).toEqual([1000, 3000, 3000, 2000]);
  expect(stored(cid).status).toBe('draft');
  expect(Object.keys(store.getState().memberTips.uploads)).toEqual(
    getTipAssets(stored(cid)).map(({ localUrl }) => localUrl),
  );
});

it('keeps the clips of an app that is killed while it makes their pictures, and makes these the next time', async () => {
  const { cid } = createNewTip();
  store.dispatch(createLocalTip({ cid }));
  const works = vi.mocked(saveFrames).getMockImplementation() ?? saveFrames;
  vi.mocked(saveFrames).mockReturnValue(new Promise(() => {}));
  const clips = [await record('a', 4), await record('b', 2)];
  const process = store.dispatch(addRecordedClips(cid, clips, 0));
  await new Promise<unknown>((begun) => process.subscribe(begun));
  await restart();
  expect(getTipsTimeline(stored(cid))).toHaveLength(2);
  expect(getTipCoverImageUrl(stored(cid))).toBe('');

  // The first clip is lost: it holds up neither the other one nor, once its sequence is deleted, the tip.
  await remove(`${documentFolder()}/a.mp4`);
  vi.mocked(saveFrames).mockImplementation(works);
  await store.dispatch(completeRecordedFilm(cid));
  const [lost, other] = getTipAssets(stored(cid));
  expect(mapValues(store.getState().memberTips.frames, ({ length }) => length)).toEqual({ [other.cid]: 2 });
  expect(getTipCoverImageUrl(stored(cid))).toMatch(/jpg$/);

  await run(uploadPendingFiles());
  const lostParts = () => [...getLostParts(store.getState().memberTips.uploads, stored(cid)).keys()];
  expect([lostParts(), tipHasUploadedContent(stored(cid))]).toEqual([[1], false]);
  const [part] = getTipsTimeline(stored(cid)) ?? [];
  await run(addRecordedClips(cid, [await record('c', 3)], 0, part.cid));
  expect(getTipsTimeline(stored(cid))?.map(({ duration }) => duration)).toEqual([3000, 2000]);
  await run(uploadPendingFiles());
  expect([lostParts(), tipHasUploadedContent(stored(cid))]).toEqual([[], true]);
  expect(getTipAssets(cleanupTipForPublication(stored(cid)))).not.toContainEqual(
    expect.objectContaining({ cid: lost.cid }),
  );
  expect(getRemainingFilesToUpload(store.getState())).toEqual([]);
});

it('keeps what waits in the recorder, and nothing of a tip whose author quits it', async () => {
  const tip = createNewTip();
  store.dispatch(createLocalTip(tip));
  const takes = [{ url: `${documentFolder()}/a.mp4`, duration: 4000 }];
  await writeText(takes[0].url, 'a');
  store.dispatch(keepTakes(tip.cid, takes));
  await restart();
  expect(getDraftTipsList(store.getState())).toMatchObject([{ cid: tip.cid, _takes: takes }]);
  expect(await filesLike(/mp4$/)).toEqual(['a.mp4']);
  expect(JSON.stringify(cleanupTipForPublication(stored(tip.cid)))).not.toContain('a.mp4');
  store.dispatch(keepTakes(tip.cid, []));
  expect(getDraftTipsList(store.getState())).toEqual([]);
  store.dispatch(dropRecordedClips(tip.cid, takes));
  store.dispatch(dropBareTip(tip.cid));
  expect(stored(tip.cid)).toBeUndefined();
});

it('takes back the clips of a failed processing, and a tip that was begun for them', async () => {
  const tip = createNewTip();
  store.dispatch(createLocalTip(tip));
  vi.mocked(saveFrames).mockRejectedValue(new Error('No cover'));
  const [first, second] = [await record('a', 4), await record('b', 2)];
  await expect(run(addRecordedClips(tip.cid, [first], 0))).rejects.toThrow();
  await expect(run(addRecordedClips(tip.cid, [second], 1000))).rejects.toThrow();
  store.dispatch(dropRecordedClips(tip.cid, [second]));
  expect(getTipsTimeline(stored(tip.cid))).toMatchObject([{ startPos: 0, endPos: 4000 }]);
  store.dispatch(dropRecordedClips(tip.cid, [first]));
  store.dispatch(dropBareTip(tip.cid));
  expect(stored(tip.cid)).toBeUndefined();
});

it.each([
  [2400, 9000, [3, 2, 0, 0, 0]],
  [10_500, 20_000, [12, 11, 9, 6, 2]],
  [0, 800, [0, 0, 0, 0, 0]],
])(
  'looks for the cover of a part from %i to %i at the seconds %j, three times each',
  async (startPos, endPos, times) => {
    const asset = createTipAsset({ localUrl: '/none.mp4' });
    const part = createTipTimeline({ assetId: asset.cid, startPos, endPos });
    expect(await run(generateTipsCoverImageFromTimelineAndAssets([part], [asset]))).toBeNull();
    expect(vi.mocked(saveFrames).mock.calls.map(([, [{ time }]]) => time)).toEqual(
      times.flatMap((time) => [time, time, time]),
    );
  },
);

it.each([
  [12.999, 12],
  [0.9, 'fails'],
  [Number.NaN, 'fails'],
  [Number.POSITIVE_INFINITY, 'fails'],
])('a film of %f s: %s', async (seconds, expected) => {
  vi.mocked(readDuration).mockResolvedValue(seconds);
  expect(await firstValueFrom(getVideoDuration('/a.mp4')).catch(() => 'fails')).toBe(expected);
});
