import type { ActiveLesson } from '@meridane/core/progress/records';
import { logout, logoutKeepingWork } from '@meridane/core/session/actionsLogout';
import { leave, stay, stopWaiting } from '@meridane/core/session/leaving';
import { changeParentMember } from '@meridane/core/session/parentMember';
import {
  DOWNLOAD_LESSON_MEDIAS,
  FETCH_ACTIVE_LESSONS,
  FETCH_TIPS_ACTIVE,
  LOGIN,
  LOGOUT,
} from '@meridane/core/state/actionTypes';
import { resolvedAction } from '@meridane/core/state/lifecycle';
import { getKeptAside } from '@meridane/core/state/persistence';
import { getLosses, QUEUES } from '@meridane/core/sync/queues';
import { resetSynchronisation, stopSynchronisation } from '@meridane/core/sync/synchronisation';
import { fetchEditTips } from '@meridane/core/tips/memberThunks';
import { type Account, signIn } from '@meridane/server/state';
import { Confirmations } from './confirmations';
import { openEditor, showOwnTips } from './deeds/authoring';
import { readLessons } from './deeds/lesson';
import { noteTime } from './deeds/time';
import { type Facts, PACKAGE_END } from './facts';
import { catchUp, chooseHabits } from './habits';
import { isBegunMessage, nameOfOwnTip, nameOfRating, nameOfTip, PROFILE } from './holdings';
import type { Deed, Learner } from './learner';
import { createNetwork, type Mode, type Network } from './network';
import { Phone } from './phone';
import { type Shown, shownTo } from './shown';
import { ORGANISATIONS, type World } from './world';

const PICTURES = Array.from({ length: 12 }, (_, i) => ({
  type: 'site' as const,
  url: `https://media.example/${i}.jpg`,
}));

/** What nobody would miss, so that a logout asks nobody about it. */
const isMinor = (thing: string): boolean => /^(time|badge) /.test(thing);

/** One of the learner's devices, and what happens on it. */
export class Device {
  private readonly world: World;
  private readonly place: number;
  private readonly phone: Phone;
  private readonly network: Network;
  private readonly habits: readonly Deed[];
  private readonly ownTips = new Set<string>();
  private readonly confirmations = new Confirmations();
  /** The requests whose answers the synchronisation will hear. */
  private readonly awaited = new Set<RequestInit>();
  private notes = 0;
  /** Nothing disturbs the learner. */
  private isCalm = false;
  /** When nothing waited here the last time. */
  private allSentAt = 0;
  /** When the organisation in view last changed here. */
  private changedAt = 0;

  constructor(world: World, place: number) {
    this.world = world;
    this.place = place;
    // By the address the network knows whose request it is.
    const url = place === 0 ? world.server.url : world.server.url.replace('127.0.0.1', 'localhost');
    this.phone = new Phone(world, url);
    this.habits = chooseHabits(world.taste, world.habit);
    world.watchers.push(() => this.watchSession());
    this.network = createNetwork(world.server, url, world.chance, {
      trace: (event) => this.trace(event),
      onSent: (request, init) => {
        if (this.confirmations.has(request)) world.problems.push(`sent again: ${request}`);
        this.awaited.add(init);
      },
      onConfirmed: (request, init) => {
        if (!request.startsWith('GET ')) world.writes += 1;
        if (this.awaited.has(init)) this.confirmations.add(request, world.time);
      },
      onRefused: (request) => {
        const [, lesson] = /^POST \S+\/lessons\/(\S+)\/rateLesson/.exec(request) ?? [];
        if (lesson) world.ledger.withdraw(nameOfRating(world.account._id, lesson));
        if (request.startsWith('PUT /user/profile '))
          for (const fact of world.ledger.factsOf(PROFILE)) world.ledger.withdraw(`${PROFILE} ${fact}`);
      },
    });
  }

  start(): Promise<void> {
    return this.phone.start();
  }

  async throwAway(): Promise<void> {
    this.network.close();
    await this.phone.throwAway();
  }

  private get token(): string | null {
    return this.phone.store.getState().userProfile.token;
  }

  get organisation(): string | null | undefined {
    return this.phone.store.getState().appContextNatif._ownerMemberId;
  }

  private get queued(): readonly string[] {
    const state = this.phone.store.getState();
    const queued = Object.entries(QUEUES).flatMap(([name, { waiting }]) =>
      waiting(state).map(({ key }) => `${name} ${key}`),
    );
    // A confirmed tip enters its queue only when its files have arrived.
    const tips = [...this.ownTips].filter((cid) => state.memberTips.tempTips[cid]?._canBePublished);
    return [...queued, ...tips];
  }

  /** All that the learner has made here and the server does not have. */
  get waiting(): readonly string[] {
    return [...this.queued, ...Object.keys(getKeptAside())];
  }

  private trace(event: string): void {
    this.world.trace(`${this.place === 0 ? 'phone' : 'tablet'}: ${event}`);
  }

  private readonly note = (thing: string, value: unknown): void => {
    this.trace(`  ${thing} is ${JSON.stringify(value)}`);
    const { time, ledger } = this.world;
    ledger.write(thing, value, time, this.place, time + this.phone.skew);
    this.notes += 1;
  };

  private readonly check = (record: string, facts: Facts): void => {
    const { ledger, names, problems } = this.world;
    if (names.isDivided(record)) return;
    const known = ledger.factsOf(record);
    for (const fact of new Set([...known, ...Object.keys(facts)])) {
      const thing = `${record} ${fact}`;
      // The server no longer lists a run that was put aside elsewhere, and work that was kept here lacks its package.
      if (fact === 'bookmark' && known.includes('place')) continue;
      // Until the server has joined both, the app shows what the package has said last.
      if (fact === PACKAGE_END) continue;
      if (fact === 'place' || ledger.isCurrent(thing, facts[fact], this.place)) continue;
      const problem = `the app showed ${JSON.stringify(facts[fact])} as ${thing}`;
      this.trace(`  ${problem}`);
      problems.push(problem);
    }
  };

  private readonly beginRun: Learner['beginRun'] = (run, { before, session }) => {
    const { names, ledger, hasTwoDevices } = this.world;
    names.begin(run, this.place, before);
    const name = names.of(run);
    this.note(name, 'begun');
    if (session) this.note(`${name} session`, session);
    // Where nothing was done in it, a run of the other device takes its place.
    if (hasTwoDevices) for (const thing of [name, `${name} session`]) ledger.withdraw(thing);
  };

  private learner(): Learner {
    const { server, account, colleague, chance, names, ledger, battles, contentOf } = this.world;
    const { lessons, tips, grantedBadges } = server.state.content;
    const place = ORGANISATIONS.indexOf(this.organisation ?? '');
    const ofPlace = ({ _id }: { readonly _id: string }, i: number) => (i >> 1 === place ? [_id] : []);
    const badges = grantedBadges.filter(({ _userId }) => _userId === account._id);
    return {
      store: this.phone.store,
      screens: this.phone.screens,
      chance,
      battles,
      contentOf,
      ownTips: this.ownTips,
      note: this.note,
      withdraw: (thing) => ledger.withdraw(thing),
      check: this.check,
      isPublished: (cid, facts) => ledger.isCurrent(nameOfTip(cid), facts, this.place),
      nameOfRun: (run: ActiveLesson) => names.of(run),
      beginRun: this.beginRun,
      _id: account._id,
      device: this.place,
      colleague: colleague._id,
      lessons: lessons.flatMap(ofPlace),
      tips: tips.flatMap(ofPlace),
      badges: [badges[place]._id],
    };
  }

  /** The learner comes back to it from the other one. */
  takeUp(): void {
    if (this.token) catchUp(this.learner());
  }

  /** Something happens to the device that the learner holds. */
  async step(): Promise<void> {
    this.isCalm = false;
    const { phone, network, world } = this;
    const { chance, server } = world;
    if (!this.token) {
      await world.pass(chance.pick([40, 800]));
      return chance.happens(0.3) ? this.restart() : this.logIn();
    }
    const { leaving } = phone.store.getState().appContextNatif;
    if (leaving === 'asking' && chance.happens(0.5)) return this.decide();
    const kind = chance.below(100);
    if (kind < 40) {
      await world.pass(1 + chance.below(30));
      // Once it is told what the logout waits for, nothing else can be pressed.
      if (!leaving || leaving === 'begun') await this.act();
      else if (chance.happens(0.1)) phone.store.dispatch(stay());
    } else if (kind < 70) {
      for (let i = chance.below(6); i >= 0; i--) await this.moveNetwork();
    } else if (kind < 85) {
      await world.pass(chance.pick([100, 600, 600, 3100]));
    } else if (kind < 86) {
      this.trace('the disk is full');
      phone.disk.refuse(1 + chance.below(3));
    } else if (kind < 88) {
      this.choose(chance.pick(ORGANISATIONS));
    } else if (kind < 89) {
      this.trace('another language builds the logged-in area anew');
      phone.screens.close();
      phone.store.dispatch(resetSynchronisation());
      await world.pass(0);
    } else if (kind < 93) {
      await this.restart();
    } else if (kind < 94) {
      this.trace('the learner walks away from it');
      await world.happen(() => phone.store.dispatch(logoutKeepingWork()));
    } else if (kind < 95) {
      this.trace('the server forgets the session');
      server.state.sessions.delete(this.token);
    } else if (kind < 97) {
      const mode = chance.pick<Mode>(['off', 'bad', 'good']);
      this.trace(`the network is ${mode}`);
      network.setMode(mode);
    } else if (kind < 99) {
      this.trace('the learner wants to log out');
      await world.happen(() => phone.store.dispatch(leave()));
    } else {
      phone.skew = -chance.below(100_000);
      this.trace(`its clock is wrong by ${phone.skew}`);
    }
  }

  private async act(): Promise<void> {
    const { world, phone } = this;
    const before = phone.store.getState();
    const { notes } = this;
    await world.chance.pick(this.habits)(this.learner());
    await world.pass(0);
    if (this.notes === notes) return;
    const after = phone.store.getState();
    for (const [name, { waiting }] of Object.entries(QUEUES)) {
      if (waiting(after).length > waiting(before).length) world.filledQueues.add(name);
    }
  }

  /** The logout has asked about what would be lost. */
  private async decide(): Promise<void> {
    const { store } = this.phone;
    if (getLosses(store.getState()).length > 0) {
      if (this.world.chance.happens(0.5)) {
        this.trace('the learner stays');
        store.dispatch(stay());
        return;
      }
      this.trace('the learner gives up what waits');
      const { ledger } = this.world;
      ledger.forgive(this.place, this.allSentAt);
      ledger.forgive(this.place, 0, isBegunMessage);
      for (const cid of this.ownTips)
        for (const thing of [nameOfTip(cid), `${nameOfOwnTip(this.place, cid)} page`]) ledger.withdraw(thing);
      this.ownTips.clear();
    }
    store.dispatch(stopWaiting());
    await this.world.happen(() => store.dispatch(logout()));
  }

  private enter(user: Account): void {
    const { server, account } = this.world;
    this.trace(`${user === account ? 'the learner' : 'a colleague'} logs in`);
    const token = signIn(server.state, user);
    this.phone.store.dispatch(resolvedAction(LOGIN, { ...user.profile, token }, undefined));
  }

  logIn(): void {
    const { chance, colleague, account, problems } = this.world;
    const { store } = this.phone;
    if (chance.happens(0.4)) {
      this.enter(colleague);
      store.dispatch(changeParentMember({ _memberId: chance.pick(ORGANISATIONS) }));
      const state = store.getState();
      const found = Object.entries(QUEUES).filter(([, { waiting }]) => waiting(state).length > 0);
      if (found.length > 0) problems.push(`a colleague finds ${found.map(([name]) => name)}`);
      const fromAuthError = chance.happens(0.5);
      // Or the learner just logs in over the colleague.
      if (chance.happens(0.7)) store.dispatch({ type: LOGOUT, logoutConfig: { fromAuthError } });
    }
    this.enter(account);
    this.changedAt = this.world.time;
    if (this.organisation !== ORGANISATIONS[0]) problems.push(`the login leads to ${this.organisation}`);
    this.openHome();
    store.dispatch(resetSynchronisation());
  }

  private choose(organisation: string): void {
    if (!this.token || this.organisation === organisation) return;
    this.trace(`the learner works for ${organisation}`);
    this.changedAt = this.world.time;
    this.phone.screens.close();
    this.phone.store.dispatch(changeParentMember({ _memberId: organisation }));
    this.openHome();
  }

  /** It shows what the learner has begun: begun anew before that, a lesson would go on as one run. */
  private openHome(): void {
    const { runs, viewings } = JSON.parse(JSON.stringify(this.world.received));
    const { store } = this.phone;
    store.dispatch(resolvedAction(FETCH_ACTIVE_LESSONS, { results: runs }, undefined));
    store.dispatch(resolvedAction(FETCH_TIPS_ACTIVE, viewings, undefined));
    const { chance } = this.world;
    const lesson = { _id: chance.pick(this.learner().lessons), images: PICTURES };
    store.dispatch({ type: DOWNLOAD_LESSON_MEDIAS, lesson });
    this.takeUp();
    if (this.isCalm || chance.happens(0.7)) return;
    this.trace('the disk will be full while the files of a lesson arrive');
    this.phone.disk.refuse(1 + chance.below(8));
  }

  async moveNetwork(): Promise<void> {
    await this.world.happen(() => this.network.move());
  }

  /** Lets all arrive that is on its way. The network, the database and the pauses for touches take turns. */
  private async settle(): Promise<void> {
    for (let turn = 0; turn < 5; turn++) {
      while (!this.network.isQuiet()) await this.moveNetwork();
      await this.world.pass(0);
    }
  }

  /** What is being counted ends with the session, unless the learner leaves for good. */
  private watchSession(): () => Promise<void> {
    if (!this.token) return async () => {};
    const { organisation } = this;
    const counted: [thing: string, value: unknown][] = [];
    noteTime({ store: this.phone.store, note: (...entry) => counted.push(entry) });
    return async () => {
      const { ledger, time } = this.world;
      if (this.organisation !== organisation) this.changedAt = time;
      if (this.token) {
        if (this.waiting.length === 0) this.allSentAt = time;
        return;
      }
      const isKept = Object.keys(getKeptAside()).length > 0;
      this.trace(isKept ? 'the session is over' : 'nothing is left of the session');
      if (isKept) for (const entry of counted) this.note(...entry);
      else ledger.forgive(this.place, this.allSentAt, isMinor);
      // What it has sent is not overtaken by what the next one sends.
      this.phone.screens.close();
      this.phone.store.dispatch(stopSynchronisation());
      this.awaited.clear();
      await this.network.deliver();
    };
  }

  /** From now on nothing disturbs the learner. */
  calmDown(): void {
    const { store, screens, disk } = this.phone;
    this.isCalm = true;
    this.network.setMode('good');
    disk.refuse(0);
    store.dispatch(stay());
    screens.close();
    openEditor(this.phone);
  }

  /** The learner looks after everything; gives what the app shows then, unless it could not get there. */
  async visit(organisation: string): Promise<readonly Shown[] | undefined> {
    if (!this.token) this.logIn();
    this.choose(organisation);
    catchUp(this.learner());
    // Also when its last tip was deleted on the other device.
    if (this.world.hasAuthored || this.ownTips.size > 0)
      this.phone.store.dispatch(fetchEditTips()).subscribe({ error: () => undefined });
    await this.world.pass(3100);
    while (!this.network.isQuiet()) await this.moveNetwork();
    // What was published on one device can be changed on each.
    for (const cid of Object.keys(this.phone.store.getState().memberTips.tips)) this.ownTips.add(cid);
    return this.organisation === organisation ? this.readAll() : undefined;
  }

  /** Opens each lesson; gives what the app shows then. */
  private async readAll(): Promise<readonly Shown[] | undefined> {
    if (!this.token) return undefined;
    const learner = this.learner();
    await readLessons(learner, learner.lessons);
    await this.settle();
    const { lessonsPrivate } = this.phone.store.getState().lessonsPrivate;
    const isListed = (lesson: string) => !!lessonsPrivate[lesson]?.title;
    const missing = learner.lessons.filter((lesson) => !isListed(lesson));
    if (missing.length > 0) this.world.problems.push(`the app does not list ${missing}`);
    return shownTo(learner);
  }

  /** The app starts and puts apart what was done in finished runs; gives what it shows then. */
  async beginDay(): Promise<readonly Shown[]> {
    await this.restart();
    await this.world.pass(3100);
    await this.settle();
    return (await this.readAll()) ?? [];
  }

  /** Gives what has still not been downloaded after a long time. */
  async awaitDownloads(): Promise<readonly string[]> {
    let missing = await this.phone.findMissingFiles();
    for (let i = 0; i < 30 && missing.length > 0; i++) {
      // Longer than any pause after a failure.
      await this.world.pass(3_600_000);
      missing = await this.phone.findMissingFiles();
    }
    return missing;
  }

  async lookAtOwnTips(): Promise<void> {
    for (let isFetched = this.ownTips.size === 0; !isFetched; ) {
      if (!this.token) this.logIn();
      this.choose(ORGANISATIONS[0]);
      const next = () => {
        isFetched = true;
      };
      this.phone.store.dispatch(fetchEditTips()).subscribe({ next, error: () => undefined });
      await this.settle();
      if (isFetched) showOwnTips(this.learner(), true);
      else if (this.token) throw new Error('The own tips do not come');
    }
  }

  private async restart(): Promise<void> {
    this.trace('the app is killed');
    const { organisation } = this;
    const storedUntil = await this.phone.kill();
    await this.network.abandon();
    this.world.ledger.forgive(this.place, storedUntil);
    this.confirmations.forget(storedUntil);
    if (this.world.chance.happens(0.1)) {
      this.trace('what was done in finished runs is lost');
      await this.phone.loseRuns();
    }
    await this.phone.start();
    if (this.token && this.changedAt < storedUntil && this.organisation !== organisation)
      this.world.problems.push(`the app starts with ${this.organisation}, not ${organisation}`);
    this.takeUp();
  }
}
