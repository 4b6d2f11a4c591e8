import { readDuration, saveFrames } from '@meridane/platform/videoFrames';
import type { Observable } from 'rxjs';
import { newClientId } from '../../common/clientId';
import { begun, getFilePathWithoutPrefix, getFilePathWithPrefix } from '../../offline/filePaths';
import { VIDEO_FRAME_SIZE } from './pictureSizes';

// Pictures and duration of a film on this device. Each operation begins at its call, and emits once or fails.

const BEST = 2;
const WORST = 31;
const USUAL = 15;

/** From the encoders' scale, on which less is better, to a share. Even the worst picture can still be made out. */
const shareOf = (quality: number): number =>
  1 - (0.9 * (Math.min(WORST, Math.max(BEST, quality)) - BEST)) / (WORST - BEST);

interface AllFrames {
  readonly input: string;
  readonly outputFolder: string;
  /** Width in pixels. */
  readonly imgSize: number;
  readonly videoDurationSec: number;
}

/** One picture for each of the given seconds; emits their "file://" addresses. */
export function generateAllVideoFrames(wanted: AllFrames): Observable<readonly string[]> {
  const { input, outputFolder, imgSize, videoDurationSec } = wanted;
  const prefix = `${getFilePathWithoutPrefix(outputFolder)}/${newClientId()}-`;
  const frames = Array.from({ length: videoDurationSec }, (_, time) => ({
    time,
    path: `${prefix}${time + 1}.jpg`,
  }));
  const saved = saveFrames(getFilePathWithoutPrefix(input), frames, {
    width: imgSize,
    quality: shareOf(USUAL),
  });
  return begun(saved.then(() => frames.map(({ path }) => getFilePathWithPrefix(path))));
}

interface OneFrame {
  readonly input: string;
  readonly output: string;
  /** Milliseconds. */
  readonly time: number;
  /** From 2, the best, to 31. */
  readonly quality?: number;
  /** Width in pixels. */
  readonly size?: number;
}

/** Emits `output` as it was given. */
export function generateFrame({ input, output, time, quality = USUAL, size }: OneFrame): Observable<string> {
  const frame = { time: time / 1000, path: getFilePathWithoutPrefix(output) };
  const options = {
    width: size || VIDEO_FRAME_SIZE,
    quality: shareOf(Number.isFinite(quality) ? quality : USUAL),
  };
  return begun(saveFrames(getFilePathWithoutPrefix(input), [frame], options).then(() => output));
}

/** In whole seconds. Fails for a film of less than one, which would spoil every sum on a timeline. */
export const getVideoDuration = (path: string): Observable<number> =>
  begun(
    readDuration(getFilePathWithoutPrefix(path)).then((seconds) => {
      if (!Number.isFinite(seconds) || seconds < 1) throw new Error(`A film can't last ${seconds} s`);
      return Math.floor(seconds);
    }),
  );
