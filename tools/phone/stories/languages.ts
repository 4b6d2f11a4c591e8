/** Languages on a played phone: a table of texts costs time and memory only once its language is in use. */
import type { getDispatch } from '../../../packages/core/src/state/store';
import type { chooseLanguage } from '../../../packages/core/src/sync/language';
import type { TableCode } from '../../../translations/src/table';
import { TABLES } from '../../../translations/src/tables';
import type { Bundle } from '../modules';
import { appears, control, pathTo, textsAsDrawn } from '../surface';

export function homeAppearsIn(code: TableCode): Promise<unknown> {
  const entry = TABLES[code]().home?.navigationTabs?.Explore ?? '';
  return appears(() => textsAsDrawn().includes(entry), `The home of a logged-in user, with "${entry}"`);
}

export function expectBuiltTables(bundled: Bundle, codes: readonly TableCode[]): void {
  // English stands in for what another table lacks.
  const wanted = [...new Set(['en', ...codes])].flatMap((code) => [`EXTRAS_${code}`, `TRANSLATIONS_${code}`]);
  const built = bundled.builtTables().join();
  if (built !== wanted.sort().join().toUpperCase()) throw new Error(`For ${codes} there are built: ${built}`);
}

export async function switchTo({ exported }: Bundle, code: TableCode): Promise<void> {
  const before = await control('menu.button');
  exported<typeof getDispatch>('getDispatch')()(exported<typeof chooseLanguage>('chooseLanguage')(code));
  await appears(() => pathTo(before).length === 0, 'Pages that are built anew');
  await homeAppearsIn(code);
}
