/** What is complete, or can be confirmed. */
export const GREEN = '#4DB133';
/** What is not yet. */
export const GREY = '#AAAEB2';
/** Behind the film and its timeline. */
export const DARK = '#3F3F3F';
/** What is being edited, or held, on a timeline. */
export const AMBER = '#efb240';
/** What is not chosen, or has nothing to act on. */
export const PALE = '#C8C8C8';

/** Where a tip stands. */
export const SECTION_COLORS = {
  draft: '#11A4DA',
  online: '#2AAB67',
  pending: '#F5A623',
  refused: '#F67280',
} as const;
