/** A small phone of today, in points. */
export const WINDOW = { width: 360, height: 700, scale: 2, fontScale: 1 };

export const SAFE_AREA = {
  insets: { top: 24, right: 0, bottom: 16, left: 0 },
  frame: { x: 0, y: 0, width: WINDOW.width, height: WINDOW.height },
};
