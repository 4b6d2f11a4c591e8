/*
 * Builds twelve video tips, each of them a plain one from `videoTip` with some fields laid over
 * it. `tip` takes an index, a sketch and the optional differences; the index decides ids and age,
 * so it may be used once only. Indexes 0 to 6 go to the single tips and those from 7 on to the
 * list about the garden. Five are also exported by themselves, and are the same objects as in the
 * list.
 */
import { cutTogether, filmUrl, overlays } from '../films';
import { sampleId } from '../ids';
import { choices, trueOrFalse } from '../lessons/make';
import { ivo, ruth, theo } from '../people';
import type { Addition, Question, Tip } from '../types';
import { type Sketch, videoTip } from './videoTips';

/**
 * One entry of the tip's video list. The list is optional, so undefined has to be taken off before
 * it can be indexed.
 */
type Video = NonNullable<Tip['notion']['video']>[number];

interface More {
  readonly content?: string;
  /**
   * Comes without an id, because `tip` makes one from its own number.
   */
  readonly question?: Omit<Question, '_id'>;
  /**
   * Laid over the film one level deep: a given `videoMetaData` replaces the plain one whole, with
   * its assets and timeline.
   */
  readonly video?: Partial<Video>;
  /**
   * Replaces the sketch's category. An empty list counts as given and leaves the tip without any,
   * since the fallback applies just when the field is missing.
   */
  readonly categories?: readonly number[];
}

/** Older than those that the home shows. */
function tip(index: number, sketch: Sketch, { content, question, video, categories }: More = {}): Tip {
  // A range of its own, well away from the numbers of the other tips. The chapter id adds 1000 to
  // it, so index 0 leads to 46,000.
  const number = 45_000 + index;
  // The seven sketches of the home use the indexes 0 to 6, so counting goes on at 7. The first tip
  // here is 2 + 3 × 7 = 23 days old, the oldest of those 20.
  const plain = videoTip(sketch, 7 + index, number);
  const quizz = question && { questions: [{ ...question, _id: sampleId('question', number) }] };
  // The plain tip is spread first so that the later fields win. Each film is copied before the
  // changes are laid over it.
  return {
    ...plain,
    _categoryIds: categories?.map((category) => sampleId('category', category)) ?? plain._categoryIds,
    notion: {
      ...plain.notion,
      content,
      quizz,
      video: plain.notion.video?.map((film) => ({ ...film, ...video })),
    },
  };
}

/**
 * The metadata has to bring its own duration, as the 12,000 of the plain tip belongs to other
 * films.
 */
export const quizzedTip = tip(0, ['The morning round', 'shop', 'round-the-shop', 3, ruth], {
  content: 'Five stops before the doors open.',
  video: {
    videoMetaData: {
      duration: 35_900,
      overlays: overlays(
        [0, 4, 'box-with-bars', 'Come in by the front, as customers do'],
        [4, 9, 'simple-top', 'Keys, then lamps'],
        [10, 15, 'left-with-box', 'Count the till'],
        [16, 24, 'gradient-bottom', 'Nothing stays on the floor'],
        [25, 33, 'surrounded-text', 'Water the plants last'],
      ),
    },
  },
  question: {
    type: 'simple',
    title: 'What comes last on the round?',
    choices: choices('The till', '*The plants', 'The lamps'),
    explanation: 'So the floor is dry wherever you still have to walk.',
  },
});

/**
 * An upright film: both the 16 to 9 shape and the duration of the plain tip would be wrong for it.
 */
export const trueOrFalseTip = tip(1, ['Seedlings', 'seedling', 'water-seedlings', 5, theo], {
  video: { ratio: 9 / 16, videoMetaData: { duration: 5950 } },
  question: { type: 'truefalse', title: 'Seedlings are watered from below.', choices: trueOrFalse(true) },
});

export const tipWithoutQuestion = tip(2, ['Wet soil?', 'watering', 'water-seedlings', 5, theo], {
  video: { ratio: 9 / 16, videoMetaData: { duration: 5950 } },
});

/**
 * `value` must be written out as undefined. If the key were missing, the address of the plain clip
 * would stay, although this tip is described by its parts.
 */
export const tipOfParts = tip(3, ['Two jobs', 'delivery', 'lift-a-box', 2, ivo], {
  video: {
    value: undefined,
    videoMetaData: cutTogether(
      [
        { film: 'lift-a-box', from: 4, to: 7 },
        { film: 'lift-a-box', at: 7, hold: 2, insert: 'And after lunch …' },
        { film: 'prune-a-rose', from: 4, to: 6 },
      ],
      overlays([0, 3, 'simple-top', 'In the morning']),
    ),
  },
});

/**
 * Just the address is altered; the cover still comes from the sketch, so the tip has a picture but
 * no film to play.
 */
export const tipWithoutFile = tip(4, ['A film that was lost', 'keys', 'lift-a-box', 2, ivo], {
  content: 'Its file is no longer on the server.',
  video: { value: `${filmUrl('lift-a-box')}.lost`, videoMetaData: { duration: 12_000 } },
});

const tipWithoutCategory = tip(5, ['Say hello first', 'apron', 'lift-a-box', 3, ruth], {
  categories: [],
});

/**
 * These take the indexes from 7 up, which makes their numbers 45,007 to 45,011. Another single tip
 * needs an index beyond them, or this block has to move.
 */
const inTheGarden: readonly Sketch[] = [
  ['Lift compost bags from the knees', 'compost', 'lift-a-box', 5, ruth],
  ['Green, brown, green: the layers', 'compost-layers', 'prune-a-rose', 5, theo],
  ['Roses in their first spring', 'rose', 'prune-a-rose', 6, theo],
  ['Which secateurs for a hedge?', 'secateurs', 'prune-a-rose', 6, ivo],
  ['Stack the potting soil low', 'storage-room', 'lift-a-box', 5, ruth],
];

/** With those of the home, more in the garden than a row of the catalogue shows. */
export const tipsToWatch: Addition = {
  tips: [
    quizzedTip,
    trueOrFalseTip,
    tipWithoutQuestion,
    tipOfParts,
    tipWithoutFile,
    tipWithoutCategory,
    tip(6, ['Gloves for thorns', 'helmet', 'prune-a-rose', 6, theo], { categories: [6, 4] }),
    ...inTheGarden.map((sketch, index) => tip(7 + index, sketch)),
  ],
};
