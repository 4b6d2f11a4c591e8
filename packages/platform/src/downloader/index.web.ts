import { forgetObjectUrls } from '../files/objectUrls';
import { findFile } from '../files/privateFiles';
import { fetchInto } from './fetchInto';

export type { DownloadOutcome } from './types';

export const download = fetchInto(async (path, content) => {
  await content.pipeTo(await (await findFile(path, true)).createWritable());
  forgetObjectUrls(path);
});
