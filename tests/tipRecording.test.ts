/*
 * Records tips with the browser's camera and checks what is left in storage, on the timeline and
 * on the server. Some tests replace browser functions inside the page, so that a recording fails,
 * comes late or finds no room. The first test follows good clips up to their publication, the next
 * ones deal with failures and a lost film, and the last with a tip that never had a camera.
 * Working copies and files are read again after each change, because an earlier reading doesn't
 * follow the app.
 */
import { getTipAssets } from '@meridane/core/tips/film/assets';
import { getTipsTimeline } from '@meridane/core/tips/film/timeline';
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { pressTwice } from './finger';
import { button, expectPage, field, holdBack, spinner } from './login';
import { openApp } from './openApp';
import {
  allowCamera,
  documents,
  memberTips,
  openOwnTips,
  recordClip,
  startTip,
  workingCopies,
} from './tipsEditor';

/**
 * Pictures of the film end in a hyphen and a number; the tip's other picture does not.
 */
const FRAME = /-\d+\.jpg$/;

const playedBack = (page: Page) =>
  page.locator('video[src]').evaluate((video: HTMLVideoElement) => video.currentTime);

/** The banner of the downloads has a cross too. */
const close = (page: Page) => button(page, 'Close').first().click();

/** The next recording gets the camera's sound, and pictures only once the function that is given is called. */
async function withLatePictures(page: Page): Promise<() => Promise<unknown>> {
  // A handle, because the function that starts the pictures has to stay in the page; as a plain
  // result it could not be handed over.
  const release = await page.evaluateHandle(() => {
    const canvas = document.createElement('canvas');
    const Recorder = MediaRecorder;
    globalThis.MediaRecorder = class extends Recorder {
      constructor(camera: MediaStream, options?: MediaRecorderOptions) {
        super(new MediaStream([...camera.getAudioTracks(), ...canvas.captureStream().getTracks()]), options);
        // Put back as soon as one recorder is made, so the recordings after it use the camera
        // again.
        globalThis.MediaRecorder = Recorder;
      }
    };
    // A captured canvas sends a picture when it is drawn on, so the drawing is repeated ten times
    // a second to keep them coming.
    return () => setInterval(() => canvas.getContext('2d')?.fillRect(0, 0, 10, 10), 100);
  });
  return () => release.evaluate((draw) => draw());
}

test('clips are recorded without network, become parts with their pictures, and are published', {
  timeout: 180_000,
}, async () => {
  const { page, server, goOffline, goOnline } = await openApp({ as: 'learner' });
  // Opens the recorder for a tip at a place on its timeline, in milliseconds.
  const go = (tipsCid: string, markerPosition: number) =>
    page.evaluate((marked) => meridane.getDispatch()(meridane.actions.goToEditTipsAddTimeline(marked)), {
      tipsCid,
      markerPosition,
    });
  const draft = async () => (await workingCopies(page)).find(({ status }) => status === 'draft');
  await openOwnTips(page);
  await goOffline();
  await startTip(page, 'video');
  // The camera has not been allowed yet, so the recorder names what it lacks instead of filming.
  await page.getByText('- Microphone').waitFor();
  await button(page, 'Quit').click();
  await expectPage(page, 'TipsEditListMenu');

  await allowCamera(page);
  await openOwnTips(page);
  await startTip(page, 'video');
  expect(await button(page, 'Validate').isDisabled()).toBe(true);
  await button(page, 'Switch the camera').click();
  await recordClip(page);
  // A busy encoder has no picture yet when the author stops: the clip waits for one, and "Validate" for the clip.
  const sendPictures = await withLatePictures(page);
  await recordClip(page, async () => {
    // This runs before the clip has a picture, so "Validate" must still be closed, although an
    // earlier clip is ready.
    expect(await button(page, 'Validate').isDisabled()).toBe(true);
    await sendPictures();
  });
  await recordClip(page);
  await expect.poll(() => playedBack(page)).toBeGreaterThan(0);
  // The second press comes 150 milliseconds after the first and must not delete the clip before:
  // the first two have to remain.
  await pressTwice(button(page, 'Delete'), 150);
  await button(page, 'Back to the camera').click();
  // Going back would drop the recorded clips, so the app asks first; cancelling keeps them for
  // "Validate".
  await page.goBack();
  await page.getByText(/you will loose all the videos/).waitFor();
  await button(page, 'Cancel').click();
  await button(page, 'Validate').click();
  await expectPage(page, 'TipsEditHome');

  const first = await draft();
  const cid = first?.cid ?? '';
  const [one, two] = getTipAssets(first).map(({ duration = 0 }) => duration);
  expect(getTipsTimeline(first)?.map(({ duration }) => duration)).toEqual([one, two]);
  // One picture for each second of both clips: two clips of three seconds make six. The search for
  // whatever ends in .jpg finds one more.
  expect(await documents(page, FRAME)).toHaveLength((one + two) / 1000);
  expect(await documents(page, /\.jpg$/)).toHaveLength((one + two) / 1000 + 1);
  await page.getByText('Files upload in progress...').waitFor();

  await button(page, 'Video sequence edit, 1').click();
  // The second press can land on the page that opens next, and must not lead away from it.
  await pressTwice(button(page, 'Validate'), 280);
  await expectPage(page, 'TipsEditHome');
  await go(cid, 1000);
  await recordClip(page);
  await close(page);
  // A clip recorded for an existing tip is given up here, and the camera must be let go. The tip
  // stays, without the clip.
  await button(page, 'Quit').click();
  await expectPage(page, 'TipsEditHome');
  await expect.poll(() => page.locator('video[autoplay]').count()).toBe(0);
  await go(cid, 1000);
  await recordClip(page);
  await button(page, 'Validate').click();
  await expectPage(page, 'TipsEditHome');
  const three = getTipAssets(await draft())[2].duration;
  // The new clip goes in at 1000 and parts the first one: with 3000 recorded, 1000 lie before it
  // and 2000 after. The second clip stays as it was.
  expect(getTipsTimeline(await draft())?.map(({ duration }) => duration)).toEqual([
    1000,
    three,
    one - 1000,
    two,
  ]);

  await goOnline();
  await page.getByRole('tab', { name: 'Content' }).click();
  await field(page, 'Title').fill('Three takes');
  await field(page, 'Content').fill('Filmed at the counter.');
  await button(page, "I'm done!").click();
  await button(page, 'Publish the tip').click();
  await expect.poll(() => server.received('PUT /member/tips/*')).toHaveLength(1);
  // One upload for each clip that was kept. The deleted one and the one that was given up are
  // never sent.
  expect(server.received('PUT /uploads/*')).toHaveLength(3);
  // The server has the tip before the app has its answer.
  await expect.poll(async () => (await memberTips(page)).tips[cid]).toBeDefined();
  const [{ url = '' }] = getTipAssets((await memberTips(page)).tips[cid]);
  // In an MP4 file the bytes 4 to 7 hold the name of its first box, "ftyp". Status 206 shows that
  // the server sends just the piece that was asked for.
  const piece = await fetch(url, { headers: { range: 'bytes=4-7' } });
  expect([piece.status, await piece.text()]).toEqual([206, 'ftyp']);
  expect(server.complaints()).toEqual([]);
});

test('on an iPhone a published tip opens once its clips are here; failed clips and a quit tip leave nothing', {
  timeout: 180_000,
}, async () => {
  const { page, server } = await openApp({ as: 'learner', path: '/?phone=ios' });
  const open = () => page.getByRole('button', { name: 'From the pallet to the rose bed' }).click();
  const mend = server.disturb('GET /media/films/prune-a-rose.mp4', { kind: 'refuse', status: 500 });
  await openOwnTips(page);
  await open();
  // Narrowed to the bar that carries a value, as only that one can tell how far the download is.
  const bar = page.getByRole('progressbar', { name: 'Loading...' }).and(page.locator('[aria-valuenow]'));
  await expect.poll(() => bar.getAttribute('aria-valuenow')).toBe('25');
  await close(page);
  await open();
  await bar.waitFor();
  // The tip is waiting on the screen when the film becomes available, and has to open without
  // another press.
  mend();
  await page.getByRole('tab', { name: 'Video, Completed' }).waitFor();
  await expectPage(page, 'TipsEditHome');
  // They are made while the page is open already.
  const frames = async () => (await memberTips(page)).frames.cmayaprune;
  await expect.poll(frames, { timeout: 30_000 }).toHaveLength(12);
  // The film moves on: its seconds give different pictures.
  const sizes = await page.evaluate(
    async (paths) => {
      // The app's files lie in the browser's private file system; of each stored path, the last
      // piece is the name in this folder.
      const folder = await (await navigator.storage.getDirectory()).getDirectoryHandle('documents');
      const files = paths.map(async (path) =>
        (await folder.getFileHandle(path.split('/').at(-1) ?? '')).getFile(),
      );
      return (await Promise.all(files)).map(({ size }) => size);
    },
    await frames(),
  );
  // Different pictures rarely compress to the same size. A film that stood still would give twelve
  // alike, so more than six sizes show that it moved.
  expect(new Set(sizes).size).toBeGreaterThan(6);

  await allowCamera(page);
  await button(page, /^Menu/).click();
  await button(page, 'Back to drafts').click();
  await startTip(page, 'video');
  // The first recording fails, the second can't be read.
  await page.evaluate(() => {
    // The originals are kept, and each replacement puts its own back when it is first used. So one
    // recording fails at its start, the next at being read, and later ones are untouched.
    const { start } = MediaRecorder.prototype;
    const { createObjectURL } = URL;
    MediaRecorder.prototype.start = () => {
      MediaRecorder.prototype.start = start;
      throw new Error('No recording');
    };
    URL.createObjectURL = (file) => {
      // By the camera's kind of name: the clips of the other tip may still be read.
      if (!(file instanceof File && /^[\da-f-]{36}\./.test(file.name))) return createObjectURL(file);
      URL.createObjectURL = createObjectURL;
      // An address that holds no film, so the recorded clip can't be played back.
      return 'data:video/mp4,none';
    };
  });
  const start = page.getByRole('button', { name: /to start recording/ });
  const closeNotice = async () => {
    await page.getByText('The video sequence was not recorded').waitFor();
    await button(page, 'Close').last().click();
  };
  // The wait for the console line begins together with the click, or the message could come before
  // anyone listens.
  await Promise.all([
    page.waitForEvent('console', (line) => line.text().includes('No recording')),
    start.click(),
  ]);
  await closeNotice();
  await start.click();
  await page.getByRole('button', { name: /^Click to stop/ }).click();
  await closeNotice();
  // The third has sound alone.
  await page.evaluate(() => {
    const Recorder = MediaRecorder;
    globalThis.MediaRecorder = class extends Recorder {
      constructor(camera: MediaStream, options?: MediaRecorderOptions) {
        super(new MediaStream(camera.getAudioTracks()), options);
        globalThis.MediaRecorder = Recorder;
      }
    };
  });
  await start.click();
  await page.getByRole('button', { name: /^Click to stop/ }).click();
  await closeNotice();
  // Three failed recordings leave nothing that could be validated.
  expect(await button(page, 'Validate').isDisabled()).toBe(true);
  await recordClip(page);
  // The next one finds no room. The clip before it neither plays in its place nor is taken for it.
  await page.evaluate(() => {
    // Neither of these is put back, so from here on the page has no room and starts no recording.
    navigator.storage.estimate = async () => ({ quota: 0 });
    MediaRecorder.prototype.start = () => {
      throw new Error('No room');
    };
  });
  await button(page, 'Back to the camera').click();
  await page.getByRole('button', { name: /to add a new/ }).click();
  await page.getByText('No storage space left').waitFor();
  await button(page, 'Switch the camera').waitFor();
  // While the notice about the lacking room stands, "Validate" stays closed, even though the clip
  // before is ready.
  expect(await button(page, 'Validate').isDisabled()).toBe(true);
  await closeNotice();
  // No picture can be made: the recorder comes back with its clip.
  await page.evaluate(() => {
    OffscreenCanvas.prototype.convertToBlob = () => Promise.reject(new Error('No picture'));
  });
  await button(page, 'Validate').click();
  await page.getByText('Video loading in progress...').waitFor();
  await button(page, 'Play the last sequence').click();
  // After the failed pictures the clip must still be there and play.
  await expect.poll(() => playedBack(page)).toBeGreaterThan(0);
  await close(page);
  await button(page, 'Quit').click();
  await expectPage(page, 'TipsEditListMenu');
  // The published tip that was opened is the single working copy; the one that was quit has left
  // none.
  expect(await workingCopies(page)).toMatchObject([{ cid: 'corlantatip460' }]);
  expect(server.requests.filter(({ status }) => status === 404)).toEqual([]);
});

test('a sequence whose film is lost is named, and filmed anew in its place', {
  timeout: 180_000,
}, async () => {
  const { page, server, goOffline, goOnline } = await openApp({ as: 'learner' });
  // Looked up anew at each use, so it can be pressed first and later be waited for until it is
  // gone.
  const lost = button(page, 'Video sequence 1 is lost');
  const parts = async () => getTipsTimeline((await workingCopies(page))[0]) ?? [];
  await allowCamera(page);
  await openOwnTips(page);
  await goOffline();
  await startTip(page, 'video');
  await recordClip(page);
  await button(page, 'Validate').click();
  await expectPage(page, 'TipsEditHome');
  const [before] = await parts();
  const [film] = await documents(page, /\.(mp4|webm)$/);
  // Takes the film away behind the app's back: the part is still on the timeline, but its file is
  // no longer there.
  await page.evaluate(async (name) => {
    const folder = await (await navigator.storage.getDirectory()).getDirectoryHandle('documents');
    await folder.removeEntry(name);
  }, film);

  await lost.click();
  await button(page, 'Film it anew').click();
  await recordClip(page);
  await button(page, 'Validate').click();
  await expectPage(page, 'TipsEditHome');
  await lost.waitFor({ state: 'detached' });
  // Still one part, with another film: the new one replaces the lost one instead of being added to
  // it.
  expect(await parts()).toMatchObject([{ cid: expect.not.stringMatching(before.cid) }]);
  const earlier = server.received('PUT /uploads/*').length;
  await goOnline();
  // Just the new film is sent; nothing may be tried for the lost one.
  await expect.poll(() => server.received('PUT /uploads/*')).toHaveLength(earlier + 1);
  await page.getByText('Files upload in progress...').waitFor({ state: 'detached' });
  expect(server.complaints()).toEqual([]);
});

test('a video tip that never got a camera leaves the list as it was', async () => {
  const { page, server, restart } = await openApp({ as: 'beginner' });
  const isInvited = () => page.getByText('Create your first tip!').waitFor();
  // As long as the list is held back, nobody knows whether it is empty. A spinner must stand
  // there, with neither the invitation nor the button for a new tip.
  const release = holdBack(server, 'GET /member/tips');
  await openOwnTips(page);
  await spinner(page).waitFor();
  expect(await button(page, 'New tip').count()).toBe(0);
  release();
  await isInvited();
  await startTip(page, 'video');
  await button(page, 'Quit').click();
  await expectPage(page, 'TipsEditListMenu');
  await isInvited();
  expect(await workingCopies(page)).toEqual([]);

  // Nobody takes back the one of an app that was killed.
  await startTip(page, 'video');
  // The recorder has to be open before the app is killed, or there would be no unfinished tip to
  // clear away.
  await button(page, 'Quit').waitFor();
  await restart();
  await openOwnTips(page);
  await isInvited();
});
