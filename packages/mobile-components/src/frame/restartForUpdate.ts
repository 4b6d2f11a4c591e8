import { countFailedWrites, fastUpdatePersitedData } from '@meridane/core/state/persistence';
import { isWindowOpen } from '../components/modals/openWindows';
import { getCurrentRoute } from '../navigation/navigationService';

/** The app starts on its home: there a restart closes nothing that the user had open. */
const isAtHome = (): boolean => getCurrentRoute()?.name === 'Content' && !isWindowOpen();

/** Says whether the app may restart now, once all that the user has made is written. */
export async function prepareRestart(): Promise<boolean> {
  if (!isAtHome()) return false;
  await fastUpdatePersitedData();
  return countFailedWrites() === 0 && isAtHome();
}
