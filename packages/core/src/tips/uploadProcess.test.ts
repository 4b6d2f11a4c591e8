import { documentFolder, makeFolder, remove, writeText } from '@meridane/platform/files';
import { type UploadOutcome, upload } from '@meridane/platform/uploader';
import { uploadsOf } from '@meridane/server/uploads';
import { type OpenedStore, openStore, run } from '@meridane/tests/openStore';
import { refusedMinute } from '@meridane/tests/refusedMinute';
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { setClock } from '../common/clock';
import { LOGOUT } from '../state/actionTypes';
import { syncTempData } from '../sync/synchronisation';
import { withNotion } from './edits';
import { createNewTip, createTipIconList } from './factories';
import { changeLocalTip, createTipsFileUpload, updateLocalTip } from './localThunks';
import { startTipUploadProcess, uploadDueFiles, uploadPendingFiles } from './uploadProcess';

vi.mock(import('@meridane/platform/uploader'), async (load) => ({ upload: vi.fn((await load()).upload) }));

const SIGN = 'GET /member/videos/signed-upload-request';
const PUT = 'PUT /uploads/*';

let store: OpenedStore['store'];
let server: OpenedStore['server'];
beforeEach(async () => {
  ({ store, server } = await openStore({ as: 'learner' }));
  await makeFolder(documentFolder());
});

async function tipWithCover(name: string) {
  const localUrl = `${documentFolder()}/${name}.jpg`;
  await writeText(localUrl, name);
  const tip = withNotion(createNewTip('information'), { icons: createTipIconList({ localUrl }) });
  store.dispatch(updateLocalTip(tip));
  return {
    cid: tip.cid,
    localUrl,
    entry: () => store.getState().memberTips.uploads[localUrl],
    cover: () => store.getState().memberTips.tempTips[tip.cid].notion?.icons?.[0],
  };
}

const arrived = () => [...uploadsOf(server.state).values()].map(({ type, content }) => `${type} ${content}`);

it.each([
  ['the address is refused', SIGN, { kind: 'refuse', status: 500 }, 'requested'],
  [
    'no public address is given',
    SIGN,
    { kind: 'answer', status: 200, text: '{"signedRequest":"/x"}' },
    'error',
  ],
  ['the file is refused', PUT, { kind: 'refuse', status: 403 }, 'error'],
  ['the file is cut off', PUT, { kind: 'lose', when: 'after' }, 'error'],
  [
    'a public network answers with its login page',
    PUT,
    { kind: 'answer', status: 200, text: '<!DOCTYPE html><html>Hotel', type: 'text/html' },
    'error',
  ],
] as const)(
  'when %s, the next file goes, and this one with the next pass',
  async (_, request, what, status) => {
    const first = await tipWithCover('first');
    await tipWithCover('second');
    server.disturb(request, what, 1);
    await run(uploadPendingFiles());
    expect([first.entry().status, first.cover()?.url, arrived()]).toEqual([
      status,
      undefined,
      ['image/jpeg second'],
    ]);

    await run(uploadPendingFiles());
    expect(arrived()).toEqual(['image/jpeg second', 'image/jpeg first']);
    expect(first.cover()).toEqual({
      type: 'original',
      localUrl: first.localUrl,
      url: expect.stringMatching(/uploads\/[^?]+$/),
    });
    expect(server.complaints()).toEqual([]);
  },
);

it('asks nothing for a file that is gone, and finds one whose folder has moved', async () => {
  const gone = await tipWithCover('gone');
  await remove(gone.localUrl);
  await writeText(`${documentFolder()}/clip.mov`, 'clip');
  store.dispatch(
    createTipsFileUpload({ filePath: 'file:///before/clip.mov', tipCid: 'a', uploadType: 'video-asset' }),
  );
  await run(uploadPendingFiles());
  expect([gone.entry().status, server.received(SIGN).length, arrived()]).toEqual([
    'error',
    1,
    ['video/quicktime clip'],
  ]);

  const { memberTips } = store.getState();
  await run(uploadPendingFiles());
  expect(store.getState().memberTips).toBe(memberTips);
});

it('does not bring back a cover that was removed meanwhile', async () => {
  const tip = await tipWithCover('removed');
  store.dispatch(changeLocalTip(tip.cid, (stored) => withNotion(stored, { icons: undefined })));
  await run(uploadPendingFiles());
  expect([tip.entry().status, tip.cover()]).toEqual(['uploaded', undefined]);
});

it('sends nothing more of a user who has left during the pass', async () => {
  const first = await tipWithCover('first');
  await tipWithCover('second');
  const stop = store.subscribe(() => {
    if (first.entry()?.status !== 'uploaded') return;
    stop();
    store.dispatch({ type: LOGOUT });
  });
  await run(uploadPendingFiles());
  expect(server.received(SIGN)).toHaveLength(1);
});

it('runs one loop, which comes back to what has failed', async () => {
  const tip = await tipWithCover('cover');
  server.disturb(PUT, { kind: 'refuse', status: 500 }, 1);
  const loop = store.dispatch(startTipUploadProcess());
  onTestFinished(() => loop.unsubscribe());
  expect(store.dispatch(startTipUploadProcess())).toBe(loop);
  await expect.poll(() => tip.entry().status).toBe('uploaded');
  expect(server.received(PUT).map(({ status }) => status)).toEqual([500, 200]);
});

it.each([
  ['is refused each time ever more seldom', 500, 5],
  ['waits for a network each time', null, 21],
])('tries a file that %s', async (_, status, attempts) => {
  await tipWithCover('cover');
  const times = await refusedMinute(() => store.dispatch(startTipUploadProcess()), status);
  expect([...times.values()]).toEqual([attempts]);
});

it.each<[string, number, UploadOutcome, readonly number[]]>([
  ['is refused', 100, { kind: 'answered', status: 403 }, [7, 1, 1]],
  ['is sent and never answered', 100, { kind: 'unanswered' }, [7, 1, 1]],
  ['breaks off', 40, { kind: 'unanswered' }, [60, 60, 60]],
])(
  'tries a file that %s each time so often an hour, while its author looks at the app every minute',
  async (_, sent, outcome, attempts) => {
    await tipWithCover('cover');
    let time = Date.now();
    setClock(() => time);
    vi.mocked(upload).mockImplementation(async ({ onProgress }) => {
      onProgress?.(sent);
      return outcome;
    });
    onTestFinished(() => {
      setClock();
      vi.mocked(upload).mockReset();
    });
    const hours: number[] = [];
    for (const _hour of attempts) {
      vi.mocked(upload).mockClear();
      for (let minute = 0; minute < 60; minute++) {
        await run(syncTempData());
        await run(uploadDueFiles());
        time += 60_000;
      }
      hours.push(vi.mocked(upload).mock.calls.length);
    }
    expect(hours).toEqual(attempts);
  },
);
