import type { ShippedImage } from '@meridane/core/config/records';
import { Picture } from '@meridane/platform/picture';
import { type DimensionValue, StyleSheet, View } from 'react-native';
import { FloatingLabelField } from '../../../components/fields/FloatingLabelField';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { ErrorStrip } from '../chrome/ErrorStrip';

interface LoginEmailStepProps {
  readonly email: string;
  readonly errorEmail: boolean;
  readonly updateEmail: (email: string) => void;
  readonly validate: () => void;
}

/** Asks for the address, which tells whether there is an account. */
export function LoginEmailStep({ email, errorEmail, updateEmail, validate }: LoginEmailStepProps) {
  const t = useTranslation();
  return (
    <>
      <FloatingLabelField
        label={t('global-user:email')}
        value={email}
        onChangeText={(text) => updateEmail(text.trim())}
        onSubmitEditing={validate}
        submitBehavior="submit"
        autoComplete="email"
        inputMode="email"
        returnKeyType="next"
      />
      {errorEmail && <ErrorStrip text={t('global-user:login.invalidEmail')} />}
    </>
  );
}

interface EmailStepPicturesProps {
  /** Faintly behind the field. */
  readonly bgImage?: ShippedImage;
  readonly footerImage?: ShippedImage;
  readonly footerWidth?: DimensionValue;
}

/** An edition's pictures around the field for the address. */
export const EmailStepPictures = ({ bgImage, footerImage, footerWidth = '100%' }: EmailStepPicturesProps) => (
  <View style={[StyleSheet.absoluteFill, styles.pictures]}>
    {!!bgImage && <Picture source={bgImage} style={styles.background} />}
    {!!footerImage && (
      <View style={styles.footer}>
        <Picture
          source={footerImage}
          resizeMode="contain"
          style={[styles.footerImage, { width: footerWidth }]}
        />
      </View>
    )}
  </View>
);

const styles = StyleSheet.create({
  pictures: {
    alignItems: 'center',
    justifyContent: 'flex-end',
    pointerEvents: 'none',
  },
  background: {
    position: 'absolute',
    bottom: 0,
    width: '100%',
    maxWidth: 400,
    height: '50%',
    opacity: 0.4,
  },
  footer: { width: '100%', height: 200, alignItems: 'center', justifyContent: 'center' },
  footerImage: { height: '100%', maxWidth: 300, maxHeight: 300 },
});
