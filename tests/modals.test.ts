/*
 * Tests the modals, sheets and filters of the gallery pages, where a button opens a control and a
 * label beside it shows what the control called back with. Most checks compare that label, read
 * through answers(), after the control is used by mouse, keyboard, drag or back button. A dash
 * means that nothing has been called back yet. Much of the care goes into double presses and
 * focus, where one press too many could reach the page beneath. Results that come after an
 * animation are polled, not read once.
 */
import type { Locator, Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { pressTwice } from './finger';
import { openApp } from './openApp';

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

/** What the control that a button of the gallery opens has called back with. */
const answers = (page: Page, name: string) => page.getByLabel(`Answers of ${name}`, { exact: true });

test('a confirmation answers once, and is all that can be reached while it is open', async () => {
  const { page } = await openApp({ path: '/gallery/modals' });
  await press(page, 'Delete');
  const modal = page.getByRole('dialog', { name: 'Delete this video sequence?' });
  await modal.waitFor();
  const reached = new Set<string>();
  // Six presses go round the two buttons more than once, so a way out to the page beneath would
  // show. The set keeps each text once, in the order first reached.
  for (let i = 0; i < 6; i++) {
    await page.keyboard.press('Tab');
    const focused = page.locator(':focus');
    // The focus can be on no element of the page at times, and asking for its text would then wait
    // in vain.
    if ((await focused.count()) > 0) reached.add((await focused.textContent()) ?? '');
  }
  expect([...reached]).toEqual(['Cancel', 'Delete']);
  await modal.getByRole('button', { name: 'Delete' }).dblclick();
  await modal.waitFor({ state: 'detached' });
  expect(await answers(page, 'Delete').textContent()).toBe('confirmed');
  // The focus returns to the button that opened the modal, which bears the same word as the one
  // just pressed.
  await expect.poll(() => page.locator(':focus').textContent()).toBe('Delete');

  // The back button answers the question instead of leaving the page behind it.
  await press(page, 'Delete');
  await modal.waitFor();
  await page.goBack();
  await expect.poll(() => answers(page, 'Delete').textContent()).toBe('closed');
});

// The double press is tried without a gap and with one of 150, as the second press may meet the
// control at different moments of its opening. Paint answers 'null' because it is chosen from the
// start, and pressing it clears it; had the double press already touched it, the answer would
// differ.
test.each([
  { on: 'modals', opener: 'Delete', apart: 0, use: 'button', name: 'Delete', answer: 'confirmed' },
  { on: 'modals', opener: 'Choose of 16', apart: 150, use: 'radio', name: 'English', answer: 'English' },
  {
    on: 'filters',
    opener: 'Change the category',
    apart: 150,
    use: 'checkbox',
    name: 'Paint',
    answer: 'null',
  },
] as const)('a double press on $opener opens, and neither closes nor chooses', async (it) => {
  const { page } = await openApp({ path: `/gallery/${it.on}` });
  const opener = page.getByRole('button', { name: it.opener, exact: true });
  await pressTwice(opener, it.apart);
  await page.getByRole('dialog').getByRole(it.use, { name: it.name, exact: true }).last().click();
  await expect.poll(() => answers(page, it.opener).textContent()).toBe(it.answer);
});

test('a double press that closes a modal presses nothing that lies beneath', async () => {
  const { page } = await openApp({ path: '/gallery/modals' });
  const opener = page.getByRole('button', { name: 'Ask for permissions', exact: true });
  const quit = page.getByRole('dialog').getByRole('button', { name: 'Quit' });
  // Gives the height of a control's middle on the screen, rounded so that two places can be
  // compared exactly.
  const middle = async (control: Locator) => {
    const { y = 0, height = 0 } = (await control.boundingBox()) ?? {};
    return Math.round(y + height / 2);
  };
  await opener.click();
  // The place of Quit can be measured only while the modal is open, so it is opened and closed
  // once before the real try.
  const place = await middle(quit);
  await quit.click();
  await quit.waitFor({ state: 'detached' });
  await opener.hover();
  // Scrolls the opener to where Quit will appear. With the opener at 500 and Quit at 300 the wheel
  // turns by 200, and a second press that fell through would then hit the opener and open the
  // modal again.
  await page.mouse.wheel(0, (await middle(opener)) - place);
  await expect.poll(() => middle(opener)).toBe(place);

  await opener.click();
  await pressTwice(quit);
  await expect.poll(() => answers(page, 'Ask for permissions').textContent()).toBe('quit');
  expect(await quit.count()).toBe(0);
  // The next press counts again.
  await opener.click();
  await quit.waitFor();
});

test('a question that takes the place of another can be answered too', async () => {
  const { page } = await openApp({ path: '/gallery/modals' });
  await press(page, 'Confirm twice');
  await page.getByRole('dialog', { name: 'Leave this capsule?' }).waitFor();
  await press(page, 'Validate');
  // Both questions have a button Validate. Waiting for the second by its name keeps the next press
  // from landing on the first.
  await page.getByRole('dialog', { name: 'Even without your last answers?' }).waitFor();
  await press(page, 'Validate');
  await expect.poll(() => answers(page, 'Confirm twice').textContent()).toBe('confirmed twice');
});

test('long answers share the width of a small phone', async () => {
  const { page } = await openApp({ path: '/gallery/modals' });
  await page.setViewportSize({ width: 320, height: 844 });
  await press(page, 'Confirm at length');
  // all() takes what is there without waiting, so the last button has to be present first.
  await page.getByRole('dialog').getByRole('button').last().waitFor();
  const [cancel, confirm] = await page.getByRole('dialog').getByRole('button').all();
  await expect.poll(async () => (await cancel?.boundingBox())?.x).toBe(20);
  // The right edge is at 300, which leaves 20 of the 320 pixels free, as much as on the left.
  const { x = 0, width = 0 } = (await confirm?.boundingBox()) ?? {};
  expect(x + width).toBe(300);
});

test('a long list is searched by any part of a name', async () => {
  const { page } = await openApp({ path: '/gallery/modals' });
  await press(page, 'Choose of 15');
  await page.getByRole('radio', { name: 'English', checked: true }).waitFor();
  // Fifteen choices come without a search field; the list of sixteen below has one.
  expect(await page.getByRole('searchbox').count()).toBe(0);
  await page.keyboard.press('Escape');
  await expect.poll(() => answers(page, 'Choose of 15').textContent()).toBe('closed');

  await press(page, 'Choose of 16');
  // Matches in the middle of Italiano and regardless of capitals.
  await page.getByRole('searchbox').fill('LIA');
  await expect.poll(() => page.getByRole('radio').allTextContents()).toEqual(['Italiano']);
  await page.getByRole('radio').click();
  await expect.poll(() => answers(page, 'Choose of 16').textContent()).toBe('Italiano');
});

test('who does not get a permission may try again or quit', async () => {
  const { page } = await openApp({ path: '/gallery/modals' });
  await press(page, 'Ask for permissions');
  await press(page, 'Validate permissions');
  // Which of the two buttons follows depends on how the browser answers the request, so either is
  // accepted; Quit must work in both cases.
  await page.getByRole('button', { name: /Validate permissions|Open settings/ }).waitFor();
  await press(page, 'Quit');
  await expect.poll(() => answers(page, 'Ask for permissions').textContent()).toBe('quit');
});

test('a sheet closes when it is dragged down by more than a third', async () => {
  const { page } = await openApp({ path: '/gallery/sheets', size: 'desktop' });
  await press(page, 'Open a sheet');
  const text = page.getByText('Drag me down');
  // Takes hold 30 pixels inside the text and lets go at the given distance from that point. The
  // stop after 30 pixels is on the way and does not add to the distance.
  const drag = async (distance: number) => {
    const { x = 0, y = 0 } = (await text.boundingBox()) ?? {};
    await page.mouse.move(x + 30, y + 30);
    await page.mouse.down();
    await page.mouse.move(x + 30, y + 60);
    await page.mouse.move(x + 30, y + 30 + distance);
    await page.mouse.up();
  };
  await text.hover();
  // It has come to rest.
  const top = async () => Math.round((await text.boundingBox())?.y ?? 0);
  await expect.poll(top).toBe(900 - 260 + 25);
  // A third of 260 is about 86.67. 86 pixels stay below it and the sheet returns to its place, 87
  // go beyond it and close the sheet.
  await drag(86);
  await expect.poll(top).toBe(900 - 260 + 25);
  expect(await answers(page, 'Open a sheet').textContent()).toBe('–');
  await drag(87);
  await expect.poll(() => answers(page, 'Open a sheet').textContent()).toBe('swiped');
});

test('who closes a window by key is back at the button that opened it, and finds it again', async () => {
  const { page } = await openApp({ path: '/gallery/sheets' });
  const opener = page.getByRole('button', { name: 'Open a sheet', exact: true });
  const hasFocus = () => opener.evaluate((element) => element === document.activeElement);
  await opener.press('Enter');
  await page.getByText('Drag me down').waitFor();
  // The window hears keys from the moment it has the focus.
  await expect.poll(hasFocus).toBe(false);
  await page.keyboard.press('Escape');
  await expect.poll(hasFocus).toBe(true);
  // One step away and one back show that the button has kept its place in the tab order, not just
  // the focus.
  await page.keyboard.press('Tab');
  expect(await hasFocus()).toBe(false);
  await page.keyboard.press('Shift+Tab');
  expect(await hasFocus()).toBe(true);
});

test('a chosen picture gets the size asked for; a cancelled choice changes nothing', async () => {
  const { page } = await openApp({ path: '/gallery/sheets' });
  await press(page, 'Choose a picture');
  const chooser = async () => {
    // The wait for the chooser is set up before the press that opens it, or the event could be
    // missed.
    const [asked] = await Promise.all([
      page.waitForEvent('filechooser'),
      press(page, 'Import from the gallery'),
    ]);
    return asked;
  };
  // An empty list stands for a choice that is cancelled: no answer may be called back.
  await (await chooser()).setFiles([]);
  expect(await answers(page, 'Choose a picture').textContent()).toBe('–');
  await (await chooser()).setFiles('packages/mobile-components/src/assets/images/imagepardefault-lesson.jpg');
  await expect.poll(() => answers(page, 'Choose a picture').textContent()).toBe('300 × 200');
  const picture = page.getByAltText('The chosen picture');
  // naturalWidth is the picture's own size, whatever size it is shown at, and is 0 until it has
  // loaded; hence the poll.
  await expect
    .poll(() => picture.evaluate((image) => image instanceof HTMLImageElement && image.naturalWidth))
    .toBe(300);
});

test('a chosen filter value is cleared when it is pressed again', async () => {
  const { page } = await openApp({ path: '/gallery/filters' });
  await press(page, 'Change the category');
  const modal = page.getByRole('dialog');
  await modal.getByRole('checkbox', { name: 'All categories (7)', checked: false }).waitFor();
  // Paint is chosen at the start and the entry for all categories is not. Pressing Paint again
  // clears the value, which is called back as null.
  await modal.getByRole('checkbox', { name: 'Paint', checked: true }).click();
  await expect.poll(() => answers(page, 'Change the category').textContent()).toBe('null');
});
