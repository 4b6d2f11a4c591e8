/*
 * Drives the app in a browser page to check what people with a keyboard or a screen reader depend
 * on: names and states that axe-core accepts, messages said once, and a focus that enters what
 * opens and returns to its opener. Each test opens the app for itself and finds controls mainly by
 * role and name, so a control that loses its name fails here too. Focus and scrolling settle some
 * time after a key, so many checks poll, and takeBreath lets frames pass where the next key would
 * come too soon.
 */
import { complaints } from '@meridane/server/content/additions/forum';
import { openingTheShop } from '@meridane/server/content/additions/opening';
import { drills } from '@meridane/server/content/lessons/drills';
import { theo } from '@meridane/server/content/people';
import type { Locator, Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { sizes } from '../tools/browser';
import { findAccessibilityFaults } from './axe';
import { openLesson } from './lessons';
import { button, enterAddress, field } from './login';
import { openApp } from './openApp';
import { dataFetched } from './settings';
import { listen } from './spoken';

/** What arrives later moves the rest, and the header with it. */
const homeIsComplete = (page: Page) =>
  Promise.all([
    // Until then, some cards give way to others.
    dataFetched(page),
    page.getByText(/^\d+ capsules in progress$/).waitFor(),
    page.getByTestId('home.carousel').getByText('Best score').waitFor(),
  ]);

/** As long as a person takes to the next key: a page or window has opened or gone by then. */
const takeBreath = (page: Page) =>
  page.evaluate(async () => {
    // Thirty frames are about half a second at 60 frames a second, and longer on a busy machine,
    // where pages open more slowly too.
    for (let frame = 0; frame < 30; frame++) await new Promise(requestAnimationFrame);
  });

/**
 * Polling forgives faults that exist only during a transition. Comparing the list itself, not its
 * length, puts the rule and the markup of a lasting fault into the failure message.
 */
const expectNoFaults = (page: Page) => expect.poll(() => findAccessibilityFaults(page)).toEqual([]);

test('the menu and the list of chapters tell the current one in a way that buttons may', async () => {
  const { page } = await openApp({ as: 'learner' });
  await page.getByRole('button', { name: 'Menu' }).click();
  const home = page.getByRole('button', { name: 'Home', exact: true });
  await home.waitFor();
  await expectNoFaults(page);
  expect(await home.getAttribute('aria-current')).toBe('page');

  await page.setViewportSize(sizes.tablet);
  await openLesson(page, openingTheShop._id);
  await page.locator('[aria-current=step]').filter({ hasText: 'Before you unlock' }).waitFor();
  await expectNoFaults(page);
});

test.each(['no-preference', 'reduce'] as const)(
  'an iPhone’s screen reader, which touches the middle of "Close", closes the menu (motion: %s)',
  async (reducedMotion) => {
    const { page } = await openApp({ as: 'learner' });
    await page.emulateMedia({ reducedMotion });
    await button(page, 'Menu').click();
    const close = button(page, 'Close');
    await close.waitFor();
    // Measured anew at every poll, because Close can be found while the menu is still moving.
    const middle = async () => {
      const { x, width } = (await close.boundingBox()) ?? expect.fail();
      return x + width / 2;
    };
    const beside = await page.getByTestId('menu.beside').boundingBox();
    const { x, width } = beside ?? expect.fail();
    // The two limits belong together: beside a strip that starts at 300 and is 90 wide, the middle
    // of Close has to come to lie between 300 and 390.
    await expect.poll(middle).toBeGreaterThan(x);
    await expect.poll(middle).toBeLessThan(x + width);
  },
);

test('every kind of progress bar has a name', async () => {
  const { page } = await openApp({ path: '/gallery/progress' });
  await page.getByRole('progressbar').first().waitFor();
  await expectNoFaults(page);
});

test('what went wrong is said when it appears, and once', async () => {
  const { page, goOffline, goOnline } = await openApp();
  // Listening starts before the first attempt, so that whole lists can be compared below: a
  // message said twice would make the list too long.
  const said = await listen(page);
  await button(page, 'I am not a collaborator').click();
  await enterAddress(page, 'theo@orlanta.example');
  await field(page, 'Enter your password').fill('a wrong one');
  await page.keyboard.press('Enter');
  await expect.poll(said).toEqual(['Invalid password / email']);
  // The field still has the keyboard, as on a phone.
  await page.keyboard.type('!');
  // The next attempt fails for another reason than the first, so a second message is due, while
  // the first must not be repeated.
  await goOffline();
  await page.keyboard.press('Enter');
  await expect.poll(said).toEqual(['Invalid password / email', 'Network unavailable']);
  await goOnline();
  await field(page, 'Enter your password').fill(theo.password);
  await page.keyboard.press('Enter');
  // Only its presence counts here, since signing in may have other things said around it.
  await expect.poll(said).toContain('Starting up');
});

test('what opens over the home takes the keyboard along, and leaves it where it was', async () => {
  const { page } = await openApp({ as: 'learner' });
  // The label goes before the text, so a button that shows only a picture can still be told by
  // name.
  const focused = () =>
    page.evaluate(() => document.activeElement?.ariaLabel ?? document.activeElement?.textContent);
  await homeIsComplete(page);
  // Each pair holds a control that opens something and what the first Tab must reach once it is
  // open.
  for (const [opener, first] of [
    [/^Cutting roses back in March/, 'Capsule'],
    [/^Search/, 'Scan'],
    [/^Menu/, /Maya/],
    [/^Show all, Tips/, 'Back'],
  ] as const) {
    // A handle stays with this very element. A locator would be resolved again after going back
    // and would accept a replacement in its place.
    const control = await button(page, opener).first().elementHandle();
    const hasFocus = () => control?.evaluate((element) => element === document.activeElement);
    await control?.press('Enter');
    // Tab may only follow once the focus has left the opener: pressed earlier, it would just move
    // on through the home.
    await expect.poll(hasFocus).toBe(false);
    await takeBreath(page);
    await page.keyboard.press('Tab');
    await expect.poll(focused).toMatch(first);
    await page.goBack();
    await expect.poll(hasFocus).toBe(true);
    await takeBreath(page);
  }
  // Further down the header's upper row has moved away.
  await page.mouse.move(195, 600);
  await page.mouse.wheel(0, 400);
  const search = button(page, /^Search/).first();
  // A negative value means that the button lies above the visible area. The wheel takes it there,
  // and the focus alone has to bring it back.
  const top = async () => (await search.boundingBox())?.y;
  await expect.poll(top).toBeLessThan(0);
  await search.focus();
  await expect.poll(top).toBeGreaterThan(0);
  // It stays while it has the keyboard, however the page moves on beneath it.
  const depth = () => page.getByTestId('home.content').evaluate(({ scrollTop }) => scrollTop);
  // Without proof that the page moved, a header that stays would prove nothing. Half of the 100
  // pixels is enough: from 400, anything beyond 450 passes.
  const before = await depth();
  await page.mouse.wheel(0, 100);
  await expect.poll(depth).toBeGreaterThan(before + 50);
  await takeBreath(page);
  expect(await top()).toBeGreaterThan(0);

  // A lesson that the search has found opens in place of the search.
  const opener = await search.elementHandle();
  // The lesson is opened from a result inside the search, yet a single step back has to end on the
  // home's own search button, the element held here.
  await opener?.press('Enter');
  await page.getByRole('searchbox', { name: 'Search' }).fill('rose');
  await page
    .getByTestId('search.overlay')
    .getByRole('button', { name: /^Cutting roses/ })
    .press('Enter');
  await page.getByTestId('lessonStart').waitFor();
  await page.goBack();
  await expect.poll(() => opener?.evaluate((element) => element === document.activeElement)).toBe(true);
});

test('a congratulation neither takes the keyboard from a writer nor keeps it', async () => {
  const { page, close } = await openApp({ as: 'learner' });
  await openLesson(page, complaints._id);
  // Dispatching the action inside the page brings the congratulation at a chosen moment, without
  // points having to be earned.
  const reachLevel = () =>
    page.evaluate(() =>
      meridane.getDispatch()({
        type: 'DISMISS_AVATAR_EVOLUTION',
        avatar: { _id: 'none', points: 0 },
        points: 0,
      }),
    );
  const congratulation = page.getByRole('dialog', { name: /^Congratulations/ });
  const hasFocus = (control: Locator) => control.evaluate((element) => element === document.activeElement);

  const opener = button(page, /^Discussions/);
  await opener.press('Enter');
  const reply = page.getByRole('textbox', { name: 'Reply' });
  await reply.waitFor();
  await takeBreath(page);
  await reply.focus();
  await page.keyboard.type('Half a');
  // This comes in the middle of a sentence: had the dialog taken the focus, " thought" would be
  // missing from the field.
  await reachLevel();
  await page.keyboard.type(' thought');
  expect(await reply.inputValue()).toBe('Half a thought');
  // The first Escape leaves the discussion, and only then does the waiting congratulation get the
  // focus. The second closes it and has to lead to the button that opened the discussion, as the
  // text field is gone by then.
  await page.keyboard.press('Escape');
  await expect.poll(() => hasFocus(congratulation)).toBe(true);
  await page.keyboard.press('Escape');
  await expect.poll(() => hasFocus(opener)).toBe(true);

  // It comes after a question, and leads back to where that was asked.
  const cross = button(page, 'Close');
  await cross.press('Enter');
  await page.getByRole('dialog', { name: /^Are you sure/ }).waitFor();
  await expect.poll(() => hasFocus(cross)).toBe(false);
  // Now the level is reached while the question is open. One Escape ends the question, the next
  // the congratulation, and the focus must still find the cross from before both.
  await reachLevel();
  await page.keyboard.press('Escape');
  await expect.poll(() => hasFocus(congratulation)).toBe(true);
  await page.keyboard.press('Escape');
  await expect.poll(() => hasFocus(cross)).toBe(true);
  await close();
});

test('an explanation that opens before its page has the focus leads the keyboard there', async () => {
  const { page, close } = await openApp({ as: 'beginner' });
  await page.getByText('Featured capsules').first().waitFor();
  await openLesson(page, drills._id);
  const start = button(page, 'Start');
  await start.focus();
  // As on a busy machine, the explanation is there before the page can ask for the focus.
  await page.evaluate(() => {
    const draw = window.requestAnimationFrame.bind(window);
    const held: FrameRequestCallback[] = [];
    // String gives a function's source text, so only callbacks that call focus themselves are held
    // back. The others are drawn as usual, which lets the explanation appear.
    const gives = (callback: FrameRequestCallback) => String(callback).includes('.focus(');
    // push returns the new length, a positive number, which serves as the request id that the
    // caller expects.
    window.requestAnimationFrame = (callback) => (gives(callback) ? held.push(callback) : draw(callback));
    const changes = new MutationObserver(() => {
      if (!document.querySelector('[aria-modal=true]')) return;
      changes.disconnect();
      // The real function is put back before the held callbacks go through it in their old order.
      // They run in a coming frame, when the explanation is already in the document.
      window.requestAnimationFrame = draw;
      held.forEach(draw);
    });
    changes.observe(document.body, { childList: true, subtree: true });
  });
  await start.press('Enter');
  const understood = page
    .getByRole('dialog', { name: 'How does it work?' })
    .getByRole('button', { name: 'Start' });
  await understood.waitFor();
  // The late calls for the focus get their turn before the explanation is closed.
  await takeBreath(page);
  await takeBreath(page);
  await understood.press('Enter');
  await expect
    .poll(() => page.evaluate(() => document.activeElement?.textContent))
    .toMatch(/^A customer wants/);
  await close();
});

test('the keyboard brings into view what it reaches', async () => {
  const { page } = await openApp({ as: 'learner' });
  const tiles = page.getByTestId('home.featured').getByRole('button');
  const slides = page.getByTestId('home.carousel').getByRole('button');
  const titles = slides.filter({ hasText: /^(Best score|Most viewed)$/ });
  await homeIsComplete(page);
  for (const control of [tiles.nth(2), titles.nth(1)]) {
    await control.waitFor();
    const isInSight = async () => {
      const { x = 0, width = 0 } = (await control.boundingBox()) ?? {};
      // Rounding down forgives a fraction of a pixel: a right edge at 390.4 still fits a width of
      // 390.
      return x >= 0 && Math.floor(x + width) <= sizes.phone.width;
    };
    // The control has to begin out of sight, or the check below would pass without any scrolling.
    expect(await isInSight()).toBe(false);
    await control.focus();
    // Stepping away and back makes the last arrival one by Tab, as a person's would be, and not
    // one by script.
    await page.keyboard.press('Shift+Tab');
    await page.keyboard.press('Tab');
    await expect.poll(isInSight).toBe(true);
    expect(await control.evaluate((element) => element === document.activeElement)).toBe(true);
  }
});
