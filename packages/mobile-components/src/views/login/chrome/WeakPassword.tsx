import { useTranslation } from '../../../components/i18n/useTranslation';
import { ErrorStrip } from './ErrorStrip';

interface WeakPasswordProps {
  readonly minPasswordLength?: number;
  readonly minVariationNumber?: number;
  readonly testID?: string;
}

/** Says what a new password has to be like. */
export function WeakPassword({ minPasswordLength, minVariationNumber, testID }: WeakPasswordProps) {
  const t = useTranslation();
  const numbers = { minChar: minPasswordLength, minVariationNumber };
  return <ErrorStrip small testID={testID} text={t('global-user:login.createPasswordInvalid', numbers)} />;
}
