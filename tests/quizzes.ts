import type { STORAGE_ROOM } from '@meridane/server/content/pictures';
import type { Lesson } from '@meridane/server/content/types';
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { untilAllIsDownloaded, untilBannerIsGone } from './downloadsOn';

export const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });

export const press = (page: Page, name: string | RegExp) => button(page, name).click();

/** A single choice, true or false, or a word for a gap. */
export const choose = (page: Page, name: string) => page.getByRole('radio', { name, exact: true }).click();

export const verdict = (page: Page, text: 'Correct answer' | 'Wrong answer' | 'You answered') =>
  page.getByRole('alert').filter({ hasText: text });

/** Waits for the card with this verdict, and leaves it. */
export async function goOnAfter(page: Page, text: Parameters<typeof verdict>[1]): Promise<void> {
  await verdict(page, text).waitFor();
  await press(page, 'Next');
}

/** The learner's record of a lesson as the device holds it, with what is still to be sent. */
export const recordOf = (page: Page, { _id }: Pick<Lesson, '_id'>) =>
  page.evaluate(
    (id) =>
      meridane.getDispatch()((_, getState) => {
        const { lessonsActive, lessonsActiveTemp } = getState().lessonsActive;
        return lessonsActiveTemp[id] ?? lessonsActive[id];
      }),
    _id,
  );

/** The values of the answers to end quizzes; a question that was only shown has none. */
export const expectValues = (page: Page, lesson: Lesson) =>
  expect.poll(async () => (await recordOf(page, lesson)).answers?.map(({ values }) => values));

export const pointsOf = (page: Page) =>
  page.evaluate(() => meridane.getDispatch()((_, getState) => getState().userProfile.points ?? 0));

/** The pictures are on the device, and nothing moves any more. */
export async function downloadsDone(page: Page) {
  await untilAllIsDownloaded(page);
  await untilBannerIsGone(page);
}

/** What explains a deck of cards, and an image map that can be touched. */
export const tutorial = (page: Page) => button(page, /^How to use swipe card quizzes/);
export const picture = (page: Page) => page.locator('[data-testid=image-map][aria-busy=false]').first();

/** In the middle of a zone. */
export async function touch(
  page: Page,
  by: 'finger' | 'mouse',
  { left, top, width, height }: typeof STORAGE_ROOM.exit,
) {
  const unit = ((await picture(page).boundingBox())?.width ?? 0) / 3000;
  const position = { x: (left + width / 2) * unit, y: (top + height / 2) * unit };
  await (by === 'finger' ? picture(page).tap({ position }) : picture(page).click({ position }));
}
