/** What the server holds of a learner: each thing with its copies. */
export type Holdings = ReadonlyMap<string, readonly string[]>;

type Kind = (thing: string) => boolean;

interface Version {
  /** Nothing: the thing is not to be there. */
  readonly value: string | undefined;
  readonly time: number;
  /** The time that the device gave it, whose clock may be wrong. */
  readonly stamp: number;
  readonly device: number;
  readonly round: number;
  mayBeMissing: boolean;
}

/** A question that was only shown, and one whose time ran out: neither takes back an answer. */
const UNANSWERED: readonly unknown[] = ['[]', '[-1]'];

/** How much a version says of its thing. */
const weightOf = ({ value }: Version): number =>
  UNANSWERED.includes(value) ? UNANSWERED.indexOf(value) : UNANSWERED.length;

export interface Peculiarities {
  /** The server can't know these again. */
  readonly mayRepeat: Kind;
  /** Of these the server may hold older copies, too. */
  readonly mayBeOutdated: Kind;
  /** These are not for it. */
  readonly staysOnDevice: Kind;
}

/**
 * Whether the later version was written over the other, and not beside it on another device. A killed app may have
 * forgotten what the server has: after the clock was set back, nothing tells that this is the earlier one.
 */
const isOver = (later: Version, other: Version): boolean =>
  !later.mayBeMissing &&
  weightOf(later) >= weightOf(other) &&
  (later.round > other.round ||
    (later.device === other.device && (!other.mayBeMissing || later.stamp >= other.stamp)));

/** What the learner made on each device, in all its versions, kept apart from the app. */
export class Ledger {
  private readonly things = new Map<string, Version[]>();
  /** Between two rounds each device hears of all that was made on the other. */
  private round = 0;

  write(thing: string, value: unknown, time: number, device: number, stamp = time): void {
    const versions = this.things.get(thing) ?? [];
    const { round } = this;
    versions.push({ value: JSON.stringify(value), time, stamp, device, round, mayBeMissing: false });
    this.things.set(thing, versions);
  }

  /** Two records have turned out to be one. */
  rename(record: string, name: string): void {
    for (const fact of ['', ...this.factsOf(record).map((each) => ` ${each}`)]) {
      const versions = [...(this.things.get(name + fact) ?? []), ...(this.things.get(record + fact) ?? [])];
      this.things.set(
        name + fact,
        versions.sort((one, other) => one.time - other.time),
      );
      this.things.delete(record + fact);
    }
  }

  /** What was made on the device from this moment on may have been lost there. */
  forgive(device: number, since: number, isMeant: Kind = () => true): void {
    for (const [thing, versions] of this.things) {
      for (const version of isMeant(thing) ? versions : []) {
        if (version.device === device && version.time >= since) version.mayBeMissing = true;
      }
    }
  }

  /** Any version may have gone out, or none. */
  withdraw(thing: string): void {
    for (const version of this.things.get(thing) ?? []) version.mayBeMissing = true;
  }

  /** Whether both devices have changed the record since they last heard of each other. */
  isChangedOnBoth(record: string): boolean {
    const versions = this.factsOf(record).flatMap((fact) => this.things.get(`${record} ${fact}`) ?? []);
    const ofRound = versions.filter(({ round }) => round === this.round);
    return new Set(ofRound.map(({ device }) => device)).size > 1;
  }

  endRound(): void {
    this.round += 1;
  }

  /** What was noted of a record, by the names that follow its own. */
  factsOf(record: string): readonly string[] {
    const start = `${record} `;
    return [...this.things.keys()].flatMap((thing) =>
      thing.startsWith(start) ? thing.slice(start.length) : [],
    );
  }

  /** The records of which this was noted. */
  recordsWith(fact: string): readonly string[] {
    const end = ` ${fact}`;
    return [...this.things.keys()].flatMap((thing) =>
      thing.endsWith(end) ? thing.slice(0, -end.length) : [],
    );
  }

  /** Which values may be there: of what was written at the same time on both devices, either. */
  private allowed(thing: string, isHeard: (version: Version) => boolean): readonly (string | undefined)[] {
    const versions = this.things.get(thing) ?? [];
    const left = versions.filter(
      (version, i) => !versions.slice(i + 1).some((later) => isHeard(later) && isOver(later, version)),
    );
    const sure = versions.filter((version) => isHeard(version) && !version.mayBeMissing);
    const valuesOf = (all: readonly Version[]) => all.map(({ value }) => value);
    if (sure.length === 0) return [...valuesOf(left), undefined];
    const least = Math.max(...sure.filter((version) => left.includes(version)).map(weightOf));
    return valuesOf(left.filter((version) => weightOf(version) >= least));
  }

  /** Tells whether this may be there once everybody has heard of everything. */
  isRight(thing: string, value: unknown): boolean {
    return this.allowed(thing, () => true).includes(JSON.stringify(value));
  }

  /** Tells whether the device may show this; it may not have heard yet of what the other one does. */
  isCurrent(thing: string, value: unknown, device: number): boolean {
    const isHeard = (version: Version) => version.device === device || version.round < this.round;
    return this.allowed(thing, isHeard).includes(JSON.stringify(value));
  }

  compare(holdings: Holdings, { mayRepeat, mayBeOutdated, staysOnDevice }: Peculiarities): readonly string[] {
    const problems: string[] = [];
    for (const thing of new Set([...this.things.keys(), ...holdings.keys()])) {
      if (staysOnDevice(thing)) continue;
      const found = holdings.get(thing) ?? [];
      const allowed = this.allowed(thing, () => true);
      const isAllowed = (value: string) => allowed.includes(value);
      const hasRight = mayBeOutdated(thing) ? found.some(isAllowed) : found.every(isAllowed);
      if (found.length === 0 ? !allowed.includes(undefined) : !hasRight)
        problems.push(`${thing} is ${found.join(' and ') || 'missing'}, not ${allowed.join(' or ')}`);
      if (found.length > 1 && !mayRepeat(thing) && !mayBeOutdated(thing))
        problems.push(`${thing} is there ${found.length} times`);
    }
    return problems;
  }
}
