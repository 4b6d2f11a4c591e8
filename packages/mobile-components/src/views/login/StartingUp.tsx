import { StyleSheet, View } from 'react-native';
import { useDesign } from '../../components/design/useDesign';
import { useTranslation } from '../../components/i18n/useTranslation';
import { LoadingSpinner } from '../../components/progress/LoadingSpinner';

/** The user is in, and the app gets ready. */
export function StartingUp() {
  const t = useTranslation();
  const { mainColor } = useDesign();
  return (
    <View style={styles.page}>
      <LoadingSpinner
        loaderSize={80}
        loaderColor={mainColor}
        text={t('global-user:app-loading')}
        textColor={mainColor}
      />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, justifyContent: 'center', backgroundColor: 'white' } });
