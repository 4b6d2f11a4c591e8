/*
 * Feeds the app records that its own types don't allow for. Two invented people are added to the
 * sample content and each gets a test. The last test walks through the menu while a route handler
 * mixes damaged copies into the server's lists: fieldsIn finds the places, oddFor supplies the
 * values and put builds the copies.
 */
import { variant } from '@meridane/server/content/configuration';
import { person } from '@meridane/server/content/people';
import { sampleContent } from '@meridane/server/content/sample';
import { expect, test } from 'vitest';
import { logIn } from '../tools/browser';
import { at, fieldsIn, oddFor, put } from './oddFields';
import { openApp } from './openApp';
import { TOUR, travellerOn } from './tour';

// What a server may send although our types of it don't say so.
const menuItems = [{ name: 'custom', label: 'Handbook', link: 'handbook', icon: { name: 'book' } }];
/**
 * Fields and terms come as JSON text because JSON.parse returns any, so null or an object can
 * stand where the types ask for something else.
 */
const odd = (number: number, role: string, fields: string, terms = '{}') =>
  person(number, {
    role,
    name: `${role} Odd`,
    job: '',
    points: 0,
    profile: { fields: JSON.parse(fields) },
    configurations: [variant({ ...JSON.parse(terms), design: { menuItems } })],
  });
/**
 * All tests here share this content, and the people must be in it before the first openApp.
 */
const content = sampleContent();
content.people.push(
  odd(998, 'empty', 'null', '{ "tosVersion": 3, "tosUrl": null, "tosContent": null }'),
  odd(999, 'nested', '{ "boss": { "name": "Ruth" }, "thumbnail_url": {}, "shop": 12 }'),
);

test('terms without text or address can be accepted, and a profile without fields has its menu', async () => {
  const { page } = await openApp({ as: 'empty', content });
  const terms = page.getByRole('dialog', { name: 'Terms of service' });
  await terms.getByRole('button', { name: /read the terms/ }).click();
  await terms.getByRole('button', { name: 'Accept' }).click();
  await page.getByRole('button', { name: 'Menu' }).click();
  await page.getByText('empty@orlanta.example').waitFor();
});

test('the menu leaves out fields that are no text, and shows a link whose icon is none', async () => {
  const { page } = await openApp({ as: 'nested', content });
  await page.getByRole('button', { name: 'Menu' }).click();
  await page.getByRole('button', { name: 'Handbook' }).waitFor();
  const lines = (await page.getByTestId('menu.header').innerText()).split('\n');
  // The number 12 is shown as text, while the boss, an object, gets no line.
  expect(lines).toEqual(['0 pts', '12', 'nested Odd', 'nested@orlanta.example']);
});

const IDS = ['cid', 'clientId', '_id'];
/**
 * Counts on across all lists, so that no two copies get the same id.
 */
let copies = 0;

/** A list of the server with copies of its first record, in each of which one field is odd. */
function withOddCopies(list: readonly object[]): readonly unknown[] {
  const [record = {}] = list;
  const odd = fieldsIn(record).flatMap((path) =>
    oddFor(at(record, path)).map((value) => {
      copies += 1;
      const ids = IDS.filter((name) => name in record).map((name) => [name, `copy ${copies}`]);
      // The fresh ids go in before the odd value. Where the path is an id itself, the odd value
      // therefore wins.
      return put({ ...record, ...Object.fromEntries(ids) }, path, value);
    }),
  );
  return [...list, null, 'text', {}, ...odd];
}

test('no page of the menu fails to draw what lies between odd records', async () => {
  const { page, server } = await openApp({ content });
  const errors: string[] = [];
  page.on('pageerror', ({ message }) => errors.push(message));
  page.on('console', (message) => {
    // Reports of records left out and of failed loads are expected here; other console errors
    // count.
    if (message.type() === 'error' && !/is left out|Failed to load/.test(message.text()))
      errors.push(message.text());
  });
  await page.route('**/api/v1/**', async (route) => {
    if (route.request().method() !== 'GET') return route.continue();
    const response = await route.fetch();
    const body = await response.json().catch(() => undefined);
    const list = body?.results ?? body;
    // Rankings are asked for by the ids of groups, and the server knows no copies.
    if (!response.ok() || !Array.isArray(list) || response.url().includes('-groups'))
      return route.fulfill({ response });
    // The longer list goes back in the shape it came in, either bare or under results.
    const json = withOddCopies(list);
    await route.fulfill({ response, json: body.results ? { ...body, results: json } : json });
  });
  // Lists draw only what is near the screen.
  await page.setViewportSize({ width: 390, height: 20_000 });
  const manager = server.state.content.people.find(({ role }) => role === 'manager');
  // The route handler must be in place by now, since the login already fetches lists.
  if (manager) await logIn(page, manager);
  await TOUR.menu.walk(travellerOn(page, 'en', async () => undefined));
  expect(errors).toEqual([]);
});
