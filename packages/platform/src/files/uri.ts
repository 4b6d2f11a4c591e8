// The library names files by "file://" addresses; the rest of the app by plain paths: absolute, without a slash at the end.
export const toPath = (uri: string): string =>
  decodeURIComponent(uri)
    .replace(/^file:\/\//, '')
    .replace(/\/+$/, '');

export const toUri = (path: string): string =>
  `file://${encodeURI(path).replace(/[?#]/g, encodeURIComponent)}`;

/** For a file that may be named in either way. */
export const asPath = (file: string): string => (file.startsWith('file://') ? toPath(file) : file);
