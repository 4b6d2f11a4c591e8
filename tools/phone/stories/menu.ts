/** What the menu leads to. */
import { drag, winsFingers } from '../gestures';
import { opacityOf } from '../movements';
import { CAMERA, forbidden } from '../pictures';
import { restsFor, send } from '../renderer';
import { appears, control, isLedTo, pathTo, press, shows, texts, type, viewOf } from '../surface';
import { handedOver, setAppState, system } from '../system';
import type { View } from '../view';
import type { App } from './app';

type MenuRoute = import('../../../packages/mobile-components/src/navigation/navigators').MenuRoute;
type MenuPages = typeof import('../../../packages/mobile-components/src/frame/menu/menuPages').MENU_PAGES;

/** By route, something that the page shows a manager once its data have come. */
const LOADED: Readonly<Record<MenuRoute, string>> = {
  AppHomePage: 'Featured capsules',
  AuthorList: 'Ivo Kessler',
  BattleList: 'Duel at the tool wall',
  LiveSessionListMenu: 'Staff room',
  Notifications: 'answered:',
  Progression: 'First lesson',
  Rankings: 'Farid Benali',
  Settings: 'Last successful synchronization',
  SuggestContent: 'Choose a capsule',
  TeamManagement: 'completed capsules',
  TipsEditListMenu: 'Compost sells itself',
};

/** For a manager, who has every entry. The scanner is no page. */
export async function openEachPage(app: App): Promise<void> {
  for (const { opens } of [...app.exported<MenuPages>('MENU_PAGES').values()].reverse()) {
    if (opens === 'Scanner') continue;
    await app.openFromMenu(opens);
    await app.isAt(opens === 'AppHomePage' ? 'Content' : opens);
    await shows(LOADED[opens]);
    if (opens !== 'AppHomePage') await isLedTo(LOADED[opens]);
  }
}

/** The button for a live session's code is dim without one, also once it has faded under a finger. */
export async function tryCode(app: App): Promise<void> {
  await app.openFromMenu('LiveSessionListMenu');
  await type(/code/, 'unknown');
  const button = await control('Start');
  await press('Start');
  const looks = (opacity: number) =>
    appears(() => pathTo(button).map(opacityOf).at(-1) === opacity, `A button of opacity ${opacity}`, 3000);
  await type(/code/, '');
  await looks(0.45);
  await type(/code/, 'unknown');
  await looks(1);
}

/** An iPhone's. What it uncovers is the home, while the page was opened from the side menu. */
export async function swipeBack(app: App): Promise<void> {
  await app.openFromMenu('AuthorList');
  await press(/^Ivo Kessler/);
  await app.isAt('AuthorDetail');
  await drag('Back', 360);
  await app.isAt('AuthorList');
}

/** Android's: a quick finger scrolls the sheet's list, and elsewhere takes the sheet along. */
export async function swipeInSheet(app: App): Promise<void> {
  await app.goHome();
  await press('Explore');
  await press(/^Filters/);
  const [list, button] = [await control(/^Learning types/), await control('Apply')];
  const dragsSheet = (from: View) => winsFingers(from, 1, [60, 90]);
  await appears(() => dragsSheet(button), 'A sheet that follows a finger');
  if (dragsSheet(list)) throw new Error('The sheet has taken the finger from its list');
  await press('Apply');
}

export async function askForSupport(): Promise<void> {
  await press('menu.button');
  await press('Support request');
  await appears(() => handedOver.at(-1)?.startsWith('mail '), 'A mail');
  system.hasMailApp = false;
  await press('Support request');
  await appears(() => handedOver.at(-1)?.startsWith('alert Could not send mail'), 'The address instead');
}

/** The session's room counts its people over a socket. */
export async function joinByScan(app: App): Promise<void> {
  await appears(() => Object.keys(app.state().lessonSession.lessonSessions).length > 0, 'The live sessions');
  forbidden.add('Camera');
  await app.openFromMenu('Scanner');
  await shows('Camera');
  await press('Open settings');
  await appears(() => handedOver.includes('settings'), 'The settings');
  setAppState('background');
  forbidden.delete('Camera');
  setAppState('active');
  await press('Validate permissions');
  const camera = await appears(() => viewOf(CAMERA, (props) => !!props.barcodeScannerEnabled), 'The scanner');
  await appears(() => {
    send(camera, 'topBarcodeScanned', { type: 'qr', data: 'LEADS' });
    return texts().includes('You now have access to this live session');
  }, 'The session of the code');
  await press('Start');
  await shows('1 connected users');
  setAppState('background');
  await appears(() => restsFor() > 300, 'A drawing that rests with the app');
  setAppState('active');
  await press('Close');
  await press('Yes');
  await appears(() => !texts().includes('connected users') && !viewOf(CAMERA), 'The way out');
}
