/*
 * Tests how dialogs replace, cover, restore and leave one another. Each test opens its own app and
 * works it partly by pressing buttons, partly by dispatching actions through the page's meridane
 * global. A closing window can stay in the document while it moves away, so the tests wait for it
 * to be detached before they rely on its absence.
 */
import { LINK_PRESSED, TOGGLE_IDENTITY_CHECK_MODAL } from '@meridane/core/state/appActionTypes';
import { complaints } from '@meridane/server/content/additions/forum';
import { films } from '@meridane/server/content/additions/videos';
import { customersNotes } from '@meridane/server/content/additions/webContent';
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { openLesson } from './lessons';
import { button, expectPage, holdBack } from './login';
import { openApp } from './openApp';
import { openMenuPage } from './settings';

/**
 * The hiding callback is made inside the page, because functions cannot be passed to it as
 * arguments. Confirming and closing both hide the question.
 */
const ask = (page: Page, text: string) =>
  page.evaluate((text) => {
    const { showPortal, hidePortal } = meridane.actions;
    const hide = () => meridane.getDispatch()(hidePortal('confirm-modal'));
    meridane.getDispatch()(
      showPortal('confirm-modal', { text, confirmBtnText: 'Yes', onConfirm: hide, onClose: hide }),
    );
  }, text);

/**
 * The action goes along as an argument, since code that runs in the page cannot see this module's
 * imports.
 */
const askWhoIsThere = (page: Page) =>
  page.evaluate((action) => meridane.getDispatch()(action), {
    type: TOGGLE_IDENTITY_CHECK_MODAL,
    show: true,
  } as const);

const openDiscussions = (page: Page) =>
  page.evaluate(
    (id) => meridane.getDispatch()(meridane.discussions.openDiscussion(id, { _id: 'any' })),
    complaints._id,
  );

test('a link inside an opened link takes its place, and a question lies above it', async () => {
  const { page, server } = await openApp({ as: 'learner' });
  await openLesson(page, customersNotes._id);
  await page.getByRole('link', { name: 'the stock room’s checklist' }).click();
  const viewer = (name: RegExp) => page.getByRole('dialog', { name });
  await viewer(/stock-room/).waitFor();
  await page.evaluate((action) => meridane.getDispatch()(action), {
    type: LINK_PRESSED,
    href: `${server.url}/media/documents/second.pdf`,
  } as const);
  await viewer(/second/).waitFor();
  // The second document showing is not enough: the first must also go, or the two would lie on top
  // of each other.
  await viewer(/stock-room/).waitFor({ state: 'detached' });
  await ask(page, 'Go on?');
  await button(page, 'Yes').click();
  await viewer(/Go on/).waitFor({ state: 'detached' });
  await button(page, 'Close').click();
  // The pattern fits any name that is not empty, so this waits until no named dialog is left.
  await viewer(/./).waitFor({ state: 'detached' });
});

test('a push that is pressed during a film on the whole screen says that it is loading', async () => {
  const { page, server } = await openApp({ as: 'learner' });
  await openLesson(page, films._id);
  await button(page, 'Full Screen').click();
  // Held back before the push arrives, so that the loading window stays until it has been
  // examined.
  const answer = holdBack(server, 'GET /user/battles/*');
  await page.evaluate(() => meridane.push({ extra: 'BATTLE.START.unknown', opened_from_tray: true }));
  const loading = page.getByRole('dialog', { name: 'Loading...' });
  // A trial click checks that the button is visible and not covered, but doesn't press it. That
  // shows the window lies above the film and leaves it open for the answer to close.
  await loading.getByRole('button', { name: 'Close' }).click({ trial: true });
  answer();
  await loading.waitFor({ state: 'detached' });
  await button(page, 'Full Screen').click();
});

test('a window that a modal has opened is there again with it', async () => {
  const { page } = await openApp({ as: 'learner' });
  await openMenuPage(page, 'Progression');
  await button(page, /profile/i).click();
  const name = page.getByRole('dialog').getByRole('textbox').first();
  await name.fill('Half a na');
  await page
    .getByRole('dialog')
    .getByRole('button', { name: /picture/i })
    .first()
    .click();
  const source = button(page, 'Import from the gallery');
  await source.waitFor();
  // Marks this very element. A hidden wait is also content with an element that was removed, so
  // only the mark tells later whether the window was kept or built anew; a new one would give null
  // instead of the empty text.
  await source.evaluate((element) => element.setAttribute('data-seen', ''));
  await askWhoIsThere(page);
  await source.waitFor({ state: 'hidden' });
  await button(page, "It's me").click();
  await source.waitFor();
  expect(await source.getAttribute('data-seen')).toBe('');
  await page.goBack();
  await source.waitFor({ state: 'detached' });
  // Going back closes only the picture window; the unsaved name in the modal beneath must survive.
  expect(await name.inputValue()).toBe('Half a na');
});

test('a window that closes moves away, takes no touch, and shows nothing after a logout', async () => {
  const { page } = await openApp({ as: 'learner' });
  // The function travels as source text and is rebuilt in the page, so it must not use variables
  // from the test.
  const leaving = (act: () => void) =>
    page.evaluate(async (act) => {
      new Function(`(${act})()`)();
      // The inner callback runs one frame after the outer, so the page has had the chance to draw
      // the change before it is inspected.
      await new Promise((resolve) => requestAnimationFrame(() => requestAnimationFrame(resolve)));
      const window = document.querySelector('[role=dialog]');
      const touched = document.elementFromPoint(200, 400);
      return { isDrawn: !!window, isTouched: !!window?.contains(touched) };
    }, String(act));
  await openDiscussions(page);
  const window = page.getByRole('dialog', { name: 'Discussions' });
  await window.waitFor();
  // Two frames after the click the window is still drawn, yet a touch at that point already goes
  // past it.
  expect(
    await leaving(() => document.querySelector<HTMLElement>('[role=dialog] [aria-label=Close]')?.click()),
  ).toEqual({
    isDrawn: true,
    isTouched: false,
  });
  await window.waitFor({ state: 'detached' });

  await openDiscussions(page);
  await window.waitFor();
  // After a logout the window must be gone within the same two frames, with no moving away.
  expect(await leaving(() => meridane.getDispatch()({ type: 'LOGOUT' }))).toMatchObject({ isDrawn: false });
  await expectPage(page, 'Login');
});
