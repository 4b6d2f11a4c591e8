/** How far the buttons beside "play" jump, in milliseconds. */
export const JUMP = 10_000;
