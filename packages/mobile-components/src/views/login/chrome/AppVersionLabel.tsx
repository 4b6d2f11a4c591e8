import { StyleSheet } from 'react-native';
import { Text } from '../../../components/text/Text';

interface AppVersionLabelProps {
  readonly appVersion: string;
}

export const AppVersionLabel = ({ appVersion }: AppVersionLabelProps) => (
  <Text style={styles.label}>V.{appVersion}</Text>
);

const styles = StyleSheet.create({
  label: {
    position: 'absolute',
    right: 0,
    bottom: 15,
    width: 120,
    textAlign: 'center',
    color: 'white',
    pointerEvents: 'none',
  },
});
