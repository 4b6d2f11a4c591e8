import { StyleSheet, View } from 'react-native';
import { ActionButton } from '../buttons/ActionButton';
import { TEXT_COLOR } from '../design/colors';
import { useDesign } from '../design/useDesign';
import { useTranslation } from '../i18n/useTranslation';
import { Announcement } from '../notices/Announcement';

/** In place of a page of the web that didn't come. */
export function WebPageFailure({ retry }: { readonly retry: () => void }) {
  const t = useTranslation();
  const { mainColor, mainColorText } = useDesign();
  return (
    <View style={styles.failure}>
      <Announcement text={t('global-user:login.networkUnavailable')} style={styles.text} />
      <ActionButton
        text={t('global-user:retry')}
        textColor={mainColorText}
        bgColor={mainColor}
        onPress={retry}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  failure: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16, padding: 16 },
  text: { fontSize: 16, textAlign: 'center', color: TEXT_COLOR },
});
