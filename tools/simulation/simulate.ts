import { fetchBattles } from '@meridane/core/battles/thunks';
import { initRequest } from '@meridane/core/requests/request';
import { LOGIN, LOGOUT } from '@meridane/core/state/actionTypes';
import { resolvedAction } from '@meridane/core/state/lifecycle';
import type { AppStore } from '@meridane/core/state/store';
import { QUEUES } from '@meridane/core/sync/queues';
import { resetSynchronisation, stopSynchronisation } from '@meridane/core/sync/synchronisation';
import type { LearningServer } from '@meridane/server/server';
import { type Account, newId, signIn } from '@meridane/server/state';
import { seededChance } from './chance';
import { holdingsOf, mayRepeat } from './holdings';
import { chooseHabits, noteTime } from './learner';
import { Ledger } from './ledger';
import { createNetwork, type Mode } from './network';
import { Phone } from './phone';

const STEPS = 80;
/** Passes after which everything must have arrived, once the network is good. */
const LAST_PASSES = 30;

export interface Outcome {
  readonly problems: readonly string[];
  /** What happened, in its order. */
  readonly events: readonly string[];
}

/** A new learner of the sample organisation, with two badges to look at. */
function join({ state }: LearningServer): Account {
  const [pattern] = state.accounts.values();
  const _id = newId();
  const account = { ...pattern, _id, login: _id, profile: { ...pattern.profile, _id } };
  state.accounts.set(_id, account);
  for (let i = 0; i < 2; i++) {
    const [badge] = state.content.grantedBadges;
    state.content.grantedBadges.push({ ...badge, _id: newId(), _userId: _id, acknowledged: false });
  }
  return account;
}

const waiting = (store: AppStore): number =>
  QUEUES.reduce((sum, queue) => sum + queue(store.getState()).length, 0);

/** What must not be sent again once the app knows that it arrived. */
const isSentOnce = (request: string): boolean =>
  /^POST \S+\/(comment|user-activity|revision|discussions|battles|lesson-suggestion) /.test(request);

/**
 * A learner uses the app while requests get lost, doubled, refused and late, the session ends, somebody else borrows
 * the phone and the app is killed. In the end the server has to hold what the learner made.
 */
export async function simulate(seed: number, server: LearningServer): Promise<Outcome> {
  const chance = seededChance(seed);
  const problems: string[] = [];
  const events: string[] = [];
  const ledger = new Ledger();
  const phone = new Phone(chance);
  const start = phone.time;
  const trace = (event: string) => events.push(`${phone.time - start}: ${event}`);
  const habits = chooseHabits(chance);
  const account = join(server);
  const colleague = join(server);
  const { lessons, tips, discussions, grantedBadges } = server.state.content;
  discussions.length = 0;

  /** Requests that the app knows to have arrived, and when it heard. */
  const confirmed = new Map<string, number>();
  const network = createNetwork(server, chance, {
    trace,
    onSent: (request) => {
      if (confirmed.has(request) && isSentOnce(request)) problems.push(`sent again: ${request}`);
    },
    onConfirmed: (request, { headers }) => {
      const token = new Headers(headers).get('authorization');
      if (token === `Bearer ${store.getState().userProfile.token}`) confirmed.set(request, phone.time);
    },
  });
  initRequest(
    () => `${server.url}/api/v1`,
    ({ userProfile: { token } }) => ({
      accessToken: token,
      locale: 'en',
      appName: 'a',
      appVersion: '1',
      appFlavour: 'f',
    }),
  );
  let store = await phone.start();

  const note = (thing: string, value: unknown) => {
    trace(`  ${thing} is ${JSON.stringify(value)}`);
    ledger.write(thing, value, phone.time);
  };
  const check = (thing: string, value: unknown) => {
    if (ledger.isCurrent(thing, value)) return;
    trace(`  ${thing} SHOWS ${JSON.stringify(value)}`);
    problems.push(`the app showed ${JSON.stringify(value)} as ${thing}`);
  };
  const learner = () => ({
    store,
    chance,
    note,
    check,
    _id: account._id,
    colleague: colleague._id,
    lessons: lessons.slice(0, 2).map(({ _id }) => _id),
    tips: tips
      .filter(({ _accessingUserGroupIds: groups }) => groups.length === 0)
      .slice(0, 2)
      .map(({ _id }) => _id),
    badges: grantedBadges.filter(({ _userId }) => _userId === account._id).map(({ _id }) => _id),
  });
  const isLogged = () => !!store.getState().userProfile.token;

  const enter = (user: Account) => {
    trace(`${user === account ? 'the learner' : 'a colleague'} logs in`);
    const token = signIn(server.state, user);
    store.dispatch(resolvedAction(LOGIN, { ...user.profile, token }, undefined));
  };

  const borrow = () => {
    enter(colleague);
    if (waiting(store) > 0) problems.push('a colleague finds work of the learner');
    store.dispatch(
      chance.happens(0.5) ? { type: LOGOUT } : { type: LOGOUT, logoutConfig: { fromAuthError: true } },
    );
  };

  const logIn = () => {
    if (chance.happens(0.4)) borrow();
    enter(account);
    store.dispatch(resetSynchronisation());
  };

  const moveNetwork = async () => {
    const wasLogged = isLogged();
    const counting: Parameters<typeof note>[] = [];
    noteTime({ store, note: (...entry) => counting.push(entry) });
    await network.move();
    await phone.pass(0);
    if (!wasLogged || isLogged()) return;
    trace('the session is over');
    for (const entry of counting) note(...entry);
    store.dispatch(stopSynchronisation());
  };

  const restart = async () => {
    trace('the app is killed');
    const storedUntil = await phone.kill();
    await network.abandon();
    ledger.forgive(storedUntil);
    for (const [request, time] of confirmed) if (time > storedUntil) confirmed.delete(request);
    store = await phone.start();
  };

  const step = async () => {
    if (!isLogged()) {
      await phone.pass(chance.pick([40, 800]));
      return chance.happens(0.3) ? restart() : logIn();
    }
    const kind = chance.below(100);
    if (kind < 40) {
      await phone.pass(1 + chance.below(30));
      chance.pick(habits)(learner());
    } else if (kind < 70) {
      for (let i = chance.below(6); i >= 0; i--) await moveNetwork();
    } else if (kind < 90) {
      await phone.pass(chance.pick([100, 600, 600, 3100]));
    } else if (kind < 94) {
      await restart();
    } else if (kind < 96) {
      trace('the server forgets the session');
      server.state.sessions.delete(store.getState().userProfile.token ?? '');
    } else if (kind < 98) {
      const mode = chance.pick<Mode>(['off', 'bad', 'good']);
      trace(`the network is ${mode}`);
      network.setMode(mode);
    } else {
      phone.skew = -chance.below(100_000);
      trace(`the phone's clock is wrong by ${phone.skew}`);
    }
  };

  for (let i = 0; i < STEPS; i++) await step();

  trace('all is well from now on');
  network.setMode('good');
  for (let i = 0; i < LAST_PASSES && (!isLogged() || waiting(store) > 0); i++) {
    if (!isLogged()) logIn();
    // Only an answer to a question tells the app that its session is over.
    store.dispatch(fetchBattles()).subscribe({ error: () => undefined });
    await phone.pass(3100);
    while (!network.isQuiet()) await moveNetwork();
  }
  if (waiting(store) > 0) problems.push(`${waiting(store)} things still wait`);
  problems.push(...ledger.compare(holdingsOf(server.state, account._id), mayRepeat));
  for (const { method, path, complaint } of server.complaints()) {
    problems.push(`the server complains of ${method} ${path}: ${complaint}`);
  }
  network.close();
  await phone.throwAway();
  return { problems, events };
}
