/*
 * Lays out the progress page: a header on top and the content below. Only the content sits inside
 * RestWhenCovered; the header stays outside it.
 */
import { StyleSheet, View } from 'react-native';
import { MenuOrBackHeader } from '../../components/headers/MenuOrBackHeader';
import { useTranslation } from '../../components/i18n/useTranslation';
import { RestWhenCovered } from '../../components/state/RestWhenCovered';
import type { ScreenProps } from '../../navigation/screenProps';
import { ProgressionContent } from './page/ProgressionContent';

/** "Progress": the learner's level, badges and certifications. */
export function Progression({ route }: ScreenProps<'Progression'>) {
  const t = useTranslation();
  // route.params may be missing when the screen is opened without any; showMenuButton is then
  // undefined, and the header falls back on its own default.
  return (
    <View style={styles.page}>
      <MenuOrBackHeader title={t('global-user:header.progress')} showMenuButton={route.params?.fromMenu} />
      <RestWhenCovered>
        <ProgressionContent />
      </RestWhenCovered>
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: 'white' } });
