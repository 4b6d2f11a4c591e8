import { firstValueFrom } from 'rxjs';
import { expect, test } from 'vitest';
import { oneAtATime } from './oneAtATime';

test('a server starts when the one before has stopped, also one that was left while it started, or failed', async () => {
  const steps: string[] = [];
  const step = async (name: string) => {
    await new Promise((resolve) => setImmediate(resolve));
    steps.push(name);
  };
  const serve = oneAtATime(async (folder) => {
    if (folder === 'taken') throw new Error('The port is taken');
    await step(`start ${folder}`);
    return { address: folder, stop: () => step(`stop ${folder}`) };
  });

  const left = serve('a', 1).subscribe();
  await Promise.resolve();
  left.unsubscribe();
  serve('never', 2).subscribe().unsubscribe();
  await expect(firstValueFrom(serve('taken', 3))).rejects.toThrow('taken');
  expect(await firstValueFrom(serve('b', 4))).toBe('b');
  await expect.poll(() => steps).toEqual(['start a', 'stop a', 'start b', 'stop b']);
});
