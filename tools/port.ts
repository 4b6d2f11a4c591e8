import { createServer } from 'node:net';

/** Whether nobody listens on the port yet. */
export function isFree(port: number, host: string): Promise<boolean> {
  return new Promise((resolve) => {
    const probe = createServer();
    probe.once('error', () => resolve(false));
    probe.listen(port, host, () => probe.close(() => resolve(true)));
  });
}

export async function freePort(from: number): Promise<number> {
  for (let port = from; port < from + 100; port += 1) if (await isFree(port, '0.0.0.0')) return port;
  throw new Error(`No free port from ${from} on`);
}
