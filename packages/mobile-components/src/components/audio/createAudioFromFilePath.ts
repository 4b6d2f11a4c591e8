import { getFilePathWithoutPrefixAndroid } from '@meridane/core/offline/filePaths';
import { loadSound, type Sound } from '@meridane/platform/sound';
import type { Observable } from 'rxjs';

/** Emits the sound of a network address or a local file once it is loaded. */
export const createAudioFromFilePath = (path: string): Observable<Sound> =>
  loadSound(path.startsWith('http') ? path : getFilePathWithoutPrefixAndroid(path));
