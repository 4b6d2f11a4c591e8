/*
 * Turns seven sketches into validated tips, each with one clip played from start to end.
 * `videoTip` does the work and is exported, so that other lists can make plain tips and change
 * them. A sketch holds what differs in content, while `index` drives age and counters and `number`
 * the ids; the two are separate so that a list can choose its ids freely.
 */
import { daysAgo } from '../dates';
import { sampleId } from '../ids';
import { ivo, ruth, theo } from '../people';
import type { Addition, Person, Tip } from '../types';

/** Of both films, in milliseconds. */
const DURATION = 12_000;

/**
 * The first three places are all strings, so the compiler does not notice when title, drawing and
 * film are swapped.
 */
export type Sketch = readonly [
  title: string,
  drawing: string,
  film: string,
  category: number,
  author: Person,
];

/**
 * Newest first: the first is 2 days old, each following one 3 days older, up to 20 for the
 * seventh. Their numbers run from 320 to 326.
 */
const sketches: readonly Sketch[] = [
  ['Unload a pallet without a sore back', 'delivery', 'lift-a-box', 4, ruth],
  ['Where to cut a rose', 'rose-cut-right', 'prune-a-rose', 6, theo],
  ['Knees first, then the box', 'lifting', 'lift-a-box', 4, ivo],
  ['Clean blades, healthy bushes', 'secateurs', 'prune-a-rose', 6, theo],
  ['Heavy things go on the low shelf', 'storage-room', 'lift-a-box', 4, ruth],
  ['The cut that everybody gets wrong', 'rose-cut-high', 'prune-a-rose', 6, theo],
  ['Over 25 kg? Take the barrow', 'barrow', 'lift-a-box', 4, ivo],
];

/** One clip, uncut. */
export function videoTip(
  [name, drawing, film, category, { profile }]: Sketch,
  index: number,
  number: number,
): Tip {
  // The clip and its part build their cids on this one, and the part's `assetId` must repeat the
  // clip's exactly.
  const cid = `corlantatip${number}`;
  const url = `{media}/films/${film}.mp4`;
  const videoMetaData = {
    duration: DURATION,
    assets: [{ cid: `${cid}clip`, type: 'video-generic', url, duration: DURATION }],
    timeline: [
      { cid: `${cid}part`, assetId: `${cid}clip`, startPos: 0, endPos: DURATION, duration: DURATION },
    ],
    overlays: [],
    inserts: [],
  };
  // Age and counters follow from the index alone, so they are the same at each start. Index 3
  // gives 11 days, 12 + 51 % 40 = 23 views, 2 + 15 % 9 = 8 likes and 1 + 9 % 7 = 3 for `usefulls`.
  // The remainders keep views between 12 and 51 however long the list grows.
  return {
    _id: sampleId('tip', number),
    cid,
    tipsType: 'tips',
    status: 'completed',
    validationStatus: 'validated',
    _accessingUserGroupIds: [],
    _categoryIds: [sampleId('category', category)],
    langs: ['en'],
    notion: {
      _id: sampleId('chapter', 1000 + number),
      type: 'video',
      name,
      video: [
        {
          type: 'generic',
          value: url,
          ratio: 16 / 9,
          coverImageUrl: `{media}/pictures/${drawing}.png`,
          videoMetaData,
        },
      ],
    },
    createdAt: daysAgo(2 + 3 * index),
    updatedAt: daysAgo(2 + 3 * index),
    _creatorId: profile._id,
    author: { alias: profile.alias },
    views: 12 + ((index * 17) % 40),
    metrics: { likes: 2 + ((index * 5) % 9), usefulls: 1 + ((index * 3) % 7) },
  };
}

/** One more than a phone's home shows. */
export const videoTips: Addition = {
  tips: sketches.map((sketch, index) => videoTip(sketch, index, 320 + index)),
};
