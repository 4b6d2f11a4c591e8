/*
 * Records a clip of 10 s and one of 60 s, and for each measures five seconds of recording and then
 * the way from validating to the route `TipsEditHome`. Each turn ends at home, so the next one
 * enters the editor from there.
 */
import type { Scenes } from '../scenes';

/** Recording clips with the browser's test picture, and making their pictures. */
export const scenes: Scenes = {
  lessons: [20],
  async play({ page, measure }) {
    const press = (name: string | RegExp) => page.getByRole('button', { name }).click();
    const framed = async () => {
      await press('Validate');
      await page.waitForFunction(() => meridane.getCurrentRoute()?.name === 'TipsEditHome', null, {
        timeout: 120_000,
      });
    };
    await page.context().grantPermissions(['camera', 'microphone']);
    for (const seconds of [10, 60]) {
      await page.evaluate(() => meridane.getDispatch()(meridane.actions.goToEditTips()));
      await press(/^Press the button/);
      await page.waitForTimeout(2500);
      // The slowdown given here replaces that of the run, since `perform` spreads a step's demands
      // last.
      const drawn = { slowdown: 1, components: { Recorder: 6, RecordingSequenceBar: 6 } };
      await measure('five seconds are recorded', () => page.waitForTimeout(5000), drawn);
      // 2.5 s and 5 s have been waited already, so 2.5 s remain for the clip of 10 s and 52.5 s
      // for that of 60 s.
      await page.waitForTimeout((seconds - 7.5) * 1000);
      await press(/^Click to stop/);
      await press('Back to the camera');
      // The longer clip may take no longer for each picture.
      await measure(`a clip of ${seconds} s is framed`, framed, { took: seconds * 300, slowdown: 1 });
      await page.evaluate(() => meridane.getDispatch()(meridane.actions.goToHome()));
    }
  },
};
