/*
 * Plays one learner after another who has a single habit, until a deed has put something into the
 * queue that the habit belongs to; the plays share one server.
 */
import { type LearningServer, startServer } from '@meridane/server/server';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { FILLED_BY } from './habits';
import { makeDevices } from './makeDevices';
import { simulate } from './simulate';

vi.mock('@meridane/platform/videoFrames', () => ({ saveFrames: async () => {} }));

const devices = await makeDevices();
let server: LearningServer;
beforeAll(async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  server = await startServer();
});
afterAll(() => server.close());

/** Many more learners than it takes. */
const ENOUGH = 20;

test.each(Object.entries(FILLED_BY))('the queue of %s gets what "%s" notes', async (queue, habit) => {
  let isFilled = false;
  // Stops at the first seed that fills the queue; the problems of a play are not looked at here.
  for (let seed = 1; seed <= ENOUGH && !isFilled; seed++)
    isFilled = (await simulate(seed, server, devices, habit)).filledQueues.has(queue);
  expect(isFilled).toBe(true);
});
