/** Texts and icons on white. */
export const TEXT_COLOR = '#232323';

/** Under a picture or text that is still to come. */
export const EMPTY_COLOR = '#f3f3f3';

/** For screens that don't take the design's colours. */
export const colors = {
  primary: { background: '#3a5795', text: 'white', secondaryText: '#94A3AC' },
  positive: '#67B22E',
  danger: '#ea212e',
  darkText: '#414249',
  energized: '#f0c816',
  calm: '#eff3f8',
  calmDark: '#94A3AC',
  calmMid: '#E0E0E0',
} as const;
