/*
 * Plays battles through the app's pages and compares what the players see with what the server
 * holds and has received. Its battles are either the samples of mayasBattles or ones that a test
 * brings about, and madeOn tells the two apart. A battle is opened from its row or by a dispatched
 * action; then readOn passes a chapter's text, answer deals with one question and outcome waits
 * for the result. These helpers wait for their page but do not navigate to it, so they have to be
 * called in the order in which the pages come.
 */
import { mayasBattles, quickDuel, toolDuel } from '@meridane/server/content/additions/battles';
import { maya, theo } from '@meridane/server/content/people';
import type { Lesson } from '@meridane/server/content/types';
import { battlesOf } from '@meridane/server/routes/battles';
import type { LearningServer } from '@meridane/server/server';
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { drag } from './finger';
import { expectPage, showStartPage, tab } from './lessons';
import { openApp } from './openApp';
import { button, goOnAfter, pointsOf, press, recordOf } from './quizzes';

const SEARCH = 'GET /user/lessons/*/users';

/**
 * The visible filter matters where the same text also stands in a part of the page that is hidden.
 */
const see = (page: Page, text: string | RegExp) => page.getByText(text).filter({ visible: true }).waitFor();
const outcome = (page: Page, text: string) => page.getByRole('alert').filter({ hasText: text }).waitFor();
/**
 * Several groups can carry the same name, and the last one in the document is taken.
 */
const side = (page: Page, name: string | RegExp) => page.getByRole('group', { name }).last().waitFor();
const rows = (page: Page) => page.getByRole('button').and(page.getByTestId('battle'));
/**
 * Name and title are both needed: Théo, for one, has battles on quickDuel and on toolDuel.
 */
const row = (page: Page, name: string, { title }: Lesson) =>
  rows(page).filter({ hasText: name }).filter({ hasText: title });

async function openBattles(page: Page, name: string): Promise<void> {
  await page.getByRole('button', { name: /^Menu/ }).first().click();
  await page.getByRole('button', { name: /^Battles/ }).click();
  await tab(page, name).click();
}

/** As a push or an inbox entry does. */
const openBattle = (page: Page, { _id }: Lesson, selectedBattleId: string) =>
  page.evaluate(
    ([_id, selectedBattleId]) =>
      meridane.getDispatch()(meridane.actions.goToLesson({ _id }, { selectedBattleId })),
    [_id, selectedBattleId],
  );

/**
 * Ends only when "By name" is there, so callers can choose an opponent at once.
 */
async function openModeScreen(page: Page, lesson: Lesson): Promise<void> {
  await showStartPage(page, lesson);
  await press(page, 'Start Battle');
  await button(page, 'By name').waitFor();
}

/** Answers whichever of the lesson's questions was drawn. */
async function answer(page: Page, lesson: Lesson, isRight: boolean): Promise<void> {
  // Which question was drawn is unknown, so the names of all right, or all wrong, choices of the
  // lesson are gathered and the one on screen is clicked. A choice without good counts as wrong.
  // The anchors in the pattern keep a name from matching a longer one that contains it.
  const names = lesson.chapters
    .flatMap(({ quizz }) => quizz?.questions ?? [])
    .flatMap(({ choices }) => choices.filter(({ good }) => !!good === isRight).map(({ name }) => name));
  await page.getByRole('radio', { name: new RegExp(`^(${names.join('|')})$`) }).click();
  await press(page, 'Confirm');
  await goOnAfter(page, isRight ? 'Correct answer' : 'Wrong answer');
}

async function readOn(page: Page): Promise<void> {
  await expectPage(page, 'LessonContent');
  await press(page, 'Continue');
}

/**
 * Battles are told apart by clientId, so leaving these out of madeOn leaves those that came about
 * during the test.
 */
const samples = Object.values(mayasBattles).map(({ clientId }) => clientId);
const madeOn = ({ state }: LearningServer, { _id }: Lesson) =>
  [...battlesOf(state).values()].filter((each) => each._lessonId === _id && !samples.includes(each.clientId));

test('the page sorts the battles, and each opens where it stands', async () => {
  const { page, server, restart, close } = await openApp({ as: 'learner' });
  await page.getByRole('button', { name: /^Menu/ }).first().click();
  await page.getByRole('button', { name: /^Battles.*1/ }).click();
  await see(page, 'You no longer have access to this capsule');
  await expect.poll(() => rows(page).count()).toBe(1);

  // The chapters, on which the points are counted, are now in the database only.
  await showStartPage(page, toolDuel);
  await restart();
  await openBattles(page, 'Completed');
  await row(page, 'Ivo', toolDuel).getByRole('img', { name: 'Victory' }).waitFor();
  const defeat = row(page, 'Théo', quickDuel).getByRole('img', { name: 'Defeat' });
  const draw = row(page, 'Ruth', quickDuel).getByRole('img', { name: 'Draw' });
  // The names already differ, but somebody who sees the page has only the drawings to go by, so
  // these must differ as well.
  expect(await draw.innerHTML()).not.toBe(await defeat.innerHTML());
  // Kept for the comparison further down: looking at finished and waiting battles must not change
  // the points.
  const points = await pointsOf(page);
  await draw.click();
  await outcome(page, 'Draw');
  await openBattle(page, quickDuel, mayasBattles.lost.clientId);
  await outcome(page, 'Defeat');

  // A function and not a number, because the count is read several times while the page keeps
  // asking.
  const polls = () => server.received(`GET /user/battles/${mayasBattles.waiting.clientId}`).length;
  const mend = server.disturb('GET /user/battles/*', { kind: 'refuse', status: 500 });
  await openBattle(page, toolDuel, mayasBattles.waiting.clientId);
  await see(page, 'A notification will be sent when the user finishes');
  // At least one request has to meet the refusal before it is lifted, or the test would never see
  // a failure.
  await expect.poll(polls).toBeGreaterThan(0);
  mend();
  // The count at the moment of mending. It has to grow from here, which shows that the failure did
  // not stop the page from asking.
  const failed = polls();
  await expect.poll(polls).toBeGreaterThan(failed);

  // From one battle's finish screen to another that is not played yet.
  await openBattle(page, toolDuel, mayasBattles.herTurn.clientId);
  // The opponent has played already and shows points, while Maya's side still waits: it is her
  // turn.
  await side(page, 'Maya Lindqvist Waiting');
  await side(page, /^Théo Marchand \d+ pts/);
  expect(await pointsOf(page)).toBe(points);
  // Opening battles sends no move; the first may come only after Start.
  expect(server.received('PUT /user/battles/*')).toEqual([]);
  await press(page, 'Start');
  await readOn(page);
  // The first chapter has two questions and leads to a summary, the second has one. The result
  // therefore comes only after the third answer.
  await answer(page, toolDuel, true);
  await side(page, /^Maya Lindqvist \d+ pts/);
  await answer(page, toolDuel, true);
  await expectPage(page, 'LessonSummary');
  await press(page, 'Continue');
  await readOn(page);
  await answer(page, toolDuel, true);
  await outcome(page, 'Victory');
  // Points of a battle are not progress in the lesson, so no record of it may exist afterwards.
  expect(await recordOf(page, toolDuel)).toBeUndefined();
  await press(page, 'Finish');

  await openBattles(page, 'Completed');
  await row(page, 'Théo', toolDuel).getByRole('img', { name: 'Victory' }).waitFor();
  await tab(page, 'Waiting').click();
  await row(page, 'Ruth', toolDuel).waitFor();
  // No battle has this id. The app must then offer the way to the battles in progress and not stay
  // on an empty page.
  await openBattle(page, toolDuel, 'cunknown');
  await press(page, /^3 Ongoing Battles/);
  await see(page, 'Battles in progress');
  await row(page, 'Ivo', toolDuel).click();
  await outcome(page, 'Victory');
  await press(page, 'Suggest a quiz');
  await button(page, 'Validate question').waitFor();
  expect(server.complaints()).toEqual([]);
  await close();
});

test('two learners play a battle of one chapter, the first one without network', async () => {
  const { page, server, goOffline, goOnline, restart, close } = await openApp({ as: 'learner' });
  const pointsOnServer = () => server.state.accounts.get(maya.profile._id)?.profile.points ?? 0;
  // Read before anything is played, as the base for the sum that is checked once the battle has
  // reached the server.
  const before = pointsOnServer();
  await openModeScreen(page, quickDuel);
  await press(page, 'By name');
  const name = page.getByRole('searchbox').or(page.getByRole('textbox'));
  await see(page, 'Type at least three letters');
  await name.fill('Nobody');
  await see(page, 'we found nothing');
  // The name is typed once only, so the app itself has to get over the refused search and still
  // show Théo.
  server.disturb(SEARCH, { kind: 'refuse', status: 500 }, 1);
  await name.fill('theo');
  await press(page, 'Théo Marchand');
  await button(page, 'Start').waitFor();
  // The opponent is chosen with network, but the battle starts without it: creating and playing it
  // cannot wait for the server.
  await goOffline();
  // A hasty double press must not start two battles; the list with a single 100 further down would
  // show a second one.
  await button(page, 'Start').dblclick();
  await side(page, 'Théo Marchand Waiting');
  await readOn(page);
  await answer(page, quickDuel, true);
  await see(page, 'A notification will be sent when the user finishes');

  // The restart comes before the network does, so the row under "Waiting" has to come from what
  // the app itself has kept.
  await restart();
  await openBattles(page, 'Waiting');
  await row(page, 'Théo', quickDuel).waitFor();
  await goOnline();
  // Comparing the whole list checks two things at once: exactly one battle has arrived, and its
  // first player has achieved 100. Only then can it be taken apart below.
  await expect
    .poll(() => madeOn(server, quickDuel).map(({ users }) => users[0].lessonActive.achieved))
    .toEqual([100]);
  const [{ clientId, users }] = madeOn(server, quickDuel);
  // The server adds the battle's score to the account once: with 200 points before and a score of
  // 8, it has to hold 208.
  expect(pointsOnServer()).toBe(before + (users[0].lessonActive.score ?? 0));
  await row(page, 'Théo', quickDuel).click();
  await see(page, 'A notification will be sent when the user finishes');

  const other = await openApp({ as: 'second learner', size: 'tablet' });
  await openBattles(other.page, 'In progress');
  await row(other.page, 'Maya', quickDuel).click();
  await readOn(other.page);
  await answer(other.page, quickDuel, false);
  await outcome(other.page, 'Defeat');
  // Nobody touches the first page in the meantime: it still waits for the opponent and has to turn
  // to the result by itself.
  await outcome(page, 'Victory');
  // Read anew at each poll, since notifications arrive one after the other. Their order counts,
  // and one too many would fail as well.
  const told = () => server.state.content.notifications.filter(({ data }) => data?.battleId === clientId);
  await expect
    .poll(() => told().map(({ _userId }) => _userId))
    .toEqual([theo, maya, theo].map(({ profile }) => profile._id));
  expect(server.complaints()).toEqual([]);
  await other.close();
  await close();
});

test('on a large screen: a random opponent, a search that fails, and playing alone', async () => {
  const { page, server, close } = await openApp({ as: 'manager', size: 'desktop' });
  await openModeScreen(page, toolDuel);
  await press(page, 'Random');
  await press(page, 'Start');
  await side(page, 'Ruth Adeyemi Waiting');
  await see(page, 'Ask what the customer wants');
  // The battle has to be on the server before another is opened, and there may be only one of it.
  await expect.poll(() => madeOn(server, toolDuel)).toHaveLength(1);

  // A battle goes on at its own next chapter.
  await openBattle(page, toolDuel, mayasBattles.waiting.clientId);
  await see(page, 'A tool seldom leaves the shop alone');

  // The people of the other lesson are still in the store.
  server.disturb(SEARCH, { kind: 'refuse', status: 500 });
  await openModeScreen(page, quickDuel);
  await press(page, 'By name');
  // Counted as they leave: the server may still get one that was sent before the search was closed.
  const searches: string[] = [];
  page.on('request', (request) => {
    if (request.url().includes('search=nobody')) searches.push(request.url());
  });
  await page.getByRole('searchbox').or(page.getByRole('textbox')).fill('Nobody');
  // More than one request for the same text shows that the app tries again after a refusal.
  await expect.poll(() => searches.length).toBeGreaterThan(1);
  await button(page, 'Close').last().click();
  // Waits until the search is really gone, as a request that left while it was closing would spoil
  // the count taken next.
  await page.getByText('Loading opponent').waitFor({ state: 'detached' });
  const tried = searches.length;
  expect(await button(page, 'Random').count()).toBe(0);

  // The battle above has sent moves of its own, so the number is compared with this one at the end
  // and not with zero.
  const moves = server.received('PUT /user/battles/*').length;
  await press(page, 'Play Solo Mode');
  await readOn(page);
  await answer(page, quickDuel, true);
  await expect.poll(async () => (await recordOf(page, quickDuel)).achieved).toBe(100);
  // The two checks for things that must not happen come after this wait, which gives a stray move
  // or search time to show up.
  await expect.poll(async () => (await recordOf(page, quickDuel))._id).toBeDefined();
  expect(server.received('PUT /user/battles/*')).toHaveLength(moves);
  expect(searches).toHaveLength(tried);
  await close();
});

test('a new challenge shows when the page opens, and when it is pulled', async () => {
  const { page, server, close } = await openApp({ as: 'learner' });
  // The app has asked for its battles once before the first challenge exists, so opening the page
  // has to make it ask again.
  await expect.poll(() => server.received('GET /user/battles').length).toBeGreaterThan(0);
  // Writes straight into the server's map, so the app is told nothing and has to fetch the change
  // itself. The new clientId keeps the sample and the other challenge from being overwritten.
  const challenge = (clientId: string) =>
    battlesOf(server.state).set(clientId, { ...mayasBattles.herTurn, clientId, _lessonId: quickDuel._id });
  const challenges = row(page, 'Théo', quickDuel);
  challenge('cfirst');
  await openBattles(page, 'In progress');
  await challenges.waitFor();
  challenge('csecond');
  await drag(challenges, { by: 'finger', y: 150 });
  // Both challenges have the same opponent and lesson, so the pull has to add a second row that
  // matches, not replace the first.
  await expect.poll(() => challenges.count()).toBe(2);
  await close();
});
