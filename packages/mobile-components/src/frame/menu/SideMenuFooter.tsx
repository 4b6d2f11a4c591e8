/*
 * Draws the row below the menu: a button for mail to the support at one end, the app's version
 * with its maker's name beneath at the other.
 */
import type { Design } from '@meridane/core/design/records';
import { getAppVersion } from '@meridane/core/session/session';
import { StyleSheet, View } from 'react-native';
import { SupportMailButton } from '../../components/buttons/SupportMailButton';
import { DIVIDER_COLOR } from '../../components/design/colors';
import { useTranslation } from '../../components/i18n/useTranslation';
import { Text } from '../../components/text/Text';

interface SideMenuFooterProps {
  /**
   * Just the two colours, so a caller need not have a whole design.
   */
  readonly design: Pick<Design, 'mainColor' | 'mainColorText'>;
  readonly appVersion?: string;
}

/**
 * The default is worked out on each drawing that comes without `appVersion`, not once when the
 * module loads.
 */
export function SideMenuFooter({ design, appVersion = getAppVersion() }: SideMenuFooterProps) {
  const t = useTranslation();
  // The line break is written as an expression because JSX drops the breaks of the source.
  return (
    <View style={styles.footer}>
      <SupportMailButton text={t('global-user:menu-bar.support.buttonLabel')} design={design} />
      <Text style={[styles.version, { color: design.mainColor }]}>
        v. {appVersion} {'\n'}
        <Text style={styles.maker}>Kavrimo</Text>
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  footer: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderTopWidth: 1,
    borderTopColor: DIVIDER_COLOR,
  },
  version: { fontSize: 13 },
  maker: { fontSize: 10 },
});
