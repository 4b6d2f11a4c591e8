import { leave } from '@meridane/core/session/leaving';
import { useTranslation } from '../i18n/useTranslation';
import { useAppDispatch } from '../state/hooks';
import { ActionButton, type ActionButtonProps } from './ActionButton';

/** Ends the session, once the user's work is sent; its looks can be replaced one by one. */
export function LogoutButton(props: ActionButtonProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  return (
    <ActionButton
      text={t('global-user:parameters.disconnect')}
      bgColor="#BC3325"
      textColor="white"
      onPress={() => dispatch(leave())}
      {...props}
    />
  );
}
