import { join } from 'node:path';
import type { Browser, Page } from 'playwright-core';
import { withLevelsSeen } from '../../server/src/content/avatars';
import { sampleContent } from '../../server/src/content/sample';
import type { LearningServer } from '../../server/src/server';
import { sizes, typeLogin } from '../browser';
import { ROOT } from '../programs';
import { addRuns, largeContent } from './largeContent';
import type { Print } from './report';
import type { Scenes, Stage } from './scenes';
import { shows, Watch } from './watch';

/** Of an earlier state of the app, the folder with its sources: it speaks to the server of its own time. */
interface Age {
  readonly sources?: string;
}

interface Settings extends Age {
  readonly bundle: string;
  readonly slowdown: number;
  readonly profiles?: string;
}

/** In milliseconds: time for the page to draw what a pointer above a button changes. A finger causes none of it. */
const FINGER_COMES = 300;

export async function logInAsLearner(page: Page, server: LearningServer): Promise<void> {
  const learner = server.state.content.people.find(({ role }) => role === 'learner');
  if (!learner) throw new Error('The content has no learner');
  await typeLogin(page, learner);
  await page.getByRole('tab', { name: 'For me' }).waitFor();
}

export const allLessonsArrive = (page: Page): Promise<unknown> =>
  page.waitForFunction(
    () =>
      meridane.getDispatch()((_, getState) => {
        const { loading, lessonsPrivate } = getState().lessonsPrivate;
        return !loading && Object.keys(lessonsPrivate).length > 0;
      }),
    undefined,
    { polling: 250, timeout: 300_000 },
  );

/** Ends the downloads, and waits until the chapters and the state are written, which happens once after a login. */
export async function comeToRest(page: Page): Promise<void> {
  await page.evaluate(() => meridane.getDispatch()({ type: 'UPDATE_ALLOWED_MAX_FILE_SIZE', size: 0 }));
  // The database answers in turn.
  await page.evaluate(
    () =>
      new Promise<void>((onRead) =>
        meridane.getDispatch()({ type: 'PULL_LESSON_LIST_FROM_DB', lessonIds: [''], onRead }),
      ),
  );
  await page.evaluate(() => meridane.save());
  await page.waitForTimeout(3000);
}

type Adapted = Pick<Scenes, 'fromSample' | 'content'>;

/** A learning server of a firm, and of a learner, with so many lessons. */
export async function largeServer(
  { fromSample = [], content: adapt }: Adapted,
  lessons: number,
  { sources = ROOT, bundle }: Age & Partial<Settings> = {},
): Promise<LearningServer> {
  const { startServer }: typeof import('../../server/src/server') = await import(
    join(sources, 'server/src/server.ts')
  );
  const { runsOf }: typeof import('../../server/src/routes/activeLessons') = await import(
    join(sources, 'server/src/routes/activeLessons.ts')
  );
  const large = largeContent({ lessons, feed: lessons * 2, discussions: Math.ceil(lessons / 5) });
  const added = sampleContent().lessons.filter(({ title }) => fromSample.includes(title));
  const content = withLevelsSeen({ ...large, lessons: [...added, ...large.lessons] });
  const server = await startServer({ bundle, content: adapt?.(content) ?? content });
  addRuns(runsOf(server.state), large);
  return server;
}

/** Plays the scenes of one feature on a server and a phone of their own. */
export async function perform(
  browser: Browser,
  scenes: Scenes,
  lessons: number,
  { slowdown, profiles, ...app }: Settings,
  print: Print,
): Promise<void> {
  const server = await largeServer(scenes, lessons, app);
  const viewport = sizes[scenes.size ?? 'phone'];
  const phone = await browser.newContext({ viewport, hasTouch: true, locale: 'en-GB' });
  try {
    const page = await phone.newPage();
    // A slow phone on a busy machine takes its time.
    page.setDefaultTimeout(120_000);
    page.on('pageerror', (error) => console.error(error));
    const watch = await Watch.on(page, profiles);
    if (!scenes.beforeStart) {
      await page.goto(server.url);
      await logInAsLearner(page, server);
      await allLessonsArrive(page);
      await comeToRest(page);
    }
    const calls = () => server.requests.filter(({ path }) => !path.startsWith('/media/')).length;
    const measure: Stage['measure'] = async (name, step, demands = {}) => {
      const before = calls();
      const seen = await watch.during(`${name} ${lessons}`, step, { slowdown, ...demands });
      print({
        name,
        lessons,
        demands,
        components: seen.components,
        drawing: seen.drawing,
        figures: { ...seen, requests: calls() - before },
      });
    };
    await scenes.play({
      page,
      server,
      lessons,
      measure,
      async tap(target) {
        await target.hover();
        await page.waitForTimeout(FINGER_COMES);
        await page.mouse.down();
        await page.mouse.up();
      },
      sees: (text) => page.waitForFunction(shows, text),
    });
  } finally {
    await phone.close();
    await server.close();
  }
}
