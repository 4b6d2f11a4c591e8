/*
 * Tests how a second account is merged into another, from the first dialog to the outcome. The
 * page starts the merge and then asks the server for its state, while the test follows the mail's
 * link itself with followLink, outside the page. What has been told is kept on the server as seen,
 * so the tests count those requests or read the account there. dataFetched comes before the
 * dialogs are judged.
 */
import { saveMergeToken } from '@meridane/core/session/actions';
import { MERGE_TOKEN } from '@meridane/server/content/additions/accounts';
import { mergesOf } from '@meridane/server/routes/merge';
import type { LearningServer } from '@meridane/server/server';
import { expect, test } from 'vitest';
import { button, holdBack } from './login';
import { openApp } from './openApp';
import { dataFetched, personOf, stateOf } from './settings';

/**
 * Looks through the server's open merges for the one that starts from this person's account and
 * requests its link. A merge must have been begun for the role, or there is no token to follow.
 */
function followLink(server: LearningServer, role: string): Promise<Response> {
  const { _id } = personOf(server, role).profile;
  const [token] = [...mergesOf(server.state)].find(([, { fromId }]) => fromId === _id) ?? [];
  return fetch(`${server.url}/merge-account/${token}`);
}

test('a second account is merged through the link of a mail, and the outcome is told once', async () => {
  const { page, server, restart, goOffline, goOnline, close } = await openApp({ as: 'duplicate' });
  const begin = button(page, 'Resend the validation email');
  const dialog = page.getByRole('dialog');
  await dataFetched(page);
  await begin.waitFor();
  // A press in the corner, outside the dialog, closes it and counts as having seen it.
  await page.mouse.click(5, 5);
  await dialog.waitFor({ state: 'detached' });
  await expect.poll(() => server.received('PUT /user/profile/merge-account-seen')).toHaveLength(1);
  await button(page, /^Menu/).click();

  await restart();
  await button(page, /^Menu/).waitFor();
  await dataFetched(page);
  await begin.waitFor();
  await goOffline();
  // Pressed without network, the dialog has to stop its progress bar and stay usable, for the same
  // button is pressed again once the network is back.
  await begin.click();
  await dialog.getByRole('progressbar').waitFor({ state: 'detached' });
  await goOnline();
  // Held back so that the short text about sending is certain to be on the page when it is looked
  // for.
  const answer = holdBack(server, 'POST /user/profile/init-merge-account');
  await begin.click();
  await page.getByText('Sending email...').waitFor();
  answer();
  await button(page, 'Resend the email').click();
  await expect.poll(() => server.received('POST /user/profile/send-merge-account-email')).toHaveLength(1);
  // The page asks for the state by itself; the button for checking has not been pressed yet.
  await expect.poll(() => server.received('GET /token/*/custom-status')).not.toHaveLength(0);

  await dialog.getByRole('button', { name: 'Close' }).click();
  await page.getByText('To retrieve your existing progress').waitFor();
  // Else the server takes the outcome, too, for seen.
  await expect.poll(() => server.received('PUT /user/profile/merge-account-seen')).toHaveLength(2);
  const check = button(page, 'I have validated my account');
  // Every check fails until mend() is called, whether pressed by hand or made by the page itself.
  const mend = server.disturb('GET /token/*/custom-status', { kind: 'refuse', status: 500, answer: {} });
  await check.click();
  // An answer that comes only after the link was followed would end the merge, and take the button away.
  await expect.poll(() => check.isEnabled()).toBe(true);
  mend();
  const notYet = page.getByText('Your email address is not validated yet.');
  // A failed check says nothing about the address, so it must not be shown as "not validated".
  expect(await notYet.count()).toBe(0);
  await check.click();
  await notYet.waitFor();
  expect((await followLink(server, 'duplicate')).status).toBe(200);
  await check.click();
  await page.getByText('Accounts successfully merged').waitFor();
  await dialog.getByRole('button', { name: 'Close' }).click();
  await expect.poll(() => server.received('PUT /user/profile/merge-account-seen')).toHaveLength(3);
  // The outcome was marked as seen, so neither it nor the request to merge may return after a
  // restart.
  await restart();
  await button(page, /^Menu/).click();
  expect(await page.getByText(/successfully merged|To retrieve your/).count()).toBe(0);
  expect(server.complaints()).toEqual([]);
  await close();
});

test('a failed merge is told; at the next try the waiting step notices by itself that the link was followed', async () => {
  const { page, server, close } = await openApp({ as: 'failed merge' });
  await dataFetched(page);
  await page.getByText('We have not been able to merge data').waitFor();
  await page.getByRole('dialog').getByRole('button', { name: 'Close' }).click();
  // The account is looked up anew at each poll, since the mark arrives with a request of its own
  // some time after the dialog closes.
  await expect
    .poll(
      () =>
        server.state.accounts.get(personOf(server, 'failed merge').profile._id)?.profile.accountsMerge[0]
          .seen,
    )
    .toBe(true);
  await close();

  // The server goes on after close(), and the next openApp works with the same accounts. The
  // person's merges are emptied there, or the old failure would be told again instead of a new try
  // being offered.
  const { profile } = personOf(server, 'failed merge');
  const account = server.state.accounts.get(profile._id);
  if (account) account.profile = { ...profile, accountsMerge: [] };
  const again = await openApp({ as: 'failed merge' });
  await dataFetched(again.page);
  await button(again.page, 'Resend the validation email').click();
  await button(again.page, 'I have validated my account').click();
  await again.page.getByText('Your email address is not validated yet.').waitFor();
  // Nothing is pressed after this: the success has to come from the page's own repeated question.
  await followLink(server, 'failed merge');
  await again.page.getByText('Accounts successfully merged').waitFor();
  await again.close();
});

test('the reconnect modal leads to the sign-on, which merges into the company account', async () => {
  const { page, server, close } = await openApp({ as: 'pending merge' });
  await page.getByText('To retrieve your existing progress').waitFor();
  // The action is made in the test and handed to the page as plain data. The token is saved before
  // the modal shows, so that the sign-on started from there can find it.
  await page.evaluate((action) => {
    meridane.getDispatch()(action);
    meridane.getDispatch()(meridane.actions.showPortal('merge-account-reconnect'));
  }, saveMergeToken(MERGE_TOKEN));
  await button(page, 'Log in to my account').click();
  await page.frameLocator('iframe').getByRole('button', { name: 'company account' }).click();
  // The session must change to the company account, not stay with the one that asked.
  await expect
    .poll(() => stateOf(page, ({ userProfile }) => userProfile._id))
    .toBe(personOf(server, 'company account').profile._id);
  expect(mergesOf(server.state).get(MERGE_TOKEN)?.done).toBe(true);
  await close();
});
