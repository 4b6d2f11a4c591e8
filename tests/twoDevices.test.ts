import { complaints, speakingUp } from '@meridane/server/content/additions/forum';
import { openingTheShop } from '@meridane/server/content/additions/opening';
import type { Lesson } from '@meridane/server/content/types';
import { runsOf } from '@meridane/server/routes/activeLessons';
import type { LearningServer } from '@meridane/server/server';
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { expectPage, openLesson, showStartPage } from './lessons';
import { openApp } from './openApp';
import { playLastChapters } from './opening';
import { button, choose, press, recordOf } from './quizzes';
import { comeBackAfter, setVisibility } from './visibility';

async function answer(page: Page, choice: string) {
  await choose(page, choice);
  await press(page, 'Confirm');
  await press(page, 'Next');
}

test('a lesson is begun on the phone, gone on with on the tablet and finished on the phone', async () => {
  const { _id } = openingTheShop;
  const phone = await openApp({ as: 'learner' });
  const runs = () => [...runsOf(phone.server.state).values()].filter(({ _lessonId }) => _lessonId === _id);
  const given = () =>
    runs().map(
      ({ entryQuizzAnswers = [], answers = [] }) =>
        [...entryQuizzAnswers, ...answers].filter(({ values }) => values.length > 0).length,
    );
  const tablet = await openApp({ as: 'learner', size: 'tablet' });
  await showStartPage(phone.page, openingTheShop);
  await press(phone.page, 'Start');
  await expectPage(phone.page, 'LessonSummary');
  await press(phone.page, 'Start');
  await answer(phone.page, 'Two');
  await phone.page.getByText('Walk round first').waitFor();
  await expect.poll(given).toEqual([1]);

  await setVisibility(phone.page, 'hidden');
  await showStartPage(tablet.page, openingTheShop);
  await press(tablet.page, 'Continue');
  await tablet.page.getByText('Walk round first').waitFor();
  await press(tablet.page, 'Next');
  await press(tablet.page, 'Next');
  await press(tablet.page, 'Continue');
  await answer(tablet.page, 'Stay out and ring the police');
  await answer(tablet.page, 'When the lights are on');
  await expect.poll(given).toEqual([3]);

  await setVisibility(phone.page, 'visible');
  await press(phone.page, 'Back');
  await button(phone.page, /^Before you unlock.*Passed/).waitFor();
  await press(phone.page, 'Continue');
  await answer(phone.page, 'My own');
  await playLastChapters(phone.page, answer);
  await expectPage(phone.page, 'LessonFinish');
  await expect.poll(() => runs().map(({ achieved }) => achieved)).toEqual([100]);
  expect(phone.server.complaints()).toEqual([]);
});

/** As the same learner does on another device. */
async function endElsewhere({ state }: LearningServer, { _id }: Lesson) {
  const runs = runsOf(state);
  const begun = () => [...runs].find(([, run]) => run._lessonId === _id && run.achieved !== 100);
  await expect.poll(begun).toBeDefined();
  const [key, run] = begun() ?? expect.fail();
  runs.set(key, { ...run, achieved: 100, lastDate: new Date().toISOString() });
}

test.each([
  ['phone', speakingUp],
  ['tablet', complaints],
] as const)(
  'on a %s, who was in the middle when another device ended the lesson sees the result',
  async (size, lesson) => {
    const { page, server, close } = await openApp({ as: 'beginner', size });
    await openLesson(page, lesson._id);
    await press(page, 'Continue');
    await endElsewhere(server, lesson);
    const [question] = lesson.chapters[0].quizz?.questions ?? [];
    await choose(page, question?.choices.find(({ good }) => good)?.name ?? expect.fail());
    await press(page, 'Confirm');
    await expect.poll(async () => (await recordOf(page, lesson)).achieved).toBe(100);
    await press(page, 'Next');
    await expectPage(page, 'LessonFinish');
    await close();
  },
);

test('so does who was between two chapters', async () => {
  const { page, server, close } = await openApp({ as: 'beginner' });
  await openLesson(page, openingTheShop._id);
  await endElsewhere(server, openingTheShop);
  await comeBackAfter(page, 600);
  await press(page, 'Finish capsule');
  await expectPage(page, 'LessonFinish');
  await close();
});

test('so does who then opens another chapter beside the page, on a tablet', async () => {
  const { page, server, close } = await openApp({ as: 'second learner', size: 'tablet' });
  await openLesson(page, openingTheShop._id);
  await endElsewhere(server, openingTheShop);
  await comeBackAfter(page, 600);
  await expect.poll(async () => (await recordOf(page, openingTheShop)).achieved).toBe(100);
  await press(page, /^Doors open/);
  await press(page, 'Continue');
  await expectPage(page, 'LessonFinish');
  await close();
});

test('somebody who takes up the phone after ten minutes sees what has changed elsewhere', async () => {
  const { page, server } = await openApp({ as: 'learner' });
  await page.waitForFunction(() =>
    meridane.getDispatch()((_, getState) => getState().appContextNatif['global-loading'] === false),
  );
  const learner = [...server.state.accounts.values()].find(
    ({ profile }) => profile.alias === 'Maya Lindqvist',
  );
  if (!learner) throw new Error('The sample has no Maya');
  learner.profile = { ...learner.profile, alias: 'Maya Berg' };
  await comeBackAfter(page, 600);
  await page.getByRole('heading', { name: 'Maya Berg' }).waitFor();
});
