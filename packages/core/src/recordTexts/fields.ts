import type { I18nValueList } from './records';

/** The name under which a record holds a value: the first name, or the other when the first is missing. */
export function fieldName<K extends string>(record: object, key: K, alternativeKey?: K | null): K {
  return alternativeKey && Reflect.get(record, key) === undefined ? alternativeKey : key;
}

/** The translations that stand beside a field; none when the record has no such list. */
export function translationsOf<T = unknown>(record: object, name: string): I18nValueList<T> {
  const list: unknown = Reflect.get(record, `${name}_i18n`);
  return Array.isArray(list) ? list : [];
}
