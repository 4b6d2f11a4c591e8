import type { Subscription } from 'rxjs';
import { onTestFinished, vi } from 'vitest';
import { diskAtRest } from './device';

/**
 * Lets a minute go by for a loop of the app while the server answers all requests with this status, or nothing comes
 * back; tells how often each request went out.
 */
export async function refusedMinute(
  start: () => Subscription,
  status: number | null,
): Promise<ReadonlyMap<string, number>> {
  const times = new Map<string, number>();
  vi.stubGlobal('fetch', async (url: unknown, { method }: RequestInit) => {
    const request = `${method} ${url}`;
    times.set(request, (times.get(request) ?? 0) + 1);
    if (status === null) throw new TypeError('no network');
    return new Response('', { status });
  });
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'] });
  const loop = start();
  onTestFinished(() => {
    loop.unsubscribe();
    vi.useRealTimers();
    vi.unstubAllGlobals();
  });
  for (let seconds = 0; seconds < 60; seconds++) {
    await vi.advanceTimersByTimeAsync(1000);
    await diskAtRest();
  }
  return times;
}
