import { isInBackground, onAppStateChange } from '@meridane/platform/appState';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useEffect, useState } from 'react';
import { nextTimelinePlayback, type Timeline, type TimelineEvent, timelineAt } from './timelinePlayback';

export interface TimelineOwner {
  /** Where it starts, and where it goes at each new number; at or beyond the end it ends. In milliseconds. */
  readonly requestedTime?: number | null;
  readonly onChange?: (position: number) => void;
  /** The whole video has ended. */
  readonly onEnd?: (result: Readonly<Record<string, never>>) => void;
}

/** Where a timeline stands and how to move it; its owner is followed and kept informed. */
export function useTimelinePlayback(timeline: Timeline, { requestedTime, onChange, onEnd }: TimelineOwner) {
  const [state, setState] = useState(() => timelineAt(timeline, requestedTime ?? 0));
  const send = useSteadyHandler((event: TimelineEvent) =>
    setState((last) => nextTimelinePlayback(last, event, timeline)),
  );
  const { time, isEnded } = state;

  // While a picture is held or the next file loads, there is no player that could tell that the app is left.
  useEffect(() => onAppStateChange(() => isInBackground() && send({ kind: 'pause' })), [send]);

  const [knownRequest, setKnownRequest] = useState(requestedTime);
  if (!Object.is(knownRequest, requestedTime)) {
    setKnownRequest(requestedTime);
    // An owner that hands the reported position back asks for nothing.
    if (typeof requestedTime === 'number' && requestedTime !== time)
      setState(nextTimelinePlayback(state, { kind: 'goToTime', position: requestedTime }, timeline));
  }

  const changed = useSteadyHandler((position: number) => onChange?.(position));
  useEffect(() => {
    changed(time);
  }, [time, changed]);
  const ended = useSteadyHandler(() => onEnd?.({}));
  useEffect(() => {
    if (isEnded) ended();
  }, [isEnded, ended]);

  return { state, send };
}
