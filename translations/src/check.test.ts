/*
 * Holds the translation tables and their extras against the English ones, then tries the checks
 * themselves on small tables with one fault each. The first half fails when a translation is
 * wrong, the second when a check no longer notices what it should. Both compare lists of fault
 * lines, so a failure tells the path of the text.
 */
import { readdirSync } from 'node:fs';
import { describe, expect, it } from 'vitest';
import { expectedKeys, findFaults, flatten } from './check';
import { TRANSLATIONS_EN } from './en';
import { EXTRAS_EN } from './extras/en';
import { EXTRAS } from './extras/tables';
import { GAPS } from './gaps';
import { findForeignTexts } from './style';
import type { TableCode, TranslationGroup } from './table';
import { TABLES } from './tables';

const codes = Object.keys(GAPS) as TableCode[];

describe('the tables', () => {
  it.each(codes)('%s has its keys and placeholders, and is written in its own language', (code) => {
    const table = TABLES[code]();
    // The gaps are keys that this language may lack. A key that is listed as a gap but present is
    // a fault, too.
    expect(findFaults(table, TRANSLATIONS_EN, GAPS[code])).toEqual([]);
    expect(findForeignTexts(table, TRANSLATIONS_EN, code)).toEqual([]);
  });

  it.each(codes)('%s has all the extras', (code) => {
    const extras = EXTRAS[code]();
    // Extras have no gaps: a new one has to be written in every language at once.
    expect(findFaults(extras, EXTRAS_EN, [])).toEqual([]);
    expect(findForeignTexts(extras, EXTRAS_EN, code)).toEqual([]);
  });

  it('lose no text to an extra', () => {
    const texts = flatten(TRANSLATIONS_EN);
    // Only the paths of texts are compared, so a group may stand in both tables as long as its
    // texts differ in their keys.
    expect([...flatten(EXTRAS_EN).keys()].filter((path) => texts.has(path))).toEqual([]);
  });

  it('are all registered', () => {
    // Takes names such as en.ts and zh-hk.ts, but not check.ts or gaps.ts. The folder extras is
    // not entered.
    const files = readdirSync(new URL('.', import.meta.url)).filter((name) =>
      /^[a-z]{2}(-[a-z]{2})?\.ts$/.test(name),
    );
    expect(Object.keys(TABLES).sort()).toEqual(files.map((name) => name.replace('.ts', '')).sort());
  });

  it('share fixed sets of keys', () => {
    // Counts the English keys less the gaps, not what the table holds: German has 11 fewer than
    // English, Russian 214 fewer.
    const held = (code: TableCode) => expectedKeys(TRANSLATIONS_EN, GAPS[code]).length;
    const sizes = [held('en'), held('de'), held('ru')];
    expect(sizes, 'a text of our own belongs to the extras').toEqual([845, 834, 631]);
  });

  it('have both forms of a text that counts', () => {
    // Both tables are joined, so that a singular finds its plural in either.
    const texts = new Map([...flatten(TRANSLATIONS_EN), ...flatten(EXTRAS_EN)]);
    const counting = [...texts].flatMap(([path, text]) => (String(text).includes('{{count}}') ? path : []));
    // For viewsWithCount there must be a viewsWithCount_plural. Plurals are skipped here, as
    // findFaults looks for their singulars.
    const alone = counting.filter((path) => !path.endsWith('_plural') && !texts.has(`${path}_plural`));
    // There are always several key skills.
    expect(alone).toEqual(['progress.keySkillsSectionTitle']);
  });
});

describe('the check', () => {
  const reference: TranslationGroup = {
    viewsWithCount: '{{count}} view',
    viewsWithCount_plural: '{{count}} views',
    close: 'Close',
    relativeTime: { dd: '%d days' },
  };

  // Each row has a name, the change to the reference and a part of the expected line. A key set to
  // undefined still exists, so it reads as "neither a text nor a group" and not as missing. A key
  // with a point is quoted by flatten and can't pass for the nested path.
  it.each<[string, object, string]>([
    ['a missing key', { close: undefined }, 'close: neither'],
    ['a key of its own', { shut: 'Zu' }, 'shut: not a key'],
    [
      'a path in place of groups',
      { relativeTime: {}, 'relativeTime.dd': '%d Tage' },
      'relativeTime.dd: missing',
    ],
    ['an empty text', { close: ' ' }, 'close: empty'],
    ['an empty group', { close: {} }, 'close: neither'],
    ['a list', { close: ['Zu'] }, 'close: neither'],
    ['a lost placeholder', { viewsWithCount: 'eine Ansicht' }, 'viewsWithCount: placeholders ""'],
    [
      'a doubled placeholder',
      { viewsWithCount: '{{count}} {{count}}' },
      'viewsWithCount: placeholders "count,count"',
    ],
    [
      'a renamed placeholder',
      { viewsWithCount_plural: '{{zahl}} Ansichten' },
      'viewsWithCount_plural: placeholders',
    ],
    ['a broken placeholder', { close: 'Zu {count}}' }, 'close: a brace'],
    ['another time format', { relativeTime: { dd: '%s Tage' } }, 'relativeTime.dd: "%s"'],
    ['a stray per cent sign', { close: '100 %' }, 'close: "%"'],
  ])('finds %s', (_fault, change, message) => {
    // The spread is shallow: a changed relativeTime replaces the whole group.
    const faults = findFaults({ ...reference, ...change }, reference, []);
    // One change may cause several faults; the path in place of groups also gives two unknown
    // keys. So the line has to be among them, not alone.
    expect(faults.join('\n')).toContain(message);
  });

  // Where the message ends after "close: ", it matters only that the text is reported; the others
  // also pin down which characters were found. The Vietnamese text looks right, but its accents
  // are split off as separate marks by NFD.
  it.each<[TableCode, TranslationGroup, string]>([
    ['es', { close: 'Seguro?' }, 'close: '],
    ['fr', { close: 'Fermer?' }, 'close: '],
    ['ru', { close: 'Ещё' }, 'close: '],
    ['vi', { close: 'Đóng'.normalize('NFD') }, 'close: '],
    ['zh-hk', { close: '已发布的提示' }, 'close: 发 in'],
    ['zh-tw', { close: '連接后重試' }, 'close: '],
    ['zh', { close: '模拟帳戶' }, 'close: 帳戶 in'],
    ['ja', { close: '关闭' }, 'close: 关闭 in'],
    ['ru', { close: 'Зaкрыть' }, 'close: Зa in'],
    ['ja', TRANSLATIONS_EN, '845 texts read as in English'],
    ['de', { cguLink: 'Terms of service' }, 'cguLink: as in English'],
  ])('finds what %s does not write', (code, table, message) => {
    expect(findForeignTexts(table, TRANSLATIONS_EN, code).join('\n')).toContain(message);
  });

  it('finds a plural without its singular, unless the singular is a gap', () => {
    const { viewsWithCount, ...table } = reference;
    // Missing keys come before the faults of the texts that are there.
    expect(findFaults(table, reference, [])).toEqual([
      'viewsWithCount: missing',
      'viewsWithCount_plural: a plural without its singular',
    ]);
    // A gap covers its own path and what lies below it after a point. The plural is neither, so it
    // stays an expected key.
    expect(findFaults(table, reference, ['viewsWithCount'])).toEqual([]);
  });
});
