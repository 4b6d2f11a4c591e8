/*
 * Holds the rows that concern the account: who is logged in, the two notification switches and the
 * theme. They read the profile and the designs from the store and keep no state of their own. A
 * switch changes nothing locally: it dispatches a thunk that hands the altered profile to
 * `saveProfile`, and the new position comes back through the selectors. The theme row likewise
 * only shows a name and opens the selection of an organisation.
 */
import { getDesignById, getDesignName } from '@meridane/core/design/design';
import type { RootState } from '@meridane/core/state/rootState';
import type { Thunk } from '@meridane/core/state/store';
import { saveProfile } from '@meridane/core/sync/saveProfile';
import { isEmailNotifEnabled, isNativeNotifEnabled } from '@meridane/core/users/selectors';
import { toggleEmailNotif, toggleNativeNotif } from '@meridane/core/users/thunks';
import { StyleSheet, View } from 'react-native';
import { TEXT_COLOR } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { SelectBox } from '../../../components/selects/SelectBox';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';
import { openMemberSelection } from '../../organisation/memberSelection';
import { Labelled, SettingsCard, SwitchLine } from './parts';

export function SettingsLoggedAs() {
  const t = useTranslation();
  const { mainColor } = useDesign();
  const email = useAppSelector(({ userProfile }) => userProfile.email);
  return (
    <SettingsCard>
      <View>
        <Text style={styles.caption}>{t('global-user:parameters.loggedAs')}</Text>
        <Text style={[styles.strong, { color: mainColor }]}>{email}</Text>
      </View>
    </SettingsCard>
  );
}

/**
 * Makes a thunk out of one of the toggles. Both toggles must keep the same signature, as the type
 * is taken from the one for mail.
 */
const switchOver =
  (toggle: typeof toggleEmailNotif): Thunk =>
  (dispatch, getState) => {
    // The profile is read when the thunk runs, not when the row was drawn, so two quick presses
    // each start from what the store holds at that moment.
    dispatch(saveProfile(toggle(getState().userProfile)));
  };

/**
 * The switches pass no wanted value on: a press asks for the opposite of what the profile says.
 * With both on, pressing the one for mail runs `toggleEmailNotif` on the profile and leaves the
 * other toggle out of it.
 */
export function SettingsNotifications() {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const onPhone = useAppSelector(isNativeNotifEnabled);
  const byMail = useAppSelector(isEmailNotifEnabled);
  return (
    <SettingsCard>
      <Text accessibilityRole="header" style={styles.strong}>
        {t('global-user:notificationsettings.title')}
      </Text>
      <SwitchLine
        text={t('global-user:notificationsettings.nativeToggle')}
        value={onPhone}
        onToggle={() => dispatch(switchOver(toggleNativeNotif))}
        offColor="#ccc"
      />
      <SwitchLine
        text={t('global-user:notificationsettings.emailToggle')}
        value={byMail}
        onToggle={() => dispatch(switchOver(toggleEmailNotif))}
        offColor="#ccc"
      />
    </SettingsCard>
  );
}

/**
 * Finds the design by the selected id and gives its name. `Object.values` builds a new array at
 * each call, but it doesn't leave the selector: the result is a string, compared by value, so an
 * unchanged name causes no redraw.
 */
const getThemeName = ({ memberDesign, appContext }: RootState): string =>
  getDesignName(getDesignById(Object.values(memberDesign.allDesigns), appContext.selectedDesign));

/** Each organisation has its theme: changing it is choosing another organisation. */
export function SettingsTheme() {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const name = useAppSelector(getThemeName);
  return (
    <SettingsCard>
      <Labelled text={t('global-user:parameters.changeTheme')}>
        <SelectBox text={name} onPress={() => dispatch(openMemberSelection())} />
      </Labelled>
    </SettingsCard>
  );
}

const styles = StyleSheet.create({
  caption: { marginBottom: 4, fontSize: 15, color: TEXT_COLOR },
  strong: { fontSize: 16, fontWeight: '700', color: TEXT_COLOR },
});
