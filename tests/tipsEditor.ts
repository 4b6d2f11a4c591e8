/*
 * Steps through the tip list and the editor, with views of what the app keeps behind the screen.
 * openOwnTips comes before startTip, and pickCover needs the open editor. Stored tips are read
 * from the app's state, files from the browser's private file system.
 */
import type { TipRecord } from '@meridane/core/tips/records';
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { button } from './login';

export async function openOwnTips(page: Page): Promise<void> {
  await page.getByRole('button', { name: /^Menu/ }).click();
  await page.getByTestId('menu.item.TipsEditListMenu').click();
  await button(page, 'All my tips').waitFor();
}

export async function startTip(page: Page, type: 'video' | 'information'): Promise<void> {
  await button(page, 'New tip').click();
  await button(page, `Create ${type} tips`).click();
}

export async function pickCover(page: Page) {
  await button(page, 'Add image').click();
  // Listening starts together with the click, so the chooser's event cannot be missed.
  const [chooser] = await Promise.all([
    page.waitForEvent('filechooser'),
    button(page, 'Import from the gallery').click(),
  ]);
  // A relative path counts from the working directory, so the tests must be started from the
  // folder that contains `server`.
  await chooser.setFiles('server/src/content/media/pictures/seedling.png');
  await button(page, 'Replace the image').waitFor();
}

/**
 * A dispatched function gets `getState`, and its result travels back as a serialized snapshot that
 * later changes do not touch.
 */
export const memberTips = (page: Page) =>
  page.evaluate(() => meridane.getDispatch()((_, getState) => getState().memberTips));

/** The working copies on the device. */
export const workingCopies = async (page: Page): Promise<readonly TipRecord[]> =>
  Object.values((await memberTips(page)).tempTips);

/** The names in the device's document folder that match. */
export async function documents(page: Page, pattern: RegExp): Promise<readonly string[]> {
  const names = await page.evaluate(async () => {
    const found: string[] = [];
    // Without the `create` option this rejects when the folder does not exist yet.
    const folder = await (await navigator.storage.getDirectory()).getDirectoryHandle('documents');
    for await (const name of folder.keys()) found.push(name);
    return found;
  });
  // A pattern with the g flag would remember its position between names and skip matches.
  return names.filter((name) => pattern.test(name));
}

/** The browser's camera shows a test picture. */
export const allowCamera = (page: Page): Promise<void> =>
  page.context().grantPermissions(['camera', 'microphone']);

const PREVIEW = 'video:not([src])[autoplay]';

/** Records a clip of 3 s or more, as the camera's clock has it. */
export async function recordClip(page: Page, onceStopped?: () => Promise<void>): Promise<void> {
  const filmed = () => page.locator(PREVIEW).evaluate((video: HTMLVideoElement) => video.currentTime);
  await expect.poll(filmed).toBeGreaterThan(0);
  await page.getByRole('button', { name: /^Press the button to/ }).click();
  // The preview's clock is read after the press: at 2 s the stop comes after 5.5 s, half a second
  // beyond the promised 3 s.
  const end = (await filmed()) + 3.5;
  await expect.poll(filmed).toBeGreaterThan(end);
  await page.getByRole('button', { name: /^Click to stop/ }).click();
  await onceStopped?.();
  await button(page, 'Back to the camera').waitFor();
}
