import { readFile, writeFile } from '../files/index.web';
import { type Frame, type FrameOptions, PATIENCE, within } from './types';

// See the phone's module. The library makes no pictures in a browser: a video element is drawn on a canvas.

const until = (video: HTMLVideoElement, event: 'loadeddata' | 'seeked') =>
  new Promise<void>((resolve, reject) => {
    const over = new AbortController();
    const signal = AbortSignal.any([over.signal, AbortSignal.timeout(PATIENCE)]);
    const fail = () => reject(new Error('The film could not be read'));
    const succeed = () => {
      resolve();
      over.abort();
    };
    signal.addEventListener('abort', fail);
    video.addEventListener('error', fail, { signal });
    video.addEventListener(event, succeed, { signal });
  });

async function withFilm<T>(path: string, use: (video: HTMLVideoElement) => Promise<T>): Promise<T> {
  const src = URL.createObjectURL(await readFile(path));
  const video = Object.assign(document.createElement('video'), { muted: true, preload: 'auto', src });
  try {
    await until(video, 'loadeddata');
    if (video.videoWidth === 0) throw new Error('The film has no pictures');
    return await use(video);
  } finally {
    // Only so does the browser give up its decoder at once.
    video.removeAttribute('src');
    video.load();
    URL.revokeObjectURL(src);
  }
}

export const readDuration = (path: string): Promise<number> =>
  withFilm(path, async ({ duration }) => duration);

export const saveFrames = (path: string, frames: readonly Frame[], options: FrameOptions): Promise<void> =>
  withFilm(path, async (video) => {
    const { width, quality } = options;
    const canvas = new OffscreenCanvas(width, Math.round((width * video.videoHeight) / video.videoWidth));
    for (const frame of frames) {
      video.currentTime = within(frame.time, video.duration);
      await until(video, 'seeked');
      canvas.getContext('2d')?.drawImage(video, 0, 0, canvas.width, canvas.height);
      await writeFile(frame.path, await canvas.convertToBlob({ type: 'image/jpeg', quality }));
    }
  });
