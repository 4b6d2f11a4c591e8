import { useTranslation } from '../components/i18n/useTranslation';
import { ScreenPlaceholder } from '../components/placeholder/ScreenPlaceholder';

/** In place of everything, for a user who belongs to no group. */
export function NoGroupAccess() {
  const t = useTranslation();
  return <ScreenPlaceholder title={t('global-user:noGroupAccess.noGroupAccess')} />;
}
