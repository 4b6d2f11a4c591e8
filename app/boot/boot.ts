import type { AppCreationParams } from '@meridane/core/config/records';
import type { AppStore } from '@meridane/core/state/store';
import { reportException, reportMessage } from '@meridane/platform/crashReporting';
import { catchError, concat, defer, EMPTY, ignoreElements, type Observable } from 'rxjs';
import { BOOT_STEPS, type BootStep } from './steps';

/** A step that fails must not keep the user out: the app goes on without what it would have brought. */
const attempt = ({ name, run }: BootStep, store: AppStore, params: AppCreationParams): Observable<never> =>
  defer(() => run(store, params)).pipe(
    ignoreElements(),
    catchError((error) => {
      reportMessage(`The start failed to ${name}`);
      reportException(error);
      return EMPTY;
    }),
  );

/** Makes a new store ready for the first screen, one step after the other, and completes then. */
export const boot = (
  store: AppStore,
  params: AppCreationParams,
  steps: readonly BootStep[] = BOOT_STEPS,
): Observable<never> => concat(...steps.map((step) => attempt(step, store, params)));
