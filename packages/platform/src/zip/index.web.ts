import { type Unzipped, unzip } from 'fflate';
import { makeFolder, readBytes, writeBytes } from '../files';

const read = (archive: Uint8Array): Promise<Unzipped> =>
  new Promise((resolve, reject) => {
    unzip(archive, (error, entries) => (error ? reject(error) : resolve(entries)));
  });

const leadsOut = (name: string): boolean =>
  /^([\\/]|[a-z]:)/i.test(name) || name.split(/[\\/]/).includes('..');

export async function unpack(archive: string, folder: string): Promise<void> {
  const entries = Object.entries(await read(await readBytes(archive)));
  const stray = entries.find(([name]) => leadsOut(name));
  if (stray) throw new Error(`The archive has an entry outside its folder: ${stray[0]}`);
  await makeFolder(folder);
  for (const [name, content] of entries) {
    const path = `${folder}/${name}`;
    await makeFolder(path.slice(0, path.lastIndexOf('/')));
    if (!name.endsWith('/')) await writeBytes(path, content);
  }
}
