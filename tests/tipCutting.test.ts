/*
 * Cuts video tips on the timeline and compares the sliders, the player and the stored working copy
 * with each other. The first test takes a tip from the camera to a colleague's screen, with
 * restarts and a lost network in between; the second recuts a published tip offline. Both work
 * through editorOn, whose actions end with a wait for the editor's main page where one is due, so
 * that the next step finds it ready. Positions are in milliseconds, while drags and key presses
 * are given in seconds, and the expected numbers of a step build on those before it.
 */
import { getTipVideoOverlays } from '@meridane/core/tips/film/overlays';
import { getTipsTimeline } from '@meridane/core/tips/film/timeline';
import type { TipRecord } from '@meridane/core/tips/records';
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { drag } from './finger';
import { button, expectPage, field } from './login';
import { openApp } from './openApp';
import { allowCamera, openOwnTips, recordClip, startTip, workingCopies } from './tipsEditor';
import { playerIn } from './watching';

/** On the timeline. */
const SECOND = 55;

/** When each text comes and goes. */
const textsOf = (tip: TipRecord) =>
  Object.fromEntries(
    getTipVideoOverlays(tip).map(({ content, startPos, endPos }) => [content?.value, [startPos, endPos]]),
  );

/**
 * Gathers the hands and eyes of a test on one page. Sliders and text fields are read from the
 * screen; parts, texts and tip come from storage, so they show what would outlive a restart.
 */
function editorOn(page: Page) {
  const slider = (name: string) => page.getByRole('slider', { name });
  const stands = (name: string, time: number) =>
    expect.poll(() => slider(name).getAttribute('aria-valuenow')).toBe(String(time));
  const words = page.getByRole('textbox', { name: 'Tap to edit text' });
  // "Validate" belongs to the editors of a single clip, text or break. Once it is gone, the main
  // page is back.
  const isHome = () => expect.poll(() => button(page, 'Validate').count()).toBe(0);
  const tip = async () => (await workingCopies(page)).toReversed()[0];
  return {
    slider,
    stands,
    words,
    isHome,
    tip,
    // Drags by a length of time: 2 seconds are 110 pixels to the right, -1.6 are 88 to the left.
    async move(name: string, seconds: number, by: 'finger' | 'mouse' = 'finger') {
      // The timeline glides after its marker, and may start a few frames late: the thumb would slip from under the hand.
      await slider(name).evaluate(async (thumb) => {
        // The thumb has to stay in place for fifteen frames in a row; a single movement starts the
        // count again. NaN equals nothing, so the first frame never counts as still.
        for (let still = 0, before = Number.NaN; still < 15; ) {
          await new Promise(requestAnimationFrame);
          const { x } = thumb.getBoundingClientRect();
          still = x === before ? still + 1 : 0;
          before = x;
        }
      });
      await drag(slider(name), { by, x: seconds * SECOND, aims: true });
    },
    // One press moves a slider by one second, and the sign chooses the arrow. Zero steps press
    // nothing.
    async step(name: string, steps: number) {
      for (let step = 0; step < Math.abs(steps); step++)
        await slider(name).press(steps < 0 ? 'ArrowLeft' : 'ArrowRight');
    },
    async open(name: string) {
      await button(page, name).click();
      await button(page, 'Validate').waitFor();
    },
    async write(layout: string, text: string) {
      // The layout comes first: without one there is no field for the words.
      await page.getByRole('radio', { name: layout }).click();
      await words.fill(text);
    },
    async leave(by: 'Validate' | 'Close') {
      // The banner of the downloads has a cross too.
      await button(page, by).first().click();
      await isHome();
    },
    async remove(name: string) {
      await button(page, name).click();
      await button(page, 'Delete').click();
      await isHome();
    },
    // Each pair is where the part begins in its own film and how long it lasts, not where it lies
    // on the timeline.
    parts: async () => getTipsTimeline(await tip())?.map(({ startPos, duration }) => [startPos, duration]),
    texts: async () => textsOf(await tip()),
  };
}

test('an author films, cuts and publishes, killed at each step and cut off during the upload; a colleague sees that film', {
  timeout: 400_000,
}, async () => {
  const author = await openApp({ as: 'learner' });
  const { page, server, restart, goOffline, goOnline } = author;
  const { stands, move, step, open, write, leave, parts, texts, tip } = editorOn(page);
  /** The app is killed, and the author goes on from the list. */
  const goOn = async (title: string | RegExp = /\d:\d\d/) => {
    await restart();
    await openOwnTips(page);
    await page.getByRole('button', { name: title }).click();
    await button(page, 'Video sequence edit, 1').waitFor();
  };
  await allowCamera(page);
  await openOwnTips(page);
  await startTip(page, 'video');
  await recordClip(page);
  await recordClip(page);
  await restart();
  await openOwnTips(page);
  await page.getByRole('button', { name: /\d:\d\d/ }).click();
  await recordClip(page);
  // Killed while it makes the pictures, without a word. It stores the clips before.
  const drawing = page.evaluate(
    () =>
      new Promise<void>((begin) => {
        // The first picture that is asked for reports that drawing has begun, and never gets done.
        // So the page can be reloaded right in the middle of the work.
        OffscreenCanvas.prototype.convertToBlob = () => {
          begin();
          return new Promise(() => {});
        };
      }),
  );
  await goOffline();
  await button(page, 'Validate').click();
  // The three parts must be stored although no picture is finished.
  await expect.poll(parts).toHaveLength(3);
  await drawing;
  // The reload also removes the replaced function, so the next start can draw the pictures that
  // are lacking.
  await page.reload();
  await goOn();
  const area = page.getByTestId('timeline.area').last();
  const seconds = ((await parts()) ?? []).reduce((sum, [, duration]) => sum + duration / 1000, 0);
  // One picture for each second of film: clips of 3, 4 and 3 seconds would need ten.
  await expect.poll(() => area.locator('img').count()).toBe(seconds);

  await open('Video sequence edit, 1');
  const [[, first], [, second], [, third]] = (await parts()) ?? [];
  await move('Start', 1);
  // Brings the end to 3000 in the film, whatever length was recorded: a clip of 4000 needs one
  // step to the left. With the start at 1000, two seconds remain.
  await step('End', (3000 - first) / 1000);
  await leave('Validate');
  await goOn();
  await open('Text');
  await write('At the top', 'Hands first');
  // A new text lasts three seconds. From 0 to 3000, shortened by 1.6 seconds, it ends at 1400.
  await move('End', -1.6);
  await leave('Validate');
  await goOn();
  // 2000 is where the shortened first clip ends, so the break goes between two clips and parts
  // neither. It lasts from 2000 to 5000 at first, and to 4000 after the drag.
  await move('Position', 2);
  await stands('Position', 2000);
  await open('Break');
  await write('In a white box', 'Now think');
  await move('End', -1);
  await leave('Validate');
  await goOn();
  // The second row is the break; the later clips keep their full length.
  const cut = [
    [1000, 2000],
    [0, 2000],
    [0, second],
    [0, third],
  ];
  const words = { 'Hands first': [0, 1400], 'Now think': [2000, 4000] };
  expect([await parts(), await texts()]).toEqual([cut, words]);

  await button(page, 'Next').click();
  await page.getByRole('radio', { name: 'True/False' }).click();
  await field(page, 'Your question').fill('Hands come first.');
  await page.getByRole('switch', { name: 'True' }).click();
  await goOn();
  await page.getByRole('tab', { name: 'Content' }).click();
  await field(page, 'Title').fill('Three takes');
  await field(page, 'Content').fill('Filmed at the counter.');
  // Held back for a second after the last keystroke.
  await expect.poll(async () => (await tip()).notion?.content).toBe('Filmed at the counter.');
  await goOn('Three takes');

  // The first film has begun to arrive when the network goes.
  const { cid } = await tip();
  const mend = server.disturb('PUT /uploads/*', { kind: 'lose', when: 'after' });
  await goOnline();
  await expect.poll(() => server.received('PUT /uploads/*').length).toBeGreaterThan(0);
  await goOffline();
  await goOn('Three takes');
  // Mended before the network returns, so that the uploads that follow get through.
  mend();
  await goOnline();
  await page.getByRole('tab', { name: 'Content' }).click();
  await button(page, "I'm done!").click({ timeout: 60_000 });
  // Publishing is asked for offline, and the app is restarted before the network returns. The wish
  // itself has to be stored for the single request below to come.
  await goOffline();
  await button(page, 'Publish the tip').click();
  await page.getByText('Waits to be published').waitFor();
  await restart();
  await goOnline();
  await expect.poll(() => server.received('PUT /member/tips/*')).toHaveLength(1);
  await openOwnTips(page);
  await page.getByText('Waits to be published').waitFor({ state: 'detached' });
  await author.close();

  // The colleague's app speaks to the same server, whose record of requests is still read after
  // the author has closed.
  const { page: other, close } = await openApp({ as: 'manager' });
  const { videos, press, time } = playerIn(other);
  await other.getByRole('tab', { name: 'For me' }).waitFor();
  await other.evaluate((id) => meridane.getDispatch()(meridane.actions.goToViewTip(id)), cid);
  await other.getByText('Hands first').waitFor();
  // The dispatched function changes nothing; it is a way to read the tip from the store in the
  // page.
  const seen = await other.evaluate(
    (id) => meridane.getDispatch()((_, getState) => getState().tips.tips[id]),
    cid,
  );
  expect(getTipsTimeline(seen)?.map(({ startPos, duration }) => [startPos, duration])).toEqual(cut);
  expect(textsOf(seen)).toEqual(words);
  // The cut begins one second into the film, so the player must already stand there before it is
  // started.
  expect(await videos()).toMatchObject([{ currentTime: 1 }]);
  expect(await other.getByText('Now think').count()).toBe(0);
  await press('Play');
  // From within the page: the break lasts two seconds, and a press from here may come after it.
  await other.waitForFunction(() => {
    // Seeing the break and pressing "Pause" happen in one turn of the page, so the break can't end
    // in between.
    const isBreak = document.body.textContent.includes('Now think');
    if (isBreak) document.querySelector<HTMLElement>('[aria-label="Pause"]')?.click();
    return isBreak;
  });
  await other.getByText('Now think').waitFor();
  expect(await time()).toMatch(/^00:0[23]/);
  // During the break the player already waits at the start of the second clip.
  await expect.poll(videos).toMatchObject([{ currentTime: 0, paused: true }]);
  await other.getByText('Hands first').waitFor({ state: 'detached' });
  await press('Play');
  await other.getByRole('radio', { name: 'True', exact: true }).click();
  await other.getByRole('alert').waitFor();
  await button(other, 'Next').last().click();
  await button(other, 'Terminate').click();
  await expect
    .poll(() => server.received('POST /user/active-tips/*').at(-1)?.body)
    .toMatchObject({ completion: 100 });
  expect(server.complaints()).toEqual([]);
  await close();
});

// The tip has a clip from 0 to 6000, the break "Now for the roses" to 9000, and a clip to 15,000
// that begins at 3000 in its film. The positions below follow from these.
test('a published tip is cut anew without network, and the cut survives a restart', {
  timeout: 240_000,
}, async () => {
  const { page, goOffline, restart, close } = await openApp({ as: 'learner' });
  const { slider, stands, words, isHome, move, step, open, write, leave, remove, parts, texts, tip } =
    editorOn(page);
  const { videos } = playerIn(page);
  const area = page.getByTestId('timeline.area').last();
  const scrolled = () => area.evaluate(({ scrollLeft }) => scrollLeft);
  const openTip = async (name: string) => {
    await page.getByRole('button', { name }).click();
    await button(page, 'Video sequence edit, 1').waitFor({ timeout: 60_000 });
  };
  await openOwnTips(page);
  // Both are cut from one film: the second download replaces a file that has been played.
  await openTip('A box in three moves');
  await expect.poll(videos).toHaveLength(1);
  await page.goBack();
  await openTip('From the pallet to the rose bed');
  await goOffline();
  // Six seconds of film on each side of the break make twelve pictures; the break has none.
  await expect.poll(() => area.locator('img').count()).toBe(12);
  await expect
    .poll(() => page.locator('video').evaluate((video: HTMLVideoElement) => video.duration))
    .toBeGreaterThan(0);
  // The yardstick for two checks: a cancelled edit leaves the whole tip equal to it, and a removed
  // break leaves its notion equal.
  const before = await tip();

  // The marker moves the player; a drag beside it scrolls.
  await step('Position', 1);
  await move('Position', 3, 'mouse');
  // One second by key and three by mouse make four. The next drag takes the marker back to 3000,
  // where the later steps begin.
  await expect.poll(videos).toMatchObject([{ currentTime: 4 }]);
  await move('Position', -1);
  // Dragging the thumb itself must not scroll the timeline.
  expect(await scrolled()).toBe(0);
  await drag(button(page, 'Video sequence edit, 1'), { by: 'finger', x: -100 });
  await expect.poll(scrolled).toBeGreaterThan(0);

  // Closing and going back change nothing, not even the marker.
  await open('Video sequence edit, 1');
  await move('Start', 2, 'mouse');
  // While the start is dragged, the player shows the picture at the new edge; closing has to bring
  // it back to the marker.
  await expect.poll(videos).toMatchObject([{ currentTime: 2 }]);
  await leave('Close');
  await open('Edit text, First the pallet');
  await words.fill('Never mind');
  await page.goBack();
  await isHome();
  await expect.poll(videos).toMatchObject([{ currentTime: 3 }]);
  await stands('Position', 3000);
  expect(await tip()).toEqual(before);

  // A break: it parts the clip, lands beside another one, and leaves no trace.
  await step('Position', 2);
  await open('Break');
  await write('On the darkened picture', 'Breathe');
  await leave('Validate');
  // The marker goes to one second before the new break, which was put at 5000.
  await stands('Position', 4000);
  // The break of three seconds pushes the later one from 6000 to 9000. Between them lies the last
  // second of the parted clip.
  expect(await texts()).toMatchObject({ Breathe: [5000, 8000], 'Now for the roses': [9000, 12_000] });
  await step('Position', 2);
  // The marker is at 6000, within the break, where no clip can be inserted.
  await expect.poll(() => button(page, 'Video').isDisabled()).toBe(true);
  await open('Edit break, 2');
  await step('End', 2);
  await move('Start', 3, 'mouse');
  // The end went to 10,000 and the start to 8000, which leaves two seconds. With the clip whole
  // again, 8000 falls into the other break, so this one moves behind it, to 9000.
  await stands('Start', 9000);
  await stands('End', 11_000);
  await leave('Validate');
  expect(await texts()).toMatchObject({ 'Now for the roses': [6000, 9000], Breathe: [9000, 11_000] });
  await open('Edit break, Breathe');
  await remove('Delete break');
  await stands('Position', 9000);
  expect((await tip()).notion).toEqual(before.notion);

  // A text at the very end has no length at first, and needs words and a layout.
  await step('Position', 6);
  await open('Text');
  expect(await words.count()).toBe(0);
  await write('Between two bars', 'Done');
  await button(page, 'Choose a layout').click();
  // A press on the chosen layout takes the choice away, and then the text can't be validated.
  await page.getByRole('radio', { checked: true }).click();
  expect(await button(page, 'Validate').isDisabled()).toBe(true);
  await button(page, 'Choose a layout').click();
  await page.getByRole('radio', { name: 'At the bottom', exact: true }).click();
  // Two seconds to the left give the text its length: it lasts from 13,000 to 15,000, and the
  // marker goes to one second before it.
  await move('End', -2);
  await leave('Validate');
  await stands('Position', 12_000);
  // The same marker a second time moves the player too.
  await step('Position', 2);
  await open('Edit text, Done');
  await leave('Validate');
  await stands('Position', 12_000);
  await expect.poll(async () => (await slider('Position').boundingBox())?.x).toBeLessThan(360);
  await step('Position', 1);
  await button(page, 'Next').click();
  await page.getByRole('tab', { name: /^Video/ }).click();
  // 13,000 is four seconds into the last clip, which begins at 3000 in its film: the player stands
  // at 7 seconds, also after a visit to another page.
  await expect.poll(videos).toMatchObject([{ currentTime: 7 }]);
  await stands('Position', 13_000);

  // Texts and later parts follow a clip that grows, and one that goes.
  await open('Video sequence edit, 3');
  // Three of the five presses reach the beginning of the film; the others find nothing more to
  // add. The clip grows from six to nine seconds.
  await step('Start', -5);
  await leave('Validate');
  await stands('Position', 9000);
  await open('Video sequence edit, 1');
  await remove('Delete video sequence');
  // "Done" moves back by three seconds with the growing clip and forward by six with the removed
  // one: 13,000 becomes 16,000, then 10,000.
  const cut = { 'Now for the roses': [0, 3000], Done: [10_000, 12_000] };
  expect(await texts()).toEqual(cut);

  await page.goBack();
  await expectPage(page, 'TipsEditListMenu');
  await restart();
  await page.getByRole('button', { name: /^Menu/ }).waitFor();
  expect(await texts()).toEqual(cut);
  // The break comes first now, and the clip behind it has its nine seconds from the very beginning
  // of the film.
  expect(await parts()).toEqual([
    [6000, 3000],
    [0, 9000],
  ]);
  await close();
});
