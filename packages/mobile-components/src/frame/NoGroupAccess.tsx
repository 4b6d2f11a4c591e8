/*
 * Fills the page with a placeholder that tells the user about the missing group, and lays a logout
 * button over its lower part as the way back to the login.
 */
import { StyleSheet, View } from 'react-native';
import { LogoutButton } from '../components/buttons/LogoutButton';
import { useDesign } from '../components/design/useDesign';
import { useTranslation } from '../components/i18n/useTranslation';
import { ScreenPlaceholder } from '../components/placeholder/ScreenPlaceholder';

/** In place of everything, for a user who belongs to no group: another account may have one. */
export function NoGroupAccess() {
  const t = useTranslation();
  // The button takes these two the other way round: the text colour as its ground, the main colour
  // for its text.
  const { mainColor, mainColorText } = useDesign();
  return (
    <View style={styles.page}>
      <ScreenPlaceholder title={t('global-user:noGroupAccess.noGroupAccess')} />
      <LogoutButton
        text={t('global-user:noGroupAccess.backToLogin')}
        bgColor={mainColorText}
        textColor={mainColor}
        btnStyle={styles.logout}
      />
    </View>
  );
}

/**
 * The button is out of the flow, so the placeholder keeps the whole height.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  logout: { position: 'absolute', bottom: 40, alignSelf: 'center' },
});
