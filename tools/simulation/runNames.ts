import type { Ledger } from './ledger';

interface Begun {
  readonly clientId?: string;
  readonly _lessonId: string;
  readonly _lessonSessionId?: string | null;
}

/** In no live session. */
const ALONE = 'alone';

/**
 * What the ledger calls a run. Two devices can each begin a lesson before they hear of one another. The app then goes on
 * with one run, in which both count: they bear one name.
 */
export class RunNames {
  private readonly names = new Map<string, string>();
  /** The runs that were begun within one round, or in one live session, by lesson and session, with the device of each. */
  private begun = new Map<string, Map<string, number>>();
  /** Names that stand for several runs. */
  private readonly shared = new Set<string>();
  /** The lesson of each name. */
  private readonly lessons = new Map<string, string>();
  /** Runs that were begun in place of another one, and the names of those that share one with them. */
  private readonly restarts = new Set<string>();
  /** The runs that were left for another one. */
  private readonly left = new Set<string | undefined>();
  private readonly ledger: Ledger;

  constructor(ledger: Ledger) {
    this.ledger = ledger;
  }

  begin(
    { clientId = '', _lessonId, _lessonSessionId }: Begun,
    device: number,
    before: Begun | undefined,
  ): void {
    const isRestart = !!before;
    const occasion = `${_lessonId} ${_lessonSessionId ?? ALONE}`;
    const runs = this.begun.get(occasion) ?? new Map<string, number>();
    this.begun.set(occasion, runs.set(clientId, device));
    this.lessons.set(this.of({ clientId }), _lessonId);
    if (isRestart) this.restarts.add(clientId);
    // A device that was killed may have forgotten what it had sent already, also that it had left this run before.
    const isAgain = isRestart && this.left.has(before.clientId);
    if (isRestart) this.left.add(before.clientId);
    // A device that has been logged out finds the run of a live session later than it begins one.
    const isFound =
      !!_lessonSessionId && [...runs.keys()].some((id) => id !== clientId && !this.left.has(id));
    const isTwin = runs.size > 1 && (!isRestart || isAgain || isFound || new Set(runs.values()).size > 1);
    if (!isTwin) return;
    const [first, ...others] = [...runs.keys()].map((id) => this.of({ clientId: id }));
    for (const other of others) if (other !== first) this.ledger.rename(other, first);
    for (const id of runs.keys()) this.names.set(id, first);
    this.shared.add(first);
    if ([...runs.keys()].some((id) => this.restarts.has(id))) this.restarts.add(first);
  }

  /** The run that the thing belongs to. */
  nameIn(thing: string): string | undefined {
    const name = /^run \S+/.exec(thing)?.[0];
    return name !== undefined && this.lessons.has(name) ? name : undefined;
  }

  /** The learner's other runs through the lesson. */
  besides(name: string): readonly string[] {
    const lesson = this.lessons.get(name);
    return [...this.lessons.keys()].filter((other) => other !== name && this.lessons.get(other) === lesson);
  }

  /** From now on each device knows what was begun on the other. */
  endRound(): void {
    this.begun = new Map([...this.begun].filter(([occasion]) => !occasion.endsWith(` ${ALONE}`)));
  }

  of({ clientId = '' }: Pick<Begun, 'clientId'>): string {
    return this.names.get(clientId) ?? `run ${clientId}`;
  }

  /** Whether the thing was made in several runs. */
  isShared(thing: string): boolean {
    return [...this.shared].some((name) => `${thing} `.startsWith(`${name} `));
  }

  /** The runs were not made one: one is over or was restarted, and hides the other. */
  isDivided(name: string): boolean {
    if (!this.shared.has(name)) return false;
    return (
      this.restarts.has(name) || this.ledger.factsOf(name).some((fact) => ['end', 'place'].includes(fact))
    );
  }
}
