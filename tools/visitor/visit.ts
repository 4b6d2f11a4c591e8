import { mkdirSync, mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { startServer } from '@meridane/server/server';
import { launchSharedBrowser, logIn, sizes } from '../browser';
import type { Atlas } from './atlas';
import { restOn } from './page';
import { type Step, walk } from './walk';

export interface Plan {
  readonly seed: number;
  /** The role of a person of the sample. */
  readonly as: string;
  readonly seconds: number;
  /** Where the visit is recorded. */
  readonly folder: string;
  /** The record of an earlier visit, which is played again. */
  readonly again?: string;
}

export interface Visit {
  readonly problems: readonly string[];
  readonly steps: readonly Step[];
  /** Why the visitor itself could not go on; nothing that the app is to blame for. */
  readonly mishap?: string;
}

/** The pages that somebody sees who is not logged in. */
const LOGGED_OUT = ['Login', 'LoginExternal', 'CreateAccount', 'ChangePassword'];

/** After so many steps there the visitor is logged in again. */
const PATIENCE = 12;

/** Somebody who presses at random uses the app for a while. */
export async function visit(plan: Plan, bundle: string, atlas: Atlas): Promise<Visit> {
  const { as, seconds, folder, again } = plan;
  const problems: string[] = [];
  const steps: Step[] = [];
  const server = await startServer({
    bundle,
    onComplaint: ({ method, path, complaint }) =>
      problems.push(`the server complains of ${method} ${path}: ${complaint}`),
  });
  const person = server.state.content.people.find(({ role }) => role === as);
  if (!person) throw new Error(`The sample has no ${as}`);
  mkdirSync(folder, { recursive: true });
  const storage = mkdtempSync(join(tmpdir(), 'visitor-'));
  const browser = await launchSharedBrowser(storage, {
    viewport: sizes.phone,
    locale: 'en-GB',
    reducedMotion: 'reduce',
  });
  const { device } = browser;
  let mishap: string | undefined;
  try {
    await device.addInitScript((pressed) => {
      globalThis.earlierPresses = pressed;
    }, atlas.pressed);
    const [blank] = device.pages();
    const opened = device.waitForEvent('page', { timeout: 0 });
    const end = Date.now() + 1000 * seconds;
    let strayed = PATIENCE;
    mishap = await walk({
      debugger: browser.debugger,
      url: server.url,
      folder,
      again,
      onStep: (step) => {
        steps.push(step);
        atlas.note(step);
        problems.push(...step.broken.map((law) => `${law} does not hold`));
        if (LOGGED_OUT.includes(step.route)) strayed += 1;
        if (strayed > PATIENCE) {
          strayed = 0;
          void opened.then((page) => logIn(page, person)).catch(() => {});
        }
        return problems.length > 0 || Date.now() > end;
      },
    });
    if (mishap === undefined) {
      const page = await opened;
      await blank.close();
      if (problems.length === 0) problems.push(...(await restOn(page)));
      atlas.learn(await page.evaluate(() => [...Object.keys(meridane.screens), ...meridane.modals]));
      await page.screenshot({ path: join(folder, 'end.png') });
    }
  } catch (error) {
    mishap = String(error);
  } finally {
    await device.close();
    await server.close();
    rmSync(storage, { recursive: true, force: true });
  }
  return { problems, steps, mishap };
}
