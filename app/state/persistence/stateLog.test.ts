import type { Plain } from '@meridane/core/common/merge';
import { describe, expect, it, vi } from 'vitest';
import { type Disk, openStateLog } from './stateLog';

/**
 * A disk that dies after a number of steps: each character written is one, and replacing a file takes two, as on phones
 * that delete the old one first.
 */
function createDisk(content: ReadonlyMap<string, string> = new Map(), life = Number.POSITIVE_INFINITY) {
  const files = new Map(content);
  let steps = 0;
  /** Where one operation ends and the next begins. */
  const borders = new Set([0]);
  const spend = (wanted: number): number => {
    const possible = Math.min(wanted, life - steps);
    steps += possible;
    return possible;
  };
  const append = async (path: string, text: string) => {
    const written = spend(text.length);
    files.set(path, (files.get(path) ?? '') + text.slice(0, written));
    borders.add(steps);
    if (written < text.length) throw new Error('dead');
  };
  const disk: Disk = {
    exists: async (path) => files.has(path),
    readText: async (path) => files.get(path) ?? '',
    appendText: append,
    writeText: async (path, text) => {
      if (spend(1) < 1) throw new Error('dead');
      files.delete(path);
      await append(path, text);
    },
    moveFile: async (from, to) => {
      if (spend(1) < 1) throw new Error('dead');
      files.delete(to);
      borders.add(steps);
      if (spend(1) < 1) throw new Error('dead');
      files.set(to, files.get(from) ?? '');
      files.delete(from);
      borders.add(steps);
    },
    remove: async (path) => {
      files.delete(path);
    },
  };
  return { disk, files, borders };
}

const PATH = '/state';
const plainly = (state: Plain | undefined) => state && JSON.parse(JSON.stringify(state));

/** Writes the states one after the other; gives how many were confirmed. */
async function writeAll(disk: Disk, states: readonly Plain[]): Promise<number> {
  const log = await openStateLog(PATH, null, disk);
  let confirmed = 0;
  for (const state of states) {
    try {
      await log.write(state);
      confirmed += 1;
    } catch {
      // The app is dead, or goes on without having stored it.
    }
    // What goes on in the background gets some time, but may not be ready.
    await new Promise((resolve) => setTimeout(resolve));
  }
  await new Promise((resolve) => setTimeout(resolve, 5));
  return confirmed;
}

async function expectLastState(
  files: ReadonlyMap<string, string>,
  states: readonly Plain[],
  confirmed: number,
) {
  const { restored } = await openStateLog(PATH, null, createDisk(files).disk);
  const possible = [confirmed, confirmed + 1].map((count) => plainly(states[count - 1]) ?? null);
  expect(possible).toContainEqual(restored ?? null);
  // Whatever it found, the next run stores on top of it.
  const next = createDisk(files);
  const after = { lessons: { byId: { new: { answers: ['é'] } } }, user: { name: 'Zoé' } };
  await writeAll(next.disk, [after]);
  expect((await openStateLog(PATH, null, next.disk)).restored).toEqual(after);
}

const killAt = (moments: readonly number[], states: readonly Plain[]) =>
  Promise.all(
    moments.map(async (life) => {
      const dying = createDisk(new Map(), life);
      await expectLastState(dying.files, states, await writeAll(dying.disk, states));
    }),
  );

const small: readonly Plain[] = [
  { lessons: { byId: { a: { n: 1 }, b: { n: 1 } } }, user: { name: 'Zoé 🙂' } },
  { lessons: { byId: { a: { n: 2 }, b: { n: 1 } } }, user: { name: 'Zoé 🙂' } },
  { lessons: { byId: { a: { n: 2 }, c: { n: 1 } } }, user: { name: 'Zoé 🙂', points: 5 } },
  { lessons: { byId: { c: { n: 1 }, a: { n: 2 } } }, user: {} },
];

it('finds the last complete state after a kill at any byte', async () => {
  const { disk, files } = createDisk();
  expect(await writeAll(disk, small)).toBe(small.length);
  const size = files.get(PATH)?.length ?? 0;
  await killAt(
    Array.from({ length: size + 2 }, (_, life) => life),
    small,
  );
}, 60_000);

describe('a log that is written anew', () => {
  const text = 'x'.repeat(1000);
  const lessons = (count: number) =>
    Object.fromEntries(Array.from({ length: 300 }, (_, i) => [`l${i}`, { text, n: i < count ? count : 0 }]));
  // Each state keeps the lessons of the one before that stay equal.
  const states: Plain[] = [{ lessons: { byId: lessons(0) } }];
  for (let count = 1; count <= 4; count++) {
    const { byId } = states[states.length - 1].lessons as { byId: Plain };
    const changed = Object.entries(lessons(count * 60)).filter(([id]) => Number(id.slice(1)) < count * 60);
    states.push({ lessons: { byId: { ...byId, ...Object.fromEntries(changed) } }, count: { count } });
  }

  it('grows by no more than the record that changed', async () => {
    const { disk, files } = createDisk();
    const log = await openStateLog(PATH, null, disk);
    await log.write(states[0]);
    const size = files.get(PATH)?.length ?? 0;
    const { byId } = states[0].lessons as { byId: Plain };
    await log.write({ lessons: { byId: { ...byId, l7: { text: 'new' } } } });
    expect((files.get(PATH)?.length ?? 0) - size).toBeLessThan(100);
  });

  it('is not written anew for what is only added, also after a restart', async () => {
    const { disk, files } = createDisk();
    const appendText = vi.fn(disk.appendText);
    const all = Object.entries(lessons(0));
    for (let count = 20; count <= all.length; count += 20) {
      const log = await openStateLog(PATH, null, { ...disk, appendText });
      const { byId = {} } = Object(log.restored?.lessons);
      const added = Object.fromEntries(all.slice(count - 20, count));
      await log.write({ lessons: { byId: { ...byId, ...added } }, count: { count } });
      await log.atRest();
    }
    expect(files.get(PATH)?.length).toBeGreaterThan(300_000);
    expect(appendText.mock.calls.reduce((sum, [, text]) => sum + text.length, 0)).toBe(
      files.get(PATH)?.length,
    );
  });

  it('takes the place of the old one and is smaller', async () => {
    const { disk, files } = createDisk();
    await writeAll(disk, states);
    const written = states.reduce((sum, state) => sum + JSON.stringify(state).length, 0);
    await vi.waitFor(() => {
      expect([...files.keys()]).toEqual([PATH]);
      expect(files.get(PATH)?.length).toBeLessThan(written / 2);
    }, 10_000);
    expect((await openStateLog(PATH, null, disk)).restored).toEqual(states[states.length - 1]);
  });

  it('gives its room back when it finds too little', async () => {
    const { disk, files } = createDisk();
    let refused = 0;
    const appendText: Disk['appendText'] = async (path, text) => {
      await disk.appendText(path, text);
      if (path !== PATH) throw new Error(`no room ${++refused}`);
    };
    expect(await writeAll({ ...disk, appendText }, states)).toBe(states.length);
    expect(refused).toBeGreaterThan(0);
    await vi.waitFor(() => expect([...files.keys()]).toEqual([PATH]), 10_000);
  });

  it('is found complete after a kill at any moment', async () => {
    const whole = createDisk();
    await writeAll(whole.disk, states);
    const moments = [...whole.borders].flatMap((border) => [border - 1, border, border + 500]);
    await killAt([...new Set(moments.filter((moment) => moment >= 0))], states);
  }, 60_000);
});

it('goes on after a write that failed, also when it had reached the disk', async () => {
  const { disk } = createDisk();
  let fails = false;
  const appendText: Disk['appendText'] = async (path, text) => {
    await disk.appendText(path, text);
    if (fails) throw new Error('no answer');
  };
  const log = await openStateLog(PATH, null, { ...disk, appendText });
  await log.write({ a: { x: 1 } });
  fails = true;
  await expect(log.write({ a: { x: 2, y: 1 } })).rejects.toThrow();
  fails = false;
  await log.write({ a: { x: 1 }, b: { z: 1 } });
  expect((await openStateLog(PATH, null, disk)).restored).toEqual({ a: { x: 1 }, b: { z: 1 } });
});

it.each([
  ['text of something else', '<html>no</html>'],
  ['JSON of something else', '\n[1,1,5]\n{"a":1}\nnull'],
  ['zeros', '\0'.repeat(100)],
])('starts anew from %s, and stores again', async (_name, text) => {
  const { disk } = createDisk(new Map([[PATH, text]]));
  const log = await openStateLog(PATH, null, disk);
  expect(log.restored).toBeUndefined();
  await log.write(small[0]);
  expect((await openStateLog(PATH, null, disk)).restored).toEqual(small[0]);
});

it('stores what has a text and leaves out the rest', async () => {
  const { disk } = createDisk();
  const circle: Record<string, unknown> = {};
  circle.self = circle;
  const log = await openStateLog(PATH, null, disk);
  await log.write({ a: { b: { circle, run: () => 1, gone: undefined, kept: [1] } }, c: null });
  expect((await openStateLog(PATH, null, disk)).restored).toEqual({ a: { b: { kept: [1] } }, c: null });
});

it('is written in plain characters, which a start reads fastest, and holds all others', async () => {
  const { disk, files } = createDisk();
  const state = { users: { Zoé: { text: 'Žižka “€” 東京 🙂 \u2028 \ud800' } } };
  await (await openStateLog(PATH, null, disk)).write(state);
  expect(files.get(PATH)).toMatch(/^[\n -~]+$/);
  expect((await openStateLog(PATH, null, disk)).restored).toEqual(state);
});

it('passes each line through the transform', async () => {
  const turn = (text: string) => [...text].reverse().join('');
  const { disk, files } = createDisk();
  const transform = { in: (text: string) => `${turn(text)}\n`, out: (text: string) => turn(text.trimEnd()) };
  await (await openStateLog(PATH, transform, disk)).write(small[0]);
  expect(files.get(PATH)).not.toContain('lessons');
  expect((await openStateLog(PATH, transform, disk)).restored).toEqual(small[0]);
});
