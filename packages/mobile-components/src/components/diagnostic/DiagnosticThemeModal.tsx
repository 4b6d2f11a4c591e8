/*
 * Draws a bordered box with a theme's name and, if there is one, its description over a darkened
 * overlay. It keeps no open state of its own: a press on the overlay and the layer's back action
 * both call `onOverlayPress`, and the box stays until the parent stops rendering it.
 */
import type { DiagnosticTheme } from '@meridane/core/quizzes/records';
import { StyleSheet, View } from 'react-native';
import { Pressable } from '../buttons/Pressable';
import { useDesign } from '../design/useDesign';
import { useTranslation } from '../i18n/useTranslation';
import { ModalLayer } from '../modals/ModalLayer';
import { Text } from '../text/Text';

interface DiagnosticThemeModalProps {
  readonly theme: DiagnosticTheme;
  readonly onOverlayPress: () => void;
}

/** Tells what a theme means. */
export function DiagnosticThemeModal({ theme, onOverlayPress }: DiagnosticThemeModalProps) {
  const t = useTranslation();
  const { mainColor } = useDesign();
  // The overlay comes before the box, so the box is painted on top of it. A theme without a name
  // gives the layer an empty label, and `!!` turns an empty description into false, because a bare
  // string inside a View is an error in React Native.
  return (
    <ModalLayer label={theme.name ?? ''} onBack={onOverlayPress} style={styles.layer}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={t('global-user:close')}
        onPress={onOverlayPress}
        style={styles.overlay}
      />
      <View style={[styles.box, { borderColor: mainColor }]}>
        <Text style={[styles.text, styles.name, { color: mainColor }]}>{theme.name}</Text>
        {!!theme.description && <Text style={styles.text}>{theme.description}</Text>}
      </View>
    </ModalLayer>
  );
}

const styles = StyleSheet.create({
  layer: { alignItems: 'center', justifyContent: 'center' },
  overlay: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0,0,0,0.7)' },
  box: { width: 260, padding: 16, gap: 12, borderWidth: 1, borderRadius: 5, backgroundColor: 'white' },
  text: { fontSize: 14, lineHeight: 19, textAlign: 'center', color: 'black' },
  name: { fontWeight: 'bold' },
});
