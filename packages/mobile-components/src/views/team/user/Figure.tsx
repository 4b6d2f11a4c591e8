import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { SECONDARY_TEXT_COLOR } from '../../../components/design/colors';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { Text } from '../../../components/text/Text';

export const FIGURE_ICON = { width: 30, height: 30 } as const;

interface FigureProps {
  readonly icon: ReactNode;
  readonly value: number | string;
  readonly label: 'completedLessons' | 'validatedLessons' | 'completionRate' | 'successRate';
}

/** One of several figures that share a row. */
export function Figure({ icon, value, label }: FigureProps) {
  const t = useTranslation();
  return (
    <View accessible style={styles.figure}>
      {icon}
      <Text style={styles.value}>{value}</Text>
      <Text style={styles.label}>{t(`global-user:team.users.${label}`)}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  figure: { flex: 1, paddingHorizontal: 2, alignItems: 'center' },
  value: { marginTop: 4, fontSize: 16, fontWeight: 'bold' },
  label: { fontSize: 11, textAlign: 'center', color: SECONDARY_TEXT_COLOR },
});
