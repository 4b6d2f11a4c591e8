import { EXTRAS } from '@meridane/translations/extras/tables';
import type { TableCode, TranslationGroup } from '@meridane/translations/table';
import { TABLES } from '@meridane/translations/tables';
import { defer, map, type Observable, of } from 'rxjs';
import type { TranslationOverrides } from '../config/records';
import { setTexts } from './translate';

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

type Tables = Readonly<Partial<Record<string, () => TranslationGroup>>>;

function build(tables: Tables, code: string): TranslationGroup | undefined {
  const name = OTHER_CODES[code] ?? code;
  return Object.hasOwn(tables, name) ? tables[name]?.() : undefined;
}

/** The table for a code; nothing where there is none. */
export const loadTranslationBundle = (code: string): Observable<TranslationGroup | undefined> =>
  defer(() => of(build(TABLES, code)));

interface Bundle {
  readonly locale: string;
  readonly bundleOverride?: TranslationOverrides;
}

/** Registers the texts of a language: its table, its extras and what the edition says otherwise. */
export function addBundleRessource({ locale, bundleOverride }: Bundle): Observable<null> {
  return loadTranslationBundle(locale).pipe(
    map((table) => {
      setTexts(locale, [table, build(EXTRAS, locale), bundleOverride?.[locale]]);
      return null;
    }),
  );
}
