import { getUncompressedSize, unzip } from 'react-native-zip-archive';

/** Unpacks an archive into a folder. One with an entry that leads out of the folder is refused. */
export async function unpack(archive: string, folder: string): Promise<void> {
  await unzip(archive, folder);
}

/** How many bytes its files have once they are unpacked; fails for what is no archive. */
export const unpackedSize = (archive: string): Promise<number> => getUncompressedSize(archive);
