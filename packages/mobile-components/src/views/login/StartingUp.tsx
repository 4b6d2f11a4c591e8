import { StyleSheet, View } from 'react-native';
import { useDesign } from '../../components/design/useDesign';
import { useTranslation } from '../../components/i18n/useTranslation';
import { useSpoken } from '../../components/notices/useSpoken';
import { LoadingSpinner } from '../../components/progress/LoadingSpinner';

/** The user is in, and the app gets ready. */
export function StartingUp() {
  const text = useTranslation()('global-user:app-loading');
  useSpoken(text);
  const { mainColor } = useDesign();
  return (
    <View style={styles.page}>
      <LoadingSpinner loaderSize={80} loaderColor={mainColor} text={text} textColor={mainColor} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, justifyContent: 'center', backgroundColor: 'white' } });
