/*
 * Runs SCORM packages inside the app and checks what they report. Packages come from the sample
 * server or are zipped here and served through a route, and the tests operate them through nested
 * frames. What a package writes is read from the learner's record on the device, and once also
 * from the server. Several values are written only while the package unloads, so the tests poll
 * the record or wait for the frame to go before they compare.
 */
import { readFileSync } from 'node:fs';
import { opening } from '@meridane/server/content/additions/pages';
import { fireSafety } from '@meridane/server/content/additions/webContent';
import { partsOf } from '@meridane/server/content/lessons/make';
import { paint } from '@meridane/server/content/lessons/paint';
import { maya } from '@meridane/server/content/people';
import { runsOf } from '@meridane/server/routes/activeLessons';
import { strToU8, zipSync } from 'fflate';
import type { Page } from 'playwright-core';
import { expect, onTestFinished, test } from 'vitest';
import { logIn } from '../tools/browser';
import { expectPage, openLesson } from './lessons';
import { openApp } from './openApp';
import { recordOf } from './quizzes';

/**
 * The package lies two frames deep: the app's iframe, and in it the frame that holds the package's
 * own page.
 */
const packageOn = (page: Page) => page.frameLocator('iframe').frameLocator('.lms-frame');
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
/**
 * Limited to the dialog, because the page can have a button of the same name, such as Continue.
 */
const choose = (page: Page, name: string) => page.getByRole('dialog').getByRole('button', { name }).click();

test('a package comes when the network does, runs without it, and goes on where a killed app left it', async () => {
  const { page, server, goOffline, goOnline, restart, close } = await openApp({ as: 'learner' });
  // Registered at once, so the app is closed even if an expectation fails.
  onTestFinished(close);
  const drill = packageOn(page).frameLocator('#page');
  const answer = (name: string) => drill.getByRole('button', { name }).click();
  const tracking = async () => (await recordOf(page, fireSafety)).scormTrackings?.[0];
  await openLesson(page, fireSafety._id);
  // Cut off before the package is asked for, so that loading cannot finish. After Cancel it has to
  // arrive by itself when the network returns, without another press.
  await goOffline();
  await press(page, 'Next');
  await page.getByRole('progressbar', { name: 'Loading', exact: true }).waitFor();
  await press(page, 'Leave module');
  await page.getByText('Are you sure you want to exit the module?').waitFor();
  await choose(page, 'Cancel');
  await goOnline();
  await packageOn(page).getByText('The fire drill, Brookfield').waitFor();

  await goOffline();
  await answer('Press the alarm');
  // The answer must be stored before the restart, or there would be nothing to go on from.
  await expect.poll(tracking).toMatchObject({ lesson_location: 1, suspend_data: '[true]' });
  await restart();
  await openLesson(page, fireSafety._id);
  await press(page, 'Next');
  // The wrong answer of the two: the stored data grows from [true] to [true,false], and the drill
  // reports 1 of 2 right.
  await answer('Water');
  await drill.getByText(/Maya.*1 of 2 right/).waitFor();
  await page.getByRole('button', { name: 'Continue' }).waitFor();
  await answer('End the drill');
  await page.getByRole('heading', { name: 'Module validated' }).waitFor();
  await choose(page, 'Continue');
  await page.getByText('Nobody goes back for a bag').waitFor();
  await press(page, 'Continue');

  await goOnline();
  await expect
    .poll(() => [...runsOf(server.state).values()].find(({ _lessonId }) => _lessonId === fireSafety._id))
    .toMatchObject({ scormTrackings: [{ completion: 'completed', suspend_data: '[true,false]' }] });
  // A single download serves both starts, so the second one ran from the device.
  expect(server.received('GET /media/packages/fire-drill.zip')).toHaveLength(1);
  expect(server.complaints()).toEqual([]);
});

test('on a large screen, where "Quit" leads nowhere else, the package starts again', async () => {
  const { page, server, close } = await openApp({ size: 'tablet' });
  onTestFinished(close);
  const { _id, chapter } = partsOf(369);
  // Two chapters share one content under ids of their own, so a second chapter is left when the
  // first is quit.
  const chapters = [1, 2].map((number) => ({ ...paint.chapters[0], _id: chapter(number) }));
  server.state.content.lessons.push({ ...paint, _id, chapters });
  await logIn(page, maya);
  await openLesson(page, _id);
  await packageOn(page).getByRole('button', { name: 'Show it to the customer' }).click();
  await press(page, 'Leave module');
  await choose(page, 'Quit');
  await page.getByText('The tinting machine').first().waitFor();
  // Progress made before Quit has to be there when the package comes back.
  await packageOn(page).getByText('2 of 3').waitFor();
});

/** Counts its endings. */
const DIARY = `<!doctype html><h1>Diary</h1><script>
const api = parent.API_1484_11;
const ends = Number(api.GetValue('cmi.suspend_data'));
api.SetValue('cmi.completion_status', 'incomplete');
api.SetValue('cmi.success_status', 'unknown');
addEventListener('pagehide', () => {
  api.SetValue('cmi.suspend_data', String(ends + 1));
  if (ends > 1) api.SetValue('cmi.completion_status', 'completed');
});
function finish() {
  api.SetValue('cmi.completion_status', 'completed');
  api.Terminate('');
}
</script><button onclick="api.Terminate('')">Save and exit</button><button onclick="finish()">Finish</button>`;

test('every way out lets a package end first, and the lesson goes on where chapters are left', async () => {
  const { page, server, close } = await openApp();
  onTestFinished(close);
  const { _id, chapter } = partsOf(370);
  const scormContent = {
    url: '{media}/diary.zip',
    indexName: 'index.html',
    showControls: true,
    closeButtonPosition: 'bottomLeft',
  };
  const [other] = opening.chapters;
  server.state.content.lessons.push({
    ...paint,
    _id,
    chapters: [
      { ...paint.chapters[0], _id: chapter(1), scormContent },
      { ...other, _id: chapter(2), contentPages: [] },
    ],
  });
  const diary = Buffer.from(zipSync({ 'index.html': strToU8(DIARY) }));
  // The route stands before the login, so no request for the package can slip past it.
  await page.route('**/diary.zip', (route) => route.fulfill({ body: diary }));
  await logIn(page, maya);
  const read = async () => {
    await page.getByRole('button', { name: /The tinting machine/ }).click();
    await packageOn(page).getByText('Diary').waitFor();
  };
  const record = () => recordOf(page, { _id });
  // The diary reads its stored count when it opens and writes one more on pagehide. The number
  // thus tells how often its page has really ended.
  const ends = (count: number, completion: string) =>
    expect
      .poll(async () => (await record()).scormTrackings)
      .toMatchObject([{ suspend_data: String(count), completion }]);

  await openLesson(page, _id);
  await read();
  await press(page, 'Leave module');
  await choose(page, 'Cancel');
  await press(page, 'Full Screen');
  await press(page, 'Back');
  // Cancel and the way into full screen must not end the page. It opened with 0 and wrote 1 when
  // it was left.
  await ends(1, 'incomplete');

  await read();
  await page.goBack();
  await packageOn(page).getByRole('button', { name: 'Save and exit' }).click();
  await page.goBack();
  await page.getByRole('heading', { name: 'Leave module' }).waitFor();
  await choose(page, 'Quit');
  // Save and exit followed by Quit adds just one, because the page itself ends once. It opened
  // with 1, and 1 > 1 is false, so it stays incomplete.
  await ends(2, 'incomplete');

  await read();
  await page.goBack();
  await press(page, 'Continue');
  // It opened with 2, so 2 > 1 and completion is written during pagehide itself. The app has to
  // wait for that last word before it decides where to go.
  await ends(3, 'completed');
  await expectPage(page, 'LessonSummary');

  await read();
  await packageOn(page).getByRole('button', { name: 'Finish' }).click();
  await choose(page, 'Continue');
  // Here finish() reports completion first, and the ending raises the count from 3 to 4.
  await ends(4, 'completed');
  await expectPage(page, 'LessonSummary');
  // The second chapter has not been read, so the lesson cannot be complete.
  expect((await record()).achieved).not.toBe(100);
});

const media = (name: string) => readFileSync(new URL(`../server/src/content/media/${name}`, import.meta.url));

/**
 * The frame's address holds a space and an accented letter, so it reaches the archive
 * percent-encoded and must still find its entry.
 */
const START = `<!doctype html><meta charset="utf-8">
<frameset rows="*"><frame src="leçon 1/première page.html"></frameset>`;

/**
 * The script has a path from the root, which has to lead to the package's own folder, while the
 * media have relative ones. One button opens dialogs and stores the answer, the other tries to
 * replace the whole page.
 */
const FIRST_PAGE = `<!doctype html><meta charset="utf-8"><script src="/outils/état.js"></script>
<video src="../médias/un film.mp4" muted autoplay width="100"></video><audio src="../médias/son.wav" autoplay></audio>
<button onclick="alert('Hello'); keep('cmi.suspend_data', '50% sure: ' + confirm('Sure?'))">Ask</button>
<button onclick="top.location = '/elsewhere'">Flee</button>`;

/**
 * Climbs from window to window until one offers the API, then keeps writing until the end: the
 * session time on beforeunload, the status on unload. The result of the last call is used as well,
 * so it must not be undefined.
 */
const SCRIPT = `var host = window;
while (!host.API) host = host.parent;
function keep(key, value) { host.API.LMSSetValue(key, value); }
window.onbeforeunload = function () { keep('cmi.core.session_time', '00:00:09'); return confirm('Go?') || 'Stay!'; };
addEventListener('beforeunload', function (event) { event.preventDefault(); });
window.onunload = function () { keep('cmi.core.lesson_status', 'passed'); host.API.LMSTerminate('').toString(); };`;

test('a package of other habits runs unchanged, stays in its folder, and is heard to its last word', async () => {
  const { page, close } = await openApp({ as: 'learner' });
  onTestFinished(close);
  const archive = zipSync({
    'index.html': strToU8(START),
    'leçon 1/première page.html': strToU8(FIRST_PAGE),
    'outils/état.js': strToU8(SCRIPT),
    'médias/un film.mp4': media('films/lift-a-box.mp4'),
    'médias/son.wav': media('sounds/three-drills.wav'),
  });
  await page.route('**/mix-paint.zip', (route) => route.fulfill({ body: Buffer.from(archive) }));
  const asked: string[] = [];
  // Accepting makes confirm() return true, which is why "50% sure: true" is expected later.
  // Dialogs are listed by type in the order they were accepted.
  page.on('dialog', (dialog) => dialog.accept().then(() => asked.push(dialog.type())));
  await openLesson(page, paint._id);
  const inner = packageOn(page).frameLocator('frame');
  // Pressed first, so the Ask button can be reached afterwards only if the app's page is still
  // there.
  await inner.getByRole('button', { name: 'Flee' }).click();
  await inner.getByRole('button', { name: 'Ask' }).click();
  await expect.poll(() => asked).toEqual(['alert', 'confirm']);
  for (const player of ['video', 'audio']) {
    const state = () =>
      inner
        .locator(player)
        .evaluate(({ currentTime, seekable }: HTMLMediaElement) => currentTime > 0 && seekable.end(0) > 1);
    await expect.poll(state).toBe(true);
  }

  const answers = await inner.locator('body').evaluate(() => {
    const ask = async (path: string, Range = '') => {
      const { status, headers } = await fetch(path, { headers: { Range } });
      return [status, headers.get('Content-Length')];
    };
    // The encoded slashes are not separators to the browser, so it does not resolve that path
    // upwards itself and the answer has to refuse it.
    const outside = ['/served.json', '../..%2F..%2F..%2Fserved.json', '/served/1/index.html'];
    return Promise.all([ask('../médias/son.wav', 'bytes=4-11'), ...outside.map((path) => ask(path))]);
  });
  // Both ends of a byte range count: 4 to 11 is 11 - 4 + 1 = 8 bytes, with status 206 for a part.
  // The three paths outside give 404.
  expect(answers).toEqual([[206, '8'], ...Array(3).fill([404, null])]);

  // Only our own frame is listened to.
  const forged = { type: 'SCORM_DRIVER_CALL', method: 'SetValue', action: 'cmi.location', value: 'forged' };
  // Sent by the app's page to itself and not by the package's frame. The missing lesson_location
  // below shows that it was ignored.
  await page.evaluate((text) => postMessage(text, '*'), JSON.stringify(forged));
  await press(page, 'Leave module');
  await choose(page, 'Quit');
  // The session time and the passed status are written while the frame unloads, so the record is
  // read after it is gone.
  await page.locator('iframe').waitFor({ state: 'detached' });
  await page.getByRole('tab', { name: 'For me' }).click();
  const { achieved, scormTrackings } = await recordOf(page, paint);
  expect(scormTrackings).toMatchObject([
    { suspend_data: '50% sure: true', session_time: '00:00:09', completion: 'passed' },
  ]);
  expect(scormTrackings?.[0].lesson_location).toBeUndefined();
  expect(achieved).not.toBe(100);
  expect(await page.getByRole('dialog').count()).toBe(0);
  // Still the two dialogs of the Ask button: neither the confirm() during unloading nor a question
  // about leaving the page has been shown.
  expect(asked).toEqual(['alert', 'confirm']);
});
