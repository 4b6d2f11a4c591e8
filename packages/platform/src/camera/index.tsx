import { CameraView } from 'expo-camera';
import { useImperativeHandle, useLayoutEffect, useState } from 'react';
import { isIos } from '../device';
import type { CameraControl, CameraFacing, CameraProps } from './types';

export type { CameraControl, CameraFacing, CameraProps };

/** Milliseconds for which a camera that has gone may still deliver its file. */
const LAST_WORD = 5000;
/** Milliseconds for a camera to open; another app may hold it. */
const PATIENCE = 8000;

function filming() {
  let view: CameraView | null = null;
  let tellReady = (_isReady: boolean) => {};
  const nextOpening = () =>
    new Promise<boolean>((resolve) => {
      tellReady = resolve;
    });
  let ready = nextOpening();
  let giveUp = () => {};
  let isRecording = false;

  const film = async (isWanted: () => boolean) => {
    const tooLate = new Promise<boolean>((resolve) => setTimeout(() => resolve(false), PATIENCE));
    // Asked earlier, the library fails.
    if (!(await Promise.race([ready, tooLate]))) throw new Error('The camera could not be opened');
    if (!isWanted()) return undefined;
    isRecording = true;
    const file = await view?.recordAsync(isIos() ? { codec: 'avc1' } : {}).finally(() => {
      isRecording = false;
    });
    return file?.uri;
  };
  const record = () =>
    new Promise<string | undefined>((resolve, reject) => {
      let isWanted = true;
      giveUp = () => {
        isWanted = false;
        resolve(undefined);
      };
      film(() => isWanted).then(resolve, reject);
    });
  const stop = () => {
    if (isRecording) view?.stopRecording();
    else giveUp();
  };
  return {
    control: { record, stop },
    attach: (mounted: CameraView | null) => {
      view = mounted;
      if (!mounted) ready = nextOpening();
    },
    turnTo: (_side: CameraFacing) => {
      ready = nextOpening();
    },
    opened: () => tellReady(true),
    failed: () => tellReady(false),
    close: () => {
      stop();
      setTimeout(() => giveUp(), LAST_WORD);
    },
  };
}

/** The middle of what the camera sees, filling the view. It holds camera and microphone while it is there; a recording ends when it goes. */
export function Camera({ ref, facing, isCovered = false, style }: CameraProps) {
  const [{ control, attach, turnTo, opened, failed, close }] = useState(filming);
  useImperativeHandle(ref, () => control, [control]);
  useLayoutEffect(() => turnTo(facing), [turnTo, facing]);
  useLayoutEffect(() => close, [close]);
  // A film that plays on an iPhone takes the microphone from an open camera, which doesn't get it back.
  if (isCovered && isIos()) return null;
  return (
    <CameraView
      // An Android's view closes all cameras when it goes, also that of the next view; an iPhone's tells only of its first
      // opening, and can't record before.
      key={isIos() ? facing : 'both'}
      ref={attach}
      mode="video"
      videoQuality="720p"
      facing={facing}
      onCameraReady={opened}
      onMountError={failed}
      style={style}
    />
  );
}
