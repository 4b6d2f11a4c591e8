import { langCodes } from '@meridane/core/i18n/languageNames';
import type { ChooserEntry } from '../../components/modals/ElementChooserModal';

let sorted: readonly ChooserEntry[] | undefined;

/** Every language in which the server may have content, by its English name. */
export function languages(): readonly ChooserEntry[] {
  sorted ??= Object.entries(langCodes)
    .map(([key, { name }]) => ({ key, label: name }))
    .sort((a, b) => (a.label < b.label ? -1 : 1));
  return sorted;
}
