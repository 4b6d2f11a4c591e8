import type { LearningServer } from '@meridane/server/server';
import type { Device } from './device';
import { PACKAGE_END } from './facts';
import { hasCopies, holdingsOf, mayRepeat, PROFILE, staysOnDevice } from './holdings';
import type { Holdings } from './ledger';
import type { Shown } from './shown';
import { ORGANISATIONS, World } from './world';

const STEPS = 80;
const ROUNDS = 2;
/** Passes after which everything must have arrived, once the network is good. */
const LAST_PASSES = 40;

/** Those that the learner uses between two rests. */
const HANDS = [[0], [1], [0, 1], [0, 1]];

/** A device whose app shares nothing with that of another one. */
export type MakeDevice = (world: World, place: number) => Device;

async function use(world: World, devices: readonly Device[], steps: number): Promise<void> {
  const { chance } = world;
  let device = chance.pick(devices);
  for (let i = 0; i < steps; i++) {
    if (devices.length > 1 && chance.happens(0.2)) {
      device = chance.pick(devices);
      if (chance.happens(0.5)) device.takeUp();
    }
    await device.step();
    for (const other of devices) if (other !== device && chance.happens(0.5)) await other.moveNetwork();
  }
}

/** Lets everybody hear of everything; gives what each device shows then. */
async function rest(world: World, devices: readonly Device[]): Promise<readonly (readonly Shown[])[]> {
  world.trace('all is well from now on');
  for (const device of devices) device.calmDown();
  const views = devices.map(() => new Map<string, readonly Shown[]>());
  // In another one than that in view the app begins anew, and nothing shows what it has missed before.
  const inView = devices.map(({ organisation }) => (organisation === ORGANISATIONS[1] ? 1 : 0));
  // What one device hears may give it something to send, of which the other hears in turn.
  let calm = 0;
  for (let i = 0; i < LAST_PASSES && calm < ORGANISATIONS.length; i++) {
    const before = world.writes;
    let isDone = true;
    for (const [place, device] of devices.entries()) {
      const organisation = ORGANISATIONS[(i + inView[place]) % 2];
      const shown = await device.visit(organisation);
      if (shown) views[place].set(organisation, shown);
      isDone &&= !!shown;
    }
    isDone &&= before === world.writes && devices.every(({ waiting }) => waiting.length === 0);
    calm = isDone ? calm + 1 : 0;
  }
  for (const { waiting } of devices)
    if (waiting.length > 0) world.problems.push(`still waiting: ${waiting.join(', ')}`);
  if (calm === 0) world.problems.push('the devices never come to rest');
  return views.map((view) => [...view.values()].flat());
}

/**
 * The app joins runs of a lesson that were begun and never put aside. A server in trouble may also take a new run and not
 * the word that the old one was put aside: whoever asks in between joins these two.
 */
function takeOver({ ledger, names, time }: World, holdings: Holdings): void {
  for (const [thing, [text]] of holdings) {
    const name = names.nameIn(thing);
    if (!name || ledger.isRight(thing, JSON.parse(text))) continue;
    const isOfOther = names
      .besides(name)
      .some((other) => ledger.isRight(thing.replace(name, other), JSON.parse(text)));
    if (isOfOther) ledger.write(thing, JSON.parse(text), time, 0);
  }
}

/** Whether the server has what the learner made, and each device shows it. */
function compare(world: World, views: readonly (readonly Shown[])[]): void {
  const { server, account, contentOf, ledger, names, problems } = world;
  // A package that is used while its run is put aside elsewhere counts for nothing any more.
  for (const record of ledger.recordsWith('place'))
    for (const fact of ['bookmark', PACKAGE_END]) ledger.withdraw(`${record} ${fact}`);
  const mayBeOutdated = (thing: string) => hasCopies(thing) || names.isShared(thing);
  // Some of it goes out whole each time, over what the other device has sent in the same moment.
  if (ledger.isChangedOnBoth(PROFILE))
    for (const fact of ledger.factsOf(PROFILE)) ledger.withdraw(`${PROFILE} ${fact}`);
  const holdings = holdingsOf({
    state: server.state,
    learner: account._id,
    nameOfRun: (run) => names.of(run),
    contentOf,
  });
  takeOver(world, holdings);
  problems.push(...ledger.compare(holdings, { mayRepeat, mayBeOutdated, staysOnDevice }));
  const [places, ...others] = views.map((view) => {
    const entries = view.map(({ place, name, facts }) => {
      const things = [...new Set([...ledger.factsOf(name), ...Object.keys(facts)])].sort();
      for (const fact of names.isDivided(name) ? [] : things) {
        if (fact !== 'place' && !ledger.isRight(`${name} ${fact}`, facts[fact]))
          problems.push(`in the end the app shows ${JSON.stringify(facts[fact])} as ${name} ${fact}`);
      }
      return [place, JSON.stringify([name, things.map((fact) => [fact, facts[fact]])])] as const;
    });
    return new Map(entries);
  });
  for (const other of others) {
    for (const place of new Set([...places.keys(), ...other.keys()])) {
      if (places.get(place) !== other.get(place))
        problems.push(`one device shows ${places.get(place)} at ${place}, the other ${other.get(place)}`);
    }
  }
}

async function play(world: World, devices: readonly Device[]): Promise<void> {
  const { server, ledger, names, problems, chance, hasTwoDevices } = world;
  const complaints = server.complaints().length;
  try {
    for (const device of devices) await device.start();
    for (let round = hasTwoDevices ? 0 : ROUNDS - 1; round < ROUNDS && problems.length === 0; round++) {
      const inHand = hasTwoDevices ? chance.pick(HANDS).map((place) => devices[place]) : devices;
      await use(world, inHand, hasTwoDevices ? STEPS / 2 : STEPS);
      const views = await rest(world, devices);
      compare(world, views);
      ledger.endRound();
      names.endRound();
      for (const [i, device] of devices.entries()) {
        const before = new Map(views[i].map((shown) => [shown.name, JSON.stringify(shown)]));
        // A device may have forgotten which of two runs counts, but nothing of what was done in one.
        const changed = (await device.beginDay()).filter(
          (shown) => before.has(shown.name) && before.get(shown.name) !== JSON.stringify(shown),
        );
        if (changed.length > 0) problems.push(`the next day the app shows ${JSON.stringify(changed)}`);
      }
    }
    for (const device of devices) {
      await device.lookAtOwnTips();
      const missing = await device.awaitDownloads();
      if (missing.length > 0) problems.push(`not downloaded: ${missing}`);
    }
  } finally {
    for (const device of [...devices].reverse()) await device.throwAway();
  }
  for (const { method, path, complaint } of server.complaints().slice(complaints)) {
    problems.push(`the server complains of ${method} ${path}: ${complaint}`);
  }
}

/**
 * A learner uses the app, perhaps on two devices, while requests get lost, doubled, refused and late, the session ends,
 * somebody else borrows a phone, the disk is full and the app is killed. In the end the server has to hold what the
 * learner made, and each device to show it.
 */
export async function simulate(
  seed: number,
  server: LearningServer,
  makeDevices: readonly MakeDevice[],
  habit?: string,
) {
  const world = new World(server, seed, habit);
  const devices = makeDevices.slice(0, world.hasTwoDevices ? 2 : 1).map((make, place) => make(world, place));
  await play(world, devices).catch((error) => world.problems.push(String(error?.stack ?? error)));
  world.end();
  const { problems, events, filledQueues } = world;
  return { problems, events, filledQueues };
}
