import { setStateWriter } from '@meridane/core/state/persistence';
import { openStore } from '@meridane/tests/openStore';
import { expect, it, vi } from 'vitest';
import * as navigationService from '../navigation/navigationService';
import { prepareRestart } from './restartForUpdate';

it.each([
  ['Content', 0, true],
  ['LessonContent', 0, false],
  // The disk is full.
  ['Content', 1, false],
] as const)(
  'at %s, after %i failed writes, an update may restart the app: %s',
  async (name, failures, may) => {
    await openStore({ as: 'learner' });
    vi.spyOn(navigationService, 'getCurrentRoute').mockReturnValue({ name, key: name });
    const flush = vi.fn(async () => undefined);
    setStateWriter({ update: () => {}, flush, countFailures: () => failures, stop: () => {} });
    expect(await prepareRestart()).toBe(may);
    expect(flush).toHaveBeenCalledTimes(name === 'Content' ? 1 : 0);
  },
);
