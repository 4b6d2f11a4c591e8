/** A cache of object URLs, by path. Each names a file as it was, and holds nothing of it in memory. */
export const objectUrls = new Map<string, string>();

/** For a file that was replaced, or a file or folder that was removed: the browser would refuse the old addresses. */
export function forgetObjectUrls(changed: string): void {
  for (const path of objectUrls.keys()) {
    if (path === changed || path.startsWith(`${changed}/`)) objectUrls.delete(path);
  }
}
