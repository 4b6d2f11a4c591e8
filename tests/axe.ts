import axe from 'axe-core';
import type { Page } from 'playwright-core';

/** Colours are the organisation's and the edition's choice; a frame shows somebody else's page. */
const OPTIONS: axe.RunOptions = {
  rules: { 'color-contrast': { enabled: false } },
  iframes: false,
  resultTypes: ['violations'],
};

/** What axe-core holds against the page as it stands. */
export async function findAccessibilityFaults(page: Page): Promise<readonly string[]> {
  if (!(await page.evaluate(() => 'axe' in globalThis))) await page.evaluate(axe.source);
  const { violations }: axe.AxeResults = await page.evaluate(`axe.run(${JSON.stringify(OPTIONS)})`);
  return violations.flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html.slice(0, 300)}`));
}
