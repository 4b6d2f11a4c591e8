/** What a learner makes with the phone's camera. */
import type { getTipAssets } from '../../../packages/core/src/tips/film/assets';
import { CAMERA, picker } from '../pictures';
import { players } from '../players';
import { appears, control, press, shows, type, viewOf } from '../surface';
import { keptAwake, setAppState } from '../system';
import type { App } from './app';

/**
 * filmTip types this title into its draft; publishTip opens the draft by it and looks for it among
 * the published tips, so filmTip has to run first.
 */
const TITLE = 'Filmed on a phone';

export async function filmTip(app: App): Promise<void> {
  await app.openFromMenu('TipsEditListMenu');
  await press('New tip');
  await press('Create video tips');
  await shows('Microphone');
  await press('Validate permissions');
  await appears(() => viewOf(CAMERA), 'The camera');
  await press('Switch the camera');
  // Two rounds for two clips: the count further down throws on any other number.
  for (const _clip of [1, 2]) {
    await press(/^Press the button to/);
    await appears(() => keptAwake.size > 0, 'A screen that stays on');
    await press(/^Click to stop/);
    // `control` waits until the button is enabled and at rest, and leaves it unpressed.
    await control('Back to the camera');
    await appears(() => [...players].some(({ playing }) => playing), 'The clip that plays');
  }
  await press('Validate');
  await app.isAt('TipsEditHome');
  await appears(() => !viewOf(CAMERA), 'The end of the camera');
  const [draft] = Object.values(app.state().memberTips.tempTips);
  const clips = app.exported<typeof getTipAssets>('getTipAssets')(draft);
  if (clips.length !== 2) throw new Error(`${clips.length} clips of 2`);
  await press(/^Content/);
  await type(/Title/, TITLE);
  await type(/Content/, 'At the counter.');
  // `type` returns once its events are sent, so this waits until the store holds the text before
  // goHome leaves the form.
  await appears(
    () => JSON.stringify(app.state().memberTips.tempTips).includes('At the counter.'),
    'The draft',
  );
  await app.goHome();
}

export async function publishTip(app: App): Promise<void> {
  await app.openFromMenu('TipsEditListMenu');
  await press(TITLE);
  await app.isAt('TipsEditHome');
  await press(/^Content/);
  await press("I'm done!");
  await press('Publish the tip');
  await appears(() => JSON.stringify(app.state().memberTips.tips).includes(TITLE), 'The published tip');
  // Both sets have to be empty at the same moment: a player or a wake tag that stays behind fails
  // the story after 30 seconds.
  await appears(() => players.size === 0 && keptAwake.size === 0, 'The release of player and screen');
}

/** The phone ends the app as soon as its camera is open. */
export async function loseApp(app: App): Promise<void> {
  await app.openFromMenu('Progression');
  await press('Complete my profile');
  await press('Change the picture');
  // Has to be set before the next press, which leads the app to the picker.
  picker.endsApp = true;
  await press('Take a picture');
  setAppState('background');
}

/** With a picture that was taken before, if the phone has kept one. */
export async function changePicture(app: App, isTaken = false): Promise<void> {
  await app.openFromMenu('Progression');
  await press('Complete my profile');
  // Read before the picker is used, as the last step waits for a value that differs. Without a
  // picture this is undefined, and any first address passes.
  const before = app.state().userProfile.fields?.thumbnail_url;
  if (!isTaken) {
    await press('Change the picture');
    await press('Take a picture');
  }
  // Waited for, not pressed. With `isTaken` no step here has taken a picture, so it has to turn up
  // by itself.
  await control('Remove the picture');
  await press('Close');
  await appears(() => app.state().userProfile.fields?.thumbnail_url !== before, 'The new picture');
}
