/*
 * Builds six tips whose creator and author is the learner `maya`, two for each of the validation
 * statuses used here. `note` makes a text page and `film` a video page out of a `Cut`; `own` then
 * wraps either page in the record around it, with ids and dates derived from one number. A cut is
 * a list of clips and a list of parts, joined only by cid strings, so the two lists have to be
 * changed together.
 */
import { daysAgo } from '../dates';
import { sampleId } from '../ids';
import { choices } from '../lessons/make';
import { maya } from '../people';
import { picture } from '../pictures';
import type { Addition, Tip } from '../types';

/**
 * A page leaves out its id because `own` supplies one from the tip's number.
 */
type Page = Omit<Tip['notion'], '_id'>;

/**
 * One number yields the tip id, the cid, the chapter id and the age, so no two tips may share it.
 * For 460 the chapter id is made from 1460 and the age is 30 days; for 465 it is 35 days, since
 * only the last digit counts. The page's type decides `tipsType`: a video becomes 'tips', anything
 * else 'information'.
 */
const own = (number: number, validationStatus: Tip['validationStatus'], page: Page): Tip => ({
  _id: sampleId('tip', number),
  cid: `corlantatip${number}`,
  tipsType: page.type === 'video' ? 'tips' : 'information',
  status: 'completed',
  validationStatus,
  _accessingUserGroupIds: [],
  _categoryIds: [sampleId('category', 1)],
  langs: ['en'],
  notion: { _id: sampleId('chapter', 1000 + number), ...page },
  createdAt: daysAgo(30 + (number % 10)),
  updatedAt: daysAgo(30 + (number % 10)),
  _creatorId: maya.profile._id,
  author: { alias: maya.profile.alias },
});

/**
 * The page comes without a quiz; a caller that wants one spreads the result and adds `quizz`, as
 * tip 461 does.
 */
const note = (name: string, content: string, drawing: string): Page => ({
  type: 'standard',
  name,
  content,
  icons: picture(drawing),
});

/**
 * The length is 12,000 whatever the film, so positions within a clip run from 0 to 12,000. Parts
 * find the clip by `cid`, not by the film's name, which lets one film appear under several cids.
 */
const clip = (cid: string, film: string) => ({
  cid,
  type: 'video-generic',
  url: `{media}/films/${film}.mp4`,
  duration: 12_000,
});

/**
 * The duration defaults to the span, so 3000 to 9000 lasts 6000. A part that stands still has
 * equal start and end and would last 0, which is why such a part has to pass its duration itself.
 */
const part = (
  cid: string,
  assetId: string,
  startPos: number,
  endPos: number,
  duration = endPos - startPos,
) => ({
  cid,
  assetId,
  startPos,
  endPos,
  duration,
});

/**
 * A cut carries no total length, because `film` adds up the durations of its parts and writes the
 * sum after spreading the cut.
 */
interface Cut {
  readonly assets: readonly ReturnType<typeof clip>[];
  /**
   * Each `assetId` has to equal the cid of an entry in `assets`; the type does not check it.
   */
  readonly timeline: readonly ReturnType<typeof part>[];
  /**
   * May be left out: `film` sets an empty list first and spreads the cut over it.
   */
  readonly overlays?: readonly object[];
}

/** No film has been made of the cut: it is played part by part. */
const film = (name: string, content: string, drawing: string, cut: Cut): Page => ({
  type: 'video',
  name,
  content,
  video: [
    {
      type: 'generic',
      value: '',
      ratio: 1,
      coverImageUrl: `{media}/pictures/${drawing}.png`,
      videoMetaData: {
        overlays: [],
        ...cut,
        duration: cut.timeline.reduce((sum, { duration }) => sum + duration, 0),
      },
    },
  ],
});

/**
 * The single part runs from 0 to 12,000, the length that `clip` gives, so the two numbers must
 * change together.
 */
const uncut = (cid: string, name: string): Cut => ({
  assets: [clip(cid, name)],
  timeline: [part(`${cid}part`, cid, 0, 12_000)],
});

/**
 * The parts last 6000 + 3000 + 6000, which makes 15,000 in all. The second holds the lifting film
 * at position 6000 for 3000, and the overlay `cmayabreak` covers just that stretch, 6000 to 9000
 * of the whole cut. Part positions count within their clip, overlay positions within the cut, so a
 * change to the first part's length also moves the place where this overlay belongs.
 */
const fromPalletToBed = film(
  'From the pallet to the rose bed',
  'Lift with the legs, then cut above a bud.',
  'rose',
  {
    assets: [clip('cmayalift', 'lift-a-box'), clip('cmayaprune', 'prune-a-rose')],
    timeline: [
      part('cmayapart1', 'cmayalift', 0, 6000),
      part('cmayapart2', 'cmayalift', 6000, 6000, 3000),
      part('cmayapart3', 'cmayaprune', 3000, 9000),
    ],
    overlays: [
      {
        cid: 'cmayatext',
        startPos: 1000,
        endPos: 4000,
        content: { layoutModel: 'simple-top', value: 'First the pallet' },
      },
      {
        cid: 'cmayabreak',
        startPos: 6000,
        endPos: 9000,
        linkedTimelinePart: 'cmayapart2',
        content: { layoutModel: 'full-primary-color-box', value: 'Now for the roses' },
      },
    ],
  },
);

/**
 * `as const` keeps `type` as the literal 'simple'; without it the property would widen to any
 * string. The asterisk stands before the right answer.
 */
const question = {
  _id: sampleId('question', 460 * 64),
  type: 'simple',
  title: 'When do seedlings get their water?',
  choices: choices('*Before the shop opens', 'At noon', 'When they droop'),
} as const;

/** The first learner's own tips: one of each type that is online, waits, or was refused. */
export const ownTips: Addition = {
  tips: [
    own(460, 'validated', fromPalletToBed),
    own(461, 'validated', {
      ...note('Water before you open', 'Seedlings that are watered at eight still stand at six.', 'watering'),
      quizz: { questions: [question] },
    }),
    own(
      462,
      'pending',
      film('A box in three moves', 'Knees, grip, legs.', 'lifting', uncut('cmayabox', 'lift-a-box')),
    ),
    own(
      463,
      'pending',
      note('Keys go back on the hook', 'Who takes the shed key hangs a name tag in its place.', 'keys'),
    ),
    own(
      464,
      'refused',
      film(
        'Pruning in a hurry',
        'Ten bushes in ten minutes.',
        'secateurs',
        uncut('cmayahurry', 'prune-a-rose'),
      ),
    ),
    own(465, 'refused', note('Stack the paint five high', 'It saves a whole shelf.', 'paint')),
  ],
};
