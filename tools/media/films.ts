/*
 * Turns a list of drawings and sentences into an MP4 by playing it in a browser page. A film names
 * its shots, record looks them up in drawings and hands them to the page as image addresses, and
 * there a canvas is painted frame by frame while a MediaRecorder takes it down. The video returns
 * to Node as base64 text and leaves as a Buffer. The clock is real, so recording lasts as long as
 * the film.
 */
import type { Page } from 'playwright-core';
import { drawings, svgOf } from './drawings';

type Shot = { readonly drawing: string; readonly text: string };

type Film = { readonly width: number; readonly height: number; readonly shots: readonly Shot[] };

const wide = (...shots: readonly Shot[]): Film => ({ width: 640, height: 360, shots });
const upright = (...shots: readonly Shot[]): Film => ({ width: 360, height: 640, shots });
const silent = (...names: readonly string[]) => names.map((drawing) => ({ drawing, text: '' }));

/** A film is a few drawings, each with a slow move towards it and perhaps a sentence under it. */
export const films: Readonly<Record<string, Film>> = {
  'lift-a-box': wide(
    { drawing: 'delivery', text: 'Delivery day. Forty boxes.' },
    { drawing: 'lifting', text: 'Bend the knees, keep the back straight.' },
    { drawing: 'lifting', text: 'Hold the box close. Lift with the legs.' },
    { drawing: 'helmet', text: 'Over 25 kg? Ask a colleague.' },
  ),
  'prune-a-rose': wide(
    { drawing: 'rose', text: 'In March, when the forsythia blooms.' },
    { drawing: 'rose-cut-right', text: 'Cut a finger above a bud, sloping away.' },
    { drawing: 'rose-cut-high', text: 'Too high: the stump dies back.' },
    { drawing: 'secateurs', text: 'Wipe the blades between two bushes.' },
  ),
  // Its texts are laid over it by the app.
  'round-the-shop': wide(
    ...silent('shop', 'keys', 'lamp', 'counter', 'delivery', 'storage-room'),
    ...silent('paint', 'drill', 'seedling', 'watering', 'rose', 'apron'),
  ),
  'water-seedlings': upright(
    { drawing: 'seedling', text: 'Feel the soil first.' },
    { drawing: 'watering', text: 'Water from below.' },
  ),
};

/**
 * Seconds for each shot: a film of four takes 12, one of twelve takes 36.
 */
const SECONDS = 3;

/** Plays the film on a canvas of the page and records it. */
export async function record(page: Page, { shots, ...size }: Film): Promise<Buffer> {
  const pictures = shots.map(({ drawing, text }) => {
    const drawn = drawings[drawing];
    // Shot names are plain strings, so a misspelt one is first noticed here.
    if (!drawn) throw new Error(`No drawing is called ${drawing}`);
    return { text, source: `data:image/svg+xml;base64,${Buffer.from(svgOf(drawn)).toString('base64')}` };
  });
  // The compiler wraps named functions in a helper that the page does not have.
  await page.evaluate('globalThis.__name = (named) => named');
  const base64 = await page.evaluate(
    async ({ pictures, seconds, size }) => {
      const canvas = document.createElement('canvas');
      Object.assign(canvas, size);
      const pen = canvas.getContext('2d');
      if (!pen) throw new Error('No canvas');
      /** A tip shows only the square in the film's middle: there a long text takes two lines. */
      const linesOf = (text: string) => {
        // The font must be set before this measures; draw does so.
        if (pen.measureText(text).width <= Math.min(size.width, size.height) - 24) return [text];
        // Breaks at the first space from four characters before the middle: in 'Cut a finger above
        // a bud, sloping away.', 39 long, the search starts at 15 and finds 18, after 'above'. A
        // long text needs a space there or later.
        const middle = text.indexOf(' ', text.length / 2 - 4);
        return [text.slice(0, middle), text.slice(middle + 1)];
      };
      const images = await Promise.all(
        pictures.map(async ({ source }) => {
          const image = new Image();
          image.src = source;
          await image.decode();
          return image;
        }),
      );
      const recorder = new MediaRecorder(canvas.captureStream(15), {
        mimeType: 'video/mp4;codecs=avc1.42E01E',
        videoBitsPerSecond: 300_000,
      });
      const parts: Blob[] = [];
      recorder.ondataavailable = ({ data }) => parts.push(data);
      // Set before stop is called; the last data arrives before this event, so parts is then
      // complete.
      const stopped = new Promise((resolve) => {
        recorder.onstop = resolve;
      });
      recorder.start();
      const start = performance.now();
      await new Promise<void>((resolve) => {
        const draw = () => {
          const time = (performance.now() - start) / 1000;
          const index = Math.floor(time / seconds);
          const image = images[index];
          // Past the last shot there is no image, which ends the film.
          if (!image) return resolve();
          // Grows from 1 to 1.06 within a shot and starts again: at 4.5 seconds, halfway through
          // the second, it is 1.03.
          const zoom = 1 + ((time % seconds) / seconds) * 0.06;
          const scale = zoom * Math.max(size.width / image.width, size.height / image.height);
          const [width, height] = [image.width * scale, image.height * scale];
          pen.drawImage(image, (size.width - width) / 2, (size.height - height) / 2, width, height);
          const text = pictures[index]?.text;
          if (text) {
            pen.font = '600 24px sans-serif';
            const lines = linesOf(text);
            // Keeps the last baseline 22 above the foot: in 360 high, one line gives 300 and two
            // give 270, and both end at 338.
            const top = size.height - 30 - 30 * lines.length;
            pen.fillStyle = '#17434ddd';
            pen.fillRect(0, top, size.width, size.height - top);
            pen.fillStyle = '#ffffff';
            pen.textAlign = 'center';
            for (const [i, line] of lines.entries()) pen.fillText(line, size.width / 2, top + 38 + 30 * i);
          }
          requestAnimationFrame(draw);
        };
        draw();
      });
      recorder.stop();
      await stopped;
      const bytes = new Uint8Array(await new Blob(parts).arrayBuffer());
      let text = '';
      // One character per byte, since btoa takes no code above 255.
      for (const byte of bytes) text += String.fromCharCode(byte);
      return btoa(text);
    },
    { pictures, seconds: SECONDS, size },
  );
  return Buffer.from(base64, 'base64');
}
