import { type Unzipped, unzip, unzipSync } from 'fflate';
import { makeFolder, readBytes, writeBytes } from '../files';

const read = (archive: Uint8Array): Promise<Unzipped> =>
  new Promise((resolve, reject) => {
    unzip(archive, (error, entries) => (error ? reject(error) : resolve(entries)));
  });

const leadsOut = (name: string): boolean =>
  /^([\\/]|[a-z]:)/i.test(name) || name.split(/[\\/]/).includes('..');

/** Many archives have their names in UTF-8 without saying so; phones read them that way too. */
function asUtf8(name: string): string {
  if (/[\u0100-\uffff]/.test(name)) return name;
  const read = new TextDecoder().decode(Uint8Array.from(name, (letter) => letter.charCodeAt(0)));
  return read.includes('\ufffd') ? name : read;
}

export async function unpack(archive: string, folder: string): Promise<void> {
  const entries = Object.entries(await read(await readBytes(archive)));
  const stray = entries.find(([name]) => leadsOut(name));
  if (stray) throw new Error(`The archive has an entry outside its folder: ${stray[0]}`);
  await makeFolder(folder);
  for (const [name, content] of entries) {
    const path = `${folder}/${asUtf8(name)}`;
    await makeFolder(path.slice(0, path.lastIndexOf('/')));
    if (!name.endsWith('/')) await writeBytes(path, content);
  }
}

export async function unpackedSize(archive: string): Promise<number> {
  let size = 0;
  const count = ({ originalSize }: { readonly originalSize: number }): boolean => {
    size += originalSize;
    return false;
  };
  unzipSync(await readBytes(archive), { filter: count });
  return size;
}
