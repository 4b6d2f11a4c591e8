/*
 * Drives the app in a browser through the card that stands before a lesson: what it says of a
 * locked lesson, how it leads to other lessons, and how a run is started, resumed or repeated from
 * it. The tests open their own app as different learners and take the lessons from the server's
 * content modules, so titles and ids are compared with their source. Steps build on one another,
 * because the open card, the route and the stored record carry over from one to the next.
 */
import { rangeLessons } from '@meridane/server/content/additions/range';
import { keyMachine, returns } from '@meridane/server/content/additions/results';
import { chainsaw } from '@meridane/server/content/lessons/chainsaw';
import { compost } from '@meridane/server/content/lessons/compost';
import { roses } from '@meridane/server/content/lessons/roses';
import { expect, test } from 'vitest';
import { drag } from './finger';
import { expectPage, showStartPage, tab } from './lessons';
import { openApp } from './openApp';
import { button, choose, press, recordOf } from './quizzes';

test('the card tells what a lesson is and what locks it, and leads from lesson to lesson', async () => {
  const { page, server, goOffline, restart, close } = await openApp({ as: 'learner' });
  const card = page.getByTestId('lessonStart');
  // Reads the labels at once, without waiting, so a text of the card has to be awaited before this
  // is called.
  const buttons = () => card.getByRole('button').allInnerTexts();

  await showStartPage(page, keyMachine);
  await card.getByText('Scan its code in order to unlock it.').waitFor();
  expect(await buttons()).toEqual(['Scan a code', '']);

  await showStartPage(page, chainsaw);
  await tab(page, 'Sessions').click();
  await card.getByText('Marseille').waitFor();

  await showStartPage(page, compost);
  await card.getByText('Finish the capsule(s) below').waitFor();
  // A count does not wait either; the text awaited above shows that the card is drawn, so zero
  // means that Start is not offered.
  expect(await button(page, 'Start').count()).toBe(0);
  await card.getByRole('button', { name: roses.title }).click();
  await card.getByText(roses.summary ?? '').waitFor();
  await card.getByText('Easy').waitFor();
  // No tab is pressed here: the drag along x alone has to bring up the scoreboard.
  await drag(card.getByText(roses.summary ?? ''), { by: 'finger', x: -260 });
  await card.getByTestId('scoreboard.row').filter({ hasText: '1.Amara Okafor' }).waitFor();

  await tab(page, 'Recommendation').click();
  await card.getByRole('button', { name: compost.title }).click();
  // The card was left on its Recommendation tab, and the lesson opened from there has to begin on
  // Capsule again.
  await expect.poll(() => tab(page, 'Capsule').getAttribute('aria-selected')).toBe('true');
  await tab(page, 'Ranking').click();
  await card.getByText('You are the first person to complete this capsule.', { exact: false }).waitFor();
  await card.getByRole('button', { name: 'Close' }).click();
  await expectPage(page, 'Content');

  // Not on the device: it is not for any group.
  const foreign = { ...rangeLessons[0], _id: 'f'.repeat(24), _accessingUserGroupIds: [] };
  // showStartPage would hang here, as it first waits for the lesson to be in the app's state. The
  // id goes in as an argument because the function runs in the page, where this test's variables
  // don't exist.
  await page.evaluate(
    (_id) => meridane.getDispatch()(meridane.actions.goToStartLesson({ _id })),
    foreign._id,
  );
  await card.getByText('An error occured while loading the capsule.').waitFor();
  // The server reads the lesson from this list, so from now on the id that failed can be loaded.
  server.state.content.lessons.push(foreign);
  await press(page, 'Retry');
  await card.getByRole('heading', { name: foreign.title }).waitFor();

  await goOffline();
  await restart();
  await showStartPage(page, roses);
  // Offline and after a restart, the lesson has to open from what the device kept. The double
  // click stands for an impatient learner, whose second press must not disturb the start.
  await button(page, 'Start').dblclick();
  await expectPage(page, 'LessonSummary');
  // Until the chapters are read, going back closes the lesson without a question.
  await button(page, /^Discussions/).waitFor();
  await page.goBack();
  // With the chapters there, going back asks first, and this is the answer that closes the lesson.
  await press(page, 'Validate');
  await expectPage(page, 'Content');
  await showStartPage(page, roses);
  // The run was left unfinished, so the card offers to go on with it instead of Start.
  await button(page, 'Continue').waitFor();
  await close();
});

test('a lesson is taken again while retries are left', async () => {
  const { page, close } = await openApp({ as: 'second learner' });
  const [screws, plugs] = rangeLessons;
  await showStartPage(page, screws);
  await button(page, 'Revise').waitFor();
  expect(await button(page, 'Restart').count()).toBe(0);

  await showStartPage(page, plugs);
  await button(page, 'Restart').dblclick();
  await expectPage(page, 'LessonContent');
  // The restart is the second attempt, hence 2. Other fields of the record are not compared.
  await expect.poll(() => recordOf(page, plugs)).toMatchObject({ attemptNumber: 2 });
  await close();
});

test('a beginner is told how it works, and may skip what an entry quiz shows to be known', async () => {
  const { page, restart, close } = await openApp({ as: 'beginner' });
  // Answers the entry quiz and returns the button for the chosen way out, still unpressed, so that
  // the caller decides between one click and two.
  const pass = async (way: RegExp, choice: string) => {
    await choose(page, choice);
    await press(page, 'Confirm');
    await press(page, 'Next');
    await page.getByText('You can now read the topic or skip to the next step').waitFor();
    return page.getByRole('dialog').getByRole('button', { name: way });
  };
  await showStartPage(page, returns);
  await press(page, 'Start');
  await expectPage(page, 'LessonSummary');
  await press(page, 'Start');
  await page.getByText('A capsule to improve your knowledge').click();
  await (await pass(/Get to know more/, 'Thirty days')).click();
  await expectPage(page, 'LessonContent');
  await press(page, 'Continue');

  // The lesson is under way by now, so after the restart the card has to offer Continue.
  await restart();
  await showStartPage(page, returns);
  await press(page, 'Continue');
  await press(page, /^Without a receipt/);
  await (await pass(/Next/, 'a voucher')).dblclick();
  await page.getByText('Level: Beginner').waitFor();
  await close();
});
