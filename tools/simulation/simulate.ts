import { fetchBattles } from '@meridane/core/battles/thunks';
import { logoutKeepingWork } from '@meridane/core/session/actionsLogout';
import { changeParentMember, clearSelectedParentConfig } from '@meridane/core/session/parentMember';
import {
  DOWNLOAD_LESSON_MEDIAS,
  FETCH_ACTIVE_LESSONS,
  LOGIN,
  LOGOUT,
} from '@meridane/core/state/actionTypes';
import { resolvedAction } from '@meridane/core/state/lifecycle';
import { getKeptAside } from '@meridane/core/state/persistence';
import { QUEUES } from '@meridane/core/sync/queues';
import { resetSynchronisation, stopSynchronisation } from '@meridane/core/sync/synchronisation';
import { fetchEditTips } from '@meridane/core/tips/memberThunks';
import { runsOf } from '@meridane/server/routes/activeLessons';
import type { LearningServer } from '@meridane/server/server';
import { type Account, newId, signIn } from '@meridane/server/state';
import { type Chance, seededChance } from './chance';
import { Confirmations } from './confirmations';
import { openEditor, showOwnTips } from './deeds/authoring';
import { noteTime } from './deeds/time';
import { chooseHabits } from './habits';
import { ALIAS, holdingsOf, mayRepeat, nameOfRating, staysOnDevice } from './holdings';
import type { Deed, Learner } from './learner';
import { Ledger } from './ledger';
import { createNetwork, type Mode, type Network } from './network';
import { Phone } from './phone';

const STEPS = 80;
/** Passes after which everything must have arrived, once the network is good. */
const LAST_PASSES = 30;

/** The learner works for both, each with lessons, tips and a badge of its own. */
const ORGANISATIONS: readonly string[] = ['north', 'south'];

const PICTURES = Array.from({ length: 12 }, (_, i) => ({
  type: 'site' as const,
  url: `https://media.example/${i}.jpg`,
}));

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

class Simulation {
  readonly problems: string[] = [];
  /** What happened, in its order. */
  readonly events: string[] = [];
  /** The names of those into which a deed has put something, and noted it. */
  readonly filledQueues = new Set<string>();

  private readonly server: LearningServer;
  private readonly chance: Chance;
  private readonly phone: Phone;
  private readonly network: Network;
  private readonly account: Account;
  private readonly colleague: Account;
  private readonly habits: readonly Deed[];
  private readonly ownTips = new Set<string>();
  private readonly ledger = new Ledger();
  private readonly confirmations = new Confirmations();
  /** The requests whose answers the synchronisation will hear. */
  private readonly awaited = new Set<RequestInit>();
  private readonly begin: number;
  private notes = 0;

  constructor(seed: number, server: LearningServer) {
    this.server = server;
    this.chance = seededChance(seed);
    this.phone = new Phone(this.chance, server.url);
    this.begin = this.phone.time;
    this.account = join(server);
    this.colleague = join(server);
    this.habits = chooseHabits(this.chance);
    // What other simulations have left would only take time.
    const { discussions, tips } = server.state.content;
    discussions.length = 0;
    const [tip] = tips;
    tips.length = 0;
    for (let i = 0; i < 2 * ORGANISATIONS.length; i++) tips.push({ ...tip, _id: newId(), cid: newId() });
    this.network = createNetwork(server, this.chance, {
      trace: (event) => this.trace(event),
      onSent: (request, init) => {
        if (this.confirmations.has(request)) this.problems.push(`sent again: ${request}`);
        this.awaited.add(init);
      },
      onConfirmed: (request, init) => {
        if (this.awaited.has(init)) this.confirmations.add(request, this.phone.time);
      },
      onRefused: (request) => {
        const [, lesson] = /^POST \S+\/lessons\/(\S+)\/rateLesson/.exec(request) ?? [];
        if (lesson) this.ledger.withdraw(nameOfRating(this.account._id, lesson));
        if (request.startsWith('PUT /user/profile ')) this.ledger.withdraw(ALIAS);
      },
    });
  }

  async run(): Promise<void> {
    const complaints = this.server.complaints().length;
    try {
      await this.phone.start();
      for (let i = 0; i < STEPS; i++) await this.step();
      await this.settle();
      await this.lookAtOwnTips();
    } finally {
      this.network.close();
      await this.phone.throwAway();
    }
    const holdings = holdingsOf(this.server.state, this.account._id);
    this.problems.push(...this.ledger.compare(holdings, mayRepeat, staysOnDevice));
    for (const { method, path, complaint } of this.server.complaints().slice(complaints)) {
      this.problems.push(`the server complains of ${method} ${path}: ${complaint}`);
    }
  }

  private get token(): string | null {
    return this.phone.store.getState().userProfile.token;
  }

  private get organisation(): string | null | undefined {
    return this.phone.store.getState().appContextNatif._ownerMemberId;
  }

  private get waiting(): readonly string[] {
    const state = this.phone.store.getState();
    const queued = Object.entries(QUEUES).flatMap(([name, { waiting }]) =>
      waiting(state).map(({ key }) => `${name} ${key}`),
    );
    // A confirmed tip enters its queue only when its files have arrived.
    const tips = [...this.ownTips].filter((cid) => state.memberTips.tempTips[cid]?._canBePublished);
    return [...queued, ...tips];
  }

  private trace(event: string): void {
    this.events.push(`${this.phone.time - this.begin}: ${event}`);
  }

  private readonly note = (thing: string, value: unknown): void => {
    this.trace(`  ${thing} is ${JSON.stringify(value)}`);
    this.ledger.write(thing, value, this.phone.time);
    this.notes += 1;
  };

  private readonly check = (thing: string, value: unknown): void => {
    if (this.ledger.isCurrent(thing, value)) return;
    this.trace(`  the app shows ${JSON.stringify(value)} as ${thing}`);
    this.problems.push(`the app showed ${JSON.stringify(value)} as ${thing}`);
  };

  private learner(): Learner {
    const { lessons, tips, grantedBadges } = this.server.state.content;
    const place = ORGANISATIONS.indexOf(this.organisation ?? '');
    const ofPlace = ({ _id }: { readonly _id: string }, i: number) => (i >> 1 === place ? [_id] : []);
    const badges = grantedBadges.filter(({ _userId }) => _userId === this.account._id);
    return {
      store: this.phone.store,
      server: this.server.state,
      screens: this.phone.screens,
      chance: this.chance,
      ownTips: this.ownTips,
      note: this.note,
      withdraw: (thing) => this.ledger.withdraw(thing),
      check: this.check,
      _id: this.account._id,
      colleague: this.colleague._id,
      lessons: lessons.flatMap(ofPlace),
      tips: tips.flatMap(ofPlace),
      badges: [badges[place]._id],
    };
  }

  private async step(): Promise<void> {
    const { chance, phone, network } = this;
    if (!this.token) {
      await phone.pass(chance.pick([40, 800]));
      return chance.happens(0.3) ? this.restart() : this.logIn();
    }
    if (!this.organisation) {
      await this.moveNetwork();
      await phone.pass(chance.pick([40, 800]));
      return chance.happens(0.3) ? this.restart() : this.choose(chance.pick(ORGANISATIONS));
    }
    const kind = chance.below(100);
    if (kind < 40) {
      await phone.pass(1 + chance.below(30));
      await this.act();
    } else if (kind < 70) {
      for (let i = chance.below(6); i >= 0; i--) await this.moveNetwork();
    } else if (kind < 86) {
      await phone.pass(chance.pick([100, 600, 600, 3100]));
    } else if (kind < 87) {
      this.trace('the disk is full');
      phone.disk.refuse(1 + chance.below(3));
    } else if (kind < 88) {
      this.leaveOrganisation();
    } else if (kind < 90) {
      this.trace('another language builds the logged-in area anew');
      phone.screens.close();
      phone.store.dispatch(resetSynchronisation());
      await phone.pass(0);
    } else if (kind < 94) {
      await this.restart();
    } else if (kind < 95) {
      this.trace('the learner walks away from the phone');
      noteTime(this.learner());
      phone.store.dispatch(logoutKeepingWork());
      await this.stop();
    } else if (kind < 96) {
      this.trace('the server forgets the session');
      this.server.state.sessions.delete(this.token);
    } else if (kind < 98) {
      const mode = chance.pick<Mode>(['off', 'bad', 'good']);
      this.trace(`the network is ${mode}`);
      network.setMode(mode);
    } else {
      phone.skew = -chance.below(100_000);
      this.trace(`the phone's clock is wrong by ${phone.skew}`);
    }
  }

  private async act(): Promise<void> {
    const before = this.phone.store.getState();
    const { notes } = this;
    await this.chance.pick(this.habits)(this.learner());
    await this.phone.pass(0);
    if (this.notes === notes) return;
    const after = this.phone.store.getState();
    for (const [name, { waiting }] of Object.entries(QUEUES)) {
      if (waiting(after).length > waiting(before).length) this.filledQueues.add(name);
    }
  }

  private enter(user: Account): void {
    this.trace(`${user === this.account ? 'the learner' : 'a colleague'} logs in`);
    const token = signIn(this.server.state, user);
    this.phone.store.dispatch(resolvedAction(LOGIN, { ...user.profile, token }, undefined));
  }

  private logIn(): void {
    const { store } = this.phone;
    if (this.chance.happens(0.4)) {
      this.enter(this.colleague);
      store.dispatch(changeParentMember({ _memberId: this.chance.pick(ORGANISATIONS) }));
      if (this.waiting.length > 0) this.problems.push(`a colleague finds ${this.waiting}`);
      const fromAuthError = this.chance.happens(0.5);
      // Or the learner just logs in over the colleague.
      if (this.chance.happens(0.7)) store.dispatch({ type: LOGOUT, logoutConfig: { fromAuthError } });
    }
    this.enter(this.account);
    if (this.organisation) this.openHome();
    store.dispatch(resetSynchronisation());
  }

  private leaveOrganisation(): void {
    this.trace('the learner leaves the organisation');
    this.phone.screens.close();
    this.phone.store.dispatch(clearSelectedParentConfig());
  }

  /** The session is over. What it has sent is not overtaken by what the next one sends. */
  private async stop(): Promise<void> {
    this.phone.screens.close();
    this.phone.store.dispatch(stopSynchronisation());
    this.awaited.clear();
    await this.network.deliver();
  }

  private choose(organisation: string): void {
    if (!this.token || this.organisation) return;
    this.trace(`the learner works for ${organisation}`);
    this.phone.store.dispatch(changeParentMember({ _memberId: organisation }));
    this.openHome();
  }

  /** It shows what the learner has begun: begun anew before that, a lesson would go on as one run. */
  private openHome(): void {
    const runs = [...runsOf(this.server.state).values()];
    const own = runs.filter(({ _userId, archived }) => _userId === this.account._id && !archived);
    const received = { results: JSON.parse(JSON.stringify(own)) };
    this.phone.store.dispatch(resolvedAction(FETCH_ACTIVE_LESSONS, received, undefined));
    const lesson = { _id: this.chance.pick(this.learner().lessons), images: PICTURES };
    this.phone.store.dispatch({ type: DOWNLOAD_LESSON_MEDIAS, lesson });
    if (this.chance.happens(0.7)) return;
    this.trace('the disk will be full while the files of a lesson arrive');
    this.phone.disk.refuse(1 + this.chance.below(8));
  }

  private async moveNetwork(): Promise<void> {
    const { store } = this.phone;
    const wasLogged = !!this.token;
    const counting: [thing: string, value: unknown][] = [];
    noteTime({ store, note: (...entry) => counting.push(entry) });
    await this.network.move();
    await this.phone.pass(0);
    if (!wasLogged || this.token) return;
    this.trace('the session is over');
    for (const entry of counting) this.note(...entry);
    await this.stop();
  }

  private async restart(): Promise<void> {
    this.trace('the app is killed');
    const storedUntil = await this.phone.kill();
    await this.network.abandon();
    this.ledger.forgive(storedUntil);
    this.confirmations.forget(storedUntil);
    await this.phone.start();
  }

  private async settle(): Promise<void> {
    this.trace('all is well from now on');
    this.network.setMode('good');
    this.phone.screens.close();
    openEditor(this.phone);
    // Work that was put aside comes back where it was made.
    const isDone = () =>
      !!this.token && this.waiting.length === 0 && Object.keys(getKeptAside()).length === 0;
    for (let i = 0; i < LAST_PASSES && !isDone(); i++) {
      if (!this.token) this.logIn();
      if (this.waiting.length === 0) this.leaveOrganisation();
      this.choose(ORGANISATIONS[i % 2]);
      // Only an answer to a question tells the app that its session is over.
      this.phone.store.dispatch(fetchBattles()).subscribe({ error: () => undefined });
      await this.phone.pass(3100);
      while (!this.network.isQuiet()) await this.moveNetwork();
    }
    let missing = await this.phone.findMissingFiles();
    for (let i = 0; i < LAST_PASSES && missing.length > 0; i++) {
      // Longer than any pause after a failure.
      await this.phone.pass(3_600_000);
      missing = await this.phone.findMissingFiles();
    }
    if (missing.length > 0) this.problems.push(`not downloaded: ${missing}`);
    if (!isDone()) {
      this.problems.push(`still waiting: ${[...this.waiting, ...Object.keys(getKeptAside())].join(', ')}`);
    }
  }

  private async lookAtOwnTips(): Promise<void> {
    for (let isFetched = this.ownTips.size === 0; !isFetched; ) {
      if (!this.token) this.logIn();
      this.choose(ORGANISATIONS[0]);
      const next = () => {
        isFetched = true;
      };
      this.phone.store.dispatch(fetchEditTips()).subscribe({ next, error: () => undefined });
      await this.phone.pass(0);
      while (!this.network.isQuiet()) await this.moveNetwork();
      if (isFetched) showOwnTips(this.learner(), true);
      else if (this.token) throw new Error('The own tips do not come');
    }
  }
}

/**
 * A learner uses the app while requests get lost, doubled, refused and late, the session ends, somebody else borrows
 * the phone, the disk is full and the app is killed. In the end the server has to hold what the learner made.
 */
export async function simulate(seed: number, server: LearningServer) {
  const simulation = new Simulation(seed, server);
  await simulation.run().catch((error) => simulation.problems.push(String(error?.stack ?? error)));
  const { problems, events, filledQueues } = simulation;
  return { problems, events, filledQueues };
}
