/*
 * Drives the discussions window of a lesson in a browser page and compares what it shows with what
 * the test server has received and stored. The first tests post, like and reply while requests are
 * refused or held back, so that the state of an unsent message can be seen before it arrives. The
 * later ones follow drafts and begun replies through closing, restarting and changing lessons, and
 * then let colleagues' messages appear on the server. Steps within a test build on each other: a
 * post or draft left by one step is what a later step looks for.
 */
import { complaints, speakingUp } from '@meridane/server/content/additions/forum';
import { keyMachine } from '@meridane/server/content/additions/results';
import type { LearningServer } from '@meridane/server/server';
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { expectPage, openLesson } from './lessons';
import { holdBack } from './login';
import { openApp } from './openApp';
import { openMenuPage } from './settings';

const POST_DISCUSSION = 'POST /users/comments/discussions';
/**
 * The asterisk stands in the place of the discussion's id, so one pattern holds and counts what is
 * sent under any discussion, likes included.
 */
const POST_REPLY = 'POST /users/comments/discussions/*/comment';

const windowOf = (page: Page) => page.getByRole('dialog', { name: 'Discussions' });
/**
 * Playwright's locators are strict: filling or reading this fails if the window shows two text
 * boxes at once.
 */
const field = (page: Page) => windowOf(page).getByRole('textbox');
/**
 * Looks in the whole page, not just in the dialog. The text may be any part of the discussion, in
 * upper or lower case, so a test has to pick words that occur in one discussion alone.
 */
const thread = (page: Page, text: string) => page.getByTestId('discussion').filter({ hasText: text });
/**
 * Counts at once without waiting, so callers poll it. The name is the English one; after a change
 * of language this would find nothing.
 */
const marks = (page: Page) => page.getByRole('img', { name: 'Not sent yet' }).count();
/**
 * Exact names tell upper from lower case: "Send" and "send", which both occur below, are different
 * buttons.
 */
const press = (page: Page, name: string) => windowOf(page).getByRole('button', { name, exact: true }).click();
const commentsButton = (page: Page) => page.getByRole('button', { name: /^Discussions/ });

/**
 * Resolves when the button has been clicked, not when the server has the message. Whoever needs
 * the arrival has to poll for it.
 */
async function post(page: Page, text: string): Promise<void> {
  await field(page).fill(text);
  await press(page, 'Send');
}

/** What the server holds under a discussion, as "name: text". */
const answersTo = ({ state }: LearningServer, title: string) =>
  state.content.discussions
    .filter((each) => each.title === title)
    .map(({ comments }) => comments.map(({ userName, body }) => `${userName}: ${body ?? 'like'}`));

/** A page only sees that less of it is left. */
const showKeyboard = (page: Page, height: number) =>
  page.evaluate((height) => {
    // Shadows the browser's own height. It must be configurable, or the second call, which puts
    // the keyboard away with 0, would throw. In a window 800 high, a keyboard of 300 leaves 500.
    Object.defineProperty(visualViewport, 'height', { configurable: true, value: innerHeight - height });
    // A changed property tells nobody, so the event has to follow it, once the new height can be
    // read.
    visualViewport?.dispatchEvent(new Event('resize'));
  }, height);

test('a learner reads, likes, replies and posts, and a colleague sees it', async () => {
  const { page, server, close } = await openApp({ as: 'learner' });
  await openLesson(page, complaints._id);
  await page.getByRole('button', { name: 'Discussions, 12' }).click();

  // Only the newest is unfolded, and the list starts there.
  const newest = thread(page, 'Complaints are down');
  await newest.getByText('On Friday.').waitFor();
  await thread(page, 'Do plants that died')
    .getByText(/Maya Lindqvist has replied…/)
    .click();
  await page.getByText('Shrubs and trees do.').waitFor();
  // The count does not wait, and would be zero before the thread unfolds too. The wait for its
  // answer makes the zero mean something.
  expect(await thread(page, 'Do plants that died').getByRole('button', { name: /^Like/ }).count()).toBe(0);
  await showKeyboard(page, 300);
  await page.getByText('Shrubs and trees do.').waitFor({ state: 'detached' });
  const box = await field(page).boundingBox();
  // The lower edge of the field must lie above the keyboard: in a viewport 800 high, above 500. A
  // missing box gives null, which fails the comparison as well.
  expect(box && box.y + box.height).toBeLessThan((page.viewportSize()?.height ?? 0) - 300);
  await showKeyboard(page, 0);

  await page.goBack();
  await expectPage(page, 'LessonSummary');

  // Set before the like, because likes and replies go to the same address. Both stay unanswered
  // until arrive() is called.
  const arrive = holdBack(server, POST_REPLY);
  await newest.getByRole('button', { name: 'Like', exact: true }).click();
  // The like is counted before the server has answered, and can't be given twice.
  expect(await newest.getByRole('button', { name: 'Like (1)' }).isDisabled()).toBe(true);
  await newest.getByRole('button', { name: 'Reply' }).click();
  await page.getByText('Responding to Ruth Adeyemi').waitFor();
  expect(await page.getByTestId('discussion').count()).toBe(1);
  // Nothing has been typed yet, so this must send nothing. One more request would break the count
  // of two at the end.
  await press(page, 'Send');
  await post(page, 'Lemon, please');
  // The like is held back as well, but carries no mark: the one mark belongs to the reply.
  await expect.poll(() => marks(page)).toBe(1);
  // Typed without clicking into the field, so the focus must have stayed there after sending. The
  // "!" below shows that neither the focus nor the half-written text is lost when the reply
  // arrives.
  await page.keyboard.type('Half a thought');
  arrive();
  await expect.poll(() => marks(page)).toBe(0);
  await page.keyboard.type('!');
  expect(await field(page).inputValue()).toBe('Half a thought!');

  await press(page, 'Back');
  await thread(page, 'Never say').scrollIntoViewIfNeeded();
  await post(page, 'Two\nlines');
  // The list was scrolled to another discussion before posting, and has to move so that the new
  // one's top is less than 750 pixels down.
  await expect.poll(async () => (await thread(page, 'Two').boundingBox())?.y).toBeLessThan(750);
  await press(page, 'Close');
  // One more than the 12 at the start: a new discussion counts, a like and a reply do not.
  await page.getByRole('button', { name: 'Discussions, 13' }).waitFor();
  // There is one inner list for each discussion with this title. [[]] therefore means posted once
  // and unanswered, [] not arrived, and [[], []] posted twice.
  await expect.poll(() => answersTo(server, 'Two\nlines')).toEqual([[]]);
  expect(server.received(POST_REPLY)).toHaveLength(2);
  await close();

  // On a large screen the lesson opens in its first chapter.
  const colleague = await openApp({ as: 'manager', size: 'desktop' });
  // The server outlives the learner's app, so the colleague meets what was posted there.
  await openLesson(colleague.page, complaints._id);
  await colleague.page.getByRole('button', { name: 'Discussions, 13' }).last().click();
  await thread(colleague.page, 'Two').getByText('Maya Lindqvist').waitFor();
  // The learner's new post is the newest now, so this discussion starts folded and must be opened
  // by hand.
  await thread(colleague.page, 'Complaints are down').getByText('3 answers').click();
  await colleague.page.getByText('Lemon, please').waitFor();
  expect(server.complaints()).toEqual([]);
  await colleague.close();
});

test('messages wait through refusals, a restart and a change of language, and arrive once', async () => {
  const { page, server, restart, goOffline, goOnline, close } = await openApp({ as: 'learner' });
  await openLesson(page, keyMachine._id);
  await page.getByRole('button', { name: 'Discussions, 0' }).click();
  await page.getByText('Be the first to create a comment').waitFor();
  const accept = server.disturb(POST_DISCUSSION, { kind: 'refuse', status: 500 });
  // Attempts may already have been counted, so the poll below compares with this number to be sure
  // that a refusal has taken place.
  const before = server.received(POST_DISCUSSION).length;
  await post(page, 'Which blank?');
  // The discussion has not been accepted yet, so this reply has to wait for it as well as for the
  // network.
  await thread(page, 'Which blank?').getByRole('button', { name: 'Reply' }).click();
  await post(page, 'While it waits');
  await expect.poll(() => server.received(POST_DISCUSSION).length).toBeGreaterThan(before);
  expect(await windowOf(page).innerText()).not.toContain('undefined');

  await goOffline();
  await restart();
  await openLesson(page, keyMachine._id);
  // The discussion and its reply both came through the restart, still unsent.
  await expect.poll(() => marks(page)).toBe(2);

  accept();
  // Must be in place before the network returns, or the discussion could arrive before a reply is
  // written during its journey.
  const arrive = holdBack(server, POST_DISCUSSION);
  const refused = server.received(POST_DISCUSSION).length;
  await goOnline();
  await expect.poll(() => server.received(POST_DISCUSSION).length).toBeGreaterThan(refused);
  await post(page, 'While it travels');
  const replies = server.received(POST_REPLY).length;
  // Set before the discussion is let through, since its arrival is what sets the waiting replies
  // free.
  const replyArrives = holdBack(server, POST_REPLY);
  arrive();
  await page.getByText('Responding to Maya Lindqvist').waitFor();
  // One reply is now under way and held, so the change of language happens in the middle of its
  // sending.
  await expect.poll(() => server.received(POST_REPLY).length).toBe(replies + 1);

  await page.evaluate(() => meridane.getDispatch()(meridane.actions.chooseLanguage('fr')));
  await page.getByRole('tab').first().waitFor();
  replyArrives();
  await openLesson(page, keyMachine._id);
  await field(page).fill('And one more');
  await press(page, 'Envoyer');
  await windowOf(page).getByText('And one more').first().waitFor();
  // Polls the French name itself, because marks() would find no English one and pass at once.
  await expect.poll(() => page.getByRole('img', { name: 'Pas encore envoyé' }).count()).toBe(0);
  // Compares the whole list: a lost, doubled or reordered reply fails, and so does a second copy
  // of the discussion, which would add an inner list.
  expect(answersTo(server, 'Which blank?')).toEqual([
    ['While it waits', 'While it travels', 'And one more'].map((text) => `Maya Lindqvist: ${text}`),
  ]);
  await close();
});

test('every view of the window can be left, and a lesson may have no forum', async () => {
  const { page, server, close } = await openApp({ as: 'learner' });
  await openLesson(page, speakingUp._id);
  await page.getByText('What you tell the person of trust').waitFor();
  expect(await commentsButton(page).count()).toBe(0);

  const open = (lessonId: string) =>
    page.evaluate(
      (id) => meridane.getDispatch()(meridane.discussions.openDiscussion(id, { _id: 'any' })),
      lessonId,
    );
  const begin = () =>
    page.evaluate(
      (_id) => meridane.getDispatch()(meridane.discussions.addDicussion(undefined, { _id }, null, false, '')),
      complaints._id,
    );
  const leave = async () => {
    // Closing is itself the check here: a view without a working Close button ends the test with a
    // timeout.
    await press(page, 'Close');
    await windowOf(page).waitFor({ state: 'detached' });
  };
  await open('unknown');
  await leave();

  // Points the reply at a discussion that does not exist. The next post must then become a
  // discussion of its own, which its Reply button shows.
  await page.evaluate(() =>
    meridane.getDispatch()(meridane.discussions.setReplyingToDiscussion({ _id: 'gone' })),
  );
  await open(complaints._id);
  await post(page, 'Not a reply');
  await thread(page, 'Not a reply').getByRole('button', { name: 'Reply' }).waitFor();

  await begin();
  // Sends an empty message. The hint has to come, and go again as soon as there is text.
  await press(page, 'send');
  const hint = page.getByText("Merci d'entrer le contenu du commentaire");
  await hint.waitFor();
  await field(page).fill('A draft');
  await hint.waitFor({ state: 'detached' });
  await leave();

  await open(complaints._id);
  await thread(page, 'Not a reply').waitFor();
  // Sends the bare action, to reach the view of messages in progress directly.
  const choose = () => page.evaluate(() => meridane.getDispatch()({ type: 'CHOOSE_EDIT_DISCUSSION' }));
  await choose();
  await page.getByText('You have 1 messages in progress').waitFor();
  await leave();
  await open(complaints._id);
  await choose();
  await press(page, 'Create a new message');
  // Closing the window twice has not cost the draft, which the new message takes up again.
  expect(await field(page).inputValue()).toBe('A draft');
  await press(page, 'send');
  await thread(page, 'A draft').waitFor();
  await expect.poll(() => answersTo(server, 'A draft')).toEqual([[]]);
  await close();

  // This one's organisation has switched the forum off.
  const other = await openApp({ as: 'plain design' });
  await openLesson(other.page, complaints._id);
  await expect
    .poll(() => server.received('GET /user/lessons/*/comments').at(-1)?.path)
    .toContain(complaints._id);
  // Waits for the lesson to be drawn, so that the missing button below is not just one that hasn't
  // come yet.
  await other.page.getByText(complaints.chapters[0].name).first().waitFor();
  expect(await commentsButton(other.page).count()).toBe(0);
  await other.close();
});

test('a reply that was begun in one lesson neither covers the next one nor lands there', async () => {
  const { page, server, restart, close } = await openApp({ as: 'learner' });
  await openLesson(page, complaints._id);
  await commentsButton(page).click();
  await thread(page, 'Complaints are down').getByRole('button', { name: 'Reply' }).click();
  await page.getByText('Responding to Ruth Adeyemi').waitFor();

  await restart();
  await openLesson(page, keyMachine._id);
  await commentsButton(page).click();
  await post(page, 'About the machine');
  await thread(page, 'About the machine').waitFor();
  // Had the post gone out as the reply begun earlier, no discussion would bear this title and the
  // result would be [].
  await expect.poll(() => answersTo(server, 'About the machine')).toEqual([[]]);
  await close();
});

test('a reply that was begun waits in its lesson, and still goes to its discussion', async () => {
  const { page, server, restart, close } = await openApp({ as: 'learner' });
  await openLesson(page, complaints._id);
  await commentsButton(page).click();
  await thread(page, 'Complaints are down').getByRole('button', { name: 'Reply' }).click();
  await page.getByText('Responding to Ruth Adeyemi').waitFor();
  await field(page).fill('Since we began');
  await page.keyboard.press('Escape');
  // The window must be gone before the restart, so that the reply is kept from a closed window,
  // not an open one.
  await windowOf(page).waitFor({ state: 'detached' });
  await restart();

  await openLesson(page, keyMachine._id);
  await commentsButton(page).click();
  // The draft belongs to the other lesson and must not turn up in this one.
  expect(await field(page).inputValue()).toBe('');
  await press(page, 'Close');
  await openLesson(page, complaints._id);
  await commentsButton(page).click();
  await page.getByText('Responding to Ruth Adeyemi').waitFor();
  expect(await field(page).inputValue()).toBe('Since we began');
  await press(page, 'Send');
  expect(await field(page).inputValue()).toBe('');
  // Searches by the answer instead of the title, so that a reply under the wrong discussion is
  // found and shows its title.
  const discussion = () =>
    server.state.content.discussions.find(({ comments }) =>
      comments.some(({ body }) => body === 'Since we began'),
    );
  await expect.poll(() => discussion()?.title).toMatch(/^Complaints are down/);
  await close();
});

test('the window brings what colleagues have written by then, also from the inbox, which says who has answered', async () => {
  const { page, server, close } = await openApp({ as: 'learner' });
  const { discussions } = server.state.content;
  const [asked, written] = [
    discussions.findIndex(({ title }) => title.startsWith('Is there a form')),
    discussions.findIndex(({ title }) => title.startsWith('Never say')),
  ];
  // Hides the helper of the same name within this test. It builds a colleague's discussion for the
  // server's state from an existing one; the text serves as title and as part of the id, so
  // different texts give different ids.
  const post = (body: string) => ({
    ...discussions[written],
    _id: server.url + body,
    creationDate: new Date().toISOString(),
    title: body,
    comments: [],
  });
  await openLesson(page, complaints._id);
  // A number in the name shows that the lesson has its discussions already. What is added next can
  // then appear only if the window asks again.
  await page.getByRole('button', { name: /^Discussions, \d/ }).waitFor();
  discussions.push(post('Fresh from the counter'));
  await commentsButton(page).click();
  await thread(page, 'Fresh from the counter').waitFor();
  await press(page, 'Close');

  const { userName, _ownerId } = discussions[written];
  const answer = { ...post(''), type: 'comment', userName, _ownerId, body: 'On the intranet.' } as const;
  discussions[asked] = { ...discussions[asked], comments: [answer] };
  discussions.push(post('Colder still'));
  await openMenuPage(page, 'Notifications');
  const entry = page.getByTestId('inbox.entry').filter({ hasText: 'Is there a form' });
  // The pattern is tied to the end of the entry, so nothing may follow the answer. Its gaps match
  // line breaks too.
  await expect
    .poll(() => entry.innerText())
    .toMatch(/Is there a form for complaints by telephone\?\s+Ivo Kessler answered:\s+On the intranet\.$/);
  await entry.getByRole('button').click();
  await thread(page, 'Colder still').waitFor();
  await close();
});
