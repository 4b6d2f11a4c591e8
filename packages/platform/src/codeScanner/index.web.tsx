import { StyleSheet, TextInput, View } from 'react-native';
import type { CodeScannerProps } from './types';

/** Most browsers can't read codes, and the camera library would fetch a decoder from a public host: the code is typed. */
export const CodeScanner = ({ onBarCodeRead, fieldLabel }: CodeScannerProps) => (
  <View style={styles.ground}>
    <TextInput
      aria-label={fieldLabel}
      placeholder={fieldLabel}
      placeholderTextColor="#6b7680"
      autoCapitalize="none"
      autoCorrect={false}
      returnKeyType="go"
      blurOnSubmit={false}
      onSubmitEditing={({ nativeEvent }) => onBarCodeRead(nativeEvent.text.trim())}
      style={styles.field}
    />
  </View>
);

const styles = StyleSheet.create({
  ground: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  field: {
    width: 176,
    height: 44,
    borderRadius: 8,
    fontSize: 15,
    textAlign: 'center',
    backgroundColor: 'white',
  },
});
