/** The time, in seconds since the epoch, at which the server made an id: its first eight digits. */
export const getTimeStampFromStringId = (id: string): number => Number.parseInt(id.slice(0, 8), 16);
