/*
 * Draws the bar at the foot of the page for users without a group: a hint for those who think they
 * should have access, a button for writing to support, and the app version below it. It only lays
 * out what it is given. The parent puts it outside its scroller, so the bar stays in view however
 * long the content above becomes.
 */
import type { Design } from '@meridane/core/design/records';
import { StyleSheet, View } from 'react-native';
import { SupportMailButton } from '../../../components/buttons/SupportMailButton';
import { MUTED_TEXT_COLOR, TEXT_COLOR } from '../../../components/design/colors';
import { ELEVATION_STYLES } from '../../../components/elevation/elevation';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { Text } from '../../../components/text/Text';

interface NoGroupAccessFooterProps {
  readonly design: Design;
  /**
   * Undefined when neither of the parent's two sources has a version; nothing then follows the
   * "v.".
   */
  readonly appVersion: string | undefined;
}

export function NoGroupAccessFooter({ design, appVersion }: NoGroupAccessFooterProps) {
  const t = useTranslation();
  return (
    <View style={styles.bar}>
      <View style={styles.texts}>
        <Text style={[styles.text, styles.bold]}>{t('global-user:noGroupAccess.shouldAccess')}</Text>
        <Text style={styles.text}>{t('global-user:noGroupAccess.moreInfos')}</Text>
      </View>
      <View>
        <SupportMailButton
          text={t('global-user:noGroupAccess.helpBtn')}
          design={design}
          bgColor="white"
          textColor="black"
          textStyle={styles.bold}
          btnStyle={styles.help}
        />
        <Text style={styles.version}>
          v. <Text style={[styles.version, styles.bold]}>{appVersion}</Text>
        </Text>
      </View>
    </View>
  );
}

/**
 * texts takes the width that the button's column leaves, so a long translation wraps there.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    paddingHorizontal: 20,
    paddingVertical: 12,
    backgroundColor: 'white',
    ...ELEVATION_STYLES.lvl12,
  },
  texts: { flex: 1, gap: 2 },
  text: { fontSize: 14, color: TEXT_COLOR },
  bold: { fontWeight: '700' },
  help: { minWidth: 90, marginBottom: 4, borderWidth: 1, borderColor: TEXT_COLOR },
  version: { fontSize: 11, color: MUTED_TEXT_COLOR, textAlign: 'center' },
});
