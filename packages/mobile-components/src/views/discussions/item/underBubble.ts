import { StyleSheet } from 'react-native';

/** How far from the side of its tail a bubble's controls and replies begin. */
export const INSET = 13;

const row = { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' } as const;

const styles = StyleSheet.create({
  own: { ...row, justifyContent: 'flex-end', marginRight: INSET },
  others: { ...row, marginLeft: INSET },
});

/** A row that begins on its bubble's side. */
export const underBubble = (own: boolean) => (own ? styles.own : styles.others);
