// Downloads belong to the user who is logged in. What is on its way when the user goes must leave nothing behind.

let period = new AbortController();
const running = new Set<Promise<unknown>>();
let cleaning: Promise<void> | undefined;

/** Does what leads to new files on the device. The signal says when their user has gone. */
export async function whileUserStays<T>(download: (gone: AbortSignal) => Promise<T>): Promise<T> {
  while (cleaning) await cleaning;
  const work = download(period.signal);
  running.add(work);
  try {
    return await work;
  } finally {
    running.delete(work);
  }
}

/** Ends all downloads and cleans up after them; new ones wait until that is done. */
export async function afterDownloads(clean: () => Promise<void>): Promise<void> {
  while (cleaning) await cleaning;
  period.abort();
  period = new AbortController();
  const work = Promise.allSettled(running).then(clean);
  cleaning = work
    .catch(() => undefined)
    .then(() => {
      cleaning = undefined;
    });
  return work;
}
