/*
 * Checks when `prepareRestart` allows a restart, by faking the current route, the count of open
 * windows and the writer of the state.
 */
import { setStateWriter } from '@meridane/core/state/persistence';
import { openStore } from '@meridane/tests/openStore';
import { expect, it, vi } from 'vitest';
import { countWindow } from '../components/modals/openWindows';
import * as navigationService from '../navigation/navigationService';
import { prepareRestart } from './restartForUpdate';

it.each([
  ['Content', 0, 0, true],
  ['LessonContent', 0, 0, false],
  // A push is being looked up, or a link is open.
  ['Content', 1, 0, false],
  // The disk is full.
  ['Content', 0, 1, false],
] as const)(
  'at %s, beneath %i windows, after %i failed writes, an update may restart the app: %s',
  async (name, windows, failures, may) => {
    await openStore({ as: 'learner' });
    vi.spyOn(navigationService, 'getCurrentRoute').mockReturnValue({ name, key: name });
    // Counts the writes: away from home or beneath a window nothing is written, while the row with
    // a failed write does flush and is still refused.
    const flush = vi.fn(async () => undefined);
    setStateWriter({ update: () => {}, flush, countFailures: () => failures, stop: () => {} });
    // Closed again below, or the window would still count in the next row.
    const close = windows > 0 ? countWindow() : undefined;
    expect(await prepareRestart()).toBe(may);
    close?.();
    expect(flush).toHaveBeenCalledTimes(name === 'Content' && windows === 0 ? 1 : 0);
  },
);
