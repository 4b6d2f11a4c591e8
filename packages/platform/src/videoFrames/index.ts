import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { createVideoPlayer, type VideoPlayer, type VideoThumbnail } from 'expo-video';
import { moveFile } from '../files';
import { toPath, toUri } from '../files/uri';
import { type Frame, type FrameOptions, PATIENCE, within } from './types';

// All paths are plain. Both functions fail for a file that can't be read.

/** Decoded pictures are large: no more than these are held at a time. */
const AT_ONCE = 10;

/** Gives the duration. Until then an iPhone answers every request for pictures with none. */
const load = (player: VideoPlayer, path: string) =>
  new Promise<number>((resolve, reject) => {
    const fail = () => settle(() => reject(new Error('The film could not be read')));
    const timer = setTimeout(fail, PATIENCE);
    const listeners = [
      player.addListener('sourceLoad', ({ duration, videoSource }) => {
        if (videoSource) settle(() => resolve(duration));
      }),
      player.addListener('statusChange', ({ status }) => status === 'error' && fail()),
    ];
    function settle(tell: () => void) {
      clearTimeout(timer);
      for (const listener of listeners) listener.remove();
      tell();
    }
    player.replaceAsync(toUri(path)).catch(fail);
  });

async function withFilm<T>(path: string, use: (player: VideoPlayer, duration: number) => Promise<T>) {
  const player = createVideoPlayer(null);
  try {
    return await use(player, await load(player, path));
  } finally {
    player.release();
  }
}

async function save(picture: VideoThumbnail, path: string, compress: number): Promise<void> {
  const context = ImageManipulator.manipulate(picture);
  try {
    const image = await context.renderAsync();
    const { uri } = await image
      .saveAsync({ format: SaveFormat.JPEG, compress })
      .finally(() => image.release());
    await moveFile(toPath(uri), path);
  } finally {
    context.release();
  }
}

/** In seconds. */
export const readDuration = (path: string): Promise<number> =>
  withFilm(path, async (_, duration) => duration);

export const saveFrames = (path: string, frames: readonly Frame[], options: FrameOptions): Promise<void> =>
  withFilm(path, async (player, duration) => {
    for (let first = 0; first < frames.length; first += AT_ONCE) {
      const wanted = frames.slice(first, first + AT_ONCE);
      const times = wanted.map(({ time }) => within(time, duration));
      const pictures = await player.generateThumbnailsAsync(times, { maxWidth: options.width });
      try {
        if (pictures.length < wanted.length) throw new Error('The film gave too few pictures');
        for (const [i, frame] of wanted.entries()) await save(pictures[i], frame.path, options.quality);
      } finally {
        for (const picture of pictures) picture.release();
      }
    }
  });
