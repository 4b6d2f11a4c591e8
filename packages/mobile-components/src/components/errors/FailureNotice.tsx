import CircleAlert from 'lucide-react-native/icons/circle-alert';
import { StyleSheet, View } from 'react-native';
import { LogoutButton } from '../buttons/LogoutButton';
import { OpacityTouchable } from '../buttons/OpacityTouchable';
import { MUTED_TEXT_COLOR } from '../design/colors';
import { useTranslation } from '../i18n/useTranslation';
import { lineIcon } from '../icons/lineIcon';
import { Announcement } from '../notices/Announcement';
import { Text } from '../text/Text';

interface FailureNoticeProps {
  readonly onRetry: () => void;
  /** For where the side menu is out of reach. */
  readonly offersLogout?: boolean;
}

const AlertIcon = lineIcon(CircleAlert, 1.5);

/** Stands for what could not be drawn. It reads nothing of the design, which may be what is broken. */
export function FailureNotice({ onRetry, offersLogout = false }: FailureNoticeProps) {
  const text = useTranslation()('global-user:errorTryAgain');
  return (
    <View style={styles.notice}>
      <Announcement text={text}>
        <OpacityTouchable onPress={onRetry} style={styles.retry}>
          <AlertIcon fill={MUTED_TEXT_COLOR} style={styles.icon} />
          <Text accessibilityRole="header" style={styles.text}>
            {text}
          </Text>
        </OpacityTouchable>
      </Announcement>
      {offersLogout && <LogoutButton />}
    </View>
  );
}

const styles = StyleSheet.create({
  notice: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 12 },
  retry: { maxWidth: 300, padding: 24, alignItems: 'center', gap: 14 },
  icon: { width: 48, height: 48 },
  text: { fontSize: 16, textAlign: 'center', color: MUTED_TEXT_COLOR },
});
