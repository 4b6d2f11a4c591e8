import type { Disturbance, ReceivedRequest } from '@meridane/server/requests';
import type { LearningServer } from '@meridane/server/server';
import type { DeviceNetwork } from '../deviceNetwork';
import { type Chance, seededChance } from '../simulation/chance';
import { drawDisturbance } from '../simulation/network';

type Kind = 'good' | 'slow' | 'bad' | 'garbled' | 'off';

const KINDS: readonly Kind[] = ['good', 'good', 'good', 'slow', 'bad', 'bad', 'garbled', 'off'];

/** In steps of the visitor. Much of the app opens only to those whose network is good for a while. */
const LONGEST = { good: 60, slow: 25, bad: 25, garbled: 15, off: 25 };

/**
 * What a guest network, a wrong server or a broken line put in place of an answer. Nothing tells an empty list from the
 * truth: the app would rightly show that all is gone.
 */
const GARBLED = ['', 'null', 'Success', '{"results":', '<html><body>Log in to the network</body></html>'];

const later = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));

function disturb(kind: Kind, { method, path }: ReceivedRequest, chance: Chance): Disturbance | undefined {
  if (kind === 'slow') return { kind: 'delay', until: later(chance.below(4000)) };
  if (kind === 'bad') {
    const disturbance = drawDisturbance(path, chance);
    // Too many ends of the session would leave no time for anything else.
    const endsSession = disturbance?.kind === 'refuse' && disturbance.status === 401;
    return endsSession && chance.happens(0.8) ? undefined : disturbance;
  }
  // The app can't know that a comment has arrived whose answer says nothing.
  if (kind !== 'garbled' || (method !== 'GET' && path.endsWith('/comment')) || chance.happens(0.6)) return;
  return { kind: 'answer', status: 200, text: chance.pick(GARBLED) };
}

/** The visitor's companions reach the server by this name, and have a good network. */
export const COMPANIONS_HOST = 'localhost';

/** The network between the visitor and the server, which changes every few steps as the seed has it. */
export class Weather {
  private kind: Kind = 'good';
  private next = 0;
  private readonly chance: Chance;
  private readonly network: DeviceNetwork;
  private change: Promise<void> = Promise.resolve();

  constructor(seed: number, server: LearningServer, network: DeviceNetwork) {
    this.chance = seededChance(seed);
    this.network = network;
    const own = seededChance(seed + 1);
    server.disturbBy((request) =>
      String(request.headers.host).startsWith(COMPANIONS_HOST) ? undefined : disturb(this.kind, request, own),
    );
  }

  /** Tells what has changed. */
  pass(step: number): string | undefined {
    if (step < this.next) return undefined;
    const kind = this.chance.pick(KINDS);
    this.next = step + 5 + this.chance.below(LONGEST[kind]);
    return this.become(kind);
  }

  private become(kind: Kind): string | undefined {
    const before = this.kind;
    if (kind === before) return undefined;
    this.kind = kind;
    if (kind === 'off') this.change = this.change.then(this.network.goOffline);
    if (before === 'off') this.change = this.change.then(this.network.goOnline);
    return `the network is ${kind}`;
  }

  async clear(): Promise<void> {
    this.become('good');
    await this.change;
  }
}
