import { useDesign } from '../design/useDesign';
import { useTranslation } from '../i18n/useTranslation';
import { ConfirmModalBase, type ConfirmModalProps } from './ConfirmModalBase';

declare module '@meridane/core/portals/portals' {
  interface PortalProps {
    readonly 'confirm-modal': ConfirmModalProps;
  }
}

export function ConfirmModal({
  confirmBtnText,
  confirmBtnColor,
  confirmBtnTextColor,
  ...props
}: ConfirmModalProps) {
  const t = useTranslation();
  const { mainColor, mainColorText } = useDesign();
  return (
    <ConfirmModalBase
      {...props}
      confirmBtnText={confirmBtnText ?? t('global-user:validate')}
      confirmBtnColor={confirmBtnColor ?? mainColor}
      confirmBtnTextColor={confirmBtnTextColor ?? mainColorText}
    />
  );
}
