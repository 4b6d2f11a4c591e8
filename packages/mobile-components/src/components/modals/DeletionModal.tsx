import { useTranslation } from '../i18n/useTranslation';
import { ConfirmModalBase, type ConfirmModalProps } from './ConfirmModalBase';

declare module '@meridane/core/portals/portals' {
  interface PortalProps {
    readonly 'deletion-modal': ConfirmModalProps;
  }
}

/** For what can't be taken back. */
export function DeletionModal({
  confirmBtnText,
  confirmBtnColor = 'red',
  confirmBtnTextColor = 'white',
  ...props
}: ConfirmModalProps) {
  const t = useTranslation();
  return (
    <ConfirmModalBase
      {...props}
      confirmBtnText={confirmBtnText ?? t('global-user:delete')}
      confirmBtnColor={confirmBtnColor}
      confirmBtnTextColor={confirmBtnTextColor}
    />
  );
}
