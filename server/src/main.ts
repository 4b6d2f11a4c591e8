/*
 * Starts the server from the command line, lists the sample's logins and keeps running until a
 * signal closes it.
 */
import { parseArgs } from 'node:util';
import { startServer } from './server';

/**
 * An option beats the PORT variable, which beats 4280.
 */
const { values } = parseArgs({
  options: {
    port: { type: 'string', default: process.env.PORT ?? '4280' },
    host: { type: 'string', default: '127.0.0.1' },
    bundle: { type: 'string' },
  },
});

try {
  const server = await startServer({
    port: Number(values.port),
    host: values.host,
    bundle: values.bundle,
    onComplaint: ({ method, path, complaint }) => console.warn(`refused ${method} ${path}: ${complaint}`),
  });
  console.log(`\nMeridane is at ${server.url}\n`);
  for (const { role, login, password } of server.state.content.people) {
    console.log(`  ${role.padEnd(15)} ${login.padEnd(24)} ${password}`);
  }
  console.log('\nCtrl-C ends it.');
  // The process exits only once the server has closed.
  const end = () => void server.close().then(() => process.exit(0));
  process.on('SIGINT', end);
  process.on('SIGTERM', end);
} catch (error) {
  // Only a port in use gets the short message; other errors keep their stack trace.
  if (!(error instanceof Error && 'code' in error && error.code === 'EADDRINUSE')) throw error;
  console.error(`Port ${values.port} is in use. Choose another one: PORT=4281 npm start`);
  process.exit(1);
}
