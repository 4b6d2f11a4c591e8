import type { LoginType } from '../config/records';
import * as logins from './thunks';

/** What the user has typed, whichever form asked for it. */
export interface Credentials {
  readonly email: string;
  readonly password: string;
  /** Asked for by forms that keep their own login and password. */
  readonly ldapLogin?: string;
  readonly ldapPassword?: string;
  readonly identifier?: string;
  readonly fields?: Readonly<Record<string, string>>;
}

interface LoginChoice extends Credentials {
  readonly ownerMemberId: string | null | undefined;
  /** How the edition logs people in. */
  readonly type: LoginType | undefined;
  /** The login that the user has picked among several. */
  readonly currentLoginType: LoginType | null;
  /** The user does not belong to the organisation and logs in by address. */
  readonly outsiderLoginSelected: boolean;
}

/** The request that fits the login picked, else the edition's own. */
export function chooseLoginRequest({
  ownerMemberId,
  type,
  currentLoginType,
  outsiderLoginSelected,
  email,
  password,
  ldapLogin,
  ldapPassword,
  identifier,
  fields,
}: LoginChoice) {
  if (outsiderLoginSelected) return logins.doLoginMobile(email, password);
  switch (currentLoginType ?? type) {
    case 'wbt-ldap':
    case 'wbt-soap':
      return logins.doLoginWbt(ownerMemberId, ldapLogin || email, ldapPassword || password);
    case 'cross-kn':
      return logins.doLoginCrossKn(ownerMemberId, ldapLogin || email, ldapPassword || password);
    case 'velk':
      return logins.doLoginVELK2(ownerMemberId, email, password);
    case 'ext-data':
      return logins.doLoginExtData(ownerMemberId, identifier, fields);
    default:
      return logins.doLoginMobile(email, password);
  }
}
