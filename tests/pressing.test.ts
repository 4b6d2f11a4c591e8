import { choices, partsOf, trueOrFalse } from '@meridane/server/content/lessons/make';
import { shortLesson } from '@meridane/server/content/lessons/short';
import { sampleContent } from '@meridane/server/content/sample';
import type { Quiz } from '@meridane/server/content/types';
import type { Page } from 'playwright-core';
import { test } from 'vitest';
import { openLesson } from './lessons';
import { openApp } from './openApp';
import { button, expectValues, press } from './quizzes';

const { chapter, question } = partsOf(900);

const ask = (number: number) => ({
  _id: question(number),
  type: 'simple' as const,
  title: 'Whose key is it?',
  choices: choices('*Mine', 'Yours'),
});
const decide = (number: number) => ({
  _id: question(number),
  type: 'truefalse' as const,
  title: 'The key is mine.',
  choices: trueOrFalse(true),
});
const quiz = (...questions: Quiz['questions']): Quiz => ({ type: 'question-list', questions });

const keys = shortLesson(
  900,
  { title: 'Whose key', drawing: 'keys', category: 3, text: '', question: [''] },
  {
    chapters: [
      {
        _id: chapter(1),
        type: 'standard',
        name: 'The key board',
        content: 'Every key has a hook of its own.',
        entryQuizz: quiz(ask(1)),
        quizz: quiz(decide(2)),
      },
    ],
  },
);

const content = sampleContent();
content.lessons.push(keys);

/** Taps on whatever button stands under these names, until the second one has been met several times. */
const tapOnAndOn = (page: Page, first: string, second: string) =>
  page.evaluate(
    (names) =>
      new Promise<void>((resolve) => {
        let met = 0;
        const tap = () => {
          const [before, after] = names.map((name) =>
            document.querySelector<HTMLElement>(`[role=button][aria-label="${name}"]`),
          );
          (after ?? before)?.click();
          if (after) met++;
          if (met === 5) resolve();
          else requestAnimationFrame(tap);
        };
        tap();
      }),
    [first, second],
  );

test.each([
  ['phone', '/', 'learner'],
  ['tablet', '/?phone=ios', 'second learner'],
] as const)('tapping on and on moves a learner on once, on a %s at %s', async (size, path, as) => {
  const { page, close } = await openApp({ as, content, size, path });
  await openLesson(page, keys._id);
  await page.getByRole('radio', { name: 'Mine' }).click();
  await press(page, 'Confirm');
  await button(page, 'Next').waitFor();
  await tapOnAndOn(page, 'Next', 'Continue');
  await press(page, 'Continue');

  // An answer counts from the press on: the learner may leave at once.
  await page.getByRole('radio', { name: 'True' }).click();
  await page.evaluate(() => meridane.getDispatch()(meridane.actions.backToHome()));
  await expectValues(page, keys).toEqual([[0]]);
  await close();
});
