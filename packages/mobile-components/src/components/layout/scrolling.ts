/** Whether a page's content can be scrolled: only while the page is in view, so that no swing goes on behind another. */
export const canScroll = (isInView: boolean): boolean => isInView;
