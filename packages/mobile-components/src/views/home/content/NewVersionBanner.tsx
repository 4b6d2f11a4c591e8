/*
 * Compares the running version with the store's information from app state and draws a banner when
 * a newer one exists. Both the check and the press handler read the same selected records, so the
 * banner appears or goes as the state changes. Pressing its button looks up the store page and
 * hands that to the platform's link opener.
 */
import { getStorePage, hasNewerVersion } from '@meridane/core/config/storePage';
import { getAppsInfos, getCurrentAppVersion } from '@meridane/core/context/appVersion';
import { openAddress } from '@meridane/platform/links';
import { StyleSheet, View } from 'react-native';
import { ActionButton } from '../../../components/buttons/ActionButton';
import { useDesign } from '../../../components/design/useDesign';
import { ELEVATION_STYLES } from '../../../components/elevation/elevation';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { useAppSelector } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';

/** Leads to the store while that has a newer version of the app. */
export function NewVersionBanner() {
  const t = useTranslation();
  const { secondaryColor, secondaryColorText } = useDesign();
  const infos = useAppSelector(getAppsInfos);
  const running = useAppSelector(getCurrentAppVersion);
  // The hooks above must stay ahead of this return, since React needs the same hooks in the same
  // order on each render, with or without a banner.
  if (!hasNewerVersion(infos, running)) return null;

  const openStore = () => {
    // The page is looked up only on a press. A rejected opening is swallowed, so the user sees no
    // error and no unhandled rejection is left behind.
    const page = getStorePage(infos);
    // A phone without a store has nothing to show.
    if (page) openAddress(page).catch(() => undefined);
  };
  return (
    <View style={[styles.banner, { backgroundColor: secondaryColor }]}>
      <Text style={[styles.text, { color: secondaryColorText }]}>
        {t('global-user:newAppVersionAvailable')}
      </Text>
      <ActionButton
        text={t('global-user:newAppVersionAvailableUpdateButton')}
        bgColor={secondaryColorText}
        textColor={secondaryColor}
        textStyle={styles.label}
        btnStyle={styles.button}
        onPress={openStore}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  banner: { padding: 5, alignItems: 'center', ...ELEVATION_STYLES.lvl3 },
  text: { marginVertical: 10, fontSize: 15, textAlign: 'center' },
  button: { height: 40, minWidth: 260, marginBottom: 10, paddingHorizontal: 30 },
  label: { fontSize: 13, fontWeight: 'bold' },
});
