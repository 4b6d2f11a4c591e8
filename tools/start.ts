/**
 * `npm start` builds the app for the browser and serves it with the learning server.
 * `npm run dev` rebuilds it on every save; `npm run android` and `npm run ios` put it on a phone or simulator.
 * In these three a save in `server/` starts the learning server again.
 *
 * `npm run ios -- --device` asks for the phone, `--device "Maya's iPhone"` names it; without it a simulator starts.
 */
import { type ChildProcess, spawn } from 'node:child_process';
import { watch } from 'node:fs';
import { networkInterfaces } from 'node:os';
import { join } from 'node:path';
import { setTimeout } from 'node:timers/promises';
import { parseArgs } from 'node:util';
import { concatMap, debounceTime, Observable } from 'rxjs';
import { tsImport } from 'tsx/esm/api';
import { COLLEAGUE, PASSWORD } from '../server/src/content/people';
import { filePickerSettings } from '../server/src/filePicker';
import { type ServerOptions, startServer } from '../server/src/server';
import { browserBundle } from './bundle';
import { freePort, portProblem } from './port';
import { ROOT } from './programs';

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    port: { type: 'string', default: process.env.PORT || '4280' },
    /** Another address than this machine's own lets other devices in. */
    host: { type: 'string' },
    device: { type: 'boolean', default: false },
  },
});
const [mode = 'browser', ...phone] = positionals;
const onPhone = mode === 'android' || mode === 'ios';
const port = Number(values.port);
const host = values.host ?? (onPhone ? '0.0.0.0' : '127.0.0.1');

/** This machine's address on the network that a phone shares with it. */
function networkAddress(): string {
  const addresses = Object.values(networkInterfaces()).flatMap((entries) => entries ?? []);
  return addresses.find(({ family, internal }) => family === 'IPv4' && !internal)?.address ?? 'localhost';
}

/** `server` is what the app is told: the bundler that it comes from has an address of its own. */
function runExpo(args: readonly string[], server: string): ChildProcess {
  const settings = {
    EXPO_NO_TELEMETRY: '1',
    EXPO_NO_TYPESCRIPT_SETUP: '1',
    EXPO_PUBLIC_SERVER: server,
    ...filePickerSettings(server),
  };
  return spawn(process.execPath, [join(ROOT, 'node_modules/expo/bin/cli'), ...args], {
    cwd: join(ROOT, 'app'),
    env: { ...process.env, ...settings },
    stdio: 'inherit',
  });
}

if (!(Number.isInteger(port) && port > 0 && port < 65_536)) {
  console.error(`"${values.port}" is not a port.`);
  process.exit(1);
}
const problem = await portProblem(port, host);
if (problem) {
  console.error(
    problem === 'EADDRINUSE'
      ? `Port ${port} is in use. Choose another one, for example: PORT=${port + 1} npm start`
      : `The server can't listen at ${host}:${port} (${problem}).`,
  );
  process.exit(1);
}

if (mode === 'browser') console.log('Building the app …');
const bundlerPort = await freePort(8081);
const options: ServerOptions = {
  port,
  host,
  bundle: mode === 'browser' ? await browserBundle() : undefined,
  bundler: mode === 'dev' ? `http://localhost:${bundlerPort}` : undefined,
  onComplaint: ({ method, path, complaint }) => console.warn(`refused ${method} ${path}: ${complaint}`),
  onMail: ({ to, link }) => console.log(`mail to ${to}: open ${link}`),
};
let server = await startServer(options);

const address = `http://${host === '0.0.0.0' ? networkAddress() : host}:${port}`;
const listed = server.state.content.people.filter(({ role }) => role !== COLLEAGUE);
const { lessons, liveSessions } = server.state.content;
const sessionCodes = liveSessions.map(
  ({ code, _lessonId }) => [code, lessons.find(({ _id }) => _id === _lessonId)?.title ?? ''] as const,
);
const lessonCodes = lessons.flatMap(({ barcodes, title }) =>
  (barcodes ?? []).map(({ value }) => [value, title] as const),
);

/** Lines of two columns. */
function table(rows: readonly (readonly [name: string, text: string])[]): string {
  const width = Math.max(...rows.map(([name]) => name.length)) + 2;
  return rows.map(([name, text]) => `  ${name.padEnd(width)}${text}`).join('\n');
}

console.log(`
Meridane is at ${address}

Log in as "I am not a collaborator" with one of these accounts; a collaborator only picks a name.
The password is ${PASSWORD}.

${table(listed.map(({ login, role, shows }) => [login, shows ?? role]))}

The presenter leads the live sessions; a second device is a second browser profile. Their codes:

${table(sessionCodes)}

In the scanner, these open a lesson:

${table(lessonCodes)}

Ctrl-C ends it.
`);

let bundler: ChildProcess | undefined;
if (mode === 'dev') bundler = runExpo(['start', '--port', String(bundlerPort)], address);
if (onPhone) {
  const device = values.device ? ['--device', ...phone] : [];
  bundler = runExpo([`run:${mode}`, '--port', String(bundlerPort), ...device], address);
}

/**
 * Goes on with the server's code as it is now. One that can't be read changes nothing. The app's line to the bundler leads
 * through the old server, and stays.
 */
async function restartServer(): Promise<void> {
  const changed: typeof import('../server/src/server') = await tsImport(
    '../server/src/server.ts',
    import.meta.url,
  );
  server.close().catch(console.error);
  while (await portProblem(port, host)) await setTimeout(20);
  server = await changed.startServer(options);
  console.log('The learning server has started again and has forgotten everybody: log in anew.');
}

if (mode !== 'browser') {
  const folder = join(ROOT, 'server/src');
  const saves = new Observable<void>((saved) => {
    watch(folder, { recursive: true }, () => saved.next());
  });
  saves
    .pipe(
      debounceTime(200),
      concatMap(() => restartServer().catch(console.error)),
    )
    .subscribe();
}

let ending = false;
async function end(code: number): Promise<void> {
  if (ending) return;
  ending = true;
  if (bundler && bundler.exitCode === null) {
    const gone = new Promise((resolve) => bundler?.once('exit', resolve));
    bundler.kill('SIGTERM');
    await Promise.race([gone, setTimeout(3000)]);
    bundler.kill('SIGKILL');
  }
  await server.close();
  process.exit(code);
}
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) process.on(signal, () => end(0));
bundler?.on('exit', (code) => end(code ?? 0));
