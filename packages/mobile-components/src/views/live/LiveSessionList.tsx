import { StyleSheet, View } from 'react-native';
import { MenuOrBackHeader } from '../../components/headers/MenuOrBackHeader';
import { useTranslation } from '../../components/i18n/useTranslation';
import type { ScreenProps } from '../../navigation/screenProps';
import { LiveSessionsByDay } from './list/LiveSessionsByDay';

export function LiveSessionList({ route }: ScreenProps<'LiveSessionList' | 'LiveSessionListMenu'>) {
  const t = useTranslation();
  return (
    <View style={styles.page}>
      <MenuOrBackHeader title={t('global-user:liveWidgetTitle')} showMenuButton={route.params?.fromMenu} />
      <LiveSessionsByDay />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: 'white' } });
