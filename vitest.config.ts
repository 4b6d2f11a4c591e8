import { fileURLToPath } from 'node:url';
import { defineConfig } from 'vitest/config';

const at = (path: string) => fileURLToPath(new URL(path, import.meta.url));

const resolve = {
  alias: [
    {
      find: /^@meridane\/(core|platform|mobile-components)\/(.*)$/,
      replacement: `${at('./packages')}/$1/src/$2`,
    },
    { find: /^@meridane\/(translations|server)\/(.*)$/, replacement: `${at('.')}/$1/src/$2` },
    { find: /^@meridane\/(app|tests)\/(.*)$/, replacement: `${at('.')}/$1/$2` },
  ],
  // In Node a phone service is played by its own Node module or by the browser's.
  extensions: ['.node.ts', '.web.ts', '.web.tsx', '.ts', '.tsx', '.mjs', '.js', '.json'],
};

export default defineConfig({
  test: {
    projects: [
      {
        resolve,
        test: {
          name: 'rules',
          include: ['{app,packages,translations,server,tools}/**/*.test.ts'],
          exclude: ['**/node_modules/**', 'app/{android,ios}/**', 'tools/{checks,simulation}/**'],
          benchmark: { include: [] },
          // A process for each file would take four times as long.
          isolate: false,
          setupFiles: ['tests/freshProcess.ts'],
          // The bundler runs beside these tests: only a test that hangs should run out of time.
          testTimeout: 30_000,
          hookTimeout: 30_000,
          expect: { poll: { timeout: 15_000 } },
        },
      },
      {
        resolve,
        test: {
          // In a process of its own: it mocks a module that a test of the rules mocks in another way.
          name: 'simulation',
          include: ['tools/simulation/*.test.ts'],
          benchmark: { include: [] },
          // Any number of seeds can be asked for.
          testTimeout: 600_000,
        },
      },
      {
        resolve,
        test: {
          name: 'bench',
          include: [],
          benchmark: { include: ['{app,packages}/**/*.bench.ts'], exclude: ['**/node_modules/**'] },
          // Like the phones' engine, which compiles nothing while it runs. Vitest's own process can't run so.
          execArgv: ['--jitless'],
        },
      },
      {
        test: {
          name: 'checks',
          include: ['tools/checks/*.test.ts'],
          benchmark: { include: [] },
          testTimeout: 600_000,
        },
      },
      {
        resolve,
        test: {
          name: 'browser',
          include: ['tests/**/*.test.ts'],
          benchmark: { include: [] },
          globalSetup: ['tests/prepare.ts'],
          // On a busy machine each start of the app takes seconds: only what hangs should run out of time.
          testTimeout: 180_000,
          hookTimeout: 60_000,
          expect: { poll: { timeout: 30_000 } },
          maxWorkers: 4,
          // The bundler leaves no time for a browser.
          sequence: { groupOrder: 1 },
        },
      },
    ],
  },
});
