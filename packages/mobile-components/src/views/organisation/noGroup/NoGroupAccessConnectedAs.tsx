/*
 * Draws the white upper block of the page for users without a group: the logo, the message with
 * the account's e-mail, and the button back to the login. It holds no state and ends no session
 * itself; the parent does that in logOut.
 */
import type { Design } from '@meridane/core/design/records';
import type { UserProfileRecord } from '@meridane/core/users/profile';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { CardButton, CardText, CardTitle } from '../../../components/modals/cardParts';
import { MemberLogo } from '../../../components/pictures/MemberLogo';

interface NoGroupAccessConnectedAsProps {
  /**
   * Called straight from the button press, with no question in between.
   */
  readonly logOut: () => void;
  readonly userProfile: UserProfileRecord;
  readonly design: Design;
}

/** Says which account has no access: it may simply be the wrong one. */
export function NoGroupAccessConnectedAs({ logOut, userProfile, design }: NoGroupAccessConnectedAsProps) {
  const t = useTranslation();
  return (
    <View style={styles.block}>
      <View style={styles.part}>
        <View style={styles.logo}>
          <MemberLogo />
        </View>
      </View>
      <View style={styles.part}>
        <CardTitle>{t('global-user:noGroupAccess.noGroupAccess')}</CardTitle>
        <CardText>
          {t('global-user:noGroupAccess.connectedAs')}: <CardText isBold>{userProfile.email}</CardText>
        </CardText>
      </View>
      <View style={styles.part}>
        <CardButton
          text={t('global-user:noGroupAccess.backToLogin')}
          bgColor={design.mainColor}
          textColor={design.mainColorText}
          textStyle={styles.bold}
          onPress={logOut}
        />
      </View>
    </View>
  );
}

/**
 * block and its parts grow, so they take up the spare height of the parent's scroller. The block
 * is at least 324 high: three parts of 100, and 12 of padding above and below. On a lower window
 * the page scrolls.
 */
const styles = StyleSheet.create({
  block: { flexGrow: 1, paddingHorizontal: 24, paddingVertical: 12, backgroundColor: 'white' },
  part: { flexGrow: 1, minHeight: 100, alignItems: 'center', justifyContent: 'center', gap: 8 },
  logo: { width: 200, height: 50 },
  bold: { fontWeight: '700' },
});
