import { useState } from 'react';

interface Playhead {
  /** In whole milliseconds. */
  readonly currentTime: number;
  /** Where the player is asked to go, until it reports. */
  readonly requestedTime?: number;
}

/** What a player and the marker under it share. */
export function usePlayhead(start: number) {
  const [playhead, setPlayhead] = useState<Playhead>({
    currentTime: start,
    requestedTime: start || undefined,
  });
  return {
    ...playhead,
    seek: (time: number) => setPlayhead({ currentTime: time, requestedTime: time }),
    // A player counts in seconds: back in milliseconds, it may miss the start of a text by a hair.
    report: (time: number) => setPlayhead({ currentTime: Math.round(time) }),
  };
}
