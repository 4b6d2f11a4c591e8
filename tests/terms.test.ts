import { sampleContent } from '@meridane/server/content/sample';
import { expect, test } from 'vitest';
import { openApp } from './openApp';

const clauses = (word: string) => Array.from({ length: 60 }, (_, i) => `${word} ${i + 1}`).join('\n');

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
  expect(await accept.isDisabled()).toBe(true);
  const opened = page.waitForEvent('popup');
  await terms.getByRole('link', { name: 'Personal data' }).click();
  const fullTerms = await opened;
  expect(fullTerms.url()).toContain('/personal-data.html');
  await fullTerms.close();

  // Another language: content and interface follow.
  await terms.getByRole('button', { name: 'English' }).click();
  await page.getByRole('searchbox').fill('fren');
  await page.getByRole('radio', { name: 'French' }).click();
  terms = page.getByRole('dialog', { name: "Conditions générales d'utilisation" });
  accept = terms.getByRole('button', { name: 'Accepter' });
  await terms.getByText('Alinéa 1').waitFor();
  expect(await page.locator('html').getAttribute('lang')).toBe('fr');
  const lessons = () => server.received('GET /user/lessons/private/200/1').at(-1);
  await expect.poll(() => lessons()?.headers['accept-language']).toBe('fr');

  await terms.getByText('Alinéa 60').scrollIntoViewIfNeeded();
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
  expect(inFrench).toHaveLength(1);
  await restart();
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
