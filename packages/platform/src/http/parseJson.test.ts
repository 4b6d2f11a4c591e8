import { expect, it } from 'vitest';
import type { Content } from './contentOf';
import { parseJson } from './parseJson';

/** The same text as a whole and in parts of several lengths. */
const contents = (text: string): readonly Content[] => [
  { text },
  ...[1_000, 200_000].map((length) => {
    let at = length;
    const more = async () => {
      at += length;
      return at - length < text.length ? text.slice(at - length, at) : undefined;
    };
    return { text: text.slice(0, length), more };
  }),
];

const long = 'x'.repeat(70_000);
/** More than one portion, so that the text is read in parts. */
const many = Array.from({ length: 4000 }, (_, i) => ({
  _id: `${i}`,
  text: 'a "quoted" text \\',
  list: [i, [], {}],
}));

it.each<[string, string]>([
  ['records', JSON.stringify({ results: many, deleted: [], next: null, total: -1.5e3 })],
  ['records set in lines', ` ${JSON.stringify({ results: many, deleted: ['a'] }, null, 2)}\n`],
  ['a list of lists', JSON.stringify([many, [], [many], 'a', true])],
  ['long texts with brackets and escapes', JSON.stringify([`${long}]"}\\`, { [`${long}\\"`]: '{' }, '\\'])],
  [
    'a name twice, and names that objects have',
    `{"a":1,"__proto__":{"b":["${long}"]},"a":[${'2,'.repeat(40_000)}3]}`,
  ],
])('reads %s like the language does', async (_name, text) => {
  for (const content of contents(text)) {
    const parsed = await parseJson(content);
    expect(JSON.stringify(parsed)).toBe(JSON.stringify(JSON.parse(text)));
    expect(parsed).toEqual(JSON.parse(text));
  }
});

it.each([', ', ','])('leaves out what is gone from a list of records (%j)', async (separator) => {
  const record = `{"_id":"a","gone":null,"pages":[null${separator}{}],"values":[null${separator}2]}`;
  const text = `{"results":[null${separator}${Array(1000).fill(record).join(separator)}${separator}null]}`;
  for (const content of [{ text: `[${record}${separator}null]` }, ...contents(text)]) {
    const parsed = await parseJson(content);
    const [first, ...others] = Object.values(Object(parsed)).flat();
    expect(first).toEqual({ _id: 'a', gone: null, pages: [{}], values: [null, 2] });
    expect(others).not.toContain(null);
  }
});

const whole = JSON.stringify({ results: many, deleted: [] });
it.each([
  ['cut off in a record', whole.slice(0, -50)],
  ['cut off at its end', whole.slice(0, -1)],
  ['cut off in a text', whole.slice(0, whole.lastIndexOf('quoted'))],
  ['with more behind it', `${whole}]`],
  ['with a comma too many', whole.replace('}],"deleted"', '},],"deleted"')],
  ['without a comma', whole.replace('],"deleted"', ']"deleted"')],
  ['without a name', whole.replace('"deleted":', '')],
  ['that is a page', `<html>${long}`],
])('refuses a text %s', async (_name, text) => {
  for (const content of contents(text)) await expect(parseJson(content)).rejects.toThrow(SyntaxError);
});
