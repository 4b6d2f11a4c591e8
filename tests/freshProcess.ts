import { afterAll, vi } from 'vitest';

// The test files of a worker share its process, which saves most of their time. Each finds it as if it were its own.

vi.resetModules();
vi.unstubAllGlobals();
vi.useRealTimers();

afterAll(async () => {
  const { removePhone } = await import('@meridane/platform/files/index.node');
  await removePhone();
});
