import type { Disturbance } from '@meridane/server/requests';
import type { Method } from '@meridane/server/route';
import type { LearningServer } from '@meridane/server/server';
import type { Chance } from './chance';
import { oddAnswerTo } from './oddAnswers';

/** A request on its way to the server, or its answer on the way back. */
interface Journey {
  readonly method: Method;
  readonly path: `/${string}`;
  readonly init: RequestInit;
  readonly url: string;
  readonly arrive: (answer: Response | undefined) => void;
  answer?: { readonly response: Response | undefined; readonly confirms?: boolean };
}

export interface Network {
  readonly isQuiet: () => boolean;
  /** Brings one request to the server, or one answer to the app. */
  readonly move: () => Promise<void>;
  /** Brings all requests to the server that are on their way. */
  readonly deliver: () => Promise<void>;
  /** The app is gone; some of its requests arrive all the same. */
  readonly abandon: () => Promise<void>;
  setMode: (mode: Mode) => void;
  readonly close: () => void;
}

export type Mode = 'off' | 'bad' | 'good';

const METHODS: readonly Method[] = ['GET', 'POST', 'PUT', 'DELETE'];
const STATUSES = [400, 401, 404, 408, 409, 410, 422, 429, 500, 503];
const TERMS = { status: 403, answer: { code: 'MUST_AGREE_WITH_TERMS_OF_SERVICE', params: {} } };

/** What a bad network, or a server in trouble, does to a request; most get through. */
export function drawDisturbance(path: string, chance: Chance): Disturbance | undefined {
  const fate = chance.below(9);
  if (fate === 0) return { kind: 'lose', when: 'before' };
  if (fate === 1) return { kind: 'lose', when: 'after' };
  // Nothing that the app does could keep the network itself from repeating a comment.
  if (fate === 2 && !path.endsWith('/comment')) return { kind: 'twice' };
  if (fate !== 3) return undefined;
  const refusal = chance.happens(0.1) ? TERMS : { status: chance.pick(STATUSES) };
  return { kind: 'refuse', ...refusal };
}

/** Without the interface's address and version, which the store of files has not. */
function pathOf(url: string): `/${string}` {
  const steps = new URL(url).pathname.split('/');
  return `/${steps.slice(steps[1] === 'uploads' ? 1 : 3).join('/')}`;
}

interface Watcher {
  readonly onSent: (request: string, init: RequestInit) => void;
  readonly onConfirmed: (request: string, init: RequestInit) => void;
  /** The server has judged the request, and not just failed. */
  readonly onRefused: (request: string) => void;
  readonly trace: (event: string) => void;
}

/**
 * Takes the place of a device's network: nothing moves but on `move`, and chance decides what becomes of it. The device
 * is known by the address that it has for the server.
 */
export function createNetwork(
  server: LearningServer,
  address: string,
  chance: Chance,
  watcher: Watcher,
): Network {
  const realFetch = globalThis.fetch;
  let journeys: Journey[] = [];
  let mode: Mode = 'bad';

  const send: typeof fetch = (input, init = {}) =>
    new Promise((resolve, reject) => {
      const url = String(input);
      const method = METHODS.find((each) => each === init.method) ?? 'GET';
      const arrive = (response: Response | undefined) =>
        response ? resolve(response) : reject(new TypeError('fetch failed'));
      const journey: Journey = { method, path: pathOf(url), init, url, arrive };
      if (mode === 'off') journey.answer = { response: undefined };
      watcher.onSent(nameOf(journey), init);
      journeys.push(journey);
    });

  globalThis.fetch = (input, init) => (String(input).startsWith(address) ? send : realFetch)(input, init);

  const nameOf = ({ method, path, init }: Journey) => `${method} ${path} ${init.body ?? ''}`;

  function disturb({ method, path }: Journey): () => void {
    const disturbance = mode === 'bad' ? drawDisturbance(path, chance) : undefined;
    if (!disturbance) return () => {};
    watcher.trace(`  but ${Object.values(disturbance).join(' ')}`);
    return server.disturb(`${method} ${path}`, disturbance, 1);
  }

  async function answerOddly(journey: Journey): Promise<void> {
    const odd = oddAnswerTo(nameOf(journey), chance);
    watcher.trace(`  but answers oddly, ${odd.hasEffect ? 'with' : 'without'} effect`);
    journey.answer = odd;
    if (!odd.hasEffect) return;
    // A file may have been deleted on its way.
    const real = await realFetch(journey.url, journey.init).catch(() => undefined);
    const text = await real?.text();
    if (!real?.ok) journey.answer = { response: real && new Response(text, real) };
  }

  async function reachServer(journey: Journey): Promise<void> {
    watcher.trace(`server gets ${nameOf(journey)}`);
    if (mode === 'bad' && journey.method !== 'GET' && chance.happens(0.15)) return answerOddly(journey);
    const calm = disturb(journey);
    try {
      const answer = await realFetch(journey.url, journey.init);
      const { status, headers } = answer;
      journey.answer = {
        response: new Response(await answer.text(), { status, headers }),
        confirms: answer.ok,
      };
    } catch {
      journey.answer = { response: undefined };
    }
    calm();
  }

  return {
    isQuiet: () => journeys.length === 0,
    setMode: (next) => {
      mode = next;
    },
    move: async () => {
      if (journeys.length === 0) return;
      const journey = chance.pick(journeys);
      if (!journey.answer) return reachServer(journey);
      journeys = journeys.filter((other) => other !== journey);
      const { response, confirms } = journey.answer;
      watcher.trace(`app hears ${response?.status ?? 'nothing'} to ${journey.method} ${journey.path}`);
      if (confirms) watcher.onConfirmed(nameOf(journey), journey.init);
      if (response && response.status >= 400 && response.status < 500) watcher.onRefused(nameOf(journey));
      journey.arrive(response);
    },
    deliver: async () => {
      for (const journey of journeys) if (!journey.answer) await reachServer(journey);
    },
    abandon: async () => {
      const left = journeys;
      journeys = [];
      for (const journey of left) if (!journey.answer && chance.happens(0.5)) await reachServer(journey);
    },
    close: () => {
      globalThis.fetch = realFetch;
    },
  };
}
