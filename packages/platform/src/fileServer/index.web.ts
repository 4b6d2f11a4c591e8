import { remove, writeText } from '../files';
import { oneAtATime } from './oneAtATime';

// A service worker plays the server: `app/public/served/worker.js`. The browser ends and restarts it as it likes, so
// what it has to serve stands in a file.
const SCOPE = '/served/';
const ORDER = '/served.json';

/** Once installed, the worker is there without a network too. */
async function install(): Promise<void> {
  const registration = await navigator.serviceWorker.register(`${SCOPE}worker.js`);
  const coming = registration.installing ?? registration.waiting;
  if (registration.active || !coming) return;
  await new Promise<void>((resolve, reject) => {
    coming.addEventListener('statechange', () => {
      if (coming.state === 'activated') resolve();
      if (coming.state === 'redundant') reject(new Error('The file server could not be installed'));
    });
  });
}

export const serveFolder = oneAtATime(async (folder, port) => {
  await install();
  await writeText(ORDER, JSON.stringify({ folder, port }));
  return { address: `${location.origin}${SCOPE}${port}`, stop: () => remove(ORDER) };
});
