/** Looks at the screen before each press of a story. */
import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { play } from './arguments';
import { faultsOn } from './layout/faults';
import { draw } from './layout/picture';
import { laidOut, restsFor } from './renderer';

/** The same control stands on many screens: each fault with the press before which it was first seen. */
const faults = new Map<string, string>();

export const seenFaults = (): readonly string[] =>
  [...faults].map(([fault, next]) => `Before "${next}": ${fault}`);

let count = 0;

/** Pages may still slide in, or a spinner turn for ever. */
async function drawAtRest(next: string, folder: string): Promise<void> {
  for (const end = Date.now() + 3000; Date.now() < end && restsFor() < 300; )
    await new Promise((resolve) => setTimeout(resolve, 50));
  count += 1;
  const name = `${play.story}-${String(count).padStart(2, '0')}-${next.replace(/\W+/g, ' ').trim()}`;
  writeFileSync(join(folder, `${name}.html`), draw(laidOut()));
}

export async function look(next: string): Promise<void> {
  if (play.pictures) await drawAtRest(next, play.pictures);
  for (const fault of faultsOn(laidOut())) if (!faults.has(fault)) faults.set(fault, next);
}
