import { StyleSheet, View } from 'react-native';
import { TEXT_COLOR } from '../../../components/design/colors';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { Text } from '../../../components/text/Text';

/** Helps to aim; the camera reads outside the frame too. */
export function ScanOverlay() {
  const t = useTranslation();
  return (
    <View style={styles.overlay}>
      <View style={styles.half} />
      <View style={styles.frame} />
      <View style={styles.half}>
        <View style={styles.box}>
          <Text style={styles.text}>{t('global-user:search.barcodeScan')}</Text>
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  overlay: { ...StyleSheet.absoluteFill, paddingHorizontal: 20, alignItems: 'center', pointerEvents: 'none' },
  half: { flex: 1 },
  frame: {
    width: 200,
    height: 250,
    // In a low window, as on a split screen, the text needs its room below.
    maxHeight: '45%',
    borderWidth: 2,
    borderRadius: 12,
    borderColor: 'white',
  },
  box: { maxWidth: 320, marginTop: 16, padding: 12, borderRadius: 8, backgroundColor: 'white' },
  text: { fontSize: 14, textAlign: 'center', color: TEXT_COLOR },
});
