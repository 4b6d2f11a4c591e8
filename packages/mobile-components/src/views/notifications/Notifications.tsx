import { StyleSheet, View } from 'react-native';
import { MenuOrBackHeader } from '../../components/headers/MenuOrBackHeader';
import { useTranslation } from '../../components/i18n/useTranslation';
import { RestWhenCovered } from '../../components/state/RestWhenCovered';
import type { ScreenProps } from '../../navigation/screenProps';
import { NotificationsContent } from './inbox/NotificationsContent';

/** The learner's inbox. */
export function Notifications({ route }: ScreenProps<'Notifications'>) {
  const t = useTranslation();
  return (
    <View style={styles.page}>
      <MenuOrBackHeader title={t('global-user:header.forum')} showMenuButton={route.params?.fromMenu} />
      <RestWhenCovered>
        <NotificationsContent />
      </RestWhenCovered>
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: 'white' } });
