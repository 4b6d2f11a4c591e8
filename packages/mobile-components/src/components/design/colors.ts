/**
 * The colours that are the same for every organisation, by what they are for; its own come from `useDesign`. A colour
 * that one control alone has stays with that control, and white is written "white".
 */

/** Texts and icons on white. */
export const TEXT_COLOR = '#232323';
/** What accompanies a title or a picture: subtitles, counts. */
export const SECONDARY_TEXT_COLOR = '#363636';
/** Explanations that step back behind the text. */
export const MUTED_TEXT_COLOR = '#626d77';
/** Asides and small icons that may be overlooked. */
export const FAINT_COLOR = '#999999';
/** The hint and the icons in an empty field. */
export const PLACEHOLDER_COLOR = '#8b949b';

/** Behind the cards of a page. */
export const PAGE_COLOR = '#eff3f4';
/** Under a picture or text that is still to come. */
export const EMPTY_COLOR = '#f3f3f3';
/** Under a button that takes no colour from the design. */
export const PLAIN_BUTTON_COLOR = '#f2f2f2';
/** The line between the parts of a white panel. */
export const DIVIDER_COLOR = '#f1f1f1';
/** The line around a field or along a tree. */
export const BORDER_COLOR = '#dfe3e6';
/** What is switched off or not yet earned. */
export const INACTIVE_COLOR = '#e0e0e0';
/** The gradient over the end of a text or list that goes on. */
export const FADE_TO_WHITE = ['rgba(255, 255, 255, 0)', 'white'] as const;

/** The dot or the count of what is new. */
export const NEWS_COLOR = '#e02020';
/** A lesson or a track that is achieved. */
export const ACHIEVED_COLOR = '#33a04c';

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
