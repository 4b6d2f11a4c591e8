import { aRoom, christmas } from '@meridane/server/content/additions/decorating';
import { introductionLessons } from '@meridane/server/content/additions/introduction';
import { EVERYBODY } from '@meridane/server/content/groups';
import { attempts } from '@meridane/server/content/runs';
import { sampleContent } from '@meridane/server/content/sample';
import type { Lesson } from '@meridane/server/content/types';
import { runsOf } from '@meridane/server/routes/activeLessons';
import type { LearningServer } from '@meridane/server/server';
import { longestPageOf } from '@meridane/server/state';
import type { Page } from 'playwright-core';
import { expect, onTestFinished, test } from 'vitest';
import { logIn, sizes } from '../tools/browser';
import { button, expectPage, holdBack } from './login';
import { openApp } from './openApp';

/** The learner's group receives the lessons of the track that is played. */
const sample = sampleContent();
const content = {
  ...sample,
  lessons: sample.lessons.map((lesson) =>
    lesson._accessingTrackIds?.includes(aRoom._id)
      ? { ...lesson, _accessingUserGroupIds: [EVERYBODY] }
      : lesson,
  ),
};

const textOf = (page: Page, testId: string) => expect.poll(() => page.getByTestId(testId).innerText());
const openTrack = (page: Page, { _id }: { readonly _id: string }) =>
  page.evaluate((_id) => meridane.getDispatch()(meridane.actions.goToTrack({ _id })), _id);

/** Plays a lesson of one page and one question from its start page, and leaves it by its finish page. */
async function achieve(page: Page, rightChoice: string) {
  await button(page, 'Start').click();
  await button(page, 'Continue').click();
  await page.getByRole('radio', { name: rightChoice }).click();
  await button(page, 'Confirm').click();
  await button(page, 'Next').click();
  await expectPage(page, 'LessonFinish');
  // Recommendations, when there are any, add a page before the end.
  const leave = async () => {
    await page
      .getByRole('button', { name: /^(End|Choose a new capsule)$/ })
      .click({ timeout: 5000 })
      .catch(() => {});
    return page.evaluate(() => meridane.getCurrentRoute()?.name);
  };
  await expect.poll(leave).not.toBe('LessonFinish');
}

/** The new colleague has passed these lessons on another phone, and played nothing else. */
function passElsewhere({ state }: LearningServer, lessons: readonly Lesson[]) {
  const starter = state.content.people.find(({ role }) => role === 'starter') ?? expect.fail();
  const runs = runsOf(state);
  for (const [id, { _userId }] of runs) if (_userId === starter.profile._id) runs.delete(id);
  for (const run of lessons.flatMap((lesson) => attempts(starter, lesson, {}))) runs.set(run.clientId, run);
  return starter;
}

test('a track shows its lessons part by part, and counts what is achieved', async () => {
  const { page, close } = await openApp({ as: 'learner', content });
  await button(page, 'View all, Recommended tracks').click();
  await textOf(page, 'tracks.recommended').toMatch(/^Know the range.*Safe at work/s);
  await openTrack(page, { _id: 'withdrawn' });
  await page.getByTestId('track.unknown').getByRole('button', { name: 'Close' }).click();
  await expectPage(page, 'TrackRecommendedList');
  await openTrack(page, christmas);
  await page.getByText('This track is empty').waitFor();
  await openTrack(page, aRoom);
  await textOf(page, 'track.lessons').toMatch(
    /: 0 of 5.*Before the paint\n0 of 2.*Primer.*Filling.*The paint goes on\n0 of 2.*litres.*Ceilings.*Washing out/s,
  );
  await page.getByRole('button', { name: /^Primer first/ }).click();
  await achieve(page, 'Primer');
  await textOf(page, 'track.lessons').toMatch(/: 1 of 5.*Before the paint\n1 of 2\nCompleted capsule\n/s);

  await page.setViewportSize(sizes.desktop);
  await page.getByText('5 Available capsules').waitFor();
  await textOf(page, 'track.lessons').toMatch(/^Before the paint.*The paint goes on.*No track\nWashing out/s);
  expect(
    await page.getByRole('progressbar', { name: 'Before the paint' }).getAttribute('aria-valuenow'),
  ).toBe('50');
  await close();
});

test('a lesson behind a code counts once it is open, one for an LMS never', async () => {
  const { page, server, close } = await openApp({ size: 'desktop', content });
  const { lessons, people } = server.state.content;
  const learner = people.find(({ role }) => role === 'learner') ?? expect.fail();
  const show = (title: string, visibilityMode: string) => {
    const place = lessons.findIndex((lesson) => lesson.title === title);
    lessons[place] = { ...lessons[place], visibilityMode };
    return lessons[place];
  };
  show('Filling cracks', 'lms');
  show('Ceilings without streaks', 'code');
  for (const run of attempts(learner, show('Primer first', 'code'), {}))
    runsOf(server.state).set(run.clientId, run);
  await logIn(page, learner);

  await page.getByRole('tab', { name: 'Explore' }).click();
  const ofDecorating = page.getByRole('tab', { name: /^Tracks/ }).nth(1);
  await ofDecorating.click();
  await page.getByRole('button', { name: /^A room in a weekend 2 remaining/ }).click();
  await textOf(page, 'track.lessons').toMatch(/^Before the paint\n1 of 1.*Primer.*litres.*Washing/s);
  await page.getByText('3 Available capsules').waitFor();
  await page.setViewportSize(sizes.phone);
  await textOf(page, 'track.lessons').toMatch(/: 1 of 3/);
  await close();
});

test('a new colleague passes one compulsory track after the other, also without network', async () => {
  const { page, server, restart, goOffline, close } = await openApp({ as: 'starter' });
  await page.getByRole('heading', { name: 'Welcome to Orlanta' }).waitFor();
  await textOf(page, 'track.lessons').toMatch(/Who we are.*Your apron.*Whom to ask/s);
  expect(await page.getByRole('tab').count()).toBe(0);

  passElsewhere(server, introductionLessons.slice(0, 2));
  await restart();
  await page.getByRole('button', { name: /^Whom to ask/ }).click();
  await achieve(page, 'ask your colleague');

  await goOffline();
  await restart();
  await page.getByText('Exits and the meeting point').first().waitFor();
  expect(await page.getByTestId('lessonStart').getByRole('button', { name: 'Close' }).count()).toBe(0);
  await achieve(page, 'In the car park');
  await page.getByRole('tab', { name: 'Explore' }).click();
  await expectPage(page, 'Explore');
  await close();
});

test('compulsory tracks that were passed on another phone do not show while the history is on its way', async () => {
  const { page, server, close } = await openApp();
  const starter = passElsewhere(server, introductionLessons);
  const answer = holdBack(server, 'GET /user/active-lessons/*/*');
  await logIn(page, starter);
  await page.waitForFunction(() =>
    globalThis.meridane?.getDispatch()(
      (_, getState) => getState().lessonsPrivate.hasFetchLessons && getState().tracks.hasFetchTracks,
    ),
  );
  expect(await page.getByTestId('track.lessons').or(page.getByTestId('lessonStart')).count()).toBe(0);
  answer();
  await page.getByRole('tab', { name: 'Explore' }).waitFor();
  await close();
});

test('authors lead to their lessons, and stay without network', async () => {
  const { page, server, restart, goOffline, close } = await openApp({ as: 'learner' });
  const list = page.getByTestId('authors.list');
  await page.getByRole('button', { name: /^Ruth Adeyemi/ }).click();
  await textOf(page, 'author.page').toMatch(/^Ruth Adeyemi\nCapsules de l'auteur.*Up the ladder/s);
  expect(await page.getByTestId('author.page').innerText()).not.toContain('Cutting roses');
  await page.goBack();
  await list.getByText('Ivo Kessler').waitFor();
  expect(server.complaints()).toEqual([]);

  await goOffline();
  await restart();
  await button(page, /^Menu/).click();
  await button(page, 'Contributors').click();
  await list.getByText('Ivo Kessler').click();
  await page
    .getByRole('button', { name: /^Cutting roses/ })
    .last()
    .click();
  await expectPage(page, 'LessonStart');
  await page.evaluate(() => meridane.getDispatch()(meridane.actions.goToAuthor({ _id: 'nobody' })));
  await page.getByText('No capsule available').waitFor();
  await page.getByTestId('author.page').getByRole('progressbar').waitFor({ state: 'detached' });
  await close();
});

test('authors that a broken answer has left out come by themselves', async () => {
  const { page, server, close } = await openApp({ as: 'learner' });
  await page.getByRole('button', { name: /^Ruth Adeyemi/ }).waitFor();
  await page.getByTestId('loading.bar').waitFor({ state: 'detached' });
  const pages = longestPageOf(server.state);
  const { length } = pages;
  pages.length = 1;
  onTestFinished(() => void Object.assign(pages, { length }));
  server.disturb('GET /user/authors/*/2', { kind: 'refuse', status: 500 }, 1);
  await page.clock.install();
  await page.evaluate(() => meridane.getDispatch()(meridane.actions.goToDrawerPage('AuthorList')));
  const list = page.getByTestId('authors.list');
  await list.getByText('Ivo Kessler').waitFor();
  await expect.poll(() => server.received('GET /user/authors/*/2').length).toBe(1);
  expect(await list.getByText('Ruth Adeyemi').count()).toBe(0);
  await expect
    .poll(async () => {
      await page.clock.fastForward(15_000);
      return list.getByText('Ruth Adeyemi').count();
    })
    .toBe(1);
  expect(server.complaints()).toEqual([]);
  await close();
});
