/*
 * Drives one end quiz through real gestures in a browser and compares the recorded answers with
 * the expected ones. The questions come from the sample lesson itself, so the expected values
 * follow its content. The tests jump straight to the quiz, answer its questions in their fixed
 * order (deck, order, picture, sliders) and then read the record on the device. The first test
 * also works offline and polls the server's copy once the network is back. Each step waits for the
 * verdict or the next question, because the following gesture needs it on the screen.
 */
import { lifting } from '@meridane/server/content/lessons/lifting';
import { openingUp } from '@meridane/server/content/lessons/openingUp';
import { STORAGE_ROOM } from '@meridane/server/content/pictures';
import { runsOf } from '@meridane/server/routes/activeLessons';
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { logIn, sizes } from '../tools/browser';
import { drag } from './finger';
import { startLesson } from './lessons';
import { openApp } from './openApp';
import {
  button,
  downloadsDone,
  expectValues,
  goOnAfter,
  picture,
  press,
  recordOf,
  touch,
  tutorial,
  verdict,
} from './quizzes';
import { listen } from './spoken';

const [deck, order] = openingUp.chapters[0].quizz?.questions ?? [];
/**
 * The right side of each card as an index into the deck's choices, in card order. It serves both
 * as the presses to make and as the expected answer.
 */
const SIDES = deck.swipeCards?.cards.map(({ choice }) => choice) ?? [];
/**
 * The names in the order in which the lesson lists them. A row is recorded as its index here plus
 * one.
 */
const STEPS = order.choices.map(({ name }) => name);
/** Longer than a row needs to be lifted. */
const HOLD = 300;

const topCard = (page: Page) => page.getByTestId('deck.top');

/**
 * The downloads must be over before the jump, since the gestures work with screen positions and a
 * banner still moving would shift them.
 */
async function openQuiz(page: Page, { _id } = openingUp, chapter = 0) {
  await startLesson(page, _id);
  await downloadsDone(page);
  await page.evaluate(
    ([_id, chapter]) => meridane.getDispatch()(meridane.actions.goToEndQuizz({ _id }, chapter)),
    [_id, chapter] as const,
  );
}

/** The names of the rows as they stand on the screen. */
const rows = (page: Page) =>
  page
    .getByRole('slider')
    .evaluateAll((all) =>
      all
        .sort((a, b) => a.getBoundingClientRect().top - b.getBoundingClientRect().top)
        .map((row) => row.ariaLabel ?? ''),
    );
/**
 * A string name matches as a part of the label, in any case. With undefined the name does not
 * narrow the search at all.
 */
const row = (page: Page, name: string | undefined) => page.getByRole('slider', { name });

test.each([
  ['finger', 'phone', 'learner'],
  ['mouse', 'desktop', 'manager'],
] as const)('a deck, an order, a picture and two sliders are answered by %s', async (by, size, as) => {
  const { page, server, goOffline, goOnline, close } = await openApp({ as, size });
  await openQuiz(page);
  await goOffline();

  // What explains the deck leaves it free.
  for (const { label = '' } of deck.swipeCards?.choices ?? [])
    await button(page, label).click({ trial: true });
  // Too short, sideways, and then in earnest.
  await drag(topCard(page), { by, y: 15 });
  // Mostly sideways, so it must not answer the card although it also goes 90 down.
  await drag(topCard(page), { by, x: 150, y: 90 });
  await drag(topCard(page), { by, y: -150 });
  // The filter makes this drag wait until the swipe before has brought this card to the top.
  await drag(topCard(page).filter({ hasText: 'Wood glue' }), { by, y: 150 });
  await tutorial(page).click();
  await topCard(page).getByRole('img', { name: 'Drills' }).waitFor();
  // All within one frame, and two presses too many.
  await button(page, /^(Garden|Hardware)$/).evaluateAll(
    (buttons: HTMLElement[], sides) => {
      // The clicks run in one synchronous loop, so nothing is drawn between them. The first two
      // cards were swiped, so the loop starts with the third; the two extra presses must leave no
      // additional values in the record.
      for (const side of sides) buttons[side].click();
    },
    [...SIDES.slice(2), 0, 0],
  );
  await goOnAfter(page, 'Correct answer');

  await row(page, STEPS[0]).waitFor();
  // The order on the screen has to be read first, because all later expectations are worked out
  // from it.
  const drawn = await rows(page);
  await drag(row(page, drawn[0]), { by, hold: HOLD, y: 150 });
  // A drag of 150 carries the first row past two others: A, B, C, D becomes B, C, A, D.
  const moved = [drawn[1], drawn[2], drawn[0], ...drawn.slice(3)];
  await expect.poll(() => rows(page)).toEqual(moved);
  // Carried to the lower edge, it takes the list along to its end.
  const { y = 0 } = (await row(page, moved[0]).boundingBox()) ?? {};
  // Index 9 is the last of ten rows. It is checked through the drag's own callback, before the key
  // press below relies on it.
  const isLast = () => expect.poll(async () => (await rows(page))[9]).toBe(moved[0]);
  await drag(row(page, moved[0]), { by, hold: HOLD, y: sizes[size].height - y - 100, meanwhile: isLast });
  await row(page, moved[0]).and(page.locator('[aria-valuetext="10 / 10"]')).press('ArrowUp');
  // After the carry the order is m1 to m9, then m0. One ArrowUp swaps the last two, giving m1 to
  // m8, m0, m9.
  const arranged = [...moved.slice(1, 9), moved[0], moved[9]];
  await expect.poll(() => rows(page)).toEqual(arranged);
  if (by === 'finger') {
    const top = async () => (await row(page, arranged[5]).boundingBox())?.y ?? 0;
    const before = await top();
    // Without a hold the same movement scrolls the list instead of lifting the row. The row must
    // travel more than 50 of the 200, and the order is compared again below.
    await drag(row(page, arranged[5]), { by, y: 200 });
    await expect.poll(top).toBeGreaterThan(before + 50);
  }
  // A change of width lays the list out anew, and the arrangement has to survive that.
  await page.setViewportSize({ ...sizes[size], width: sizes[size].width - 30 });
  await expect.poll(() => rows(page)).toEqual(arranged);
  await press(page, 'Confirm');
  await goOnAfter(page, 'Wrong answer');

  await picture(page).waitFor();
  await touch(page, by, STORAGE_ROOM.topShelf);
  await page.getByText('The top shelf can wait').waitFor();
  // Neither a known wrong zone nor a found one costs an attempt.
  await touch(page, by, STORAGE_ROOM.topShelf);
  await touch(page, by, STORAGE_ROOM.cable);
  await touch(page, by, STORAGE_ROOM.cable);
  // A zone without size makes touch() hit exactly this point, which here counts as a miss.
  await touch(page, by, { left: 1600, top: 800, width: 0, height: 0 });
  // The picture starts with six lives, as the last test shows. The shelf costs one and the miss
  // another, 6 - 2 = 4; the repeated shelf and both touches of the cable cost nothing.
  await page.getByText('Remaining Lives (4)').waitFor();
  await touch(page, by, STORAGE_ROOM.exit);
  await goOnAfter(page, 'Correct answer');

  const marker = (name: RegExp) => page.getByRole('slider', { name });
  await marker(/early shift/).waitFor();
  expect(await button(page, 'Confirm').isDisabled()).toBe(true);
  // Who means the lowest level presses the marker, however slowly, or lets it go where it stands.
  await drag(marker(/early shift/), by === 'finger' ? { by, hold: 2500 } : { by, x: 10 });
  await expect.poll(() => button(page, 'Confirm').isEnabled()).toBe(true);
  await drag(marker(/early shift/), { by, x: 280 });
  await page.getByText('I love it').waitFor();
  await press(page, 'Confirm');
  // Either key leaves the marker at the lowest level, which is recorded as 1.
  await marker(/tomorrow/).press(by === 'finger' ? 'Enter' : 'ArrowLeft');
  await press(page, 'Confirm');

  // The picture's [2, 1] holds the cable and then the exit, in the order they were found; wrong
  // zones are not recorded. The sliders add [3] and [1].
  const values = [SIDES, arranged.map((name) => STEPS.indexOf(name) + 1), [2, 1], [3], [1]];
  await expectValues(page, openingUp).toEqual(values);
  await goOnline();
  // The record on the device supplies the key under which the server keeps the same run.
  const { clientId = '' } = await recordOf(page, openingUp);
  await expect
    .poll(() =>
      runsOf(server.state)
        .get(clientId)
        ?.answers?.map(({ values }) => values),
    )
    .toEqual(values);

  // In a review the cards can be swiped, and the marker leaves the quiz where it is.
  await openQuiz(page);
  for (const text of ['Correct answer', 'Wrong answer', 'Correct answer'] as const) {
    await verdict(page, text).waitFor();
    await drag(button(page, 'Next'), { by, x: -sizes[size].width / 3 });
  }
  // The very first move leaves the marker.
  await drag(marker(/early shift/), { by, x: 280, moves: 3 });
  // 280 to the right in three moves and 200 back in two must end one level below the top. If the
  // first move of a drag were lost, the marker would come to rest elsewhere.
  await drag(marker(/early shift/), { by, x: -200, moves: 2 });
  await marker(/early shift/)
    .and(page.locator('[aria-valuetext="I like it"]'))
    .waitFor();
  expect(server.complaints()).toEqual([]);
  await close();
});

test('whoever cannot point at a place in a picture presses it by its name', async () => {
  const { page, close } = await openApp({ as: 'learner' });
  await openQuiz(page, lifting, 1);
  // Listening has to begin before the first place is pressed, or the announcement could be missed.
  const said = await listen(page);
  const place = (name: string) => page.getByRole('checkbox', { name });
  await place('Box in front of the exit').press('Enter');
  await place('Box in front of the exit')
    .and(page.getByRole('checkbox', { checked: true }))
    .waitFor();
  // One of three places is found, so 3 - 1 = 2 are left.
  await expect.poll(said).toContain('Points to place (2)');
  // The names merely tell the reader what is reached; the loop moves by Tab from the place pressed
  // last. The recorded [1, 2, 3] proves that the focus goes through the places in this order.
  for (const _ of ['Cable across the floor', 'Heavy boxes on the top shelf']) {
    await page.keyboard.press('Tab');
    await page.keyboard.press('Enter');
  }
  await goOnAfter(page, 'Correct answer');
  await expectValues(page, lifting).toEqual([[1, 2, 3]]);
  await close();
});

test('the tutorial stays away until a logout; an order counts untouched; a missing picture takes no tap', async () => {
  const { page, server, restart, close } = await openApp();
  // Set up before the login, so that even the first request for the picture is refused.
  const mend = server.disturb('GET /media/pictures/storage-room.png', {
    kind: 'refuse',
    status: 404,
    answer: {},
  });
  const person = server.state.content.people.find(({ role }) => role === 'presenter');
  if (!person) throw new Error('The sample has no presenter');
  await logIn(page, person);
  await openQuiz(page);
  await tutorial(page).click();
  await restart();
  await openQuiz(page);
  // Waiting for the deck first gives the count of zero below its meaning: the quiz is open and the
  // tutorial is absent.
  await topCard(page).waitFor();
  expect(await tutorial(page).count()).toBe(0);

  await page.evaluate(() => meridane.getDispatch()({ type: 'LOGOUT' }));
  await logIn(page, person);
  await openQuiz(page);
  await tutorial(page).click();
  // Garden is choice 0, so the recorded deck is a row of zeros as long as SIDES.
  for (const _ of SIDES) await press(page, 'Garden');
  await goOnAfter(page, 'Wrong answer');

  await row(page, STEPS[0]).waitFor();
  // Read before Confirm, because the drawn order itself is expected as the answer when no row was
  // moved.
  const shown = (await rows(page)).map((name) => STEPS.indexOf(name) + 1);
  await press(page, 'Confirm');
  await goOnAfter(page, 'Wrong answer');

  // Six taps would use up all six lives if they counted. The test id is used directly, since
  // picture() matches only an image map that is no longer busy.
  for (let taps = 0; taps < 6; taps++) await page.getByTestId('image-map').tap();
  await page.getByText('Remaining Lives (6)').waitFor();
  await expectValues(page, openingUp).toEqual([SIDES.map(() => 0), shown, []]);
  mend();
  await close();
});
