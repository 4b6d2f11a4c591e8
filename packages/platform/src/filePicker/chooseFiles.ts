import { File } from 'expo-file-system';
import type { ChosenFile } from './types';

/** None when the user cancels. */
export async function chooseFiles(accept: readonly string[]): Promise<readonly ChosenFile[]> {
  // The system's chooser knows media types, not extensions.
  const mimeTypes = accept.filter((kind) => kind.includes('/'));
  const { result } = await File.pickFileAsync(mimeTypes.length > 0 ? { mimeTypes } : {});
  return result ? [result] : [];
}
