/**
 * Texts that screens ask for and that are the same in every language. An empty one shows its own key; an edition may
 * supply any of them through its overrides.
 */
export const DEFAULT_TEXTS = {
  answer: '',
  loading: '',
  ok: '',
  send: '',
  googleLogin: 'Log in with Google',
  'login.parentPasswordInvalid': 'The shop password must be longer than {{minChar}} characters',
  'login.shopLogin': 'Shop login',
  'login.shopPassword': 'Shop password',
} as const;
