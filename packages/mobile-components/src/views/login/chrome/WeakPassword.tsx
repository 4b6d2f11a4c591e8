import { MIN_PASSWORD_LENGTH, MIN_VARIATION_NUMBER } from '@meridane/core/session/credentials';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { ErrorStrip } from './ErrorStrip';

interface WeakPasswordProps {
  readonly minPasswordLength?: number;
  readonly minVariationNumber?: number;
  readonly testID?: string;
}

/** Says what a new password has to be like. */
export function WeakPassword({
  minPasswordLength = MIN_PASSWORD_LENGTH,
  minVariationNumber = MIN_VARIATION_NUMBER,
  testID,
}: WeakPasswordProps) {
  const t = useTranslation();
  const numbers = { minChar: minPasswordLength, minVariationNumber };
  return <ErrorStrip small testID={testID} text={t('global-user:login.createPasswordInvalid', numbers)} />;
}
