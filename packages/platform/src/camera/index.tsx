import { CameraView } from 'expo-camera';
import { useImperativeHandle, useLayoutEffect, useState } from 'react';
import { isIos } from '../device';
import type { CameraControl, CameraFacing, CameraProps } from './types';

export type { CameraControl, CameraFacing, CameraProps };

/** Milliseconds for which a camera that has gone may still deliver its file. */
const LAST_WORD = 5000;

function filming() {
  let view: CameraView | null = null;
  let tellReady = (_isReady: boolean) => {};
  const nextOpening = () =>
    new Promise<boolean>((resolve) => {
      tellReady = resolve;
    });
  let ready = nextOpening();
  let giveUp = () => {};
  let isWanted = false;
  let isRecording = false;

  const film = async () => {
    // Asked earlier, the library fails.
    if (!(await ready)) throw new Error('The camera could not be opened');
    if (!isWanted) return undefined;
    isRecording = true;
    const file = await view?.recordAsync(isIos() ? { codec: 'avc1' } : {}).finally(() => {
      isRecording = false;
    });
    return file?.uri;
  };
  const record = () =>
    new Promise<string | undefined>((resolve, reject) => {
      isWanted = true;
      giveUp = () => resolve(undefined);
      film().then(resolve, reject);
    });
  const stop = () => {
    isWanted = false;
    if (isRecording) view?.stopRecording();
    else giveUp();
  };
  return {
    control: { record, stop },
    attach: (mounted: CameraView | null) => {
      view = mounted;
      if (!mounted) ready = nextOpening();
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
  const [{ control, attach, opened, failed, close }] = useState(filming);
  useImperativeHandle(ref, () => control, [control]);
  useLayoutEffect(() => close, [close]);
  // A film that plays on an iPhone takes the microphone from an open camera, which doesn't get it back.
  if (isCovered && isIos()) return null;
  return (
    <CameraView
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
