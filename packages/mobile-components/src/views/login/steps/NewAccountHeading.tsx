import { StyleSheet } from 'react-native';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { Text } from '../../../components/text/Text';

interface NewAccountHeadingProps {
  readonly email: string;
}

export function NewAccountHeading({ email }: NewAccountHeadingProps) {
  const t = useTranslation();
  return (
    <Text accessibilityRole="header" style={styles.heading}>
      <Text style={styles.message}>{t('global-user:login.accountCreateMessage')}</Text>
      {'\n'}
      <Text style={styles.email}>{email}</Text>
    </Text>
  );
}

const styles = StyleSheet.create({
  heading: { marginBottom: 8, fontSize: 15, lineHeight: 23, color: 'white', textAlign: 'center' },
  message: { fontSize: 17 },
  email: { fontWeight: 'bold' },
});
