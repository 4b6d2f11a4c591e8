import { StyleSheet, View } from 'react-native';
import { CloseIcon } from '../icons/CloseIcon';
import type { GroupChoice } from './groupChoice';

/** On what is chosen: a press there takes the choice back. */
export const ClearMark = ({ design }: Pick<GroupChoice, 'design'>) => (
  <View style={[styles.mark, { backgroundColor: design.mainColorText }]}>
    <CloseIcon fill={design.mainColor} style={styles.cross} />
  </View>
);

const styles = StyleSheet.create({
  mark: { width: 22, height: 22, borderRadius: 11, alignItems: 'center', justifyContent: 'center' },
  cross: { width: 10, height: 10 },
});
