import { basename } from 'node:path';
import type { Battle } from '@meridane/server/content/runTypes';
import { mergingOf, runsOf } from '@meridane/server/routes/activeLessons';
import { battlesOf } from '@meridane/server/routes/battles';
import { viewingsOf } from '@meridane/server/routes/tips';
import type { LearningServer } from '@meridane/server/server';
import { type Account, newId } from '@meridane/server/state';
import { uploadsOf } from '@meridane/server/uploads';
import { diskAtRest } from '@meridane/tests/device';
import { vi } from 'vitest';
import { type Chance, seededChance } from './chance';
import { chapterOf } from './deeds/lesson';
import type { FileContent } from './facts';
import { Ledger } from './ledger';
import { RunNames } from './runNames';

/** The learner works for both, each with lessons, tips and a badge of its own. The app's edition names the first. */
export const ORGANISATIONS: readonly string[] = ['north', 'south'];

/** A new learner of both, with two badges to look at. */
function join({ state }: LearningServer): Account {
  const [pattern] = state.accounts.values();
  const _id = newId();
  const [configuration] = state.content.configurations;
  const configurations = ORGANISATIONS.map((name) => ({
    ...configuration,
    _id: `${name}’s`,
    _memberId: name,
  }));
  const account = { ...pattern, _id, login: _id, profile: { ...pattern.profile, _id }, configurations };
  state.accounts.set(_id, account);
  for (let i = 0; i < 2; i++) {
    const [badge] = state.content.grantedBadges;
    state.content.grantedBadges.push({ ...badge, _id: newId(), _userId: _id, acknowledged: false });
  }
  return account;
}

/** What the learner's devices share. Time only goes by on `pass`. */
export class World {
  time = 1_790_000_000_000;
  readonly problems: string[] = [];
  /** How many requests have changed something on the server. */
  writes = 0;
  /** What happened, in its order. */
  readonly events: string[] = [];
  /** The names of those into which a deed has put something, and noted it. */
  readonly filledQueues = new Set<string>();
  readonly ledger = new Ledger();
  readonly names = new RunNames(this.ledger);
  readonly account: Account;
  readonly colleague: Account;
  readonly server: LearningServer;
  readonly chance: Chance;
  readonly hasTwoDevices: boolean;
  /** Called before each event; gives what is to be done after it. */
  readonly watchers: (() => () => Promise<void>)[] = [];
  /** The only one that the learner has. */
  readonly habit?: string;
  private readonly seed: number;
  private readonly begin = this.time;

  constructor(server: LearningServer, seed: number, habit?: string) {
    this.habit = habit;
    this.server = server;
    this.seed = seed;
    this.chance = seededChance(seed);
    this.hasTwoDevices = this.chance.happens(0.6);
    // What one device sends of a run has to be whole, for servers that merge nothing.
    mergingOf(server.state).isOn = this.hasTwoDevices;
    this.account = join(server);
    this.colleague = join(server);
    // What other simulations have left would only take time.
    const { discussions, lessons, tips } = server.state.content;
    const [[lesson], [tip]] = [lessons, tips];
    for (const list of [discussions, lessons, tips]) list.length = 0;
    for (let i = 0; i < 2 * ORGANISATIONS.length; i++) {
      const _id = newId();
      lessons.push({ ...lesson, _id, images: undefined, chapters: [chapterOf(_id)] });
      tips.push({ ...tip, _id: newId(), cid: newId() });
    }
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'] });
  }

  get hasAuthored(): boolean {
    return this.server.state.content.tips.some(({ _creatorId }) => _creatorId === this.account._id);
  }

  get battles(): Map<string, Battle> {
    return battlesOf(this.server.state);
  }

  /** What the server has of the learner's runs and viewings, as the home page asks for it. */
  get received() {
    const { state } = this.server;
    const isOwn = ({ _userId }: { readonly _userId: string }) => _userId === this.account._id;
    const runs = [...runsOf(state).values()].filter((run) => isOwn(run) && !run.archived);
    return { runs, viewings: [...viewingsOf(state).values()].filter(isOwn) };
  }

  /** What a file holds that has gone to this address. */
  readonly contentOf: FileContent = (url) =>
    String(uploadsOf(this.server.state).get(basename(url))?.content ?? `nothing at ${url}`);

  /** The learner's tastes, the same on each device. */
  get taste(): Chance {
    return seededChance(-this.seed);
  }

  trace(event: string): void {
    this.events.push(`${this.time - this.begin}: ${event}`);
  }

  /** What happens on one device may end the learner's session there, or on another one. */
  async happen(event: () => unknown): Promise<void> {
    const conclusions = this.watchers.map((watch) => watch());
    await event();
    await diskAtRest();
    for (const conclude of conclusions) await conclude();
  }

  pass(milliseconds: number): Promise<void> {
    return this.happen(() => {
      this.time += milliseconds;
      vi.advanceTimersByTime(milliseconds);
    });
  }

  end(): void {
    vi.useRealTimers();
  }
}
