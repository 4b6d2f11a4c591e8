import { readdirSync, readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { zipSync } from 'fflate';

const PACKAGES = fileURLToPath(new URL('./content/packages/', import.meta.url));

/** A learning package as the archive that the app downloads, or nothing when there is none of that name. */
export function packageArchive(name: string): Uint8Array | undefined {
  if (!readdirSync(PACKAGES).includes(name)) return undefined;
  const files = readdirSync(`${PACKAGES}${name}`).map((file) => [
    file,
    readFileSync(`${PACKAGES}${name}/${file}`),
  ]);
  return zipSync(Object.fromEntries(files));
}
