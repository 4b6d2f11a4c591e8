import type { TranslationKey } from '@meridane/core/i18n/translate';
import type { IconComponent } from '../icons/iconProps';

/** A category's id, a way to sort, or the lesson types that are offered as one. */
export type FilterValue = string | readonly string[];

export interface FilterOption {
  readonly value: FilterValue;
  /** Shown as it is; without it the text of `labelKey`. */
  readonly label?: string;
  readonly labelKey?: TranslationKey;
  readonly Icon?: IconComponent;
}

/** Lists count by what they hold: one that was stored is another object after the next start. */
export function isSameFilter(a: FilterValue | null | undefined, b: FilterValue | null | undefined): boolean {
  if (typeof a !== 'object' || typeof b !== 'object' || !a || !b) return a === b;
  return a.length === b.length && a.every((value, i) => value === b[i]);
}
