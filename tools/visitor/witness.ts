import { getFileNameFromUrl } from '@meridane/core/offline/filePaths';
import type { RootState } from '@meridane/core/state/rootState';
import { countWaiting } from '@meridane/core/sync/queues';
import type { Account, LearningState } from '@meridane/server/state';
import { ALIAS, holdingsOf, mayRepeat } from '../simulation/holdings';
import { type Holdings, Ledger } from '../simulation/ledger';
import { madeIn, nameOfRun } from './made';

/** The longest that the app keeps a change to itself, in milliseconds, and some more for a busy machine. */
const UNWRITTEN = 2000;

/** These may stand in several records, of which one counts. */
const mayBeOutdated = (thing: string): boolean => /^(run|viewing) /.test(thing);

/** The visitor likes to send a mere line break, and nothing tells one from another. */
const isBlank = (thing: string): boolean => /^(discussion|comment)\s*$/.test(thing);

/** All else that a device no longer shows has been sent, or gave way to something new. */
const canBeTakenBack = (thing: string): boolean => /^(feeling|tip|profile) /.test(thing);

export const DEVICES = ['phone', 'tablet'] as const;
type Device = (typeof DEVICES)[number];

/** Knows what a learner has made on each device, from what was seen there. */
export class Witness {
  private readonly ledger = new Ledger();
  private readonly seen = new Map<string, string | undefined>();
  /** What each device has shown last, since its app has started. */
  private readonly shown = new Map<Device, ReadonlyMap<string, unknown>>();
  private readonly learner: string;
  private readonly firstAlias: string;
  private allSentAt = Date.now();
  private killedAt = 0;

  constructor({ _id, profile: { alias } }: Account) {
    this.learner = _id;
    this.firstAlias = alias ?? '';
  }

  /** The device has shown this at that time. */
  see(state: RootState, device: Device, time: number): void {
    if (state.userProfile._id !== this.learner || (device === 'phone' && time <= this.killedAt)) return;
    const made = madeIn(state);
    for (const thing of this.shown.get(device)?.keys() ?? []) {
      if (canBeTakenBack(thing) && !made.has(thing)) this.note(thing, undefined, device, time);
    }
    for (const [thing, value] of made) this.note(thing, value, device, time);
    // Only the names that the simulation gives are told from those of the sample.
    const { alias } = state.userProfile;
    if (!made.has(ALIAS) && (alias ?? '') !== this.firstAlias) this.note(ALIAS, undefined, device, time);
    this.shown.set(device, made);
    if (device === 'phone' && countWaiting(state) === 0) this.allSentAt = time;
  }

  note(thing: string, value: unknown, device: Device, time = Date.now()): void {
    const text = JSON.stringify(value);
    const name = `${device} ${thing}`;
    if (this.seen.has(name) && this.seen.get(name) === text) return;
    this.seen.set(name, text);
    this.ledger.write(thing, value, time, DEVICES.indexOf(device));
  }

  /** The app on the phone was ended without a warning. What it no longer shows when it starts again was not taken back. */
  noteKill(time: number): void {
    this.killedAt = time;
    this.shown.delete('phone');
    this.ledger.forgive(DEVICES.indexOf('phone'), time - UNWRITTEN);
  }

  /** Somebody may have logged out from the phone and given up what waited there: nobody is asked about learning times. */
  noteFarewell(wasAsked: boolean): void {
    // Whoever comes back sees it again only when it has been fetched: nothing was taken back.
    this.shown.delete('phone');
    this.ledger.forgive(0, this.allSentAt, (thing) => wasAsked || thing.startsWith('time '));
  }

  /** What the server lacks or has twice, and where it differs from what a device shows in the end. */
  compare(server: LearningState, shown: Readonly<Record<Device, RootState>>): readonly string[] {
    const { learner, seen } = this;
    const holdings = holdingsOf({ state: server, learner, nameOfRun, contentOf: getFileNameFromUrl });
    // What the sample had from the start was never made here.
    const isNoted = (thing: string) => DEVICES.some((device) => seen.has(`${device} ${thing}`));
    const noted: Holdings = new Map([...holdings].filter(([thing]) => isNoted(thing)));
    const problems = [
      ...this.ledger.compare(noted, {
        mayRepeat: (thing) => mayRepeat(thing) || isBlank(thing),
        mayBeOutdated,
        staysOnDevice: () => false,
      }),
    ];
    for (const device of DEVICES) {
      for (const [thing, value] of madeIn(shown[device])) {
        const held = holdings.get(thing) ?? [];
        if (!held.includes(JSON.stringify(value)))
          problems.push(`the ${device} shows ${JSON.stringify(value)} as ${thing}, the server has ${held}`);
      }
    }
    return problems;
  }
}
