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
export const STEP_LAYERS = ['create', 'login', 'external', 'changePassword'] as const;
export type Layer = (typeof STEP_LAYERS)[number];

/** What the button under a step says. */
export const NEXT_LABELS: Readonly<Record<LoginStep, TranslationKey>> = {
  'step1-create': 'global-user:login.confirm',
  'step2-create': 'global-user:login.createAccount',
  'step2-login': 'global-user:login.connect',
  'step2-login-change-password': 'global-user:login.changePassword',
  'step2-login-password-changed': 'global-user:login.connect',
  'external-login': 'global-user:login.confirm',
};
