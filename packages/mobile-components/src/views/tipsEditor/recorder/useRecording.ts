import { getLocalFileUrlFromName, moveFileToFileDir } from '@meridane/core/offline/filePaths';
import { getVideoDuration } from '@meridane/core/tips/clips/videoFrames';
import type { CameraControl } from '@meridane/platform/camera';
import { keepScreenAwake } from '@meridane/platform/keepAwake';
import { type RefObject, useEffect, useState } from 'react';
import { firstValueFrom } from 'rxjs';

const TICK = 1000;

interface Outcome {
  /** With the file and its duration in milliseconds; not called for a recording that can't be read. */
  readonly onClip: (url: string, duration: number) => void;
  /** After it, whatever became of the recording. */
  readonly onEnd: () => void;
}

async function record(camera: CameraControl | null, onFilmed: () => void, { onClip, onEnd }: Outcome) {
  try {
    const url = await camera?.record().finally(onFilmed);
    if (url) {
      const seconds = await firstValueFrom(getVideoDuration(url));
      // The system may empty the camera's folder while the app is away.
      const kept = await firstValueFrom(moveFileToFileDir(url));
      onClip(getLocalFileUrlFromName(kept), 1000 * seconds);
    }
  } catch (error) {
    console.warn('The clip was not recorded', error);
  }
  onEnd();
}

/** One clip at a time. `currentTime` counts its whole seconds, in milliseconds. */
export function useRecording(camera: RefObject<CameraControl | null>, { onClip, onEnd }: Outcome) {
  const [phase, setPhase] = useState<'idle' | 'filming' | 'finishing'>('idle');
  const [currentTime, setCurrentTime] = useState(0);

  useEffect(() => {
    if (phase !== 'filming') return;
    const letSleep = keepScreenAwake();
    const timer = setInterval(() => setCurrentTime((time) => time + TICK), TICK);
    return () => {
      clearInterval(timer);
      letSleep();
    };
  }, [phase]);

  const start = () => {
    setPhase('filming');
    const end = () => {
      setPhase('idle');
      setCurrentTime(0);
      onEnd();
    };
    void record(camera.current, () => setPhase('finishing'), { onClip, onEnd: end });
  };
  const stop = () => {
    setPhase('finishing');
    camera.current?.stop();
  };
  return { isRecording: phase !== 'idle', canStop: currentTime > TICK, currentTime, start, stop };
}
