import mime from 'mime';

/** Where the table's first extension is not the one that players know. */
const COMMON: { readonly [extension: string]: string } = { adts: 'aac', mpga: 'mp3' };

/** The extension of files of this media type, without the dot. */
export function extensionOfType(mediaType: string | null | undefined): string | undefined {
  const extension = mediaType ? mime.getExtension(mediaType) : null;
  return extension ? (COMMON[extension] ?? extension) : undefined;
}

/** The media type of a file, by its extension; plain bytes for one that the table does not know. */
export const typeOfFile = (path: string): string => mime.getType(path) ?? 'application/octet-stream';
