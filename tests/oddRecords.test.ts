import { variant } from '@meridane/server/content/configuration';
import { person } from '@meridane/server/content/people';
import { sampleContent } from '@meridane/server/content/sample';
import { expect, test } from 'vitest';
import { openApp } from './openApp';

// What a server may send although our types of it don't say so.
const menuItems = [{ name: 'custom', label: 'Handbook', link: 'handbook', icon: { name: 'book' } }];
const odd = (number: number, role: string, fields: string, terms = '{}') =>
  person(number, {
    role,
    name: `${role} Odd`,
    job: '',
    points: 0,
    profile: { fields: JSON.parse(fields) },
    configurations: [variant({ ...JSON.parse(terms), design: { menuItems } })],
  });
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
  expect(lines).toEqual(['0 pts', '12', 'nested Odd', 'nested@orlanta.example']);
});
