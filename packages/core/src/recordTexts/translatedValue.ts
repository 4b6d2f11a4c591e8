import { fieldName, translationsOf } from './fields';
import { getBrowserLanguageTag } from './locales';

const DEFAULT_LANGUAGE = getBrowserLanguageTag({ defaultTag: 'en' });

const isEmpty = (value: unknown): boolean => !value || (Array.isArray(value) && value.length === 0);

/**
 * A field in a language, or as the record itself has it when there is no translation.
 * The lookup costs less than remembering its result would.
 */
export function getI18nValueForCurrentLang<
  R extends object,
  K extends keyof R & string,
  A extends keyof R & string = K,
>(
  record: R | null | undefined,
  key: K | null | undefined,
  alternativeKey?: A | null,
  language?: string | null,
): R[K] | R[A] | undefined {
  if (!record || typeof record !== 'object' || !key) return undefined;
  const wanted = language || DEFAULT_LANGUAGE;
  const name = fieldName<K | A>(record, key, alternativeKey);
  const own = record[name];
  if (Reflect.get(record, 'lang') === wanted) return own;
  const translation = translationsOf<R[K] | R[A]>(record, name).find(({ lang }) => lang === wanted);
  return isEmpty(translation?.value) ? own : translation?.value;
}
