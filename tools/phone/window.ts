import { isIos } from './arguments';

/** A small phone of today, in points. */
export const WINDOW = { width: 360, height: 700, scale: 2, fontScale: 1 };

type Size = Pick<typeof WINDOW, 'width' | 'height'>;

/** Android tells pixels; the app divides them by the scale. */
const inPixels = ({ width, height }: Size) => ({
  ...WINDOW,
  width: width * WINDOW.scale,
  height: height * WINDOW.scale,
});

/** What a phone tells of the app's window and of the whole screen. */
export const dimensionsOf = (window: Size, screen: Size) =>
  isIos
    ? { window: { ...WINDOW, ...window }, screen: { ...WINDOW, ...screen } }
    : { windowPhysicalPixels: inPixels(window), screenPhysicalPixels: inPixels(screen) };

export const SAFE_AREA = {
  insets: { top: 24, right: 0, bottom: 16, left: 0 },
  frame: { x: 0, y: 0, width: WINDOW.width, height: WINDOW.height },
};
