import { createServer } from 'node:net';

/** The code of the error that keeps a server from listening there, such as "EADDRINUSE"; nothing when none does. */
export function portProblem(port: number, host: string): Promise<string | undefined> {
  return new Promise((resolve) => {
    const probe = createServer();
    probe.once('error', (error: NodeJS.ErrnoException) => resolve(error.code ?? error.message));
    probe.listen(port, host, () => probe.close(() => resolve(undefined)));
  });
}

export async function freePort(from: number): Promise<number> {
  for (let port = from; port < from + 100; port += 1) if (!(await portProblem(port, '0.0.0.0'))) return port;
  throw new Error(`No free port from ${from} on`);
}
