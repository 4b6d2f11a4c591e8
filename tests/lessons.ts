import type { Page } from 'playwright-core';

async function lessonArrives(page: Page, lessonId: string): Promise<void> {
  // After a start the state is there before the pages are.
  await page.waitForFunction(() => globalThis.meridane?.getCurrentRoute());
  await page.waitForFunction(
    (id) =>
      globalThis.meridane?.getDispatch()((_, getState) => id in getState().lessonsPrivate.lessonsPrivate),
    lessonId,
  );
}

export const expectPage = (page: Page, name: string) =>
  page.waitForFunction((name) => globalThis.meridane?.getCurrentRoute()?.name === name, name);

export const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true });

/** As a press on the lesson does. */
export async function showStartPage(page: Page, { _id }: { readonly _id: string }): Promise<void> {
  await lessonArrives(page, _id);
  await page.evaluate((_id) => meridane.getDispatch()(meridane.actions.goToStartLesson({ _id })), _id);
}

/** Waits until the lesson has reached the device, and makes the learner's record of it. */
export async function startLesson(page: Page, lessonId: string): Promise<void> {
  await lessonArrives(page, lessonId);
  await page.evaluate((id) => meridane.startLesson(id), lessonId);
}

/** Opens a lesson without passing its start page. */
export async function openLesson(page: Page, lessonId: string): Promise<void> {
  await startLesson(page, lessonId);
  await page.evaluate((_id) => meridane.getDispatch()(meridane.actions.goToLesson({ _id })), lessonId);
}
