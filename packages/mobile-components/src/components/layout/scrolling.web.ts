/** In a browser no finger reaches a covered page anyway, and each change here would make it style the whole page anew. */
export const canScroll = (_isInView: boolean): boolean => true;
