/** The columns of a desktop: the large header lines up with them. */
export const SIDEBAR_MIN_WIDTH = 360;
export const SIDEBAR_MAX_WIDTH = 400;
export const DESKTOP_CONTAINER_MAX_WIDTH = 1000;
