/*
 * Checks how a position in a film made of parts is turned into a part and a place in its file, how
 * the length is found, and which addresses carry the access token.
 */
import { expect, test } from 'vitest';
import { setEdition } from '../../config/edition';
import type { PageVideo } from '../records';
import {
  getTimeBeforeAssetAtPos,
  getVideoAssetIndexAtPos,
  getVideoAssetPositionAtPos,
  getVideoDuration,
  getVideoUrl,
} from './video';

/**
 * Laid end to end, the parts begin at 0, 5 and 8 and end at 14. The still has equal start and end
 * positions, so only its duration gives it length.
 */
const timeline = [
  { cid: 'a', assetId: 'one', startPos: 0, endPos: 5, duration: 5 },
  { cid: 'still', assetId: 'one', startPos: 2.5, endPos: 2.5, duration: 3 },
  { cid: 'c', assetId: 'two', startPos: 4, endPos: 10, duration: 6 },
];
const cut: PageVideo = { videoMetaData: { timeline } };

// Position 5 already belongs to the still; 11 is 3 into the last part, so 4 + 3 = 7 in its file;
// the very end, 14, stays in the last part.
test.each([
  [cut, 5, [1, 5, 2.5]],
  [cut, 11, [2, 8, 7]],
  [cut, 14, [2, 8, 10]],
  [{}, 0, [null, null, null]],
])('part, its start and the place in its file (case %#)', (video, position, expected) => {
  const readers = [getVideoAssetIndexAtPos, getTimeBeforeAssetAtPos, getVideoAssetPositionAtPos];
  expect(readers.map((read) => read(video, position))).toEqual(expected);
});

test('a stated duration goes before the sum of the parts', () => {
  expect([cut, { videoMetaData: { timeline, duration: 9 } }, {}].map(getVideoDuration)).toEqual([14, 9, 0]);
});

test.each<[PageVideo, string, string | null]>([
  [{ type: 'libcast', value: 'https://a/b' }, 'secret', 'https://a/b?access_token=secret'],
  [{ type: 'libcast', value: 'https://a/b' }, '', 'https://a/b'],
  [{ type: 'libcast', value: 'https://thief/b' }, 'secret', 'https://thief/b'],
  [{ type: 'libcast' }, 'secret', null],
  [{ type: 'generic', value: 'https://a/b' }, 'secret', 'https://a/b'],
])('only a hosted file is told the token: %o', (video, token, expected) => {
  setEdition({ cdnHost: 'a' });
  expect(getVideoUrl(video, token)).toBe(expected);
});
