import type { Translate } from '@meridane/core/i18n/translate';

/** A line that shows a person never stands empty. */
export const personName = (t: Translate, name: string | null | undefined): string =>
  name?.trim() || t('global-user:nameless');
