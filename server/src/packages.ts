import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { type Zippable, zipSync } from 'fflate';

const PACKAGES = fileURLToPath(new URL('./content/packages/', import.meta.url));

const contentOf = (folder: string): Zippable =>
  Object.fromEntries(
    readdirSync(folder, { withFileTypes: true }).map((entry) => {
      const path = join(folder, entry.name);
      return [entry.name, entry.isDirectory() ? contentOf(path) : readFileSync(path)];
    }),
  );

/** A learning package as the archive that the app downloads, or nothing when there is none of that name. */
export const packageArchive = (name: string): Uint8Array | undefined =>
  readdirSync(PACKAGES).includes(name) ? zipSync(contentOf(join(PACKAGES, name))) : undefined;
