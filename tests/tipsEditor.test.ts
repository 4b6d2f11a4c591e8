/*
 * Takes an author's tips through the list and the editor in a browser page and checks both ends:
 * what the list shows under its section titles, and what the device or the server holds
 * afterwards. Each test opens its own app, reaches the editor with the helpers from tipsEditor and
 * polls for results, since storing and sending end some time after the click. An edited tip lives
 * on the device as a working copy until it is published, deleted or discarded, so the sections and
 * workingCopies are checked side by side. The tests that use the server end by expecting no
 * complaints from it.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { pressTwice } from './finger';
import { button, expectPage, field } from './login';
import { openApp } from './openApp';
import { choose, verdict } from './quizzes';
import { dataFetched } from './settings';
import { documents, openOwnTips, pickCover, startTip, workingCopies } from './tipsEditor';
import { comeBackAfter } from './visibility';

const UPLOADING = 'Files upload in progress...';
/**
 * sectionOf compares whole lines of the page with these titles, so they must equal the displayed
 * text exactly.
 */
const SECTIONS = ['Draft', 'Online', 'Pending validation', 'Refused'];

/**
 * A string name matches a part of the accessible name and ignores case, so a line is still found
 * when more than the title is written on it.
 */
const line = (page: Page, title: string) => page.getByRole('button', { name: title });

/** The title of the list's section that holds the tip. */
const sectionOf = async (page: Page, title: string) => {
  const lines = (await page.locator('body').innerText()).split('\n');
  // The last line equal to the title counts, and the nearest section title above it wins: in
  // Draft, A, Online, B the title B leaves Draft, A, Online, which gives Online. A title that is
  // not there gives -1; raised to 0 it makes an empty slice and undefined, where a bare -1 would
  // cut off just the last line and return a wrong section.
  return lines.slice(0, Math.max(0, lines.lastIndexOf(title))).findLast((text) => SECTIONS.includes(text));
};

async function leave(page: Page, way: string) {
  await button(page, /^Menu/).click();
  await button(page, way).click();
}

test('an information tip is written without network, survives a restart, and goes out once its cover is up', async () => {
  const { page, server, goOffline, goOnline, restart } = await openApp({ as: 'learner' });
  // A function rather than a number, so that each poll counts the notes on the page anew.
  const missing = () => page.getByText('Required field').count();
  await openOwnTips(page);
  await line(page, 'Water before you open').waitFor();
  // The data has to be in before the network is cut, because the editing up to the last page then
  // runs offline.
  await dataFetched(page);
  await goOffline();
  await startTip(page, 'information');
  await expect.poll(missing).toBe(2);
  expect(await button(page, 'Next').isDisabled()).toBe(true);

  await field(page, 'Title').fill('Sow in trays');
  await pickCover(page);
  // The upload cannot end without network, so the notice has to appear and the tip must still be
  // editable.
  await page.getByText(UPLOADING).waitFor();
  await button(page, 'Add categories').click();
  // Three categories are ticked and one is taken out again, which is why the server must end up
  // with two.
  for (const name of ['Tools', 'Customers', 'Garden'])
    await page.getByRole('checkbox', { name, exact: true }).click();
  await button(page, 'Validate').click();
  await button(page, 'Delete CUSTOMERS').click();
  // The back button takes no focus from the field.
  await field(page, 'Content').pressSequentially('One seed a cel');
  await page.goBack();
  await expectPage(page, 'TipsEditListMenu');
  // Leaving right after the last key must not lose it: the working copy already holds the
  // unfinished sentence.
  await expect.poll(() => workingCopies(page)).toMatchObject([{ notion: { content: 'One seed a cel' } }]);

  // The network is still off, so the draft found after this restart can only come from the device.
  await restart();
  await openOwnTips(page);
  await expect.poll(() => sectionOf(page, 'Sow in trays')).toBe('Draft');
  await line(page, 'Sow in trays').click();
  expect(await field(page, 'Content').inputValue()).toBe('One seed a cel');
  await field(page, 'Content').fill('One seed a cell.');
  await button(page, 'Next').click();

  await page.getByRole('radio', { name: 'Multiple/single choice' }).click();
  await expect.poll(missing).toBe(5);
  await field(page, 'Your question').fill('One seed is enough?');
  await page.getByRole('switch', { name: 'Answer 3 is right' }).click();
  // Answer 3 was marked right under the other type. The mark does not carry over: the notice about
  // a missing correct answer appears until True is switched on.
  await page.getByRole('radio', { name: 'True/False' }).click();
  await page.getByText('A question must have at least one correct answer').waitFor();
  await page.getByRole('switch', { name: 'True' }).click();
  await expect.poll(missing).toBe(0);
  // No field is missing any more, yet the button stays locked, because the cover has not been
  // uploaded.
  expect(await button(page, "I'm done!").isDisabled()).toBe(true);

  // The count of 1 limits the refusal to one upload, so the cover gets up only if the app tries
  // again.
  server.disturb('PUT /uploads/*', { kind: 'refuse', status: 500 }, 1);
  await goOnline();
  // The click waits until the button is enabled, and so for the cover to be up. Going offline
  // before that would leave the button locked.
  await button(page, "I'm done!").click();
  await goOffline();
  await button(page, 'Publish the tip').click();
  // Published without network, the tip stays a draft, and it moves to Online without another press
  // once the network is back.
  await expect.poll(() => sectionOf(page, 'Sow in trays')).toBe('Draft');
  await goOnline();
  await expect.poll(() => sectionOf(page, 'Sow in trays')).toBe('Online');

  const sent = server.received('PUT /member/tips/*');
  const tip = server.state.content.tips.find(({ notion }) => notion.name === 'Sow in trays');
  // Exactly one request: coming back online must not send the tip twice.
  expect(sent).toHaveLength(1);
  expect(tip).toMatchObject({
    _categoryIds: { length: 2 },
    notion: { content: 'One seed a cell.', quizz: { questions: [{ type: 'truefalse' }] } },
  });
  // The picture is fetched from outside the app, which proves that the tip names an address others
  // can load and not a file on the author's device.
  const cover = await (await fetch(tip?.notion.icons?.[0].url ?? '')).blob();
  expect(cover.type).toBe('image/png');

  const { page: reader } = await openApp({ as: 'second learner' });
  await reader.getByRole('tab', { name: 'For me' }).waitFor();
  // The id goes in as an argument because the function runs in the browser, where variables of the
  // test do not exist.
  await reader.evaluate((cid) => meridane.getDispatch()(meridane.actions.goToViewTip(cid)), tip?.cid ?? '');
  await reader.getByTestId('tip.cube').getByText('One seed a cell.').waitFor();
  await button(reader, 'Next').click();
  await choose(reader, 'True');
  await verdict(reader, 'Correct answer').waitFor();
  expect(server.complaints()).toEqual([]);
});

test('drafts are filtered, selected and deleted with their files; a refused tip is sent again', async () => {
  const { page, server, restart } = await openApp({ as: 'learner' });
  await openOwnTips(page);
  for (const title of ['First draft', 'Second draft']) {
    await startTip(page, 'information');
    await pickCover(page);
    await field(page, 'Title').fill(title);
    await leave(page, 'Back to drafts');
  }
  await button(page, 'All my tips').click();
  await page.getByRole('radio', { name: 'My video tips' }).click();
  await expect.poll(() => sectionOf(page, 'A box in three moves')).toBe('Pending validation');
  // Under the video filter neither the drafts nor the button to select them may be left; `or`
  // joins both locators, so one count of 0 covers the two.
  expect(await line(page, 'First draft').or(button(page, 'Select drafts')).count()).toBe(0);
  await button(page, 'My video tips').click();
  await page.getByRole('radio', { name: 'My information tips' }).click();

  // Holding the press for 900 ms selects the line; a short click would open the tip in the editor.
  await line(page, 'First draft').click({ delay: 900 });
  await page.getByText('1 selected element').waitFor();
  await button(page, 'Delete').click();
  await button(page, 'Cancel').click();
  await button(page, 'Select all').click();
  await page.getByText('2 selected elements').waitFor();
  // One picture for each draft. Cancelling the deletion before must have left both files and the
  // selection alone.
  expect(await documents(page, /png$/)).toHaveLength(2);
  await button(page, 'Delete').click();
  await button(page, 'Validate').click();
  // The files are polled for, since they disappear some time after the confirmation.
  await expect.poll(() => documents(page, /png$/)).toEqual([]);
  expect(await workingCopies(page)).toEqual([]);

  // What colleagues don't have of an online tip is said, and can be taken back.
  await line(page, 'Water before you open').click();
  await field(page, 'Title').fill('Water at');
  await button(page, 'Next').click();
  await leave(page, 'Back to drafts');
  // The list shows the author's changed title, but the section stays Online because the published
  // tip still exists.
  await expect.poll(() => sectionOf(page, 'Water at')).toBe('Online');
  await page.getByText('Unpublished changes').waitFor();
  await button(page, /^Discard the changes/).click();
  await button(page, 'Validate').click();
  await line(page, 'Water before you open').waitFor();
  // Discarding brings the published title back and must also remove the working copy, or the
  // change would return.
  expect(await workingCopies(page)).toEqual([]);

  // The modal of an app that was killed does not come back over the next tip.
  await line(page, 'Stack the paint five high').click();
  await button(page, 'Next').click();
  await button(page, "I'm done!").click();
  await button(page, 'Publish the tip').waitFor();
  // Refuses the member's tips until `mend` is called, so the list after the restart has to be
  // built without a fresh answer. Meanwhile the server's configurations begin to require
  // validation, which changes the last button from publishing to submitting.
  const mend = server.disturb('GET /member/tips', { kind: 'refuse', status: 500 });
  for (const { design } of server.state.content.configurations)
    Object.assign(design, { tipsRequireValidation: true });
  await restart();
  await openOwnTips(page);
  await expect.poll(() => sectionOf(page, 'Stack the paint five high')).toBe('Refused');
  mend();
  await line(page, 'Stack the paint five high').click();
  await field(page, 'Title').fill('Stack the paint three high');
  await button(page, 'Next').click();
  await button(page, "I'm done!").click();
  await button(page, 'Submit for validation').click();
  await expect.poll(() => sectionOf(page, 'Stack the paint three high')).toBe('Pending validation');

  // An editor that the feed has opened leads back there.
  await page.evaluate(() =>
    meridane.getDispatch()(meridane.actions.goToEditTips({ tipsType: 'information', sourcePage: 'flux' })),
  );
  await button(page, 'Quit').click();
  await expectPage(page, 'Flux');
  expect(server.complaints()).toEqual([]);
});

test('a double press goes on by one step or opens a sheet, the back button returns by one, and a chooser leads back to its button', async () => {
  const { page, server } = await openApp({ as: 'learner' });
  await openOwnTips(page);
  await line(page, 'Water before you open').waitFor();
  // The second half would press what the sheet brings under the finger.
  await pressTwice(button(page, 'New tip'), 150);
  // Hovering succeeds only when the entry is visible and not covered, so it proves that the sheet
  // is open without pressing anything in it.
  await button(page, 'Create information tips').hover();
  await page.goBack();
  await line(page, 'Water before you open').click();
  await field(page, 'Title').waitFor();
  await pressTwice(button(page, 'Add categories'), 150);
  await button(page, 'Validate').press('Enter');
  // Closing the chooser must put the focus back on the button that opened it, or keyboard users
  // lose their place.
  await expect.poll(() => page.locator(':focus').textContent()).toBe('Add categories');
  // The second half would close the sheet by a touch beside it.
  await pressTwice(button(page, 'Replace the image'));
  // The wait has to start before the click; the event could otherwise pass unnoticed.
  await Promise.all([page.waitForEvent('filechooser'), button(page, 'Import from the gallery').click()]);
  await page.goBack();
  await button(page, 'Import from the gallery').waitFor({ state: 'detached' });
  await pressTwice(button(page, 'Next'));
  await button(page, "I'm done!").waitFor();
  // The second press must not reach the button that takes Next's place, which would already open
  // the publishing step.
  expect(await button(page, 'Publish the tip').count()).toBe(0);
  await page.goBack();
  await expectPage(page, 'content');
  await page.goBack();
  await expectPage(page, 'TipsEditListMenu');
  expect(server.complaints()).toEqual([]);
});

test('what the author has published on another device is there when the app is taken up again', async () => {
  const { page, server } = await openApp({ as: 'learner' });
  await openOwnTips(page);
  await line(page, 'From the pallet to the rose bed').waitFor();
  // Changing the server's own record stands in for a publication from elsewhere: this app has sent
  // nothing and knows only the old name.
  const tip = server.state.content.tips.find(
    ({ notion }) => notion.name === 'From the pallet to the rose bed',
  );
  if (!tip) throw new Error('The sample lacks the tip');
  const [film] = tip.notion.video ?? [];
  // The cover lies on the other device.
  const video = [{ ...film, coverImageUrl: '/there/cover.jpg' }];
  Object.assign(tip, { notion: { ...tip.notion, name: 'From the lorry to the rose bed', video } });
  await comeBackAfter(page, 600);
  const cover = line(page, 'From the lorry to the rose bed').locator('img');
  // naturalWidth stays 0 for a picture that fails to load, so a value above 0 proves that a real
  // cover is shown although the given path leads to another device.
  await expect.poll(() => cover.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBeGreaterThan(0);
  expect(server.complaints()).toEqual([]);
});

test('an information tip goes with its editor unless something was entered', async () => {
  const { page } = await openApp({ as: 'learner' });
  await openOwnTips(page);
  await line(page, 'Water before you open').waitFor();
  await startTip(page, 'information');
  await field(page, 'Title').waitFor();
  await leave(page, 'Back to drafts');
  await line(page, 'Water before you open').waitFor();
  // Opening the editor alone must leave nothing behind, neither a line in the list nor a working
  // copy.
  expect(await workingCopies(page)).toEqual([]);

  // Not even the pause after the last letter has passed.
  await startTip(page, 'information');
  await field(page, 'Title').fill('Ladders');
  await page.goBack();
  await line(page, 'Ladders').waitFor();
  // The array has to match in length too, so there is exactly one working copy, with the title
  // typed just before going back.
  expect(await workingCopies(page)).toMatchObject([{ notion: { name: 'Ladders' } }]);
});
