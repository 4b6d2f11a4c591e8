import { memo } from '../common/memo';
import { i18n } from './translate';

let known: { readonly language: string; readonly collator: Intl.Collator } | undefined;

/**
 * Of the interface language. Making it takes as long as drawing a page: asked for early, it stands ready for the first
 * sorted list.
 */
export function getCollator(): Intl.Collator {
  const { language } = i18n;
  if (known?.language !== language) known = { language, collator: new Intl.Collator(language) };
  return known.collator;
}

/**
 * Orders what people read as they expect it in their language; what is missing comes first. `localeCompare` would make a
 * collator for each comparison.
 */
export const collate = (a: string | null | undefined, b: string | null | undefined): number =>
  getCollator().compare(a ?? '', b ?? '');

/** `memo` for lists in the order of `collate`, which another language changes. */
export function memoInLanguage<A extends readonly unknown[], R>(
  compute: (...args: A) => R,
): (...args: A) => R {
  const inLanguage = memo((_collator: Intl.Collator) => memo(compute));
  return (...args) => inLanguage(getCollator())(...args);
}
