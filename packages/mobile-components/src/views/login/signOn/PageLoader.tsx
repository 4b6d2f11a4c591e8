import { StyleSheet, View } from 'react-native';
import { TEXT_COLOR } from '../../../components/design/colors';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { LoadingSpinner } from '../../../components/progress/LoadingSpinner';

/** Stands in for the sign-on page until it is there, and after it has done its work. */
export function PageLoader() {
  const t = useTranslation();
  return (
    <View style={[StyleSheet.absoluteFill, styles.page]}>
      <LoadingSpinner loaderSize={40} loaderColor={TEXT_COLOR} text={t('global-user:loadingAuthPage')} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: {
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'white',
  },
});
