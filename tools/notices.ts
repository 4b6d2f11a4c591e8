/**
 * `npm run notices` writes the licences of all packages in a release for a phone into the file that is shipped with it.
 * To be called whenever a package comes, goes or changes its licence: the check of the played phones says so.
 */
import { mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { bundleFor, PHONES } from './phone/start';
import { ROOT } from './programs';

export const NOTICES = join(ROOT, 'app/assets/notices.txt');

const PACKAGE = /^.*node_modules\/(?:@[^/]+\/)?[^/]+/;
const LICENCE_FILE = /^(licen[cs]e|copying|notice)/i;
const RULE = `\n${'-'.repeat(72)}\n\n`;

/** These licences ask for their text, which a few packages leave out. */
const TEXTS: Readonly<Record<string, string>> = {
  MIT: `Permission is hereby granted, free of charge, to any person obtaining a copy of this software and associated documentation files (the "Software"), to deal in the Software without restriction, including without limitation the rights to use, copy, modify, merge, publish, distribute, sublicense, and/or sell copies of the Software, and to permit persons to whom the Software is furnished to do so, subject to the following conditions:

The above copyright notice and this permission notice shall be included in all copies or substantial portions of the Software.

THE SOFTWARE IS PROVIDED "AS IS", WITHOUT WARRANTY OF ANY KIND, EXPRESS OR IMPLIED, INCLUDING BUT NOT LIMITED TO THE WARRANTIES OF MERCHANTABILITY, FITNESS FOR A PARTICULAR PURPOSE AND NONINFRINGEMENT. IN NO EVENT SHALL THE AUTHORS OR COPYRIGHT HOLDERS BE LIABLE FOR ANY CLAIM, DAMAGES OR OTHER LIABILITY, WHETHER IN AN ACTION OF CONTRACT, TORT OR OTHERWISE, ARISING FROM, OUT OF OR IN CONNECTION WITH THE SOFTWARE OR THE USE OR OTHER DEALINGS IN THE SOFTWARE.`,
  ISC: `Permission to use, copy, modify, and/or distribute this software for any purpose with or without fee is hereby granted, provided that the above copyright notice and this permission notice appear in all copies.

THE SOFTWARE IS PROVIDED "AS IS" AND THE AUTHOR DISCLAIMS ALL WARRANTIES WITH REGARD TO THIS SOFTWARE INCLUDING ALL IMPLIED WARRANTIES OF MERCHANTABILITY AND FITNESS. IN NO EVENT SHALL THE AUTHOR BE LIABLE FOR ANY SPECIAL, DIRECT, INDIRECT, OR CONSEQUENTIAL DAMAGES OR ANY DAMAGES WHATSOEVER RESULTING FROM LOSS OF USE, DATA OR PROFITS, WHETHER IN AN ACTION OF CONTRACT, NEGLIGENCE OR OTHER TORTIOUS ACTION, ARISING OUT OF OR IN CONNECTION WITH THE USE OR PERFORMANCE OF THIS SOFTWARE.`,
};

interface Manifest {
  readonly name: string;
  readonly license?: string;
  readonly author?: string | { readonly name?: string };
  readonly dependencies?: Readonly<Record<string, string>>;
}

const readJson = <T>(path: string): T => JSON.parse(readFileSync(path, 'utf8'));
const manifestOf = (folder: string) => readJson<Manifest>(join(folder, 'package.json'));

/** The folders of the packages that a phone's script was made of, by its source map. */
function foldersIn(script: string): readonly string[] {
  const { sources } = readJson<{ readonly sources: readonly string[] }>(`${script}.map`);
  return sources.flatMap((source) => PACKAGE.exec(source)?.[0] ?? []).map((path) => join(ROOT, path));
}

/** Some are in a release only with their native part. */
const linkedFolders = (): readonly string[] =>
  Object.keys(manifestOf(join(ROOT, 'app')).dependencies ?? {}).map((name) =>
    join(ROOT, 'node_modules', name),
  );

function licenceOf(folder: string): string {
  const files = readdirSync(folder).filter((name) => LICENCE_FILE.test(name));
  if (files.length > 0)
    return files
      .map((name) => readFileSync(join(folder, name), 'utf8').replace(/\r/g, '').trim())
      .join('\n\n');
  const { name, license = '', author } = manifestOf(folder);
  const text = TEXTS[license];
  if (!text) throw new Error(`${name} has neither a licence file nor a licence whose text is known`);
  const holder = typeof author === 'string' ? author : author?.name;
  return `Copyright (c) ${holder ?? `the authors of ${name}`}\n\n${text}`;
}

/** What the licences of all packages in these scripts ask to be shipped with them. */
export function noticesFor(scripts: readonly string[]): string {
  const namesByLicence = new Map<string, Set<string>>();
  for (const folder of new Set([...scripts.flatMap(foldersIn), ...linkedFolders()])) {
    const licence = licenceOf(folder);
    namesByLicence.set(licence, (namesByLicence.get(licence) ?? new Set()).add(manifestOf(folder).name));
  }
  const entries = [...namesByLicence].map(
    ([licence, names]) => `${[...names].sort().join(', ')}\n\n${licence}\n`,
  );
  return ['This app contains the following packages.\n', ...entries.sort()].join(RULE);
}

async function write(): Promise<void> {
  const folder = mkdtempSync(join(tmpdir(), 'notices-'));
  try {
    const scriptOf = await bundleFor(PHONES, folder);
    writeFileSync(NOTICES, noticesFor(PHONES.map(scriptOf)));
  } finally {
    rmSync(folder, { recursive: true, force: true });
  }
}

if (process.argv[1] === fileURLToPath(import.meta.url)) await write();
