import type { TranslationKey } from '@meridane/core/i18n/translate';

/** Where the user stands on the way in. */
export type LoginStep =
  | 'step1-create'
  | 'step2-create'
  | 'step2-login'
  | 'step2-login-change-password'
  | 'step2-login-password-changed'
  | 'external-login';

/** What lies over the first step, each covering those before it. */
export const LAYERS = ['create', 'login', 'external', 'changePassword'] as const;
export type Layer = (typeof LAYERS)[number];

export const LAYER_OF_STEP: Readonly<Record<LoginStep, Layer | null>> = {
  'step1-create': null,
  'step2-create': 'create',
  'step2-login': 'login',
  'step2-login-change-password': 'changePassword',
  'step2-login-password-changed': 'changePassword',
  'external-login': 'external',
};

/** What the button under a step says. */
export const NEXT_LABELS: Readonly<Record<LoginStep, TranslationKey>> = {
  'step1-create': 'global-user:login.confirm',
  'step2-create': 'global-user:login.createAccount',
  'step2-login': 'global-user:login.connect',
  'step2-login-change-password': 'global-user:login.changePassword',
  'step2-login-password-changed': 'global-user:login.connect',
  'external-login': 'global-user:login.confirm',
};
