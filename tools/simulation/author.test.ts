/*
 * Plays a console author who edits, saves and waits while requests are held back, reordered,
 * refused or lost, and compares the console and the server with a model of what was written. Each
 * `Work` keeps that model beside its dispatches; `simulate` draws edits, saves, clock jumps and
 * network moves from one seeded source. After every step the shown content must match, and the
 * server's must match at the end, once the network has been drained and everything saved again.
 * One console serves all seeds, so its records pile up.
 */
import { entryOf } from '@meridane/core/common/unknown';
import { updateSupportEmail } from '@meridane/core/console/config/edits';
import { config as configOf, getSupportEmail } from '@meridane/core/console/config/selectors';
import { fetchConfig, updateConfig } from '@meridane/core/console/config/thunks';
import { memberCreatorGroups } from '@meridane/core/console/creatorGroups/selectors';
import { fetchCreatorGroups, sendUpdateTree } from '@meridane/core/console/creatorGroups/thunks';
import { flattenCreatorGroups } from '@meridane/core/console/creatorGroups/tree';
import { addSubCreatorGroup } from '@meridane/core/console/creatorGroups/treeEdits';
import {
  addNotion,
  moveNotion,
  removeNotion,
  updateNotionMainTitle,
} from '@meridane/core/console/editor/chapters';
import { createEmptyLesson, updateLesson } from '@meridane/core/console/editor/saving';
import { updateLessonTitle } from '@meridane/core/console/editor/settings';
import { initLessonHistorySubscription } from '@meridane/core/console/history/autosave';
import {
  applyLessonHistoriesToLocalLesson,
  cleanLastSyncVersion,
} from '@meridane/core/console/history/thunks';
import { selectLessons } from '@meridane/core/console/lessons/selectors';
import { answerTo, openConsole } from '@meridane/tests/openConsole';
import { run } from '@meridane/tests/openStore';
import { expect, onTestFinished, test, vi } from 'vitest';
import { type Chance, seededChance } from './chance';

const FATES = ['arrives', 'arrives', 'arrives', 'refused', 'lost', 'answer lost'] as const;
type Fate = (typeof FATES)[number];

/** Lets the app take an answer, and send what it sends because of it. */
async function appRests(): Promise<void> {
  // `setImmediate` is not among the timers that `simulate` fakes, so these turns pass in real
  // time.
  for (let turn = 0; turn < 5; turn++) await new Promise((next) => setImmediate(next));
}

/** Requests wait here until they are told their fate, in any order. */
class Network {
  private readonly waiting: ((fate: Fate) => Promise<void>)[] = [];
  private readonly chance: Chance;

  constructor(chance: Chance) {
    this.chance = chance;
    // The fetch in place now is kept for forwarding; were a former stub still installed, requests
    // would end up in that one's queue.
    const { fetch } = globalThis;
    const hold = (...request: Parameters<typeof fetch>) =>
      new Promise<Response>((answer, fail) => {
        this.waiting.push(async (fate) => {
          if (fate === 'refused') return answer(new Response('{}', { status: 500 }));
          // A lost request never reaches the server, whereas with "answer lost" the server has
          // handled it and the app still sees a broken connection.
          const response = fate === 'lost' ? undefined : await fetch(...request);
          if (response && fate === 'arrives') answer(response);
          else fail(new TypeError('The connection has broken'));
        });
      });
    vi.stubGlobal('fetch', hold);
  }

  async move(fate: Fate): Promise<void> {
    // With nothing waiting, `below(0)` gives 0, the splice takes nothing and only the app's rest
    // remains.
    const [settle] = this.waiting.splice(this.chance.below(this.waiting.length), 1);
    await settle?.(fate);
    await appRests();
  }

  /** Until the work is done and nothing is under way. */
  async bringAll(work: Promise<unknown> = Promise.resolve()): Promise<void> {
    let isDone = false;
    work.finally(() => {
      isDone = true;
    });
    // An empty queue is not enough: the work may send its next request only after an answer to the
    // one before.
    do await this.move('arrives');
    while (!isDone || this.waiting.length > 0);
  }
}

type Console = Awaited<ReturnType<typeof openConsole>>;

/** A record on which an author works. */
interface Work {
  readonly edit: () => void;
  readonly save: () => Promise<unknown>;
  /** What was last written, */
  readonly wanted: () => unknown;
  /** what the console has of it, */
  readonly shown: () => unknown;
  /** and the server. */
  readonly stored: () => unknown;
  readonly reopen?: () => Promise<unknown>;
}

/**
 * Counts on across seeds, so no text is repeated and an old one that comes back is recognised.
 */
let texts = 0;
function newText(): string {
  texts += 1;
  return `text ${texts}`;
}

async function aLesson({ dispatch, state, member }: Console, chance: Chance): Promise<Work> {
  const created = await answerTo(createEmptyLesson());
  const { _id } = created;
  const lesson = () => selectLessons(state())[_id] ?? created;
  const wanted: { title: unknown; chapters: string[] } = { title: created.title, chapters: [] };
  const anyChapter = () => chance.below(wanted.chapters.length);
  const contentOf = (record: object) => {
    const chapters = entryOf(record, 'chapters');
    return {
      title: entryOf(record, 'title'),
      chapters: Array.isArray(chapters) ? chapters.map(({ mainTitle }) => mainTitle) : [],
    };
  };

  const edits = [
    () => {
      const title = newText();
      wanted.title = title;
      dispatch(updateLessonTitle(lesson(), title));
    },
    () => {
      // `push` returns the new length: a third chapter gives 3, so its place is 2. The second
      // dispatch reads the lesson again, to find the chapter that the first one has added.
      const place = wanted.chapters.push(newText()) - 1;
      dispatch(addNotion(lesson()));
      dispatch(updateNotionMainTitle(lesson(), place, wanted.chapters[place]));
    },
    () => {
      // Without chapters the place is 0 and the model stays as it is, so the dispatch must change
      // nothing either.
      const place = anyChapter();
      if (place in wanted.chapters) wanted.chapters[place] = newText();
      dispatch(updateNotionMainTitle(lesson(), place, wanted.chapters[place]));
    },
    () => {
      const place = anyChapter();
      wanted.chapters.splice(place, 1);
      dispatch(removeNotion(lesson(), place));
    },
    () => {
      const [from, to] = [anyChapter(), anyChapter()];
      const { [from]: moved = {}, [to]: target = {} } = lesson().chapters ?? [];
      // The inner splice runs first, so `to` counts in the shortened list: with a, b, c, moving 0
      // to 2 gives b, c, a.
      wanted.chapters.splice(to, 0, ...wanted.chapters.splice(from, 1));
      dispatch(moveNotion(lesson(), moved, target));
    },
  ];
  return {
    edit: () => chance.pick(edits)(),
    save: () => run(updateLesson(lesson())),
    wanted: () => wanted,
    shown: () => contentOf(lesson()),
    stored: () => contentOf(member.lessons.get(_id)),
    reopen: () => run(applyLessonHistoriesToLocalLesson(_id)),
  };
}

function theConfiguration({ dispatch, state, member }: Console): Work {
  const config = () => configOf(state()) ?? {};
  let wanted = getSupportEmail(state());
  return {
    edit: () => {
      wanted = newText();
      dispatch(updateSupportEmail(config(), wanted));
    },
    save: () => run(updateConfig(config())),
    wanted: () => wanted,
    shown: () => getSupportEmail(state()),
    stored: () => entryOf(entryOf(member.config, 'support'), 'email') ?? '',
  };
}

/** An edit of the tree is sent at once. */
function theGroups({ dispatch, state, member }: Console): Work {
  const tree = () => memberCreatorGroups(state());
  const namesOf = (groups: Parameters<typeof flattenCreatorGroups>[0]) =>
    flattenCreatorGroups(groups)
      .map(({ name }) => name)
      .sort();
  // Names are sorted on every side, so their order in the tree does not matter.
  const wanted = namesOf(tree());
  return {
    edit: () => {
      const name = newText();
      wanted.push(name);
      dispatch(addSubCreatorGroup(tree(), tree()[0], name, name));
    },
    save: () => run(sendUpdateTree(tree())),
    wanted: () => wanted.sort(),
    shown: () => namesOf(tree()),
    stored: () => namesOf(member.creatorGroups),
  };
}

async function simulate(seed: number, console: Console): Promise<void> {
  const chance = seededChance(seed);
  const documents = [
    await aLesson(console, chance),
    await aLesson(console, chance),
    theConfiguration(console),
  ];
  const works = [...documents, theGroups(console)];
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval', 'Date'] });
  // Comes after the works are made, since creating a lesson waits for an answer that nobody would
  // release here.
  const network = new Network(chance);
  const expectAll = (what: 'shown' | 'stored') =>
    expect(works.map((work) => work[what]())).toEqual(works.map(({ wanted }) => wanted()));

  const lastSaves = new Map<Work, { readonly content: unknown; isStored: boolean }>();
  const save = async (work: Work) => {
    // A copy, since later edits change the model in place. A newer save replaces this entry, so
    // only the last one of each work is judged.
    const last = { content: structuredClone(work.wanted()), isStored: false };
    lastSaves.set(work, last);
    await work.save();
    last.isStored = true;
  };

  // Saves are not awaited: one may depend on a request that only a later move releases. Failures
  // are expected and leave `isStored` false.
  const deeds = [
    () => chance.pick(works).edit(),
    () => chance.pick(works).edit(),
    () => void save(chance.pick(documents)).catch(() => {}),
    () => vi.advanceTimersByTime(4000),
    () => chance.happens(0.2) && console.dispatch(cleanLastSyncVersion()),
    () => network.move(chance.pick(FATES)),
    () => network.move(chance.pick(FATES)),
  ];
  for (let step = 0; step < 80; step++) {
    vi.advanceTimersByTime(1);
    await chance.pick(deeds)();
    await appRests();
    expectAll('shown');
  }

  // The network is well again, and the author rests.
  for (const _ of FATES) {
    // Six rounds, each followed by five minutes for interval timers, whose requests the next round
    // brings.
    await network.bringAll();
    vi.advanceTimersByTime(300_000);
  }
  // A save that reported success must already be on the server here, without the final saves
  // below.
  for (const [work, { content, isStored }] of lastSaves) if (isStored) expect(work.stored()).toEqual(content);
  for (const { reopen } of works) await network.bringAll(reopen?.());
  expectAll('shown');
  for (const work of works) await network.bringAll(work.save());
  expectAll('shown');
  expectAll('stored');
}

// `SEED=7 SEEDS=1` runs another one, or more of them.
const first = Number(process.env.SEED ?? 1);
const count = Number(process.env.SEEDS ?? 25);

test('what authors write stays, here and on the server, whatever the network does', async () => {
  const console = await openConsole();
  const recording = initLessonHistorySubscription(console.dispatch);
  onTestFinished(() => {
    recording.unsubscribe();
    vi.useRealTimers();
    vi.unstubAllGlobals();
  });
  // The configuration and the groups take their first `wanted` from the store, so both must have
  // been fetched.
  await Promise.all([run(fetchConfig()), run(fetchCreatorGroups())]);

  for (let seed = first; seed < first + count; seed++) {
    await simulate(seed, console).catch((cause) => {
      throw new Error(`Seed ${seed}`, { cause });
    });
    // Removes this seed's clock and fetch before the next; after a failure the loop is left early,
    // and the finishing hook does it.
    vi.useRealTimers();
    vi.unstubAllGlobals();
  }
}, 600_000);
