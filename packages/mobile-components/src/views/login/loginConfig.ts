import type { LoginConfig, LoginType } from '@meridane/core/config/records';
import { MIN_PASSWORD_LENGTH, MIN_VARIATION_NUMBER } from '@meridane/core/session/credentials';

const DEFAULTS = { loginColor: '#26B2CF', createColor: '#29ab67', passwordColor: '#F4B02C' } as const;

type Settled = keyof typeof DEFAULTS | 'minPasswordLength' | 'minVariationNumber';

/** How people log in, with a value for everything that the screen can't do without. */
export type FullLoginConfig = LoginConfig & Required<Pick<LoginConfig, Settled>>;

export const completeLoginConfig = (config: LoginConfig = {}): FullLoginConfig => ({
  ...DEFAULTS,
  ...config,
  minPasswordLength: config.minPasswordLength || MIN_PASSWORD_LENGTH,
  minVariationNumber: config.minVariationNumber || MIN_VARIATION_NUMBER,
});

const BUTTON_TYPES: readonly (LoginType | undefined)[] = [
  'saml',
  'oauth',
  'wbt-ldap',
  'wbt-soap',
  'cross-kn',
  'ext-data',
  'anonymous',
  'google',
];

/** The first step offers buttons, not a field for an address. */
export const hasLoginButtons = ({ type }: LoginConfig): boolean => BUTTON_TYPES.includes(type);
