/*
 * Films one clip and hands it on once its length is known and its file has been moved. The phase
 * goes from idle to filming, to finishing when the camera ends or a stop is asked for, and back to
 * idle just before the callback. That callback is the clip's only way to the caller; `stop`
 * returns nothing.
 */
import { getLocalFileUrlFromName, moveFileToFileDir } from '@meridane/core/offline/filePaths';
import { getVideoDuration } from '@meridane/core/tips/clips/videoFrames';
import type { RecordedClip } from '@meridane/core/tips/records';
import type { CameraControl } from '@meridane/platform/camera';
import { keepScreenAwake } from '@meridane/platform/keepAwake';
import { type RefObject, useEffect, useState } from 'react';
import { firstValueFrom } from 'rxjs';

const TICK = 1000;

/** Gives nothing for a recording that failed, or can't be read. */
async function record(camera: CameraControl | null, onFilmed: () => void): Promise<RecordedClip | undefined> {
  try {
    // Without a camera the whole chain is skipped, `onFilmed` included, and the result is
    // undefined.
    const url = await camera?.record().finally(onFilmed);
    if (!url) return undefined;
    // The length is read before the move, while the file still lies at the camera's url.
    const seconds = await firstValueFrom(getVideoDuration(url));
    // The system may empty the camera's folder while the app is away.
    const kept = await firstValueFrom(moveFileToFileDir(url));
    return { url: getLocalFileUrlFromName(kept), duration: 1000 * seconds };
  } catch (error) {
    console.warn('The clip was not recorded', error);
    return undefined;
  }
}

/** One clip at a time. `currentTime` counts its whole seconds, in milliseconds. */
export function useRecording(
  camera: RefObject<CameraControl | null>,
  onEnd: (clip: RecordedClip | undefined) => void,
) {
  const [phase, setPhase] = useState<'idle' | 'filming' | 'finishing'>('idle');
  const [currentTime, setCurrentTime] = useState(0);

  useEffect(() => {
    if (phase !== 'filming') return;
    const letSleep = keepScreenAwake();
    // The effect runs once per phase, so a captured time would stay at its first value; the
    // updater form gets the latest.
    const timer = setInterval(() => setCurrentTime((time) => time + TICK), TICK);
    return () => {
      clearInterval(timer);
      letSleep();
    };
  }, [phase]);

  const start = () => {
    setPhase('filming');
    void record(camera.current, () => setPhase('finishing')).then((clip) => {
      setPhase('idle');
      setCurrentTime(0);
      onEnd(clip);
    });
  };
  const stop = () => {
    setPhase('finishing');
    camera.current?.stop();
  };
  // One tick is not enough to stop: at 1000 `canStop` is still false, at 2000 it is true.
  return { isRecording: phase !== 'idle', canStop: currentTime > TICK, currentTime, start, stop };
}
