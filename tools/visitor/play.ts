import { setTimeout } from 'node:timers/promises';
import type { BrowserContext, Page } from 'playwright-core';
import { findControls, SECONDS_WITHOUT_CONTROLS, withoutNumbers } from './controls';
import {
  type Action,
  describe,
  type Entry,
  nameOf,
  type Place,
  type Press,
  placeIn,
  type Step,
} from './record';

/** For a control that comes later than it did, in milliseconds. */
const PATIENCE = 1500;

/** So far may a control have moved that no longer bears its name, in points. */
const NEAR = 12;

const SOON = { waitUntil: 'commit', timeout: 10_000 } as const;

/** The page may be on its way to another one, and then has no controls. */
async function controlsOf(page: Page) {
  try {
    const controls = await page.evaluateHandle(findControls);
    return await controls.evaluate((all) =>
      all.map(({ element, x, y }) => ({
        x,
        y,
        role: element.role ?? element.tagName.toLowerCase(),
        name:
          element.ariaLabel ??
          element.getAttribute('title') ??
          (element.textContent?.trim() || element.tagName.toLowerCase()),
      })),
    );
  } catch {
    return [];
  }
}

/** Scrolls to the control where it is on the page but out of view. */
async function reveal(page: Page, role: string, name: string): Promise<void> {
  const alike = page
    .locator(`:is([role=${role}],${role}):not([aria-hidden=true] *,[inert] *)`)
    .filter({ visible: true });
  const names = await alike.evaluateAll((all) =>
    all.map(({ ariaLabel, textContent }) => ariaLabel ?? textContent ?? ''),
  );
  const place = names.findIndex((each) => withoutNumbers(each) === name);
  const scroll = (element: Element) => element.scrollIntoView({ block: 'center' });
  if (place >= 0) await alike.nth(place).evaluate(scroll, undefined, { timeout: PATIENCE });
}

/** Where the control lies now: the nearest of those with its role and name, or what has taken its place. */
async function find(page: Page, { fingerprint, point }: Press) {
  const role = fingerprint.role ?? fingerprint.tag ?? '';
  const name = withoutNumbers(nameOf(fingerprint));
  const end = Date.now() + PATIENCE;
  for (;;) {
    const alike = (await controlsOf(page))
      .filter((control) => control.role === role)
      .map((control) => ({ ...control, distance: Math.hypot(control.x - point.x, control.y - point.y) }))
      .sort((a, b) => a.distance - b.distance);
    const found = alike.find((control) => withoutNumbers(control.name) === name);
    if (found) return found;
    if (Date.now() > end) return alike.find(({ distance }) => distance < NEAR);
    await reveal(page, role, name).catch(() => {});
    await setTimeout(100);
  }
}

const placeOf = (page: Page): Promise<readonly string[]> =>
  page
    .evaluate(() => {
      const route = globalThis.meridane?.getCurrentRoute()?.name ?? '';
      return [route, (route && globalThis.meridane?.getOpenModal()) ?? ''];
    })
    .catch(() => ['', '']);

const HOME = 'Content';

/** Leaves a place where the visitor was not: a question that only this play met would keep all next steps from being taken. */
async function withdraw(page: Page, way: readonly Place[]): Promise<boolean> {
  const [route, modal] = await placeOf(page);
  // What the visitor pressed twice may be gone at once this time.
  const isOnItsWay = way.some((place) => route === place.route && modal === place.modal);
  if (!route || isOnItsWay || (route === HOME && !modal)) return false;
  await page.evaluate(() => {
    const { goToHome, hidePortal } = meridane.actions;
    meridane.getDispatch()(hidePortal('confirm-modal'));
    meridane.getDispatch()(goToHome());
  });
  return true;
}

/** Tells whether it could be done. */
async function take(page: Page, action: Action | null, way: readonly Place[]): Promise<boolean> {
  if (action === null || action === 'Wait') return true;
  if (action === 'Back') await page.goBack(SOON);
  else if (action === 'Forward') await page.goForward(SOON);
  else if (action === 'Reload') await page.reload(SOON);
  else if ('TypeText' in action)
    await page.keyboard.type(action.TypeText.text, { delay: action.TypeText.delay_millis });
  else if ('PressKey' in action) await page.keyboard.press('Enter');
  else if ('Click' in action || 'DoubleClick' in action) {
    const press = 'Click' in action ? action.Click : action.DoubleClick;
    const control = (await find(page, press)) ?? ((await withdraw(page, way)) && (await find(page, press)));
    if (!control) return false;
    await page.mouse.click(control.x, control.y);
    if ('Click' in action) return true;
    await setTimeout(press.delay_millis);
    await page.mouse.down({ clickCount: 2 });
    await page.mouse.up({ clickCount: 2 });
  } else {
    const { origin, distance } = 'ScrollDown' in action ? action.ScrollDown : action.ScrollUp;
    await page.mouse.move(origin.x, origin.y);
    await page.mouse.wheel(0, 'ScrollDown' in action ? distance : -distance);
  }
  return true;
}

/** Gives a slower machine time to come to one of the places where the visitor was then. */
async function arrive(page: Page, places: readonly Place[]): Promise<readonly string[]> {
  const end = Date.now() + PATIENCE;
  for (;;) {
    const [route, modal] = await placeOf(page);
    if (places.some((place) => place.route === route && place.modal === modal) || Date.now() > end)
      return [route, modal];
    await setTimeout(50);
  }
}

interface Play {
  readonly device: BrowserContext;
  readonly url: string;
  readonly record: readonly Entry[];
  /** Called after each step; the play ends once it gives true. */
  readonly onStep: (step: Step) => boolean;
}

/** Takes a visitor's steps again, at its pace. Where one can't be taken, the next ones may lead back to its way. */
export async function play({ device, url, record, onStep }: Play): Promise<void> {
  const page = await device.newPage();
  const errors: string[] = [];
  page.on('pageerror', (error) => errors.push(`uncaught ${error.stack ?? error.message}`));
  await page.goto(url);
  let hadControls = Date.now();
  for (const [i, { action, timestamp }] of record.entries()) {
    const pause = setTimeout((timestamp - (record[i - 1]?.timestamp ?? timestamp)) / 1000);
    // Without network a page may not come; the visitor went on, too.
    const way = record.slice(Math.max(0, i - 1), i + 2).map(placeIn);
    const isTaken = await take(page, action, way).catch(() => false);
    await pause;
    const [route, modal] = await arrive(page, record.slice(i, i + 2).map(placeIn));
    if (!page.url().startsWith('http') || (await controlsOf(page)).length > 0) hadControls = Date.now();
    const isStuck = Date.now() - hadControls > 1000 * SECONDS_WITHOUT_CONTROLS;
    const broken = [...errors.splice(0), ...(isStuck ? ['alwaysAWayOn does not hold'] : [])];
    if (onStep({ ...describe(action), isMissed: !isTaken, route, modal, broken })) return;
  }
}
