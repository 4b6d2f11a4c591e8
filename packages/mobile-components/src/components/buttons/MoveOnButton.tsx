import { ActionButton, type ActionButtonProps } from './ActionButton';
import { mayMoveOn, useIsHeldBack } from './movingOn';

/** Leads to the next page, question or lesson. A double press moves on once, also where the next page has such a button. */
export const MoveOnButton = ({ onPress, ...props }: ActionButtonProps) => (
  <ActionButton
    {...props}
    isHeldBack={useIsHeldBack()}
    onPress={(event) => {
      if (mayMoveOn()) onPress?.(event);
    }}
  />
);
