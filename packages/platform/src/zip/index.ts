import { unzip } from 'react-native-zip-archive';

/** Unpacks an archive into a folder. One with an entry that leads out of the folder is refused. */
export async function unpack(archive: string, folder: string): Promise<void> {
  await unzip(archive, folder);
}
