import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { CheckIcon } from '../icons/icons';
import { Text } from '../text/Text';

interface TrackPastilleProps {
  readonly nbrOfNonAchievedLessons: number;
  readonly bgColor: string;
  readonly textColor: string;
  readonly style?: StyleProp<ViewStyle>;
}

/** How many lessons of a track are still to be achieved, or that none is. */
export const TrackPastille = ({ nbrOfNonAchievedLessons, bgColor, textColor, style }: TrackPastilleProps) => {
  const isDone = nbrOfNonAchievedLessons === 0;
  return (
    <View style={[styles.disc, { backgroundColor: isDone ? '#33A04C' : bgColor }, style]}>
      {isDone ? (
        <CheckIcon fill="white" style={styles.done} />
      ) : (
        <Text style={[styles.number, { color: textColor }]}>{nbrOfNonAchievedLessons}</Text>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  disc: {
    width: 24,
    height: 24,
    borderRadius: 12,
    padding: 1,
    alignItems: 'center',
    justifyContent: 'center',
  },
  done: { width: 14, height: 14 },
  number: { fontSize: 10, fontWeight: 'bold', letterSpacing: -0.1 },
});
