import type { Page } from 'playwright-core';
import { expectPage } from './lessons';
import { press } from './quizzes';

/** Plays "Unlocking the doors" from its summary after the second chapter to its end, without a mistake. */
export async function playLastChapters(page: Page, answer: (page: Page, choice: string) => Promise<void>) {
  await press(page, 'Continue');
  await page.getByText('Lights, exits, floors').waitFor();
  await press(page, 'Continue');
  for (const [chapter, choice] of [
    [/^Counting the float/, 'In the office'],
    [/^Doors open/, 'wave and open on time'],
  ] as const) {
    await press(page, chapter);
    await expectPage(page, 'LessonContent');
    await press(page, 'Continue');
    await answer(page, choice);
  }
}
