/*
 * Wraps `NumberBadge` for a track: while lessons are left it takes the given colour, and at 0 it
 * turns to the achieved colour and receives a check mark as its child.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { NumberBadge } from '../badges/NumberBadge';
import { ACHIEVED_COLOR } from '../design/colors';
import { CheckIcon } from '../icons/icons';

interface TrackPastilleProps {
  readonly nbrOfNonAchievedLessons: number;
  readonly bgColor: string;
  readonly textColor: string;
  readonly style?: StyleProp<ViewStyle>;
}

/** How many lessons of a track are still to be achieved, or that none is. */
export const TrackPastille = ({ nbrOfNonAchievedLessons, bgColor, textColor, style }: TrackPastilleProps) => {
  // Only an exact 0 means done. An unknown count has no form here, so `TrackPicture` leaves the
  // disc out in that case.
  const isDone = nbrOfNonAchievedLessons === 0;
  return (
    <NumberBadge
      number={nbrOfNonAchievedLessons}
      color={isDone ? ACHIEVED_COLOR : bgColor}
      textColor={textColor}
      style={style}
    >
      {isDone && <CheckIcon fill="white" style={styles.done} />}
    </NumberBadge>
  );
};

const styles = StyleSheet.create({ done: { width: 14, height: 14 } });
