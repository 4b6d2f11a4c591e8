import type { LoginConfig, LoginType } from '@meridane/core/config/records';
import { getOwnerMemberId } from '@meridane/core/session/session';
import { CHANGE_OWNER_MEMBER_ID } from '@meridane/core/state/actionTypes';
import { getDispatch } from '@meridane/core/state/store';
import { StyleSheet, View } from 'react-native';
import { buildLoginScreen } from './buildLoginScreen';

const alternate = (loginType: LoginType) => ({ loginKey: loginType, loginType, loginBtnStyles: {} });

const VARIANTS: Readonly<Record<string, LoginConfig>> = {
  address: { cguOnLoginPage: true },
  shop: { type: 'velk' },
  directory: {
    type: 'wbt-ldap',
    alternateLogins: [
      alternate('ext-data'),
      alternate('google'),
      alternate('velk'),
      alternate('cross-kn'),
      alternate('anonymous'),
    ],
    validateFields: [
      { name: 'job', fieldType: 'string' },
      { name: 'birthday', fieldType: 'date' },
    ],
  },
};

getDispatch()({ type: CHANGE_OWNER_MEMBER_ID, _ownerMemberId: getOwnerMemberId() ?? null });

// biome-ignore lint/style/noRestrictedGlobals: the gallery is only in the browser's bundle
const name = location.pathname.split('/').at(-1) ?? '';

/** The login as other editions have it, for those who build it: the last part of the address names one. */
const Login = buildLoginScreen('1.2.3', VARIANTS[name]);

export default function LoginVariant() {
  return (
    <View role="main" style={StyleSheet.absoluteFill}>
      <Login />
    </View>
  );
}
