import { useEffect, useImperativeHandle, useRef } from 'react';
import { View } from 'react-native';
import { cacheFolder, makeFolder, writeFile } from '../files/index.web';
import type { CameraControl, CameraFacing, CameraProps } from './types';

export type { CameraControl, CameraFacing, CameraProps };

const FOLDER = `${cacheFolder()}/camera`;

/** Milliseconds for which a recording that is to stop waits for its first picture. */
const FIRST_PICTURE = 15_000;

/**
 * On a busy machine the encoder needs seconds for its first picture, and only then does the recorder say "start".
 * Stopped earlier, it delivers the sound alone.
 */
function stopOnceStarted(recorder: MediaRecorder, stop: AbortSignal): void {
  const started = new Promise((resolve) => recorder.addEventListener('start', resolve));
  stop.addEventListener('abort', async () => {
    await Promise.race([started, new Promise((resolve) => setTimeout(resolve, FIRST_PICTURE))]);
    recorder.stop();
  });
}

async function film(camera: Promise<MediaStream>, stop: AbortSignal): Promise<string | undefined> {
  const stream = await camera;
  if (stop.aborted) return undefined;
  const format = MediaRecorder.isTypeSupported('video/mp4') ? 'mp4' : 'webm';
  // Every seek decodes from the last whole picture on: one a second keeps that short.
  const options = { mimeType: `video/${format}`, videoKeyFrameIntervalDuration: 1000 };
  const recorder = new MediaRecorder(stream, options);
  const content = await new Promise<Blob>((resolve, reject) => {
    recorder.ondataavailable = ({ data }) => resolve(data);
    recorder.onerror = () => reject(new Error('The recording failed'));
    stopOnceStarted(recorder, stop);
    // In one piece: a film that is delivered in slices says that it lasts for ever.
    recorder.start();
  });
  const path = `${FOLDER}/${crypto.randomUUID()}.${format}`;
  await makeFolder(FOLDER);
  await writeFile(path, content);
  return `file://${path}`;
}

/** See the phone's module. The library can't record in a browser: the page's own recorder does. */
export function Camera({ ref, facing, style }: CameraProps) {
  const place = useRef<View>(null);
  const camera = useRef<Promise<MediaStream>>(undefined);
  const recording = useRef<AbortController>(undefined);

  useImperativeHandle(ref, () => ({
    async record() {
      recording.current = new AbortController();
      return camera.current && film(camera.current, recording.current.signal);
    },
    stop: () => recording.current?.abort(),
  }));

  useEffect(() => {
    const parent: unknown = place.current;
    if (!(parent instanceof HTMLElement)) return;
    const video = Object.assign(document.createElement('video'), {
      muted: true,
      autoplay: true,
      playsInline: true,
    });
    Object.assign(video.style, { width: '100%', height: '100%', objectFit: 'cover' });
    parent.append(video);
    const facingMode = facing === 'front' ? 'user' : 'environment';
    const opened = navigator.mediaDevices.getUserMedia({
      audio: true,
      video: { facingMode, width: 1280, height: 720 },
    });
    camera.current = opened;
    opened
      .then((srcObject) => Object.assign(video, { srcObject }))
      .catch((error) => console.warn('The camera could not be opened', error));
    return () => {
      recording.current?.abort();
      video.remove();
      opened.then(release, () => undefined);
    };
  }, [facing]);

  return <View ref={place} aria-hidden style={style} />;
}

function release(stream: MediaStream): void {
  for (const track of stream.getTracks()) track.stop();
}
