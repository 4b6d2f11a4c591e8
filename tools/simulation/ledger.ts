/** What the server holds of a learner: each thing with its copies. */
export type Holdings = ReadonlyMap<string, readonly string[]>;

type Kind = (thing: string) => boolean;

interface Version {
  /** Nothing: the thing is not to be there. */
  readonly value: string | undefined;
  readonly time: number;
  mayBeMissing: boolean;
}

/** What the learner made, in all its versions, kept apart from the app. */
export class Ledger {
  private readonly things = new Map<string, Version[]>();

  write(thing: string, value: unknown, time: number): void {
    const versions = this.things.get(thing) ?? [];
    versions.push({ value: JSON.stringify(value), time, mayBeMissing: false });
    this.things.set(thing, versions);
  }

  /** The app was killed: what came after this moment may not have been stored. */
  forgive(since: number): void {
    for (const version of [...this.things.values()].flat()) {
      if (version.time > since) version.mayBeMissing = true;
    }
  }

  /** Any version may have gone out, or none. */
  withdraw(thing: string): void {
    for (const version of this.things.get(thing) ?? []) version.mayBeMissing = true;
  }

  /** Which values the server may hold. */
  private allowed(thing: string): readonly (string | undefined)[] {
    const versions = this.things.get(thing) ?? [];
    const last = versions.findLastIndex(({ mayBeMissing }) => !mayBeMissing);
    const values = versions.slice(Math.max(last, 0)).map(({ value }) => value);
    return last < 0 ? [...values, undefined] : values;
  }

  /** Tells whether the app may show this; it has to show the last version that was not lost. */
  isCurrent(thing: string, value: unknown): boolean {
    return this.allowed(thing).includes(JSON.stringify(value));
  }

  /** `mayRepeat` says which things the server can't know again, `staysOnDevice` which are not for it. */
  compare(holdings: Holdings, mayRepeat: Kind, staysOnDevice: Kind): readonly string[] {
    const problems: string[] = [];
    for (const thing of new Set([...this.things.keys(), ...holdings.keys()])) {
      if (staysOnDevice(thing)) continue;
      const found = holdings.get(thing) ?? [];
      const allowed = this.allowed(thing);
      const isRight =
        found.length === 0 ? allowed.includes(undefined) : found.every((value) => allowed.includes(value));
      if (!isRight)
        problems.push(`${thing} is ${found.join(' and ') || 'missing'}, not ${allowed.join(' or ')}`);
      if (found.length > 1 && !mayRepeat(thing)) problems.push(`${thing} is there ${found.length} times`);
    }
    return problems;
  }
}
