/** The ways in. */
import type { EditionConfig, LoginType } from '../../../packages/core/src/config/records';
import { sampleContent } from '../../../server/src/content/sample';
import type { Person } from '../../../server/src/content/types';
import { isIos, play } from '../arguments';
import { mayLoad } from '../documents';
import type { Bundle } from '../modules';
import { ask } from '../network';
import { BUILT_IN_SERVER, GOOGLE_CLIENT } from '../release';
import { send } from '../renderer';
import { appears, control, controls, field, press, type, viewOf } from '../surface';
import { pickDate, pressBackButton, said, setKeyboard, system, webData } from '../system';
import { inEnglish } from '../texts';
import type { App } from './app';
import { homeAppearsIn } from './languages';
import { losePage } from './lostPages';

/**
 * Stops with the password typed but not sent and the keyboard still up. The caller presses Login,
 * and can thus try a wrong password first or start a clock right before the press.
 */
export async function enterPassword({ login, password }: Person): Promise<void> {
  await press('I am not a collaborator');
  await type(/mail/i, login);
  setKeyboard(300);
  await press('Confirm');
  await type(/password/i, password);
}

/**
 * What was spoken goes through inEnglish first, so the comparison with the English text also holds
 * when the app runs in another language.
 */
const refusals = () => said.flatMap(inEnglish).filter((text) => text === 'Invalid password / email').length;

/** At the second attempt. */
export async function logInByPassword(person: Person): Promise<void> {
  await enterPassword({ ...person, password: 'a wrong one' });
  await press('Login');
  // The count itself is the condition: 0 lets the wait go on, and the first refusal ends it.
  await appears(refusals, 'A spoken refusal');
  await type(/password/i, person.password);
  await press('Login');
  setKeyboard(0);
  await homeAppearsIn(play.language);
  // Counted only after the home has appeared, when a late repetition would be in as well. The
  // wrong password accounts for 1; a 2 means that it was said again.
  if (refusals() > 1) throw new Error('The refusal was spoken twice');
}

const alternate = (loginType: LoginType) => ({ loginKey: loginType, loginType, loginBtnStyles: {} });

/**
 * Object.assign writes into the existing loginConfig: settings that aren't named here stay, while
 * a named one such as alternateLogins is replaced as a whole.
 */
export const addLogins = (bundle: Bundle): void =>
  bundle.amend<EditionConfig>('EDITION_CONFIG', ({ overrides }) =>
    Object.assign(overrides?.loginConfig ?? {}, {
      alternateLogins: [alternate('ext-data'), alternate('google')],
      validateFields: [{ name: 'birthday', fieldType: 'date' }],
      iosClientId: GOOGLE_CLIENT,
      webClientId: 'web',
    }),
  );

/** Of an edition that has no Google client. Only Android's sign-in does without. */
export const offerGoogle = (bundle: Bundle): void =>
  bundle.amend<EditionConfig>('EDITION_CONFIG', ({ overrides }) =>
    Object.assign(overrides?.loginConfig ?? {}, { alternateLogins: [alternate('google')] }),
  );

/**
 * The other button is awaited first, because a missing Google button means something only once the
 * page is drawn.
 */
export async function expectGoogle(isThere: boolean): Promise<void> {
  await control('I am a collaborator');
  if (controls().includes('login.googleButtonText') !== isThere) throw new Error(`Controls: ${controls()}`);
}

export async function tryBirthday(): Promise<void> {
  const open = async () => send(await field(/birthday/), 'topFocus', {});
  const showsDate = (date: RegExp) =>
    appears(() => viewOf(/TextInput/, ({ text }) => date.test(String(text))), `The date ${date}`);
  await press('login.ext-dataButtonText');
  await open();
  // On an iPhone the first round confirms the wheels untouched, which must already give some date.
  // The second round turns them before confirming.
  if (isIos) {
    await press(/^ok$/i);
    await showsDate(/^\d/);
    await open();
    const wheels = await appears(() => viewOf('RNDateTimePicker'), 'The wheels of a date');
    const { date, timeZoneName } = wheels.props;
    send(wheels, 'topChange', { timestamp: pickDate(Number(date), timeZoneName), utcOffset: 0 });
    await press(/^ok$/i);
  }
  // Both systems must end with this date; on Android it has to follow from opening the field
  // alone. The anchors keep out longer texts such as 15/3/2001.
  await showsDate(/^5\/3\/2001$/);
  if (isIos) await press('login.arrowback');
  else pressBackButton();
  await appears(() => !viewOf(/TextInput/), 'The first step');
}

export async function logInByGoogle({ login }: Person): Promise<void> {
  // Set before the press, so that the account is there when the sign-in asks for it.
  system.googleAccount = login;
  await press('login.googleButtonText');
  await homeAppearsIn(play.language);
}

export async function logOut(app: App): Promise<void> {
  await app.openFromMenu('Settings');
  await press('Log out');
  await app.isAt('Login');
  await appears(() => webData.clearings > 0, 'Web views that know nobody');
}

/** The web view is played as far as the organisation's page goes: it sends the form, and follows where that leads. */
export async function signOn(role: string): Promise<void> {
  await press('I am a collaborator');
  // The page is lost once on purpose. The messages below go to the view that losePage gives, which
  // on Android is a new one.
  const page = await losePage(await appears(() => viewOf('RNCWebView'), 'The sign-on page'));
  if (isIos) {
    const frame = { url: 'about:srcdoc', isTopFrame: false, lockIdentifier: 1 };
    send(page, 'topShouldStartLoadWithRequest', frame);
    // The app's answer is filed under the request's lockIdentifier, so the wait looks for it there
    // and ends only when the frame is allowed.
    await appears(() => mayLoad.get(frame.lockIdentifier), 'A frame that its page has filled');
  }
  const person = sampleContent().people.find((each) => each.role === role);
  // The story sends the form in place of the web view and needs only the location header, the
  // address to which the page would be led.
  const { headers } = await ask(`${BUILT_IN_SERVER}/sign-on`, {
    method: 'POST',
    headers: { 'content-type': 'application/x-www-form-urlencoded' },
    body: `person=${person?.profile._id}`,
  });
  const url = BUILT_IN_SERVER + headers.location;
  // An iPhone asks the app before it loads an address, while Android reports that loading has
  // begun, so the same address arrives by different events.
  send(page, isIos ? 'topShouldStartLoadWithRequest' : 'topLoadingStart', { url, isTopFrame: true });
  await homeAppearsIn(play.language);
}
