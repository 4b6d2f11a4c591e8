import { newClientId } from '@meridane/core/common/clientId';
import { makeFolder, writeText } from '@meridane/platform/files';

/** A new file that holds its own name. */
export async function takeFile(folder: string, extension: string) {
  const name = newClientId();
  const path = `${folder}/${name}.${extension}`;
  await makeFolder(folder);
  await writeText(path, name);
  return { name, path };
}
