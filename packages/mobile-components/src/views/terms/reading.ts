/** Heights of the text and of the part of it that shows, and how far it is scrolled. */
export interface Reading {
  readonly content: number;
  readonly visible: number;
  readonly offset?: number;
}

/** Nobody scrolls to the very last line. */
const TOLERANCE = 20;

/** Nothing is read as long as the heights are unknown. */
export const isAtEnd = ({ content, visible, offset = 0 }: Reading): boolean =>
  content > 0 && visible > 0 && visible + offset >= content - TOLERANCE;
