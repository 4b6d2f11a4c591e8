import { createUser } from '@meridane/core/session/account';
import { useState } from 'react';
import { CubeGrid } from '../../../components/progress/CubeGrid';
import { useAppDispatch } from '../../../components/state/hooks';
import { enterWith } from '../enterWith';
import { useLater } from '../useLater';
import { type LoginButtonProps, LoginPill } from './LoginPill';

interface AnonymousLoginButtonProps extends Omit<LoginButtonProps, 'onPress'> {
  readonly goToNextPage?: () => void;
  readonly showNetworkError: () => void;
}

/** Makes an account without a name, and lets its user in. */
export function AnonymousLoginButton({
  goToNextPage,
  showNetworkError,
  ...button
}: AnonymousLoginButtonProps) {
  const dispatch = useAppDispatch();
  const later = useLater();
  const [isLoading, setIsLoading] = useState(false);

  const enter = () =>
    dispatch(enterWith(createUser(null, null))).subscribe({
      complete: () => later(() => goToNextPage?.(), 50),
      error: () => {
        setIsLoading(false);
        showNetworkError();
      },
    });

  if (isLoading) return <CubeGrid size={80} color={button.design.mainColor} />;
  return (
    <LoginPill
      {...button}
      onPress={() => {
        setIsLoading(true);
        later(enter, 500);
      }}
    />
  );
}
