/**
 * Plays a learner with years of content on a slow phone and prints what the app's main thread does meanwhile:
 * `npm run speed`. Other work on the machine shows in the figures: repeat it and take the best.
 */
import { mkdirSync } from 'node:fs';
import { parseArgs } from 'node:util';
import { startServer } from '../server/src/server';
import { launchBrowser, logIn, sizes } from './browser';
import { browserBundle } from './bundle';
import { addRuns, largeContent } from './speed/largeContent';
import { HEADINGS, Watch } from './speed/watch';

const { values } = parseArgs({
  options: {
    lessons: { type: 'string', default: '2000' },
    /** How many times slower than this machine the phone is. */
    slowdown: { type: 'string', default: '4' },
    /** A folder with the app's browser bundle, in place of one of this checkout. */
    bundle: { type: 'string' },
    /** A folder for profiles; they tell more with a bundle made with `--no-minify`. */
    profiles: { type: 'string' },
  },
});
if (values.profiles) mkdirSync(values.profiles, { recursive: true });

const lessons = Number(values.lessons);
const server = await startServer({
  bundle: values.bundle ?? (await browserBundle()),
  content: largeContent({ lessons, feed: lessons * 2, discussions: lessons / 5 }),
});
addRuns(server.state);
const [learner] = server.state.content.people;
const browser = await launchBrowser();
try {
  const context = await browser.newContext({ viewport: sizes.phone, hasTouch: true, locale: 'en-GB' });
  const page = await context.newPage();
  page.on('pageerror', (error) => console.error(error));
  const watch = await Watch.on(page, Number(values.slowdown), values.profiles);
  const home = page.getByRole('tab', { name: 'For me' });
  const press = async (role: 'tab' | 'button', name: string) => {
    await page.getByRole(role, { name }).click();
    await page.waitForTimeout(500);
  };

  console.log(HEADINGS);
  const open = async () => {
    await page.goto(server.url);
    await page.getByRole('button', { name: 'I am not a collaborator' }).waitFor();
  };
  await watch.during('first start, until the login', open, true);
  await watch.during('login, until the home page', async () => {
    if (learner) await logIn(page, learner);
    await home.waitFor();
  });
  await watch.during('all lessons arrive', () =>
    page.waitForFunction(
      () =>
        meridane.getDispatch()((_, getState) => {
          const { loading, lessonsPrivate } = getState().lessonsPrivate;
          return !loading && Object.keys(lessonsPrivate).length > 0;
        }),
      undefined,
      { polling: 250, timeout: 300_000 },
    ),
  );
  await watch.during('ten seconds of downloads', () => page.waitForTimeout(10_000));
  await page.evaluate(() => meridane.getDispatch()({ type: 'UPDATE_ALLOWED_MAX_FILE_SIZE', size: 0 }));
  await page.waitForTimeout(5000);
  await watch.during('ten seconds at rest', () => page.waitForTimeout(10_000));
  await watch.during('ten answers', async () => {
    for (let turn = 0; turn < 10; turn++) {
      await page.evaluate((startTimeStamp) => {
        meridane.getDispatch()((dispatch, getState) => {
          const [record] = Object.values(getState().lessonsActive.lessonsActive);
          if (!record) throw new Error('The learner has no record');
          const answers = [{ _questionId: 'question', values: [1], startTimeStamp }];
          dispatch({ type: 'UPDATE_ACTIVE_LESSON', payload: { ...record, answers }, timestamp: Date.now() });
        });
      }, turn);
      await page.waitForTimeout(500);
    }
  });
  await watch.during('other tabs', async () => {
    for (const name of ['Explore', 'Feed', 'For me']) await press('tab', name);
  });
  await watch.during('the side menu', () => press('button', 'Menu'));
  await page.goBack();
  // Time for the state to be written.
  await page.waitForTimeout(3000);
  for (const turn of ['first', 'second', 'third']) {
    const restart = async () => {
      await page.reload();
      await home.waitFor();
    };
    await watch.during(`${turn} restart, until the home page`, restart, true);
    await page.waitForTimeout(5000);
  }
} finally {
  await browser.close();
  await server.close();
}
