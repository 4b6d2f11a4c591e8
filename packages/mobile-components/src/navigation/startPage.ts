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

/** The page on which somebody who is not logged in begins; an address can fill in what it asks for. */
export function startPage(address: string | null): StartPage {
  const { pathname = '', searchParams } = address ? new URL(address) : {};
  const email = searchParams?.get('email');
  return { name: PAGES[pathname] ?? 'Login', params: email ? { email } : undefined };
}
