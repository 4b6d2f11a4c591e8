import type { ReactElement } from 'react';

export interface PullAreaProps {
  readonly isEnabled: boolean;
  /** How far the finger has come down. */
  readonly onMove: (distance: number) => void;
  /** The finger was lifted, or something else has taken the gesture over. */
  readonly onEnd: () => void;
  readonly children: ReactElement;
}

/** More than a press trembles, less than a scroll view waits for before it takes the finger. */
export const SLACK = 6;
