/*
 * Draws an `ActionButton` that opens a mail with the support address from the store and a
 * translated subject. Both are read while rendering, so a press uses the values of the latest
 * render.
 */
import { getSupportAddress } from '@meridane/core/context/support';
import type { Design } from '@meridane/core/design/records';
import { showAlert } from '@meridane/platform/alert';
import { composeMail } from '@meridane/platform/mail';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { useTranslation } from '../i18n/useTranslation';
import { useAppSelector } from '../state/hooks';
import { ActionButton } from './ActionButton';

interface SupportMailButtonProps {
  readonly text: string;
  /**
   * Only the fallbacks for `bgColor` and `textColor`, each taken by itself: a caller may override
   * one and keep the other.
   */
  readonly design: Pick<Design, 'mainColor' | 'mainColorText'>;
  readonly bgColor?: string;
  readonly textColor?: string;
  readonly textStyle?: StyleProp<TextStyle>;
  readonly btnStyle?: StyleProp<ViewStyle>;
}

/** Opens a mail to those who help with the app. */
export function SupportMailButton({
  text,
  design,
  bgColor,
  textColor,
  textStyle,
  btnStyle,
}: SupportMailButtonProps) {
  const t = useTranslation();
  const to = useAppSelector(getSupportAddress);
  // A failed attempt ends in an alert that names the address, so that the user can still write
  // from elsewhere.
  const write = () =>
    composeMail({ to, subject: t('global-user:menu-bar.support.subject') }).catch(() =>
      showAlert('Error', `Could not send mail. Please send a mail to ${to}`),
    );
  return (
    <ActionButton
      text={text}
      bgColor={bgColor ?? design.mainColor}
      textColor={textColor ?? design.mainColorText}
      textStyle={textStyle}
      btnStyle={btnStyle}
      onPress={write}
    />
  );
}
