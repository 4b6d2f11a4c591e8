/*
 * Follows the dialog with the terms of service from what the reader sees to the requests that
 * reach the test server. Accept opens only after the way to the end of a long text, and a
 * rejection leads out of the app or, with an unsent lesson, to a question first. Most tests start
 * with newer terms in the server's content; the last one renews them while the app runs, so that a
 * refused lesson brings them up. Where late answers of the start could blur the result, a test
 * waits for the data first.
 */
import { complaints } from '@meridane/server/content/additions/forum';
import { sampleContent } from '@meridane/server/content/sample';
import { expect, test } from 'vitest';
import { sizes } from '../tools/browser';
import { startLesson } from './lessons';
import { holdBack } from './login';
import { openApp } from './openApp';
import { dataFetched } from './settings';
import { comeBackAfter } from './visibility';

/**
 * Sixty numbered lines, "Clause 1" to "Clause 60", make a text that has to be scrolled before its
 * end is seen.
 */
const clauses = (word: string) => Array.from({ length: 60 }, (_, i) => `${word} ${i + 1}`).join('\n');

/**
 * Gives each configuration of the sample version 3 of the terms, in two languages, so that a
 * change of language can be told from the text.
 */
function newTerms() {
  const content = sampleContent();
  const configurations = content.configurations.map((configuration) => ({
    ...configuration,
    tosVersion: 3,
    tosContent: { en: clauses('Clause'), fr: clauses('Alinéa') },
  }));
  return { ...content, configurations };
}

test('new terms cover the app until they have been read to the end and accepted', async () => {
  const { page, server, restart } = await openApp({ as: 'learner', content: newTerms() });
  let terms = page.getByRole('dialog', { name: 'Terms of service' });
  let accept = terms.getByRole('button', { name: 'Accept' });
  await terms.getByText('Clause 1').waitFor();
  // On a phone on its side, the text gets most of the height.
  await page.setViewportSize({ width: 844, height: 390 });
  // Climbs from the text to the nearest element whose content is taller than its box, which is the
  // one that scrolls, and gives its visible height. Without such an element the result is
  // undefined, and the poll goes on.
  const heightToRead = () =>
    terms.getByText('Clause 1').evaluate((text) => {
      let area: Element | null = text;
      while (area && area.scrollHeight <= area.clientHeight) area = area.parentElement;
      return area?.clientHeight;
    });
  await expect.poll(heightToRead).toBeGreaterThan(130);
  await page.setViewportSize(sizes.phone);
  expect(await accept.isDisabled()).toBe(true);
  // The wait for the new window begins before the click, or the window could open unnoticed.
  const opened = page.waitForEvent('popup');
  await terms.getByRole('link', { name: 'Personal data' }).click();
  const fullTerms = await opened;
  expect(fullTerms.url()).toContain('/personal-data.html');
  await fullTerms.close();

  // Another language: content and interface follow.
  await terms.getByRole('button', { name: 'English' }).click();
  await page.getByRole('searchbox').fill('fren');
  await page.getByRole('radio', { name: 'French' }).click();
  // The dialog and its button are found by their names, which change with the language, so both
  // locators are made anew.
  terms = page.getByRole('dialog', { name: "Conditions générales d'utilisation" });
  accept = terms.getByRole('button', { name: 'Accepter' });
  await terms.getByText('Alinéa 1').waitFor();
  expect(await page.locator('html').getAttribute('lang')).toBe('fr');
  const lessons = () => server.received('GET /user/lessons/private/200/1').at(-1);
  await expect.poll(() => lessons()?.headers['accept-language']).toBe('fr');

  await terms.getByText('Alinéa 60').scrollIntoViewIfNeeded();
  // The wheel turns what lies under the pointer, so the pointer goes onto the text first. 5000
  // pixels are more than is left to scroll.
  await terms.getByText('Alinéa').hover();
  await page.mouse.wheel(0, 5000);
  await expect.poll(() => accept.isEnabled()).toBe(true);
  await accept.click();
  await terms.waitFor({ state: 'detached' });
  await expect
    .poll(() => server.received('POST /cgus/accept').map(({ query }) => query))
    .toEqual([{ cguVersion: '3' }]);
  const inFrench = server
    .received('GET /user/lessons/private/200/1')
    .filter(({ headers }) => headers['accept-language'] === 'fr');
  // One request: accepting the terms must not fetch the lessons again after the change of language
  // did.
  expect(inFrench).toHaveLength(1);
  await restart();
  // The tabs show that the app has started; before that, missing terms would prove nothing.
  await page.getByRole('tab').first().waitFor();
  // What was not stored in time, the server knows.
  await terms.waitFor({ state: 'detached' });
  expect(server.complaints()).toEqual([]);
});

test('who rejects the terms is logged out', async () => {
  const { page } = await openApp({ as: 'second learner' });
  await page.getByRole('dialog').getByRole('button', { name: 'Reject' }).click();
  await page.getByRole('button', { name: 'I am a collaborator' }).waitFor();
});

test('no window that opens beneath the terms covers them, and it is there once they are accepted', async () => {
  const { page } = await openApp({ as: 'presenter', content: newTerms() });
  const terms = page.getByRole('dialog', { name: 'Terms of service' });
  await terms.getByText('Clause 1').waitFor();
  await dataFetched(page);
  await page.evaluate(
    (id) => meridane.getDispatch()(meridane.discussions.openDiscussion(id, { _id: 'any' })),
    complaints._id,
  );
  // Beneath the terms the window is hidden from assistive technology, so the search includes
  // hidden elements and waits for "attached" instead of "visible".
  const discussions = page.getByRole('dialog', { name: 'Discussions', includeHidden: true });
  await discussions.waitFor({ state: 'attached' });
  await terms.getByRole('button', { name: 'Please read the terms' }).click();
  // Playwright waits until the button is enabled, which needs the end of the text to be reached by
  // the press before.
  await terms.getByRole('button', { name: 'Accept' }).click();
  await discussions.getByRole('button', { name: 'Close' }).click();
});

test('terms that are renewed during a lesson appear at the first refusal, and are read in peace', async () => {
  const { page, server } = await openApp({ as: 'manager', content: newTerms() });
  const terms = page.getByRole('dialog', { name: 'Terms of service' });
  const accept = async () => {
    await terms.getByRole('button', { name: 'Please read the terms' }).click();
    await terms.getByRole('button', { name: 'Accept' }).click();
    await terms.waitFor({ state: 'detached' });
  };
  await accept();
  // The start still asks for the terms, which would then appear without a refusal.
  await dataFetched(page);
  const { configurations } = server.state.content;
  const renewed = configurations.map((each) => ({
    ...each,
    tosVersion: each.tosVersion + 1,
    tosContent: { en: clauses('Renewed clause') },
  }));
  // Emptied and refilled in place, because the server's state holds this very array. Version 3
  // becomes 4.
  configurations.splice(0, configurations.length, ...renewed);
  const answer = { code: 'MUST_AGREE_WITH_TERMS_OF_SERVICE', params: {} };
  const runs = 'POST /user/active-lessons';
  // Sending the lesson is refused with the code for unaccepted terms until agree is called.
  const agree = server.disturb(runs, { kind: 'refuse', status: 403, answer });

  await startLesson(page, complaints._id);
  await terms.getByText('Renewed clause 1').waitFor();
  // The lesson has not reached the server, and can't.
  const lost = page.getByRole('dialog', { name: /^Not sent yet/ }).getByText(complaints.title);
  // Three ways to stay: the button, the way back, and a press beside the dialog. After each one
  // the terms must be there again, ready for the next rejection.
  for (const stay of [
    () => page.getByRole('button', { name: 'Stay logged in' }).click(),
    () => page.goBack(),
    () => page.mouse.click(5, 5),
  ]) {
    await terms.getByRole('button', { name: 'Reject' }).click();
    await lost.waitFor();
    await stay();
    await terms.getByText('Renewed clause 1').waitFor();
  }
  // Fetched again when the reader comes back to the app, the text is open where it was left.
  const inView = () =>
    terms.getByText('Renewed clause 1').evaluate((text) => text.getBoundingClientRect().top);
  await terms.getByText('Renewed clause 1').hover({ position: { x: 9, y: 9 } });
  const atTheTop = await inView();
  await page.mouse.wheel(0, 400);
  // Scrolling down by 400 moves the first clause up by as much. The same number, checked again
  // after the reload, shows that the place was kept.
  await expect.poll(inView).toBe(atTheTop - 400);
  // Held back, so that the loading text stays long enough to be seen.
  const answerConfig = holdBack(server, 'GET /users/me/config');
  await comeBackAfter(page, 3600);
  await terms.getByText('Loading Terms of Use').waitFor();
  answerConfig();
  await terms.getByText('Renewed clause 1').waitFor();
  await expect.poll(inView).toBe(atTheTop - 400);

  const refused = server.received(runs).length;
  const configured = server.received('GET /users/me/config').length;
  // The lesson is tried again by itself. Two more refusals must not fetch the configuration again,
  // which would reload the text under the reader's eyes.
  await expect.poll(() => server.received(runs).length, { timeout: 20_000 }).toBeGreaterThan(refused + 1);
  expect(server.received('GET /users/me/config')).toHaveLength(configured);
  // The server gives way before the acceptance; the other way round, one more refusal could follow
  // it.
  agree();
  await accept();
  await expect.poll(() => server.received(runs).at(-1)?.status, { timeout: 20_000 }).toBe(200);
});
