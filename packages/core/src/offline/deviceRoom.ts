import { freeRoom } from '@meridane/platform/files';
import { addNotification, OWN_NOTICE } from '../context/notices';
import { t } from '../i18n/translate';
import { SET_DEVICE_FULL } from '../state/actionTypes';
import type { RootState } from '../state/rootState';
import type { Thunk } from '../state/store';
import { getCachedSizeLeft } from './cache';
import type { QueuedDownload } from './records';

// In megabytes.
/** What downloads leave free: the learner's own work is written to the same device. */
const RESERVE = 100;
/** Once it was full, so much more has to be free: else it would be full again with the next file. */
const TO_GO_ON = 50;

/** What is left for downloads; less than nothing once only the learner's own work has room. */
export const roomForDownloads = async (): Promise<number> => (await freeRoom()) / 1_000_000 - RESERVE;

/** How much may be downloaded before the device is full; 0 when it is, which the learner is told once. */
export const findDeviceRoom = (): Thunk<Promise<number>> => async (dispatch, getState) => {
  const room = await roomForDownloads();
  const wasFull = getState().offlineFiles.isDeviceFull;
  const isFull = room <= (wasFull ? TO_GO_ON : 0);
  if (isFull !== wasFull) dispatch({ type: SET_DEVICE_FULL, isFull });
  if (isFull && !wasFull) {
    dispatch(
      addNotification({
        ...OWN_NOTICE,
        title: t('global-user:downloads.deviceFull'),
        text: t('global-user:downloads.waitForRoom'),
      }),
    );
  }
  return isFull ? 0 : room;
};

type Place = 'found' | 'no room in the cache' | 'no room on the device';

/** Shares out the room among files that are downloaded at the same time. */
export function shareRoom(state: RootState, deviceRoom: number) {
  let onDevice = deviceRoom;
  let inCache = getCachedSizeLeft(state);
  return ({ fileUrl, priority }: QueuedDownload, size: number): Place => {
    if (size > onDevice) return 'no room on the device';
    // The new version of a file takes the place of the old one.
    const growth = size - (state.offlineFiles.files[fileUrl]?.size ?? 0);
    if (!priority && growth > inCache) return 'no room in the cache';
    onDevice -= size;
    if (!priority) inCache -= growth;
    return 'found';
  };
}
