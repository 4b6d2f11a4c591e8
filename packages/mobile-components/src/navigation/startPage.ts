import type { RouteName } from './routes';

/** The pages without a session that have an address of their own. */
const PAGES: Readonly<Record<string, RouteName>> = {
  '/login-external': 'LoginExternal',
  '/create-account': 'CreateAccount',
  '/change-password': 'ChangePassword',
};

interface StartPage {
  readonly name: RouteName;
  readonly params?: object;
}

/** The logged-in area, or the page on which others begin; an address can fill in what that one asks for. */
export function startPage(isLogged: boolean, address: string | null): StartPage {
  if (isLogged) return { name: 'Main' };
  const { pathname = '', searchParams } = address ? new URL(address) : {};
  const email = searchParams?.get('email');
  return { name: PAGES[pathname] ?? 'Login', params: email ? { email } : undefined };
}
