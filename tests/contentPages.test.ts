/*
 * Reads lessons made of content pages, such as texts, podcasts, infographics, slideshows, card
 * decks and scratch cards, and checks what a screen doesn't show as well: audio players, media
 * keys, full screen and orientation. Pages are picked from the sample content and put together as
 * three extra lessons while the module loads, before a test hands the content to its server.
 * `read` then swaps the browser's audio hooks for recording ones and opens the lesson. That order
 * is needed, since a player made before the swap would go unseen, and a page load throws the swap
 * away.
 */
import { opening } from '@meridane/server/content/additions/pages';
import { partsOf } from '@meridane/server/content/lessons/make';
import { maya } from '@meridane/server/content/people';
import { sampleContent } from '@meridane/server/content/sample';
import type { Page } from 'playwright-core';
import { expect, onTestFinished, test } from 'vitest';
import { logIn } from '../tools/browser';
import { damage } from './damage';
import { untilAllIsDownloaded, untilBannerIsGone } from './downloadsOn';
import { drag, pressTwice } from './finger';
import { openLesson } from './lessons';
import { holdBack } from './login';
import { openApp } from './openApp';

const content = sampleContent();
/**
 * A chapter is itself the first page of its lesson, so it goes into the list ahead of its further
 * pages.
 */
const samplePages = content.lessons
  .flatMap(({ chapters = [] }) => chapters)
  .flatMap((chapter) => [chapter, ...(chapter.contentPages ?? [])]);

type SamplePage = (typeof samplePages)[number];

/** What a page of the sample shows, without what it has as a chapter. */
function pageOf(isIt: (page: SamplePage) => boolean): SamplePage {
  // Throws while the module loads when the sample has changed, so that no test runs with a page
  // missing.
  const found = samplePages.find(isIt);
  if (!found) throw new Error('The sample has no such page');
  const { type, name, content, icons, flashCards, slideshow, audio } = found;
  // Only page fields are copied, so a chapter can serve as an ordinary page. The `_id` is a
  // placeholder that `lessonOf` replaces.
  return { _id: '', type, name, content, icons, flashCards, slideshow, audio };
}

const named = (name: string) => pageOf((page) => page.name === name);
const TEXT = named('The morning round');
const LAST = named('Nine o’clock');
const SCRATCH = named('Scratch to see what the best advisers say');
const WIDE = named('Wood, metal, masonry');
const SLIDES = pageOf(({ type }) => type === 'slideshow');
const DECK = pageOf(({ type, flashCards }) => type === 'flashCards' && flashCards?.length === 3);
const PODCAST = named('Listen: free, sharp, blunt');

/** Adds a lesson of one chapter with these pages. */
function lessonOf(number: number, first: SamplePage, ...others: readonly SamplePage[]): string {
  const { _id, chapter, page } = partsOf(number);
  const contentPages = others.map((other, index) => ({ ...other, _id: page(index) }));
  // The rest of the lesson comes from `opening`; the later properties win, so the id and the
  // chapters are its own. Four `others` make a lesson of five pages, as the first page is the
  // chapter.
  content.lessons.push({ ...opening, _id, chapters: [{ ...first, _id: chapter(1), contentPages }] });
  return _id;
}

/**
 * The five pages are a plain page of another type, a deck of three, a scratch card, and then a
 * deck and a slideshow with nothing in them.
 */
const CARDS = lessonOf(
  281,
  { ...LAST, type: 'external-wbt' },
  DECK,
  SCRATCH,
  { ...DECK, flashCards: [] },
  { ...SLIDES, slideshow: [] },
);
/**
 * The last page is there twice on purpose: a press that counted double would land on the same
 * heading, and only the page number would tell.
 */
const PICTURES = lessonOf(282, WIDE, SLIDES, LAST, LAST);
const MEDIA = lessonOf(283, TEXT, PODCAST, WIDE, SCRATCH, SLIDES);

declare global {
  /** Every player that the app has made, and what the system's media controls would call. */
  var heard: { players: HTMLAudioElement[]; keys: Record<string, MediaSessionActionHandler | null> };
}

/** Opens a lesson, and gives the means to look at what a screen doesn't show. */
async function read(page: Page, lessonId: string) {
  await page.evaluate(() => {
    // Starts from an empty record, so each call of `read` counts its own players.
    globalThis.heard = { players: [], keys: {} };
    globalThis.Audio = class extends Audio {
      constructor(source?: string) {
        super(source);
        heard.players.push(this);
      }
    };
    // The handlers are kept here and not passed on to the browser, so that a test can call them as
    // the lock screen would.
    navigator.mediaSession.setActionHandler = (action, handler) => {
      heard.keys[action] = handler;
    };
  });
  await page.getByRole('tab', { name: 'For me' }).waitFor();
  await openLesson(page, lessonId);
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  // The helpers look at the page anew with each call, so they can be polled. A player without a
  // `src` counts as released: `players` leaves it out, while `heard.players` still holds it.
  return {
    button,
    press: (name: string) => button(name).first().click(),
    sees: (text: string | RegExp) => page.getByText(text).first().waitFor(),
    heading: (name: string) => page.getByRole('heading', { name }).waitFor(),
    /** Of the players that are not released. */
    players: () =>
      page.evaluate(() =>
        heard.players
          .filter(({ src }) => src)
          .map(({ paused, volume, src }) => ({ paused, volume, isCopy: src.startsWith('blob:') })),
      ),
    flags: () =>
      page.evaluate(() => {
        // Dispatching a function that returns a part of the state is how the tests read the store
        // from outside.
        const { usingMedia, fullScreenOpen } = meridane.getDispatch()(
          (_, getState) => getState().appContextNatif,
        );
        return {
          usingMedia,
          fullScreen: !!fullScreenOpen,
          lock: document.documentElement.dataset.orientationLock,
        };
      }),
  };
}

/**
 * Compared with `toMatchObject`, so whether the source is a copy is left open unless a test adds
 * `isCopy`.
 */
const PLAYING = { paused: false, volume: 1 };

test('a text shows its formatting, plays its sounds and opens its links; a single card is turned first', async () => {
  const { page } = await openApp({ as: 'learner', content });
  const { button, press, sees, heading, players, flags } = await read(page, opening._id);
  await heading('Before the first customer');
  await page.getByRole('listitem').filter({ hasText: '2.' }).getByRole('listitem').nth(1).waitFor();
  const underlined = page.getByText('same order', { exact: true });
  expect(await underlined.evaluate((words) => getComputedStyle(words).textDecorationLine)).toBe('underline');
  // Opening the page makes no player; the first one comes with Play.
  expect(await page.evaluate(() => heard.players.length)).toBe(0);

  await press('Play');
  await press('Mute');
  // Muting sets the volume to zero and lets the sound run on, so the media are still in use.
  await expect.poll(players).toMatchObject([{ paused: false, volume: 0 }]);
  await expect.poll(flags).toMatchObject({ usingMedia: true });
  await press('Unmute');
  await page.evaluate(() =>
    meridane.getDispatch()({ type: 'kavrimo_pro_APP_STATE_CHANGE', appState: 'background' }),
  );
  await expect.poll(players).toMatchObject([{ paused: true }]);
  await page.evaluate(() =>
    meridane.getDispatch()({ type: 'kavrimo_pro_APP_STATE_CHANGE', appState: 'active' }),
  );
  // Coming back to the app doesn't start the sound again: what the background has paused stays
  // paused.
  await expect.poll(flags).toMatchObject({ usingMedia: false });

  // A drag seeks, and turns no page.
  const slider = page.getByRole('slider', { name: 'Position' });
  await drag(slider, { by: 'finger', x: -120 });
  await drag(slider, { by: 'finger', x: 64 });
  await sees('00:04 / 00:06');
  await press('Play');
  // Played from 4 of 6 seconds, the sound runs out within moments, goes back to its start and
  // gives up the media by itself.
  await sees('00:00 / 00:06');
  await expect.poll(flags).toMatchObject({ usingMedia: false });

  await page.getByRole('link', { name: 'what we may keep' }).click();
  await page.locator('iframe').waitFor();
  await page.goBack();
  // A mail is for the phone's own app.
  await page.evaluate(() => {
    // Leaves the address in the title, where the test can read it, and returns a window as a
    // successful `open` does.
    globalThis.open = (address) => {
      document.title = String(address);
      return window;
    };
  });
  await page.getByRole('link', { name: 'ask Ruth' }).click();
  await expect.poll(() => page.title()).toBe('mailto:ruth@orlanta.example');
  expect(await page.getByRole('dialog').count()).toBe(0);

  await press('Play');
  await drag(slider, { by: 'mouse', x: 10 });
  // Moving the position while the sound plays must not leave it paused.
  await expect.poll(players).toMatchObject([PLAYING]);
  await press('Next');
  // Leaving the page releases the player; a pause alone would still leave one in the list.
  await expect.poll(players).toEqual([]);
  await expect.poll(flags).toMatchObject({ usingMedia: false });

  // The card's own sound leaves it as it lies.
  await press('Play');
  // The time belongs to the player that lies on the card. A press there must not count as a press
  // on the card, so the question still shows afterwards.
  await page.getByText(/^00:0\d \/ 00:06$/).click();
  await button('Touch the card to see the answer').waitFor();
  // It breaks off while it plays.
  await expect.poll(flags).toMatchObject({ usingMedia: true });
  // Gives the newest player a source that holds no sound, which makes it fail in the middle of
  // playing.
  await page.evaluate(() => heard.players.at(-1)?.setAttribute('src', 'data:audio/wav,'));
  await expect.poll(flags).toMatchObject({ usingMedia: false });
  await press('Error loading, click here to try again');
  await expect.poll(players).toMatchObject([PLAYING]);
  expect(await button('Next card').count()).toBe(0);
  // On a card not yet turned, Next shows the answer instead of leaving the page. It takes the
  // second Next below to go on.
  await press('Next');
  // Turned away, it could not be stopped.
  await expect.poll(players).toEqual([]);
  await page.getByRole('link', { name: 'the stock room’s plan' }).click();
  await page.locator('iframe').waitFor();
  await page.goBack();
  // The card still lies on its answer after the visit to the linked page.
  await button('Touch the card to see the question again').waitFor();
  await press('Next');
  await heading('What is left most often?');
  await page.getByRole('img', { name: 'The keys' }).waitFor();
});

test('a deck is stepped through, and a scratch card clears when more than half is rubbed', async () => {
  const { page } = await openApp({ as: 'learner', content });
  const { button, press, sees, heading } = await read(page, CARDS);
  await heading('Nine o’clock');
  await press('Next');

  const question = button('Touch the card to see the answer');
  const answer = button('Touch the card to see the question again');
  await page.getByText(DECK.flashCards?.[0]?.frontContent?.text ?? '').click();
  await answer.click();
  await question.waitFor();
  // The first card's answer has been seen, so this goes to card 2. The double press then only
  // turns card 2, the next one goes to card 3, and the double Next turns card 3 without leaving
  // the deck.
  await press('Next card');
  await sees('2 / 3');
  // The second half of a double press neither passes over an answer nor leaves the page.
  await pressTwice(button('Next card'));
  await answer.waitFor();
  await sees('2 / 3');
  await press('Next card');
  await sees('3 / 3');
  await pressTwice(button('Next').first());
  await answer.waitFor();
  await press('Next');

  await heading('Scratch to see');
  await sees('the second one charges');
  const cover = page.getByTestId('scratchCard.cover');
  await untilBannerIsGone(page);
  // Hovering scrolls the cover into view and waits until it stands still, so the box measured next
  // is where the mouse will find it.
  await cover.hover();
  const { x = 0, y = 0, width = 0 } = (await cover.boundingBox()) ?? {};
  // Draws one stroke along the middle of each row, from 2 pixels inside one edge to 2 inside the
  // other. Rows are 50 pixels high: row 0 is rubbed at 25, row 4 at 225. The steps give the cover
  // moves in between, as a real finger would.
  const rubRows = async (...rows: readonly number[]) => {
    for (const row of rows) {
      await page.mouse.move(x + 2, y + 25 + 50 * row);
      await page.mouse.down();
      await page.mouse.move(x + width - 2, y + 25 + 50 * row, { steps: 4 });
      await page.mouse.up();
    }
  };
  // Each row is an eighth of the card.
  await rubRows(0, 1, 2, 3, 3, 2, 1, 0);
  // Eight strokes over four rows clear 4/8, which is not more than half: rubbing a place twice
  // counts once. Row 4 makes it 5/8.
  expect(await cover.evaluate((layer) => getComputedStyle(layer).opacity)).toBe('1');
  await rubRows(4);
  await cover.waitFor({ state: 'detached' });

  // An empty deck holds nobody up, nor does an empty slideshow.
  await press('Next');
  await sees('4 / 5');
  await press('Next');
  await button('Continue').waitFor();
});

test('infographics and slides take the screen of a phone on its side, and give it back', async () => {
  const { page } = await openApp({ as: 'learner', content });
  const { button, press, sees, heading, flags } = await read(page, PICTURES);
  const picture = page.getByRole('img', { name: WIDE.name });
  // Rounded, because the browser may give fractions of a pixel; 0 stands for a picture that isn't
  // there.
  const width = async () => Math.round((await picture.boundingBox())?.width ?? 0);
  await expect.poll(flags).toMatchObject({ lock: 'none', fullScreen: false });
  // The wheel waits for nothing: the picture must be there, and the page must have slid in.
  await expect.poll(() => picture.boundingBox()).toMatchObject({ x: 0, width: 390 });
  // The wheel acts where the mouse is, so the mouse has to be over the picture first. With Control
  // held it zooms, here to 1170 pixels.
  await page.mouse.move(200, 220);
  await page.keyboard.down('Control');
  await page.mouse.wheel(0, -500);
  await page.keyboard.up('Control');
  await expect.poll(width).toBe(3 * 390);

  await page.setViewportSize({ width: 844, height: 390 });
  await expect.poll(flags).toMatchObject({ fullScreen: true });
  await page.getByRole('heading', { name: WIDE.name }).waitFor({ state: 'detached' });
  // Neither the zoomed 1170 nor the screen's 844: on its side the picture is drawn to a size of
  // its own, and the zoom is gone.
  await expect.poll(width).toBe(624);
  // Going back closes the full screen while the phone still lies on its side. The portrait lock
  // keeps it from opening again at once.
  await page.goBack();
  await expect.poll(flags).toMatchObject({ lock: 'portrait' });
  await page.setViewportSize({ width: 390, height: 844 });
  await expect.poll(width).toBe(390);

  await press('Next');
  const slide = (number: number) => page.getByRole('img', { name: `${number} / 3` }).waitFor();
  await slide(1);
  await expect.poll(flags).toMatchObject({ lock: 'none', fullScreen: false });
  await press('Next');
  await slide(2);
  // A tap near the left edge goes back a slide, and one just right of the middle of the 390 pixels
  // goes forward.
  await page.touchscreen.tap(60, 300);
  await slide(1);
  await page.touchscreen.tap(200, 300);
  await slide(2);
  await page.setViewportSize({ width: 844, height: 390 });
  await expect.poll(flags).toMatchObject({ fullScreen: true });
  // From slide 2 the first Next shows slide 3 and the second the end with its Continue. Previous
  // brings slide 3 back.
  await press('Next');
  await press('Next');
  await press('Previous');
  await slide(3);
  await press('Next');
  // The second click falls on the same button 100 milliseconds later, while the page is changing.
  // It must not turn another page, so the lesson stands at 3 of 4.
  await button('Continue').evaluate((pill: HTMLElement) => {
    pill.click();
    setTimeout(() => pill.click(), 100);
  });
  await heading('Nine o’clock');
  await expect.poll(flags).toMatchObject({ lock: 'portrait', fullScreen: false });
  await sees('3 / 4');
});

test('what cannot be loaded says so and is tried again; a podcast follows the lock screen', async () => {
  // Opened without logging in, so that the refusals are in place before the learner's files are
  // asked for. Otherwise copies could already be on the device.
  const { page, server } = await openApp({ content });
  const refusal = { kind: 'refuse', status: 404, answer: {} } as const;
  const mendSounds = server.disturb('GET /media/sounds/*', refusal);
  const mendPictures = server.disturb('GET /media/pictures/*', refusal);
  // Ends the refusal also when the test fails before it gets to the call below.
  onTestFinished(mendSounds);
  onTestFinished(mendPictures);
  await logIn(page, maya);
  const { button, press, sees, heading, players, flags } = await read(page, MEDIA);

  await press('Play');
  await button('Error loading, click here to try again').waitFor();
  await press('Next');
  await sees('An error occurred while loading this audio file');
  await press('Next');
  await heading('Wood, metal, masonry');
  await page.getByRole('img', { name: WIDE.name }).waitFor({ state: 'detached' });
  await expect.poll(() => page.getByRole('progressbar', { name: 'Loading' }).count()).toBe(0);
  mendPictures();
  await press('Previous');
  await button('Retry').waitFor();
  mendSounds();
  await press('Retry');

  await press('Forward 10 seconds');
  await sees('00:10');
  // Calls the handler that the app has registered. Without one nothing happens, and the wait that
  // follows fails.
  const key = (action: MediaSessionAction) =>
    page.evaluate((action) => heard.keys[action]?.({ action }), action);
  await key('seekforward');
  await sees('00:20');
  await press('Back 10 seconds');
  await sees('00:10');
  await key('play');
  await button('Pause').waitFor();
  await expect.poll(flags).toMatchObject({ usingMedia: true });
  await key('pause');
  await expect.poll(flags).toMatchObject({ usingMedia: false });

  // At its end it stands at its start again. It would get there by itself while the drag waits for the banner to go.
  await untilBannerIsGone(page);
  await press('Play');
  // Far enough to the right to reach the end of the podcast.
  await drag(page.getByRole('slider', { name: 'Position' }), { by: 'finger', x: 230 });
  await page.getByText('00:00', { exact: true }).waitFor();
  await press('Play');
  await expect.poll(players).toMatchObject([PLAYING]);
  expect(await page.evaluate(() => navigator.mediaSession.metadata?.title)).toBe(PODCAST.name);

  await press('Previous');
  await expect.poll(players).toEqual([]);
  await expect.poll(flags).toMatchObject({ usingMedia: false });
  // Leaving the page also clears the title from the lock screen, so it doesn't name a sound that
  // is gone.
  expect(await page.evaluate(() => navigator.mediaSession.metadata)).toBeNull();

  // A sound that is still on its way when its page is left never starts.
  const arrive = holdBack(server, 'GET /media/sounds/*');
  await press('Play');
  await press('Next');
  await press('Next');
  arrive();
  await page.getByRole('img', { name: WIDE.name }).waitFor();
  // Asked once, after the answer has been let go and two pages have been turned. A poll would be
  // content with an empty list at any moment.
  expect(await players()).toEqual([]);
});

test('all pages work from their downloaded copies, and from the network where those are damaged', async () => {
  const { page, goOffline, goOnline, restart } = await openApp({ as: 'learner', content });
  // The files of the `MEDIA` lesson: two sounds and three pictures. `copies` finds them by the end
  // of their address.
  const MEDIA_FILES = ['door-bell.wav', 'three-drills.wav', 'bits.png', 'drill.png', 'rose-cut-right.png'];
  const copies = async () => {
    const files = await page.evaluate(() =>
      meridane.getDispatch()((_, getState) => getState().offlineFiles.files),
    );
    return Object.entries(files)
      .filter(([url]) => MEDIA_FILES.some((name) => url.endsWith(`/${name}`)))
      .map(([, { localFileName }]) => localFileName);
  };
  await untilAllIsDownloaded(page);

  // Goes through the five pages in order. It runs after a restart, so `heard` holds the players of
  // one reading only.
  const readAll = async (isCopy: boolean) => {
    const { press, players } = await read(page, MEDIA);
    // In place of a damaged copy a new one may have come already, and no damaged one has a width.
    const source = isCopy ? '[src^=blob]' : '';
    const shows = (name?: string) =>
      expect
        .poll(() =>
          page.locator(`img[alt="${name}"]${source}`).evaluate((img: HTMLImageElement) => img.naturalWidth),
        )
        .toBeGreaterThan(0);
    // One round for each sound. The text's player starts again with one press, while the podcast
    // has to be loaded again and then played.
    for (const again of [['Error loading, click here to try again'], ['Retry', 'Play']]) {
      await press('Play');
      await expect.poll(players).toMatchObject([{ ...PLAYING, isCopy }]);
      if (isCopy) {
        // What breaks off, as after a call, may be whole.
        await page.evaluate(() => heard.players.at(-1)?.setAttribute('src', 'data:audio/wav,'));
        for (const name of again) await press(name);
        await expect.poll(players).toMatchObject([{ ...PLAYING, isCopy }]);
      }
      await press('Next');
    }
    await shows(WIDE.name);
    await press('Next');
    await page.getByTestId('scratchCard.cover').locator('image').waitFor();
    await press('Next');
    await shows('1 / 3');
  };
  await goOffline();
  await restart();
  await readAll(true);

  await page.evaluate(() => meridane.getDispatch()(meridane.actions.closeLesson()));
  const damaged = await copies();
  // All five must have a copy, or the second reading would not show what happens to a damaged one.
  expect(damaged).toHaveLength(MEDIA_FILES.length);
  await damage(page, damaged);
  await goOnline();
  await restart();
  await readAll(false);
  // Each sound has tried its copy first.
  expect(await page.evaluate(() => heard.players.length)).toBe(4);
  // The store has dropped the damaged files by now, so they won't be tried again.
  await expect.poll(async () => (await copies()).filter((name) => damaged.includes(name))).toEqual([]);
});
