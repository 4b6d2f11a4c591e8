/** Lessons on a played phone: the views and services that the browser has other ones for. */
import * as fs from 'node:fs';
import { join } from 'node:path';
import type { changeUserActiveState, linkPressed } from '../../../packages/core/src/context/actions';
import type { startLesson } from '../../../packages/core/src/progress/run';
import type { goToStartLesson } from '../../../packages/mobile-components/src/navigation/actions';
import type { goToLesson } from '../../../packages/mobile-components/src/navigation/lessonActions';
import { openingTheShop } from '../../../server/src/content/additions/opening';
import { opening } from '../../../server/src/content/additions/pages';
import { films } from '../../../server/src/content/additions/videos';
import { customersNotes } from '../../../server/src/content/additions/webContent';
import { drills } from '../../../server/src/content/lessons/drills';
import { paint } from '../../../server/src/content/lessons/paint';
import { isIos } from '../arguments';
import { screen, shareScreen } from '../device';
import { fileServer } from '../documents';
import { drag, followerOf, winsFingers } from '../gestures';
import { players, sound } from '../players';
import { send } from '../renderer';
import { appears, control, doubleTap, press, shows, texts, type, viewOf } from '../surface';
import { findNetwork, handedOver, keptAwake, pullOutHeadphones, setAppState, setKeyboard } from '../system';
import { SAFE_AREA } from '../window';
import type { App } from './app';
import { losePage, takeBackMemory } from './lostPages';

/**
 * Gives the first player that plays, or undefined in silence, so it serves a wait both as its
 * condition and as its result.
 */
const playing = () => [...players].find((player) => player.playing);

/**
 * The choice has to be a right one: with a wrong one "Correct answer" doesn't come, and the wait
 * for it fails. Afterwards the lesson is one page further on.
 */
async function answer(choice: string | RegExp): Promise<void> {
  await press(choice);
  await press('Confirm');
  await shows('Correct answer');
  await press('Next');
}

/** On a page with a wide picture, for which the screen may turn. */
async function shareTheScreen({ dispatch, exported, state }: App): Promise<void> {
  // Kept for a comparison by reference: the wait below ends as soon as the state holds another
  // windowDimensions object, whatever its numbers are.
  const { windowDimensions } = state().appContextNatif;
  shareScreen(true);
  await appears(() => state().appContextNatif.windowDimensions !== windowDimensions, 'The other window');
  await control('Next');
  dispatch(exported<typeof linkPressed>('linkPressed')('https://colours.test/bits'));
  await press('Close');
  await control('Next');
  // Looked at while the other app still shares the screen, since the page has to ask for no lock
  // even then.
  if (screen.lock !== 'none') throw new Error('The tablet would stay upright without the other app, too');
  shareScreen(false);
}

/**
 * The lessons share one app and are read in turn. Each reading ends at home, with the players, the
 * web view and the screen lock given up, so that the next one can't take a leftover for its own.
 */
export async function readLessons(app: App): Promise<void> {
  const { dispatch, exported } = app;
  const read = async (lesson: { readonly _id: string }, reading: () => Promise<unknown>) => {
    // app.lesson waits until the lesson is in the state, so this may be called before the content
    // has arrived. The run is started before the page opens, since goToLesson gets no more than
    // the id.
    dispatch(exported<typeof startLesson>('startLesson')(app.state().userProfile, await app.lesson(lesson)));
    dispatch(exported<typeof goToLesson>('goToLesson')({ _id: lesson._id }));
    await reading();
    await app.goHome();
    await appears(() => screen.lock === 'upright' && !viewOf('RNCWebView'), 'The upright home');
    // Neither size can be negative, so a sum of 0 means that both are empty.
    await appears(() => players.size + keptAwake.size === 0, 'The release of players and screen');
  };

  await read(opening, async () => {
    await shows('Before the first customer');
    sound.isInCall = true;
    await press('Play');
    // During a call an iPhone refuses the sound, and the refusal is what is waited for. On Android
    // the same press already makes it play.
    await appears(() => (isIos ? sound.wasRefused : playing()), 'The start of a sound');
    sound.isInCall = false;
    // After the refusal nothing plays, so an iPhone needs a second press once the call is over.
    if (isIos) await press('Play');
    await appears(() => playing() && sound.ignoresSilentSwitch, 'A sound that plays');
    setAppState('background');
    await appears(() => !playing(), 'Silence');
    setAppState('active');
    // A wait can only see something come, not stay away, hence the direct check.
    if (playing()) throw new Error('The sound goes on by itself');
    findNetwork();
    await drag('Position', 100);
    // Looks through all players and not only at a playing one: the sound has been silent since the
    // app went to the background, and moving its position needn't start it.
    await appears(
      () => [...players].some(({ currentTime }) => currentTime > 2),
      'A later place in the sound',
    );
    await press('Next');
    await press('Touch the card to see the answer');
    await shows('Count the boxes');
    await press('Next');
    await shows('Rub the card');
  });

  await read(drills, async () => {
    // Start is awaited first, so that followerOf looks at the lesson's page and not at the one
    // before it.
    await control('Start');
    if (await followerOf('Close')) throw new Error('A swipe would leave the lesson without a question');
    await press('Start');
    await answer(/How heavy/);
    // Whoever only hears the app is there, too.
    app.dispatch(app.exported<typeof changeUserActiveState>('changeUserActiveState')(false));
    await doubleTap('Get to know more');
    // The flag was set to false just before the double tap, so it is true here only if the app has
    // noticed activity since then.
    if (!app.state().appContextNatif.userIsActive) throw new Error('A double tap counts as no activity');
    // On an iPhone the drawn picture is enough. On Android winsFingers has to agree as well, and
    // each look asks it again for the view found at that moment.
    await appears(() => {
      const picture = viewOf(/ExpoImage/, (props) => props.accessibilityLabel === 'Wood, metal, masonry');
      // Its gestures follow a little later.
      return picture && (isIos || winsFingers(picture, 2, [10, 20]));
    }, 'A picture that two fingers zoom');
    await shareTheScreen(app);
    await press('Next');
    await appears(() => sound.onLockScreen && sound.playsInBackground, 'A podcast on the lock screen');
    await press('Play');
    await press('Forward 10 seconds');
    // The player itself is kept, because the steps below also watch it while it is paused, when
    // playing() would give undefined.
    const podcast = await appears(playing, 'A podcast that plays');
    // From a start near 0 the jump leads to 10 or slightly more, as the podcast goes on playing
    // meanwhile. An exact comparison could miss it.
    await appears(() => podcast.currentTime >= 10, 'The jump');
    // The second Play undoes the pause, so that on both systems the podcast is running when it is
    // moved to its end.
    if (!isIos) {
      pullOutHeadphones();
      await appears(() => !podcast.playing, 'A podcast that pauses without headphones', 2000);
      await press('Play');
    }
    podcast.moveOn(60);
    // The podcast stood at 10 or later before, so a 0 can't be left over from the beginning: it
    // has to come from the return at the end.
    await appears(() => podcast.currentTime === 0, 'The podcast at its start again');
  });

  await read(films, async () => {
    // Nothing is pressed before this, so the film has to start by itself when its page opens.
    const film = await appears(playing, 'A film that plays');
    await shows('A round of the shop, in half a minute');
    // The buttons have gone, but not for a screen reader.
    await doubleTap('Pause');
    await appears(() => !film.playing, 'A film that pauses');
    await doubleTap('Play');
    await press('Full Screen');
    // The turned screen is awaited before the same control is pressed again; otherwise the way out
    // could be tried before the way in is complete.
    await appears(() => screen.lock === 'landscape', 'A screen on its side');
    await press('Full Screen');
    if (!isIos) {
      pullOutHeadphones();
      await appears(() => !film.playing, 'A film that pauses without headphones', 2000);
    }
    // On Android the film is paused by now, on an iPhone it may still play. Moving on by 60 takes
    // a film of half a minute past its end in both cases, and Replay belongs to that end.
    film.moveOn(60);
    await press('Replay');
    await appears(playing, 'The film from its start');
  });

  await read(customersNotes, async () => {
    await shows('Two documents');
    await press('Next');
    // The view is given only once the lock is off, so one wait covers both the page and its
    // freedom to turn.
    const page = await appears(
      () => (screen.lock === 'none' ? viewOf('RNCWebView') : undefined),
      'A web page that turns with the phone',
    );
    send(page, 'topLoadingError', { domain: 'net', code: -2, description: 'ERR_NAME_NOT_RESOLVED' });
    await shows('Network unavailable');
    await press('Retry');
    await appears(() => !texts().includes('Network unavailable'), 'Another try');
    // The view is looked up again instead of using the one from above, since Retry may have put
    // another in its place.
    await losePage(await appears(() => viewOf('RNCWebView'), 'The web page'));
    dispatch(exported<typeof linkPressed>('linkPressed')('http://localhost/plan.pdf'));
    await shows('plan.pdf');
    // On Android the document first meets a failed load, and its native view is awaited only after
    // Retry. An iPhone goes straight on to the button for the browser.
    if (!isIos) {
      await shows('Network unavailable');
      await press('Retry');
      await appears(() => viewOf('RNPDFPdfView'), 'The document');
    }
    await press('Open in the browser');
    await appears(() => handedOver.includes('link http://localhost/plan.pdf'), 'The link in another app');
    await press('Close');
    // Only an iPhone loads plain HTTP in a web view.
    dispatch(exported<typeof linkPressed>('linkPressed')('http://plans.test/room'));
    // An iPhone opens the page inside the app, where it has to be closed again. Android hands the
    // link over, which leaves nothing to close.
    if (isIos) {
      await shows('http://plans.test/room');
      await press('Close');
    } else await appears(() => handedOver.includes('link http://plans.test/room'), 'The page in the browser');
  });

  await read(paint, async () => {
    // Not a constant, because call reads this variable at each use: once the new view is assigned
    // below, the later messages go to that one and not to the lost view.
    let page = await appears(() => viewOf('RNCWebView'), 'A package');
    const call = (method: string, values = {}) =>
      send(page, 'topMessage', { data: JSON.stringify({ type: 'SCORM_DRIVER_CALL', method, ...values }) });
    // The s flag lets the pattern run across lines. A configuration with document-root = "/a/b"
    // and, further down, server.port = 8080 gives "/a/b" and "8080". Without a running server the
    // port is undefined, so the address isn't found in the view's props and the check below
    // throws.
    const [, root = '', port] =
      /document-root = "(.*?)".*server\.port = (\d+)/s.exec(fileServer.running ?? '') ?? [];
    const isServed = JSON.stringify(page.props).includes(`http://localhost:${port}/index.html`);
    if (!isServed || !fs.existsSync(join(root, 'index.html'))) throw new Error('The package is not served');
    if (isIos) {
      send(page, 'topOpenWindow', { targetUrl: 'https://colours.test/chart' });
      await shows('https://colours.test/chart');
      await press('Close');
    }
    // The package goes on where it was.
    call('SetValue', { action: 'cmi.suspend_data', value: 'two coats' });
    // Only the loss is played here, without losePage, because the wait below asks for more than a
    // new view: its props must already contain the stored "two coats".
    takeBackMemory(page);
    const knowsMore = (props: object) => JSON.stringify(props).includes('two coats');
    page = await appears(() => viewOf('RNCWebView', knowsMore), 'The package of before');
    // The status goes out before Terminate, which ends the package's session.
    call('SetValue', { action: 'cmi.core.lesson_status', value: 'passed' });
    call('Terminate');
    await shows('Your module is complete.');
  });
  // By now the last reading has gone home, so nothing shows the package any more and the server
  // has to stop by itself.
  await appears(() => !fileServer.running, 'The end of the file server');
}

export async function playToTheEnd(app: App): Promise<void> {
  const { _id } = await app.lesson(openingTheShop);
  app.dispatch(app.exported<typeof goToStartLesson>('goToStartLesson')({ _id }));
  await press(/^Start/);
  // The chapter's title is awaited between the two presses, so that the second Start isn't looked
  // for on the page that the first one leaves.
  await control(/^Before you unlock/);
  await press('Start');
  await answer('Two');
  await shows('Walk round first');
  await press('Next');
  await shows('2 / 3');
  await press('Next');
  await shows('If something is wrong');
  await press('Continue');
  await answer('Stay out and ring the police');
  await answer('When the lights are on');
  await press(/^The alarm/);
  await answer('My own');
  await press(/^The first round/);
  await shows('Lights, exits, floors');
  await press('Continue');
  // Both chapters take the same course, one page and then one question, and they have to be played
  // in this order.
  for (const [chapter, choice] of [
    [/^Counting the float/, 'In the office'],
    [/^Doors open/, 'wave and open on time'],
  ] as const) {
    await press(chapter);
    // The route is awaited first, so that Continue is looked for only once the chapter is open.
    await app.isAt('LessonContent');
    await press('Continue');
    await answer(choice);
  }
  await app.isAt('LessonFinish');
}

/** From the page at a lesson's end. */
export async function shareLesson(app: App): Promise<void> {
  await press('Share the capsule');
  setKeyboard(300);
  // Android leaves out the bar that lies under its keyboard.
  const covered = 300 + (isIos ? 0 : SAFE_AREA.insets.bottom);
  // The padding has to match exactly, so a list that forgets the bar or counts it twice isn't
  // accepted. With a bottom inset of 24, Android needs 324 and an iPhone 300.
  await appears(
    () => viewOf(/View/, ({ paddingBottom }) => paddingBottom === covered),
    'A list above the keyboard',
  );
  await type(/Find a user/, 'amara');
  await press(/^Amara/);
  setKeyboard(0);
  await control(/^Choose a new capsule/);
  await app.goHome();
}
