/*
 * Checks what the home screen shows and where it leads, on phone, tablet and desktop, and how it
 * and the other pages behave while data are late, refused or out of reach. The helpers at the top
 * find buttons, read the current route and the list filter, and scroll the home; the tests combine
 * them with a server whose answers can be refused or held back. A refusal or hold is set up before
 * the step that causes the request, and lifted once the page has shown how it copes. Where the app
 * asks again by itself, the page's clock is moved on by hand.
 */
import type { MenuRoute } from '@meridane/mobile-components/navigation/navigators';
import { ivo, maya, ruth } from '@meridane/server/content/people';
import type { Locator, Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { logIn, sizes } from '../tools/browser';
import { drag } from './finger';
import { openLesson } from './lessons';
import { holdBack, spinner } from './login';
import { openApp } from './openApp';

/**
 * A name given as a string matches in part and in either case, and several buttons may fit, so the
 * first is taken.
 */
const button = (within: Page | Locator, name: string | RegExp) =>
  within.getByRole('button', { name }).first();
const home = (page: Page) => page.getByTestId('home.content');
/**
 * Returns the poll unfinished: the caller adds the matcher and awaits it, which compares the
 * headings in their order until they fit.
 */
const titles = (page: Page) => expect.poll(() => home(page).getByRole('heading').allInnerTexts());
/**
 * Gives undefined as long as the app has not set its global, so a poll can begin before the app is
 * up.
 */
const route = (page: Page) => page.evaluate(() => globalThis.meridane?.getCurrentRoute()?.name);
/** Ends once the page has heard of it, as it has when a hand comes. */
const scrollTo = (page: Page, y: number) =>
  home(page).evaluate(async (element, top) => {
    // Listens before it scrolls so that the event can't be missed. The position asked for must
    // differ from the current one: without any movement there is no such event, and the wait would
    // not end.
    const heard = new Promise((resolve) => element.addEventListener('scrollend', resolve, { once: true }));
    element.scroll({ top });
    await heard;
    // Lets the page finish the work that the scrolling has caused before the test goes on.
    await new Promise((resolve) => requestIdleCallback(resolve));
  }, y);

/** Presses, sees the page open, and comes back. */
async function expectToOpen(page: Page, target: Locator, name: string) {
  await target.click();
  await expect.poll(() => route(page)).toBe(name);
  // Goes home by an action rather than back, so the way home is the same for whatever page was
  // opened. The wait after it makes sure that the next press meets the home.
  await page.evaluate(() => meridane.getDispatch()(meridane.actions.goToHome()));
  await expect.poll(() => route(page)).toBe('Content');
}

const listFilter = (page: Page) =>
  page.evaluate(() =>
    meridane.getDispatch()((_, getState) => getState().appContextNatif.filters['lesson-list']?.social),
  );

test('a phone shows the widgets in a column, each leads on, and learning shows on return', async () => {
  const { page, server, close } = await openApp({ as: 'learner' });
  await page.getByRole('tab', { name: 'Feed, Something new' }).waitFor();

  // Each pair holds the name of a button on the home and the route that its press must lead to.
  for (const [name, opened] of [
    [/live session/, 'LiveSessionList'],
    [/^Up the ladder/, 'LessonStart'],
    [/^Unload a pallet/, 'ViewTipPage'],
    ['Show all, Tips', 'ViewTipsPage'],
    ['View all, Recommended tracks', 'TrackRecommendedList'],
    [/^Know the range 16 remaining capsules/, 'LessonsForGroup'],
    [/^Ivo Kessler/, 'AuthorDetail'],
    ['View all, Authors', 'AuthorList'],
    ['Sprint', 'Challenge'],
    ['Memorize', 'MemorizeStart'],
  ] as const) {
    await expectToOpen(page, button(home(page), name), opened);
  }
  await titles(page).toEqual([
    'Capsules in progress',
    'Featured capsules',
    'Best score',
    'Most viewed',
    'Tips',
    'Recommended tracks',
    'Authors',
    'Facts and figures',
    'Ranking',
    'Tracks',
  ]);

  await button(home(page), /avatar/i).click();
  await page.getByRole('dialog').waitFor();
  // Going back closes the dialog first instead of leaving the home.
  await page.goBack();
  await page.getByRole('dialog').waitFor({ state: 'detached' });

  // The carousel goes one block on, and is back at its first one after another page.
  const carousel = page.getByTestId('home.carousel');
  await drag(carousel, { by: 'finger', x: -160 });
  await button(carousel, 'Most viewed').click();
  await expect.poll(() => listFilter(page)).toBe('most-viewed');
  await page.goBack();
  // Had the carousel stayed one block on, its first block would lie to the left of the screen,
  // with a negative x.
  await expect.poll(async () => (await button(carousel, 'Best score').boundingBox())?.x).toBeGreaterThan(0);

  const fire = server.state.content.lessons.find(({ title }) => title === 'Fire: the first minute');
  const featured = button(page.getByTestId('home.featured'), 'Fire: the first minute');
  await featured.waitFor();
  await button(home(page), 'Safe at work, 2 remaining').waitFor();
  await openLesson(page, fire?._id ?? '');
  await expect.poll(() => route(page)).toMatch(/^Lesson/);
  await page.evaluate(() => meridane.getDispatch()(meridane.actions.goToHome()));
  await page.getByText('5 capsules in progress').waitFor();

  // Leaves the home before the lesson changes, so that the change happens while the home is out of
  // sight.
  await page.evaluate(() => meridane.getDispatch()(meridane.actions.goToLiveSessions()));
  await page.evaluate((id) => {
    meridane.getDispatch()((dispatch, getState) => {
      const { lessonsActive, lessonsActiveTemp } = getState().lessonsActive;
      // The lesson is finished by hand in the app's state: a copy of its active entry, the
      // temporary one first if there is one, with 100 as what was achieved.
      const payload = { ...(lessonsActiveTemp[id] ?? lessonsActive[id]), achieved: 100 };
      dispatch({ type: 'UPDATE_ACTIVE_LESSON', payload, timestamp: Date.now() });
    });
  }, fire?._id ?? '');
  // Out of sight, the home keeps what it showed.
  expect(await page.getByText('5 capsules in progress').count()).toBe(1);
  await page.goBack();
  // Back in view, the home catches up: five capsules in progress become four, the finished one
  // leaves the featured ones, and its track has one remaining instead of two.
  await page.getByText('4 capsules in progress').waitFor();
  await featured.waitFor({ state: 'detached' });
  await button(home(page), 'Safe at work, 1 remaining').waitFor();
  await close();
});

test('the header follows the scrolling, a pull fetches anew, and all of it holds without network', async () => {
  const { page, server, goOffline, restart, close } = await openApp({ as: 'second learner' });
  // A pull asks again only for the figures that have come.
  await page.getByText('Connected people').waitFor();
  await home(page).getByText('Ruth Adeyemi').waitFor();
  await page.getByTestId('loading.bar').waitFor({ state: 'detached' });
  const menuTop = () => expect.poll(async () => (await button(page, /^Menu/).boundingBox())?.y);
  await scrollTo(page, 600);
  await menuTop().toBeLessThan(-20);
  // A hundred pixels upwards are enough to bring the header back, though the content is still far
  // from its top.
  await scrollTo(page, 500);
  await menuTop().toBeGreaterThan(0);

  const asked = () => server.received('GET /user/lessons/private/*/*').length;
  const figuresAsked = () => server.received('GET /user/widgets/ranking-small').length;
  // Both counts are taken before the first pull, so that the checks below count just what the
  // pulls add.
  const [before, figuresBefore] = [asked(), figuresAsked()];
  // Leaves out an indicator that is merely hidden, so waiting for it to be detached also ends when
  // it stays in the page unseen.
  const indicator = page.locator('[data-testid="pull.indicator"]:not([aria-hidden=true])');
  const pull = async (by: 'finger' | 'mouse') => {
    // Waits for earlier loading to end, so that a pull doesn't fall into a fetch that is still
    // under way.
    await page.getByTestId('loading.bar').waitFor({ state: 'detached' });
    await drag(home(page), { by, y: 90 });
    await indicator.waitFor({ state: 'detached' });
  };
  // A press on the tab brings the header back, but the content is not at its top for that.
  await page.getByRole('tab', { name: 'For me' }).click();
  await pull('finger');
  await scrollTo(page, 0);
  await pull('mouse');
  // Two pulls, yet one request: the first came with the content at 500 instead of at its top, and
  // must not fetch.
  await expect.poll(asked).toBe(before + 1);
  await pull('finger');
  await expect.poll(asked).toBe(before + 2);
  await expect.poll(figuresAsked).toBe(figuresBefore + 2);
  // None of the pulls has been taken for a press on what lay beneath it.
  expect(await route(page)).toBe('Content');

  await goOffline();
  await restart();
  await button(page.getByTestId('home.featured'), 'Fire: the first minute').waitFor();
  await page.getByText('Connected people').waitFor();
  // Without network a pull must end as well: its indicator has to go although nothing can be
  // fetched.
  await pull('finger');
  expect(server.complaints()).toEqual([]);
  await close();
});

test('a desktop has a grid beside a sidebar, a tablet the grid alone; a failed widget leaves no skeleton', async () => {
  const { page, server, close } = await openApp({ as: 'learner', size: 'desktop' });
  // Desktop and tablet share these rows. The desktop has the figures and the ranking before them,
  // the tablet the capsules in progress.
  const rows = ['Featured capsules', 'Capsules', 'Tips', 'Recommended tracks', 'Authors', 'Tracks'];
  await titles(page).toEqual(['Facts and figures', 'Ranking', ...rows]);
  const viewer = page.getByTestId('home.lessonTabs');
  await viewer.getByRole('tab', { name: 'Most viewed' }).click();
  await expect.poll(() => viewer.getByRole('button', { name: /views/ }).count()).toBe(5);
  await button(viewer, 'View all').click();
  await expect.poll(() => listFilter(page)).toBe('most-viewed');
  await page.goBack();
  // One badge of a hundred.
  const filled = await page.getByRole('progressbar', { name: 'Garden' }).evaluate((bar) => {
    // Looks close to the start of the bar: at a height of 8 pixels, the point lies 6 pixels in.
    // Even one percent must be filled that far. If nothing else lies there, the bar itself is
    // measured.
    const { x, y, height } = bar.getBoundingClientRect();
    const [end = bar] = document
      .elementsFromPoint(x + height - 2, y + height / 2)
      .filter((each) => bar.contains(each));
    return getComputedStyle(end).backgroundColor;
  });
  expect(filled).toBe('rgb(0, 160, 190)');
  await expectToOpen(page, button(page, 'See more, Capsules in progress'), 'LessonList');
  await expectToOpen(page, button(page, /^Maya Lindqvist$/), 'Progression');
  await expectToOpen(page, button(page, /^Memorize/), 'MemorizeStart');

  await page.getByRole('tab', { name: 'Feed' }).click();
  await page.getByText('Filter on a group').waitFor();
  await page.getByRole('tab', { name: 'For me' }).click();
  // The same page changes its layout with the window, without being loaded again.
  await page.setViewportSize(sizes.tablet);
  await titles(page).toEqual(['Capsules in progress', ...rows]);
  await close();

  let fail = () => {};
  // The function given to a promise runs at once, so fail already ends this wait by the time it is
  // called below.
  const until = new Promise<void>((resolve) => {
    fail = resolve;
  });
  const other = await openApp({ size: 'tablet' });
  // Set up before the login, which causes the request. The request hangs until fail is called, so
  // the heading can be seen first and must vanish once the request breaks off.
  await other.page.route('**/widgets/author-small', (request) => until.then(() => request.abort()));
  await logIn(other.page, ruth);
  const authors = home(other.page).getByRole('heading', { name: 'Authors' });
  await authors.waitFor();
  fail();
  await authors.waitFor({ state: 'detached' });
  expect(server.complaints()).toEqual([]);
  await other.close();
});

test('figures whose first request fails come by themselves once the server answers', async () => {
  const { page, server, close } = await openApp();
  const { length: before } = server.received('GET /user/widgets/*');
  // Leaves out what was asked before the login, so the numbers below start from zero.
  const asked = () => server.received('GET /user/widgets/*').length - before;
  const mend = server.disturb('GET /user/widgets/*', { kind: 'refuse', status: 500 });
  await page.clock.install();
  await logIn(page, maya);
  await button(home(page), 'Memorize').waitFor();
  // One request for each of the three widgets, all refused, and none of their headings may remain.
  await expect.poll(asked).toBe(3);
  const shown = home(page).getByRole('heading', { name: /^(Authors|Facts and figures|Ranking)$/ });
  await expect.poll(() => shown.count()).toBe(0);
  mend();
  // The server answers again, but the next three answers are held back. This gives the moment in
  // which the widgets are asked for a second time and nothing has come yet.
  const answer = holdBack(server, 'GET /user/widgets/*', 3);
  // The pause begins only when the answer is there.
  const askAgain = async () => {
    // Time stands at the test's command and moves on just until the second three requests are out:
    // three refused and three held make six.
    if (asked() < 6) await page.clock.fastForward(15_000);
    return asked();
  };
  await expect.poll(askAgain).toBe(6);
  // No skeletons push aside what is being read.
  expect(await shown.count()).toBe(0);
  answer();
  await expect.poll(() => shown.count()).toBe(3);
  expect(server.complaints()).toEqual([]);
  await close();
});

test('a newcomer is led to the store, and asked to validate the address until that is done', async () => {
  const { page, server, close } = await openApp({ as: 'newcomer' });
  // Listens before the press, so the new window can't be missed. Awaiting the same promise twice
  // below gives the same window.
  const opened = page.waitForEvent('popup', { timeout: 60_000 });
  await button(page, 'Update app now').click();
  expect((await opened).url()).toContain('store=android');
  await (await opened).close();

  const notYet = page.getByText('Your email address is not validated yet.');
  const sent = page.getByRole('img', { name: 'The email has been sent' });
  const validated = button(page, 'I have validated my email address');
  await validated.click();
  await notYet.waitFor();
  // Refuses a single request, so the first press on Resend fails and the next one can succeed.
  server.disturb('POST /user/profile/secureAccountMail', { kind: 'refuse', status: 500 }, 1);
  await button(page, 'Resend').click();
  // A trial run presses nothing: it waits until the button could be pressed again, so that the
  // check after it doesn't look too early.
  await button(page, 'Resend').click({ trial: true });
  expect([await sent.count(), await notYet.count()]).toEqual([0, 1]);

  await button(page, 'Resend').click();
  await sent.waitFor();
  await page.getByText('Your access is currently restricted').waitFor();
  // The same press that was turned down before the email was sent is now accepted, and the request
  // to validate goes away.
  await validated.click();
  await validated.waitFor({ state: 'detached' });
  await close();
});

test('the plain design has neither tabs nor what it has not switched on', async () => {
  const { page, close } = await openApp({ as: 'plain design' });
  await titles(page).toEqual(['Featured capsules', 'Tracks']);
  expect(await page.getByRole('tab').count()).toBe(0);
  expect(await page.getByText('Update app now').count()).toBe(0);

  await page.setViewportSize(sizes.desktop);
  const viewer = page.getByTestId('home.lessonTabs');
  // Gives the right edge in whole pixels, since a layout may place things at fractions of one.
  const endOf = async (control: Locator) => {
    const { x = 0, width = 0 } = (await control.boundingBox()) ?? {};
    return Math.round(x + width);
  };
  const cards = viewer.getByRole('button', { name: /views/ });
  await expect.poll(() => cards.count()).toBe(3);
  expect(await endOf(button(viewer, 'View all'))).toBe(await endOf(cards.last()));
  await close();
});

test('both choosers of a group share one choice', async () => {
  const { page } = await openApp({ path: '/gallery/groups' });
  await button(page, 'Main group').click();
  const sheet = page.getByRole('dialog');
  // The field may have either role, so both are looked for.
  await sheet.getByRole('searchbox').or(sheet.getByRole('textbox')).fill('mill');
  await sheet.getByRole('radio', { name: 'Millbrook shop 9 users 0 contents' }).click();
  // Choosing closes the sheet by itself, with nothing further to confirm.
  await sheet.waitFor({ state: 'detached' });
  await button(page, 'Millbrook shop').waitFor();
  await page.getByText('Colney shop').first().click();
  await expect.poll(() => page.getByText('Colney shop').count()).toBe(3);
  await button(page, 'Main group').click();
  await page.getByText('Main group').waitFor();
});

test('a page that could not load says so instead of showing nothing, and fills once the server answers', async () => {
  const { page, server, close } = await openApp();
  const refused = [
    'GET /user/lessons/*/*/*',
    'GET /user/tracks/*/*',
    'GET /user/categories/*/*',
    'GET /user/notification-history',
    'GET /users/comments/discussions',
    'GET /user/user-groups/*/score',
    'GET /user/authors/*/*',
    'GET /user/battles',
    'GET /user/active-lessons/*/*',
    'GET /user/timeline-actions',
    'GET /user/lesson-sessions',
    'GET /user/tips',
    'GET /member/tips',
  ] as const;
  // Keeps the function that ends each refusal, so that all of them can be lifted together later
  // on.
  const mends = refused.map((list) => server.disturb(list, { kind: 'refuse', status: 500, answer: {} }));
  // The groups are refused apart from the rest because they are mended first: the app reports
  // their failure right after the login, and has to get past it before its pages can be opened.
  const mendGroups = server.disturb('GET /user/user-groups/*/*', { kind: 'refuse', status: 500, answer: {} });
  await page.clock.install();
  await logIn(page, maya);
  await button(page, /^Error loading, .* try again$/).waitFor();
  mendGroups();
  await page.clock.fastForward(15_000);

  /** A page that is covered or lies beside the screen keeps its own notice. */
  const hasFailed = () =>
    page.getByText('Error loading, click here to try again').evaluateAll((notices) =>
      notices.some((notice) => {
        const { x, y } = notice.getBoundingClientRect();
        // Asks what lies five pixels inside the notice's corner. Under a cover that is another
        // element, and outside the window it is null, which no notice contains, so neither counts
        // as a failure in view.
        return notice.contains(document.elementFromPoint(x + 5, y + 5));
      }),
    );
  const others = {
    Explore: 'goToHome',
    Flux: 'goToFlux',
    LessonList: 'goToLessonList',
    LessonSearch: 'goToLessonSearch',
    TrackRecommendedList: 'goToTrackRecommendedList',
    ViewTipsPage: 'goToViewTipsPage',
  } as const;
  // Besides telling the two ways of opening apart, this narrows the type, so the name can be used
  // as a key of the table above.
  const isOther = (name: string): name is keyof typeof others => name in others;
  const open = async (name: MenuRoute | keyof typeof others) => {
    // The function runs in the page and can't see the test's variables, so the name of the action
    // is handed over as an argument.
    if (isOther(name))
      await page.evaluate((way) => meridane.getDispatch()(meridane.actions[way]()), others[name]);
    else await page.evaluate((name) => meridane.getDispatch()(meridane.actions.goToDrawerPage(name)), name);
    // The home may open on another tab, so this one has to be pressed as well before its route is
    // reached.
    if (name === 'Explore') await page.getByRole('tab', { name }).click();
    await expect.poll(() => route(page)).toBe(name);
  };
  // Each route goes with something that appears there once its data have come. It must be missing
  // while the server refuses and present after that.
  const pages = [
    ['Rankings', page.getByTestId('scoreboard.row')],
    ['Notifications', page.getByTestId('inbox.entry')],
    ['AuthorList', page.getByTestId('authors.list').getByText('Ivo Kessler')],
    ['Explore', page.getByTestId('explore.list').getByText('View all')],
    ['BattleList', page.getByTestId('battle')],
    ['Flux', page.getByTestId('feed.entry')],
    ['LessonList', page.getByTestId('lessons.list').getByText('Cutting roses')],
    ['LessonSearch', page.getByTestId('search.results').getByText('Cutting roses')],
    ['TrackRecommendedList', page.getByTestId('tracks.recommended').getByText('Safe at work')],
    ['ViewTipsPage', page.getByTestId('tips.catalog').getByText('Garden')],
    ['LiveSessionListMenu', page.getByText('Staff room')],
    ['TipsEditListMenu', page.getByText('Water before you open')],
    ['Progression', page.getByTestId('progression.figure').filter({ hasText: 'apsule' })],
  ] as const;
  await expect.poll(hasFailed).toBe(true);
  for (const [name, content] of pages) {
    await open(name);
    await expect.poll(hasFailed).toBe(true);
    expect(await content.count()).toBe(0);
  }
  for (const mend of mends) mend();
  for (const [name, content] of pages) {
    await open(name);
    const arrives = async () => {
      // Moves time on just while the page is still empty. The notice is not pressed: the page has
      // to ask again by itself.
      if ((await content.count()) === 0) await page.clock.fastForward(15_000);
      return content.count();
    };
    await expect.poll(arrives).toBeGreaterThan(0);
    await expect.poll(hasFailed).toBe(false);
  }
  await close();
});

test("lessons that come ahead of the others don't pass for all of them", async () => {
  const { page, server, close } = await openApp({ size: 'tablet' });
  const mend = server.disturb('GET /user/lessons/*/*/*', { kind: 'refuse', status: 500, answer: {} });
  await logIn(page, maya);
  // The lists of lessons are refused, so this one has come by another request. That is the case in
  // question: some lessons are there, but not all.
  await button(home(page), /^Up the ladder/).waitFor();
  const failure = 'Error loading, click here to try again';
  await page.evaluate(({ _id }) => meridane.getDispatch()(meridane.actions.goToAuthor({ _id })), ivo.profile);
  // The author's page must admit the failure, although the app already knows some lessons.
  await button(page.getByTestId('author.page'), failure).waitFor();

  await page.setViewportSize(sizes.phone);
  await page.evaluate(() => meridane.getDispatch()(meridane.actions.goToLessonList()));
  const list = page.getByTestId('lessons.list');
  await button(list, /^Up the ladder/).waitFor();
  const notice = button(list, failure);
  // The notice stands in the same list as the lesson that did come, rather than in place of it.
  await notice.waitFor();
  mend();
  // Here the clock is the real one, and the press on the notice is what fetches the missing
  // lessons.
  await notice.click();
  // Among the first rows, which stay drawn wherever the list stands.
  await button(list, /^A queue at the till/).waitFor();
  await notice.waitFor({ state: 'detached' });
  await close();
});

test('a page whose data are on their way says so', async () => {
  const { page, server, close } = await openApp();
  // Held back before the login, so no battles can have arrived by the time the page opens.
  const release = holdBack(server, 'GET /user/battles');
  await logIn(page, maya);
  await page.evaluate(() => meridane.getDispatch()(meridane.actions.goToDrawerPage('BattleList')));
  await expect.poll(() => route(page)).toBe('BattleList');
  await spinner(page).waitFor();
  // As long as the answer is out, the page must not show this text next to the spinner.
  expect(await page.getByText('Up for the challenge?').count()).toBe(0);
  release();
  await page.getByTestId('battle').first().waitFor();
  await close();
});
