/** The folder and the name of a path. */
export function split(path: string): { readonly folder: string; readonly name: string } {
  const end = path.lastIndexOf('/');
  return { folder: path.slice(0, end), name: path.slice(end + 1) };
}

/** A folder of the page's private file system; it is only made when asked for. */
export async function findFolder(path: string, create = false): Promise<FileSystemDirectoryHandle> {
  let folder = await navigator.storage.getDirectory();
  for (const name of path.split('/').filter(Boolean)) {
    folder = await folder.getDirectoryHandle(name, { create });
  }
  return folder;
}

export async function findFile(path: string, create = false): Promise<FileSystemFileHandle> {
  const { folder, name } = split(path);
  return (await findFolder(folder, create)).getFileHandle(name, { create });
}
