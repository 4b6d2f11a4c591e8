import { mkdirSync, mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { startServer } from '@meridane/server/server';
import type { Page } from 'playwright-core';
import { launchSharedBrowser, logIn, type Size, sizes } from '../browser';
import { networkOf } from '../deviceNetwork';
import { ROOT } from '../programs';
import { seededChance } from '../simulation/chance';
import type { Atlas } from './atlas';
import { Company } from './company';
import { watchHaste } from './haste';
import { enter, hearStarts, LOGGED_OUT, stateOf } from './page';
import { play } from './play';
import { readRecord, type Step } from './record';
import { watchReports } from './reports';
import { rest } from './rest';
import { walk } from './walk';
import { Weather } from './weather';
import { Witness } from './witness';

export interface Plan {
  /** Of all that the visitor chooses, and of what happens beside it. */
  readonly seed: number;
  /** The role of a person of the sample. */
  readonly as: string;
  readonly size: Size;
  readonly seconds: number;
  /** Where the visit is recorded. */
  readonly folder: string;
  /** The record of an earlier visit whose steps are taken again, and how many these are. */
  readonly again?: { readonly folder: string; readonly steps: number };
}

export interface Visit {
  readonly problems: readonly string[];
  readonly steps: readonly Step[];
  /** What else happened, by the number of steps before it. */
  readonly events: readonly (readonly [step: number, event: string])[];
  /** Why the visitor itself could not go on; nothing that the app is to blame for. */
  readonly mishap?: string;
}

const PICTURE = join(ROOT, 'server/src/content/media/pictures/seedling.png');

/** Pages that nothing in the app leads to, but the links of mails. */
const LINKS = ['/create-account?email=new%40orlanta.example', '/change-password'];

/** After so many steps outside the visitor opens a link from a mail. */
const CURIOSITY = 6;
/** After so many the visitor is logged in again. */
const PATIENCE = 16;
/** Every so many steps somebody follows the link of a mail that has come. */
const MAIL_PAUSE = 15;

/** Somebody who presses at random uses the app for a while. */
export async function visit(plan: Plan, bundle: string, atlas: Atlas): Promise<Visit> {
  const { seed, as, size, seconds, folder, again } = plan;
  const problems: string[] = [];
  const steps: Step[] = [];
  const events: [number, string][] = [];
  const note = (event: string | undefined) => event && events.push([steps.length, event]);

  const mails: string[] = [];
  const server = await startServer({
    bundle,
    onMail: ({ link }) => mails.push(link),
    onComplaint: ({ method, path, complaint }) =>
      problems.push(`the server complains of ${method} ${path}: ${complaint}`),
  });
  const person = [...server.state.accounts.values()].find(
    ({ login }) => login === server.state.content.people.find(({ role }) => role === as)?.login,
  );
  if (!person) throw new Error(`The sample has no ${as}`);
  mkdirSync(folder, { recursive: true });
  const storage = mkdtempSync(join(tmpdir(), 'visitor-'));
  const browser = await launchSharedBrowser(storage, {
    viewport: sizes[size],
    locale: 'en-GB',
    reducedMotion: 'reduce',
    permissions: ['camera', 'microphone'],
  });
  const { device } = browser;
  const witness = new Witness(person);
  let company: Company | undefined;
  let mishap: string | undefined;
  try {
    company = await Company.gather(seed, server, person, witness);
    const weather = new Weather(seed, server, networkOf(device, server.url, bundle));
    watchHaste(device, (problem) => problems.push(problem));
    await watchReports(device, (problem) => problems.push(problem));
    await device.addInitScript(
      (visitStart) => {
        Object.assign(globalThis, { visitStart });
        // From a mail program the visitor would not come back.
        navigation.addEventListener('navigate', (event) => {
          if (/^(mailto|tel|sms):/.test(event.destination.url)) event.preventDefault();
        });
      },
      { seed, remembered: atlas.remembered },
    );
    const [first] = device.pages();
    await first.goto(server.url);
    await logIn(first, person);
    await first.evaluate(() => meridane.save());
    atlas.learn(await first.evaluate(() => [...Object.keys(meridane.screens), ...meridane.modals]));
    const secrets = await first.evaluate(() => ({ ...sessionStorage }));
    await first.goto('about:blank');
    // The visitor opens a page of its own, which goes on with the session.
    await device.addInitScript((session) => {
      // A frame with foreign content, and the blank page before the first, have no session.
      if (window !== top || location.protocol === 'about:' || sessionStorage.getItem('visitor')) return;
      Object.assign(sessionStorage, session, { visitor: 'in' });
    }, secrets);
    let page: Page | undefined;
    device.once('page', (opened) => {
      page = opened;
      opened.on('filechooser', (chooser) => void chooser.setFiles(PICTURE).catch(() => {}));
    });
    await hearStarts(device, (started) => {
      if (started === page) witness.noteKill(Date.now());
    });

    const { url } = server;
    let end = Date.now() + 1000 * seconds;
    let hasBegun = false;
    let outside = 0;
    const links = seededChance(seed + 5);
    const goOn = () => {
      outside += 1;
      // The visitor opens it itself: its program may hang where somebody else does.
      if (outside === CURIOSITY) {
        const follow = (link: string) => history.replaceState(history.state, '', link);
        void page?.evaluate(follow, links.pick(LINKS)).catch(() => {});
      }
      if (outside <= PATIENCE || !page) return;
      outside = 0;
      const somebody = page;
      void weather
        .clear()
        .then(() => enter(somebody, person))
        .catch(() => {});
    };
    const openMail = () => {
      const link = steps.length % MAIL_PAUSE === 0 ? mails.shift() : undefined;
      if (link) void fetch(link).catch(() => {});
      return link && 'the link of a mail is opened';
    };
    let isLooking = false;
    const look = async () => {
      if (!page || isLooking) return;
      isLooking = true;
      const time = Date.now();
      // The page may be on its way to another one.
      const state = await stateOf(page).catch(() => undefined);
      if (state) witness.see(state, 'phone', time);
      isLooking = false;
    };
    const onStep = (step: Step) => {
      const isOutside = LOGGED_OUT.includes(step.route);
      if (isOutside || step.modal === 'leaving') witness.noteFarewell(step.modal === 'leaving');
      steps.push(step);
      // On a busy machine the app takes long to start.
      if (step.route && !hasBegun) end = Date.now() + 1000 * seconds;
      hasBegun ||= step.route !== '';
      atlas.note(step);
      problems.push(...step.broken);
      note(weather.pass(steps.length));
      note(company?.join(steps.length));
      note(openMail());
      if (isOutside) goOn();
      void look();
      return problems.length > 0 || Date.now() > end;
    };
    if (again) await play({ device, url, record: readRecord(again.folder).slice(0, again.steps), onStep });
    else mishap = await walk({ debugger: browser.debugger, size: sizes[size], url, folder, onStep });
    if (mishap === undefined && page) {
      await first.close();
      await page.screenshot({ path: join(folder, 'end.png') });
      await weather.clear();
      if (problems.length === 0) {
        problems.push(...(await rest({ page, person, server, company, witness })));
        await page.screenshot({ path: join(folder, 'end.png') });
      }
    }
  } catch (error) {
    mishap = error instanceof Error ? error.stack : String(error);
  } finally {
    await company?.leave();
    await device.close();
    await server.close();
    // The browser's last processes may still write.
    rmSync(storage, { recursive: true, force: true, maxRetries: 10 });
  }
  return { problems, steps, events, mishap };
}
