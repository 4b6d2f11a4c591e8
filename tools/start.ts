/**
 * `npm start` builds the app for the browser and serves it with the learning server.
 * `npm run dev` rebuilds it on every save; `npm run android` and `npm run ios` put it on a phone or simulator.
 */
import { type ChildProcess, spawn } from 'node:child_process';
import { networkInterfaces } from 'node:os';
import { join } from 'node:path';
import { parseArgs } from 'node:util';
import { startServer } from '../server/src/server';
import { browserBundle, ROOT } from './bundle';
import { freePort, isFree } from './port';

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    port: { type: 'string', default: process.env.PORT ?? '4280' },
    /** Another address than this machine's own lets other devices in. */
    host: { type: 'string' },
  },
});
const [mode = 'browser'] = positionals;
const onPhone = mode === 'android' || mode === 'ios';
const port = Number(values.port);
const host = values.host ?? (onPhone ? '0.0.0.0' : '127.0.0.1');

/** This machine's address on the network that a phone shares with it. */
function networkAddress(): string {
  const addresses = Object.values(networkInterfaces()).flatMap((entries) => entries ?? []);
  return addresses.find(({ family, internal }) => family === 'IPv4' && !internal)?.address ?? 'localhost';
}

async function runExpo(args: readonly string[], server: string): Promise<ChildProcess> {
  return spawn(process.execPath, [join(ROOT, 'node_modules/expo/bin/cli'), ...args], {
    cwd: join(ROOT, 'app'),
    env: { ...process.env, EXPO_PUBLIC_SERVER: server, EXPO_NO_TELEMETRY: '1' },
    stdio: 'inherit',
  });
}

if (!(Number.isInteger(port) && port > 0 && port < 65_536)) {
  console.error(`"${values.port}" is not a port.`);
  process.exit(1);
}
if (!(await isFree(port, host))) {
  console.error(`Port ${port} is in use. Choose another one, for example: PORT=${port + 1} npm start`);
  process.exit(1);
}

if (mode === 'browser') console.log('Building the app …');
const server = await startServer({
  port,
  host,
  bundle: mode === 'browser' ? await browserBundle() : undefined,
  onComplaint: ({ method, path, complaint }) => console.warn(`refused ${method} ${path}: ${complaint}`),
});

let bundler: ChildProcess | undefined;
let address = `http://${host === '0.0.0.0' ? networkAddress() : host}:${port}`;
const accounts = server.state.content.people.map(
  ({ role, login, password }) => `  ${role.padEnd(16)}${login.padEnd(26)}${password}`,
);
if (onPhone) {
  bundler = await runExpo([`run:${mode}`], address);
} else if (mode === 'dev') {
  const own = await freePort(8081);
  bundler = await runExpo(['start', '--web', '--port', String(own)], address);
  address = `http://localhost:${own}`;
}
console.log(`\nMeridane is at ${address}\n\n${accounts.join('\n')}\n\nCtrl-C ends it.\n`);

let ending = false;
async function end(code: number): Promise<void> {
  if (ending) return;
  ending = true;
  bundler?.kill('SIGINT');
  await server.close();
  process.exit(code);
}
process.on('SIGINT', () => end(0));
process.on('SIGTERM', () => end(0));
process.on('SIGHUP', () => end(0));
bundler?.on('exit', (code) => end(code ?? 0));
