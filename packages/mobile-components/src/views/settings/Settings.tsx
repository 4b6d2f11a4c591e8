/*
 * Draws the settings page as one scrolling column of rows inside the page frame. The rows for
 * account, language, notifications, storage and synchronisation take no props from here: they read
 * the store or the core for themselves. What this page decides is the order of the rows and
 * whether the theme row and the shared device row are there at all. It also builds the row for the
 * terms, whose press dispatches an action instead of navigating from here.
 */
import { canUseSharedDevice } from '@meridane/core/design/devicePolicy';
import { getPreferedLocale } from '@meridane/core/i18n/selectors';
import { toggleCgusDisplay } from '@meridane/core/session/actions';
import { ScrollView, StyleSheet } from 'react-native';
import { LogoutButton } from '../../components/buttons/LogoutButton';
import { PAGE_COLOR } from '../../components/design/colors';
import { useDesign } from '../../components/design/useDesign';
import { Page } from '../../components/frames/Page';
import { MenuOrBackHeader } from '../../components/headers/MenuOrBackHeader';
import { useTranslation } from '../../components/i18n/useTranslation';
import { useAppDispatch, useAppSelector } from '../../components/state/hooks';
import { resting } from '../../components/state/RestWhenCovered';
import { SettingsLoggedAs, SettingsNotifications, SettingsTheme } from './rows/accountRows';
import { SettingsOfflineStorage, SettingsSharedDevice } from './rows/deviceRows';
import { LastSynchronisation } from './rows/LastSynchronisation';
import { SettingsLinkRow } from './rows/parts';
import { SettingsLanguage } from './rows/SettingsLanguage';

function SettingsPage() {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const { mainColor } = useDesign();
  // Choosing makes sense from two designs on: with 0 or 1 the row is left out, with 2 it appears.
  // The selector gives a boolean, so a change inside a design doesn't redraw the page by way of
  // this line.
  const hasThemes = useAppSelector(({ memberDesign }) => Object.keys(memberDesign.allDesigns).length > 1);
  const mayBeShared = useAppSelector(canUseSharedDevice);
  // The locale is set behind the label of the terms; without the empty text a missing one would be
  // written out as "undefined" or "null".
  const locale = useAppSelector(getPreferedLocale) ?? '';
  return (
    <Page color={PAGE_COLOR}>
      <MenuOrBackHeader title={t('global-user:header.settings')} showMenuButton />
      <ScrollView contentContainerStyle={styles.column}>
        <SettingsLoggedAs />
        <SettingsLanguage />
        <SettingsNotifications />
        {hasThemes && <SettingsTheme />}
        <SettingsOfflineStorage />
        {mayBeShared && <SettingsSharedDevice />}
        <SettingsLinkRow
          text={`${t('global-user:parameters.terms')} ${locale}`}
          mainColor={mainColor}
          onPress={() => dispatch(toggleCgusDisplay())}
        />
        <LogoutButton btnStyle={styles.logout} />
        <LastSynchronisation />
      </ScrollView>
    </Page>
  );
}

/** What the user chooses for the account and for this device. */
export const Settings = resting(SettingsPage);

const styles = StyleSheet.create({
  column: { alignItems: 'center', gap: 10, paddingTop: 16, paddingBottom: 24, paddingHorizontal: 12 },
  logout: { minWidth: 180, marginVertical: 12 },
});
