import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ActionButton } from '../buttons/ActionButton';
import { TEXT_COLOR } from '../design/colors';
import { useDesign } from '../design/useDesign';
import { useTranslation } from '../i18n/useTranslation';
import { Text } from '../text/Text';

interface DiagnosticResultsCardProps {
  readonly graphLabelText: string;
  readonly onPress: () => void;
  readonly style?: StyleProp<ViewStyle>;
}

/** What closes a self-evaluation. */
export function DiagnosticResultsCard({ graphLabelText, onPress, style }: DiagnosticResultsCardProps) {
  const t = useTranslation();
  const { mainColor, mainColorText } = useDesign();
  return (
    <View style={[styles.card, style]}>
      <Text accessibilityRole="header" style={styles.title}>
        {graphLabelText}
      </Text>
      <ActionButton
        text={t('global-user:lesson.chapter.button.close')}
        textColor={mainColorText}
        bgColor={mainColor}
        onPress={() => onPress()}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { alignItems: 'center', justifyContent: 'center', gap: 24, padding: 24, backgroundColor: 'white' },
  title: { fontSize: 18, textAlign: 'center', color: TEXT_COLOR },
});
