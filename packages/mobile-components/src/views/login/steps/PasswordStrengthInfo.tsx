import type { Design } from '@meridane/core/design/records';
import { StyleSheet, View } from 'react-native';
import { Button } from '../../../components/buttons/Button';
import { TEXT_COLOR } from '../../../components/design/colors';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { SectionTitle } from '../../../components/text/SectionTitle';
import { Text } from '../../../components/text/Text';

interface PasswordStrengthInfoProps {
  readonly design: Design;
  readonly minPasswordLength: number;
  readonly closeModal: () => void;
}

const KINDS = ['digits', 'upperCase', 'lowerCase', 'specialChar'] as const;

/** Explains what makes a password strong. */
export function PasswordStrengthInfo({ design, minPasswordLength, closeModal }: PasswordStrengthInfoProps) {
  const t = useTranslation();
  return (
    <View style={styles.card}>
      <SectionTitle
        title={t('global-user:login.passwordStrength.explanation.title')}
        barColor={design.mainColor}
      />
      <Text style={[styles.text, styles.intro]}>
        {t('global-user:login.passwordStrength.explanation.intro', { minChar: minPasswordLength })}
      </Text>
      {KINDS.map((kind) => (
        <Text key={kind} style={styles.text}>
          - {t(`global-user:login.passwordStrength.explanation.${kind}`)}
        </Text>
      ))}
      <Button
        label={t('global-user:fusion.next')}
        onPress={closeModal}
        bgColor={design.mainColor}
        textColor={design.mainColorText}
        outerStyle={styles.button}
        customStyle={{ width: '100%' }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { width: '90%', maxWidth: 400, padding: 20, borderRadius: 12, backgroundColor: 'white' },
  intro: { marginTop: 16, marginBottom: 8 },
  text: { fontSize: 16, lineHeight: 23, color: TEXT_COLOR },
  button: { marginTop: 20 },
});
