import type { LoginType } from '@meridane/core/config/records';
import { AnonymousLoginButton } from './AnonymousLoginButton';
import { type LoginButtonProps, LoginPill } from './LoginPill';

interface LoginTypeButtonProps extends Omit<LoginButtonProps, 'onPress'> {
  readonly loginType: LoginType;
  readonly onPress: (type: LoginType) => void;
  readonly goToNextPage?: () => void;
  readonly showNetworkError: () => void;
}

/** One of the ways in; all but the anonymous one open a step of their own. */
export const LoginTypeButton = ({ loginType, onPress, ...button }: LoginTypeButtonProps) =>
  loginType === 'anonymous' ? (
    <AnonymousLoginButton {...button} />
  ) : (
    <LoginPill {...button} onPress={() => onPress(loginType)} />
  );
