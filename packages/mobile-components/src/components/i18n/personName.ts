import { textOf } from '@meridane/core/common/unknown';
import type { Translate } from '@meridane/core/i18n/translate';

/** A line that shows a person never stands empty. */
export const personName = (t: Translate, name: string | null | undefined): string =>
  textOf(name).trim() || t('global-user:nameless');
