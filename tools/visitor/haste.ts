import type { BrowserContext } from 'playwright-core';

const SECONDS = 5;
/** More than somebody causes who presses three times a second. */
const MOST = 25;

/** Tells of a request that goes out again and again without a pause. */
export function watchHaste(device: BrowserContext, onHaste: (problem: string) => void): void {
  const times = new Map<string, number[]>();
  device.on('request', (request) => {
    if (!/\/(api|media|uploads)\//.test(request.url())) return;
    const name = `${request.method()} ${request.url()} ${request.postData() ?? ''}`;
    const recent = [...(times.get(name) ?? []), Date.now()].slice(-MOST);
    times.set(name, recent);
    if (recent.length < MOST || recent[MOST - 1] - recent[0] > 1000 * SECONDS) return;
    times.delete(name);
    onHaste(`${MOST} times within ${SECONDS} seconds: ${name.slice(0, 200)}`);
  });
}
