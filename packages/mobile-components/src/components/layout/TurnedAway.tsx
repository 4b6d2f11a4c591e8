import { createContext, type ReactNode, use } from 'react';
import { Unreachable } from './Unreachable';

const TurnedAwayContext = createContext(false);

/** True inside a side that is turned away. Nothing may play there: its controls are out of reach. */
export const useIsTurnedAway = (): boolean => use(TurnedAwayContext);

interface TurnedAwayProps {
  readonly when: boolean;
  readonly children: ReactNode;
}

/** One side of what can be turned over. It stays drawn while another side is in view. */
export function TurnedAway({ when, children }: TurnedAwayProps) {
  const isAround = useIsTurnedAway();
  return (
    <TurnedAwayContext value={when || isAround}>
      <Unreachable when={when}>{children}</Unreachable>
    </TurnedAwayContext>
  );
}
