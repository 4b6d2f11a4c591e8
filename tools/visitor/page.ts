import type { RootState } from '@meridane/core/state/rootState';
import { countWaiting } from '@meridane/core/sync/queues';
import { TABLES } from '@meridane/translations/tables';
import type { Page } from 'playwright-core';

/** What the app on the page holds, as a copy. */
export async function stateOf(page: Page): Promise<RootState> {
  const text = await page.evaluate(() => meridane.getDispatch()((_, getState) => JSON.stringify(getState())));
  return JSON.parse(text);
}

const FAILURES = Object.values(TABLES).flatMap((table) => table().errorTryAgain ?? []);

/** Why somebody would be stuck on the page, or nothing. */
const findDeadEnd = (page: Page): Promise<string | undefined> =>
  page.evaluate((failures) => {
    const isSeen = (element: Element) =>
      element.checkVisibility({ opacityProperty: true }) && !element.closest('[aria-hidden=true],[inert]');
    const find = (selector: string) => [...document.querySelectorAll(selector)].filter(isSeen);
    // biome-ignore lint/performance/useDomNodeTextContent: what is hidden doesn't count
    const text = document.body.innerText;
    if (!text.trim()) return 'the page is blank';
    if (find('[role=progressbar]:not([aria-valuenow])').length > 0) return 'something loads without an end';
    if (find('[role=button],[role=link],[role=tab],button,a,input').length === 0)
      return 'no control leads on';
    return failures.find((failure) => text.includes(failure));
  }, FAILURES);

async function findUnsent(page: Page): Promise<string | undefined> {
  const count = countWaiting(await stateOf(page));
  return count > 0 ? `${count} things are still waiting` : undefined;
}

/** Gives a problem that is still there after a minute. */
async function lasting(find: () => Promise<string | undefined>): Promise<string | undefined> {
  const end = Date.now() + 60_000;
  for (;;) {
    const problem = await find();
    if (!problem || Date.now() > end) return problem;
    await new Promise((resolve) => setTimeout(resolve, 300));
  }
}

const findNoStart = (page: Page): Promise<string | undefined> =>
  page.evaluate(() => (globalThis.meridane?.getCurrentRoute() ? undefined : 'the app does not start'));

/** What is still wrong with the page when nobody has touched it for a while and the network is good. */
export async function restOn(page: Page): Promise<readonly string[]> {
  // The last step may have ended the app.
  const noStart = await lasting(() => findNoStart(page));
  if (noStart) return [noStart];
  const deadEnd = await lasting(() => findDeadEnd(page));
  const unsent = await lasting(() => findUnsent(page));
  return [deadEnd, unsent].flatMap((problem) => problem ?? []);
}
