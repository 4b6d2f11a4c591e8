import { cacheFolder, makeFolder, writeFile } from '../files/index.web';

const FOLDER = `${cacheFolder()}/pictures`;

/** Keeps a picture of the page's memory as a file. */
export async function toLocalPath(uri: string): Promise<string> {
  const picture = await (await fetch(uri)).blob();
  URL.revokeObjectURL(uri);
  await makeFolder(FOLDER);
  const path = `${FOLDER}/${crypto.randomUUID()}.${picture.type === 'image/png' ? 'png' : 'jpg'}`;
  await writeFile(path, picture);
  return path;
}
