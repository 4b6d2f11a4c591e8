import type { RootState } from '@meridane/core/state/rootState';
import type { LearningServer } from '@meridane/server/server';
import type { Account } from '@meridane/server/state';
import { vi } from 'vitest';
import { type Chance, seededChance } from '../simulation/chance';
import type { Companion } from './companion';
import { COMPANIONS_HOST } from './weather';
import type { Witness } from './witness';

/** Each plays a device in this process, and so needs modules of its own. */
async function makeCompanion(...args: ConstructorParameters<typeof Companion>): Promise<Companion> {
  vi.resetModules();
  const module = await import('./companion');
  return new module.Companion(...args);
}

/** The firm asks everybody to accept its terms of use again. */
function renewTerms({ state }: LearningServer): void {
  const { configurations } = state.content;
  configurations.splice(
    0,
    configurations.length,
    ...configurations.map((each) => ({ ...each, tosVersion: each.tosVersion + 1 })),
  );
}

/** Those who use the app at the same time as the visitor, and the firm. */
export class Company {
  private readonly chance: Chance;
  private readonly witness: Witness;
  private readonly server: LearningServer;
  private readonly tablet: Companion;
  private readonly colleague: Companion;
  private doing: Promise<void> = Promise.resolve();
  private next = 0;

  private constructor(
    chance: Chance,
    witness: Witness,
    server: LearningServer,
    tablet: Companion,
    colleague: Companion,
  ) {
    this.witness = witness;
    this.server = server;
    this.chance = chance;
    this.tablet = tablet;
    this.colleague = colleague;
  }

  static async gather(
    seed: number,
    server: LearningServer,
    visitor: Account,
    witness: Witness,
  ): Promise<Company> {
    const other = [...server.state.accounts.values()].find(({ _id }) => _id !== visitor._id) ?? visitor;
    const note = (thing: string, value: unknown) => witness.note(thing, value, 'tablet');
    const tablet = await makeCompanion(seededChance(seed + 2), other._id, note);
    const colleague = await makeCompanion(seededChance(seed + 3), visitor._id, () => {});
    const url = server.url.replace('127.0.0.1', COMPANIONS_HOST);
    await Promise.all([tablet.enter(url, visitor), colleague.enter(url, other)]);
    return new Company(seededChance(seed + 4), witness, server, tablet, colleague);
  }

  /** Perhaps one of them does something now; gives its name. */
  join(step: number): string | undefined {
    if (step < this.next) return undefined;
    this.next = step + 2 + this.chance.below(8);
    if (this.chance.happens(0.03)) {
      renewTerms(this.server);
      return 'the firm renews its terms';
    }
    const isTablet = this.chance.happens(0.6);
    const companion = isTablet ? this.tablet : this.colleague;
    // Whoever is late does nothing more; what it can't do is no fault of the app on the screen.
    this.doing = this.doing.then(() => this.use(companion)).catch(() => {});
    return isTablet ? 'the tablet is used' : 'a colleague does something';
  }

  private async use(companion: Companion): Promise<void> {
    await companion.act();
    if (companion === this.tablet) this.witness.see(companion.state, 'tablet', Date.now());
    await companion.send();
  }

  /** All that was done has gone out, and the tablet has heard of everything. */
  async rest(): Promise<RootState> {
    await this.doing;
    await this.colleague.send();
    await this.tablet.send();
    await this.tablet.catchUp();
    return this.tablet.state;
  }

  async leave(): Promise<void> {
    await this.doing;
    await Promise.all([this.tablet.leave(), this.colleague.leave()]);
  }
}
