/*
 * Writes a choice question through the form and measures two things: typing it, and what is drawn
 * while an upload reports its progress. The size of the stored state's file is read before and
 * after the typing, to print how much it grew. The upload comes last, because it needs the tip
 * that the form has begun.
 */
import type { Page } from 'playwright-core';
import type { Scenes } from '../scenes';

const QUESTION = 'Which bud counts?';

/** Bytes in the file of the stored state, once all is written. */
const storedBytes = (page: Page) =>
  page.evaluate(async () => {
    // Saving first brings the file up to date; otherwise its size could lag behind the state.
    await meridane.save();
    const documents = await (await navigator.storage.getDirectory()).getDirectoryHandle('documents');
    const file = await (await documents.getDirectoryHandle('persistStore')).getFileHandle('persist-root');
    return (await file.getFile()).size;
  });

/** Plays ten reports of an upload of the tip that is open. */
const reportProgress = (page: Page) =>
  page.evaluate(async () => {
    const dispatch = meridane.getDispatch();
    // Takes the first key, so the tip being written must come first in `tempTips`.
    const [tipCid] = dispatch((_, getState) => Object.keys(getState().memberTips.tempTips));
    const sourceFilePath = '/documents/played.jpg';
    dispatch({ type: 'CREATE_TIP_FILE_UPLOAD', data: { sourceFilePath, tipCid, type: 'notion-image' } });
    for (let progress = 10; progress <= 100; progress += 10) {
      dispatch({ type: 'UPLOAD_PROGRESS', data: { sourceFilePath, progress } });
      // Waiting for a frame after each report keeps several of them from being drawn as one.
      await new Promise(requestAnimationFrame);
    }
  });

/** Writing a tip. */
export const scenes: Scenes = {
  lessons: [20, 2000],
  async play({ page, measure }) {
    await page.evaluate(() =>
      meridane.getDispatch()(meridane.actions.goToEditTips({ tipsType: 'information' })),
    );
    for (const name of ['Title', 'Content']) await page.getByRole('textbox', { name }).fill(name);
    await page.getByRole('button', { name: 'Next', exact: true }).click();
    await page.getByRole('radio', { name: 'Multiple/single choice' }).click();
    const question = page.getByRole('textbox', { name: 'Your question' });
    await question.fill('So. ');
    await page.waitForTimeout(2000);

    // Read after the first words and the pause, so that the difference leaves them out.
    const before = await storedBytes(page);
    await measure('a question is typed', () => question.pressSequentially(QUESTION), {
      same: ['took', 'drawn'],
    });
    console.log(`    ${(await storedBytes(page)) - before} bytes written for ${QUESTION.length} keystrokes`);

    const form = { QuestionEditor: 0, TipContentForm: 0, TipsEditStepsHeader: 0 };
    await measure('an upload reports ten times', () => reportProgress(page), { components: form });
  },
};
