import { readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { COLLEAGUE } from '@meridane/server/content/people';
import { sampleContent } from '@meridane/server/content/sample';
import { expect, inject, test } from 'vitest';
import { launchBrowser } from '../tools/browser';
import { ROOT } from '../tools/programs';
import { Atlas } from '../tools/visitor/atlas';
import { hearStarts } from '../tools/visitor/page';
import { type Plan, type Visit, visit } from '../tools/visitor/visit';

// `npm run visit` sets them. `npm test` plays one minute, the same one each time.
const { VISIT_MINUTES, VISIT_AS, VISIT_SIZE, VISIT_AGAIN, SEED = '1' } = process.env;
const minutes = Number(VISIT_MINUTES ?? 1);
const isExploring = VISIT_MINUTES !== undefined;

/** Each begins with a fresh device and a fresh server, so that a failure has a short story. */
const LONGEST = 180;
/** They have the most to see: every other turn is theirs. */
const MAIN = ['learner', 'manager'];
const OTHERS = [...new Set(sampleContent().people.map(({ role }) => role))].filter(
  (role) => role !== COLLEAGUE && !MAIN.includes(role),
);
const SIZES = ['desktop', 'phone', 'tablet'] as const;
const LAST_STEPS = 25;
/** On a busy machine the steps may lead elsewhere at first: they are taken anew until so many milliseconds have passed. */
const PLAYING_TIME = 120_000;

function* plans(): Generator<Plan> {
  if (VISIT_AGAIN) {
    const { steps, ...before }: Plan & { readonly steps: number } = JSON.parse(
      readFileSync(join(VISIT_AGAIN, 'plan.json'), 'utf8'),
    );
    // Somebody watches, who can end it.
    yield {
      ...before,
      seconds: Number.POSITIVE_INFINITY,
      folder: `${VISIT_AGAIN}-again`,
      again: { folder: VISIT_AGAIN, steps },
    };
    return;
  }
  const end = Date.now() + 60_000 * minutes;
  for (let seed = Number(SEED); Date.now() < end; seed++) {
    const people = seed % 2 === 1 ? MAIN : OTHERS;
    const as = VISIT_AS ?? people[(seed >> 1) % people.length];
    const size = SIZES.find((each) => each === VISIT_SIZE) ?? SIZES[seed % SIZES.length];
    const seconds = Math.min(LONGEST, 60 * minutes, (end - Date.now()) / 1000);
    yield { seed, as, size, seconds, folder: join(ROOT, `.cache/visits/${seed}`) };
  }
}

/**
 * Takes the steps again that have led to a fault. What happened only once, perhaps since the machine was busy, is told, but
 * holds back no work that has nothing to do with it.
 */
async function comesBack(plan: Plan, steps: number, bundle: string): Promise<boolean> {
  const folder = `${plan.folder}-again`;
  const again = { folder: plan.folder, steps };
  // A play that has left the visitor's way looks in vain for each control, and takes far longer than the visit.
  const seconds = 2 * plan.seconds;
  for (const end = Date.now() + PLAYING_TIME; Date.now() < end; ) {
    rmSync(folder, { recursive: true, force: true });
    const { problems, mishap } = await visit({ ...plan, seconds, folder, again }, bundle, new Atlas());
    console.log(`Played again: ${mishap ?? (problems.join('; ') || 'no fault')}`);
    if (mishap !== undefined || problems.length > 0) return true;
  }
  return false;
}

const storyOf = (
  { folder, as, size, again }: Plan,
  { problems, steps, events }: Visit,
): readonly string[] => [
  `${as}, ${size}: ${problems.join('; ')}`,
  ...steps.flatMap(({ text, isMissed, route, modal }, i) => [
    `  ${text}${isMissed ? ' (not there)' : ''} → ${route} ${modal}`,
    ...events.flatMap(([step, event]) => (step === i + 1 ? `    ${event}` : [])),
  ]),
  `  picture: ${join(folder, 'end.png')}`,
  `  play it again: npm run visit -- --reproduce ${again?.folder ?? folder}`,
];

function tellMissed({ steps }: Visit): string {
  const missed = steps.flatMap(({ text, isMissed }, i) => (isMissed ? [`  ${i + 1}: ${text}`] : []));
  return [`${steps.length - missed.length} of ${steps.length} steps were taken again.`, ...missed].join('\n');
}

test('a reload is known to end the app', async () => {
  const browser = await launchBrowser();
  const device = await browser.newContext();
  const page = await device.newPage();
  let starts = 0;
  await hearStarts(device, () => {
    starts += 1;
  });
  await page.reload();
  await expect.poll(() => starts).toBe(1);
  await browser.close();
});

test('somebody who presses at random finds no fault', { timeout: 60_000 * (minutes + 10) }, async () => {
  const made = inject('bundle');
  if ('problem' in made) throw new Error(made.problem);
  const atlas = new Atlas();
  const failures: string[] = [];
  let steps = 0;
  for (const plan of plans()) {
    rmSync(plan.folder, { recursive: true, force: true });
    const result = await visit(plan, made.folder, atlas);
    steps += result.steps.length;
    if (plan.again) {
      if (result.mishap !== undefined)
        throw new Error(`The visit could not be played again: ${result.mishap}`);
      console.log(tellMissed(result));
    }
    if (result.mishap !== undefined) console.warn(`The visitor could not go on: ${result.mishap}`);
    if (result.problems.length > 0) {
      const record = JSON.stringify({ ...plan, steps: result.steps.length });
      if (!plan.again) writeFileSync(join(plan.folder, 'plan.json'), record);
      const [title, ...story] = storyOf(plan, result);
      writeFileSync(join(plan.folder, 'story.txt'), [title, ...story].join('\n'));
      const failure = [title, ...story.slice(-LAST_STEPS)].join('\n');
      console.log(failure);
      if (isExploring || (await comesBack(plan, result.steps.length, made.folder))) failures.push(failure);
    } else rmSync(plan.folder, { recursive: true, force: true });
  }
  console.log(atlas.tell());
  expect(failures).toEqual([]);
  expect(steps, 'the visitor has never got under way').toBeGreaterThan(0);
});
