/** What lies over what, from the bottom up. A `zIndex` counts among the children of one view only. */
export const LAYERS = {
  /** Over the neighbours that come after it, or its shadow would be cut. */
  raised: 1,
  /** A message that floats over a page's content. */
  notice: 2,
  header: 6,
  /** A button that floats over the page and its header. */
  floatingButton: 10,
  modal: 100,
  /** What must be seen whatever is open. */
  banner: 200,
} as const;
