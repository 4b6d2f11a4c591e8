import { type AudioTrack, loadTrack, type TrackEvents, trackEvents } from '@meridane/platform/audioTrack';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useEffect, useState } from 'react';
import type { Observable } from 'rxjs';

/** Emits once the track is in the player, with its controls on the lock screen. */
export const initTrackPlayer = (track: AudioTrack): Observable<void> => loadTrack(track);

/** Calls the latest handler at each such event, for as long as the component is shown. */
export function useTrackPlayerEvent<E extends keyof TrackEvents>(
  event: E,
  handler: (data: TrackEvents[E]) => void,
): void {
  const handle = useSteadyHandler(handler);
  useEffect(() => {
    const listening = trackEvents[event].subscribe((data) => handle(data));
    return () => listening.unsubscribe();
  }, [event, handle]);
}

/** Null while the player has no track. */
export function usePlaybackState(): TrackEvents['playback-state'] {
  const [state, setState] = useState<TrackEvents['playback-state']>(null);
  useTrackPlayerEvent('playback-state', setState);
  return state;
}
