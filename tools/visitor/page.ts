import type { RootState } from '@meridane/core/state/rootState';
import { TABLES } from '@meridane/translations/tables';
import type { BrowserContext, Page } from 'playwright-core';
import { type Credentials, logIn } from '../browser';

/** What the app on the page holds, as a copy. */
export async function stateOf(page: Page): Promise<RootState> {
  const text = await page.evaluate(() => meridane.getDispatch()((_, getState) => JSON.stringify(getState())));
  return JSON.parse(text);
}

declare global {
  function tellStart(): Promise<void>;
}

/** Each new document on a page tells that the app there was ended, without a warning: one that goes is not heard any more. */
export async function hearStarts(device: BrowserContext, hear: (page: Page) => void): Promise<void> {
  await device.exposeBinding('tellStart', ({ page }) => hear(page));
  await device.addInitScript(() => {
    if (window === top) void tellStart();
  });
}

/** The pages that somebody sees who is not logged in. */
export const LOGGED_OUT: readonly string[] = ['Login', 'LoginExternal', 'CreateAccount', 'ChangePassword'];

export const isLoggedOut = async (page: Page): Promise<boolean> =>
  LOGGED_OUT.includes(await page.evaluate(() => meridane.getCurrentRoute()?.name ?? ''));

/** Logs in wherever the app is, also where somebody else uses it, who has made an account. */
export async function enter(page: Page, person: Credentials): Promise<void> {
  const isFree = await isLoggedOut(page);
  await page.evaluate((isFree) => {
    const { getDispatch, actions } = meridane;
    if (!isFree) getDispatch()({ type: 'LOGOUT', logoutConfig: { fromAuthError: true } });
    getDispatch()(actions.goToLogin());
  }, isFree);
  await logIn(page, person);
}

const FAILURES = Object.values(TABLES).flatMap((table) => table().errorTryAgain ?? []);

/** Presses what a page offers that has failed to load: only a failure that stays is a dead end. */
export const tryAgain = (page: Page): Promise<void> =>
  page.evaluate((failures) => {
    const buttons = [...document.querySelectorAll<HTMLElement>('[role=button],button')];
    const isFailure = ({ textContent }: Element) => failures.some((text) => textContent?.includes(text));
    buttons.find((button) => button.checkVisibility() && isFailure(button))?.click();
  }, FAILURES);

/** Why somebody would be stuck on the page, or nothing. */
export const findDeadEnd = (page: Page): Promise<readonly string[]> =>
  page.evaluate((failures) => {
    if (!globalThis.meridane?.getCurrentRoute()) return ['the app does not start'];
    const isSeen = (element: Element) =>
      element.checkVisibility({ opacityProperty: true }) && !element.closest('[aria-hidden=true],[inert]');
    const find = (selector: string) => [...document.querySelectorAll(selector)].filter(isSeen);
    // biome-ignore lint/performance/useDomNodeTextContent: what is hidden doesn't count
    const text = document.body.innerText;
    const isLoading = find('[role=progressbar]:not([aria-valuenow])').length > 0;
    // A page that lies beneath another one tries again when it is seen.
    const leaves = find('div,span').filter(({ childElementCount }) => childElementCount === 0);
    const hasControl = find('[role=button],[role=link],[role=tab],button,a,input').length > 0;
    return [
      ...(text.trim() ? [] : ['the page is blank']),
      ...(isLoading ? ['something loads without an end'] : []),
      ...(hasControl ? [] : ['no control leads on or back']),
      ...failures.filter((failure) => leaves.some(({ textContent }) => textContent?.includes(failure))),
    ];
  }, FAILURES);
