import { StyleSheet, View } from 'react-native';
import { useDesign } from '../design/useDesign';
import { Text } from '../text/Text';

interface ScreenPlaceholderProps {
  readonly title: string;
}

/** Stands where a screen is still to come. */
export function ScreenPlaceholder({ title }: ScreenPlaceholderProps) {
  const { mainColor, mainColorText } = useDesign();
  return (
    <View style={[styles.screen, { backgroundColor: mainColor }]}>
      <View style={[styles.mark, { borderColor: mainColorText }]} />
      <Text accessibilityRole="header" style={[styles.title, { color: mainColorText }]}>
        {title}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24, gap: 20 },
  mark: { width: 44, height: 44, borderRadius: 22, borderWidth: 3, opacity: 0.6 },
  title: { fontSize: 22, fontWeight: '600', textAlign: 'center' },
});
