import type { TableCode, TranslationGroup } from '@meridane/translations/table';
import { TABLES } from '@meridane/translations/tables';
import { defer, map, type Observable, of } from 'rxjs';
import type { TranslationOverrides } from '../config/records';
import { i18n, NAMESPACE } from './translate';

/** The codes that are not named like their table. */
const OTHER_CODES: Readonly<Record<string, TableCode>> = {
  no: 'nb',
  nn: 'nb',
  'pt-BR': 'pt-br',
  'zh-cn': 'zh',
  'zh-CN': 'zh',
  'zh-HK': 'zh-hk',
  'zh-TW': 'zh-tw',
};

const tables: ReadonlyMap<string, () => TranslationGroup> = new Map(Object.entries(TABLES));

/** The table for a code; nothing where there is none. */
export const loadTranslationBundle = (code: string): Observable<TranslationGroup | undefined> =>
  defer(() => of(tables.get(OTHER_CODES[code] ?? code)?.()));

interface Bundle {
  readonly locale: string;
  readonly bundleOverride?: TranslationOverrides;
}

/** Registers the texts of a language. The library merges a copy, so that the table stays as it is. */
export function addBundleRessource({ locale, bundleOverride }: Bundle): Observable<null> {
  return loadTranslationBundle(locale).pipe(
    map((table) => {
      i18n.removeResourceBundle(locale, NAMESPACE);
      i18n.addResourceBundle(locale, NAMESPACE, table ?? {});
      i18n.addResourceBundle(locale, NAMESPACE, bundleOverride?.[locale] ?? {}, true, true);
      return null;
    }),
  );
}
