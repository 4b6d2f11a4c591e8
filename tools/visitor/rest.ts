import { QUEUES } from '@meridane/core/sync/queues';
import type { LearningServer } from '@meridane/server/server';
import type { Account } from '@meridane/server/state';
import { comeBackAfter } from '@meridane/tests/visibility';
import type { Page } from 'playwright-core';
import type { Company } from './company';
import { enter, findDeadEnd, stateOf, tryAgain } from './page';
import type { Witness } from './witness';

/** Gives what is still wrong after a minute. */
async function lasting(find: () => Promise<readonly string[]>): Promise<readonly string[]> {
  const end = Date.now() + 60_000;
  for (;;) {
    const problems = await find();
    if (problems.length === 0 || Date.now() > end) return problems;
    await new Promise((resolve) => setTimeout(resolve, 500));
  }
}

interface Scene {
  readonly page: Page;
  readonly person: Account;
  readonly server: LearningServer;
  readonly company: Company;
  readonly witness: Witness;
}

/** Nobody presses any more and the network is good: tells what stays wrong all the same. */
export async function rest({ page, person, server, company, witness }: Scene): Promise<readonly string[]> {
  const deadEnds = await lasting(async () => {
    const found = await findDeadEnd(page);
    if (found.length > 0) await tryAgain(page);
    return found;
  });
  if (deadEnds.length > 0) return deadEnds;
  if ((await stateOf(page)).userProfile._id !== person._id) {
    // The visitor's last deed may have been to leave, and is no step of its record.
    witness.noteFarewell(false);
    await enter(page, person);
  }
  const unsent = await lasting(async () => {
    const state = await stateOf(page);
    return Object.entries(QUEUES).flatMap(([name, { waiting }]) =>
      waiting(state).map((entry) => `still waiting in ${name}: ${JSON.stringify(entry).slice(0, 300)}`),
    );
  });
  if (unsent.length > 0) return unsent;
  // The server gives what is sent names of its own, and only what the phone shows tells them.
  witness.see(await stateOf(page), 'phone', Date.now());
  const tablet = await company.rest();
  await comeBackAfter(page, 600);
  return lasting(async () => witness.compare(server.state, { phone: await stateOf(page), tablet }));
}
