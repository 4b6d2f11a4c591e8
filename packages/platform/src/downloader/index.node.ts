import { createWriteStream } from 'node:fs';
import { Writable } from 'node:stream';
import { fetchInto } from './fetchInto';

export type { DownloadOutcome } from './types';

export const download = fetchInto((path, content) => content.pipeTo(Writable.toWeb(createWriteStream(path))));
