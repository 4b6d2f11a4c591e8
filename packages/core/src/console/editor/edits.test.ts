/*
 * Checks the local edits of settings, chapters, pages and cards against one shared lesson. The
 * edits are built as thunks while the tests are collected; `outcomeOf` then gives the lesson that
 * each one leads to, or undefined when nothing was stored. The first tables compare only the
 * fields that matter, while the tests of the chapter's own page compare whole chapters, since
 * there a field left behind is the mistake to catch. The last table holds edits that address
 * something absent.
 */
import { describe, expect, test } from 'vitest';
import type { LessonRecord } from '../../lessons/records';
import type { Thunk } from '../../state/store';
import * as cards from './cards';
import * as chapters from './chapters';
import * as order from './pageOrder';
import * as pages from './pages';
import * as settings from './settings';
import { frozen, outcomeOf } from './testing';

const picture = [{ type: 'original', url: 'roses.jpg' }] as const;
const translated = [{ lang: 'fr', value: 'Bonjour' }];
/**
 * Matches ids made on this device, whose changing part can't be known beforehand.
 */
const localId = expect.stringContaining('local-');

/**
 * Three pages in all: the chapter itself is page 0, a podcast, and `g1` and `g2` are pages 1 and
 * 2. Its `_pid`, sound and translated name show what has to travel with page 0.
 */
const first = {
  _id: 'c1',
  _pid: 'p0',
  mainTitle: 'Roses',
  type: 'podcast',
  name: 'Listen',
  name_i18n: translated,
  audio: [{ value: 'talk.mp3' }],
  contentPages: [
    { _id: 'g1', _pid: 'p1', type: 'flashCards', flashCards: [{ frontContent: { text: 'Front' } }] },
    { _id: 'g2', type: 'slideshow', slideshow: [{ value: 'One', icons: picture }, { value: 'Two' }] },
  ],
} as const;
/**
 * Has no further pages, so removing its page 0 leaves nothing to move up. It has both a picture
 * and a film, so that setting one can be seen to drop the other.
 */
const second = {
  _id: 'c2',
  type: 'video',
  icons: picture,
  video: [{ value: 'film.mp4' }],
  quizz: { questions: [{ _id: 'q1' }] },
} as const;
/**
 * Every case starts from this same object, so no case may count on what another one did.
 */
const lesson = frozen<LessonRecord>({
  _id: 'l',
  status: 'draft',
  barcodes: [
    { barCodeType: 'qr', value: 'q' },
    { barCodeType: 'barcode', value: 'old' },
  ],
  _trackOrganization: [{ _trackId: 'garden', rank: 3 }],
  chapters: [first, second],
});

/**
 * `expected` may be partial, as it goes to `toMatchObject`.
 */
type Case = readonly [name: string, edit: Thunk<unknown>, expected: object];

test.each<Case>([
  ['a touched draft is saved', settings.updateLessonTitle(lesson, 'New'), { title: 'New', status: 'saved' }],
  [
    'bar codes leave codes of other kinds',
    settings.updateLessonBarCodes(lesson, [{ barCodeType: 'barcode', value: 'new' }]),
    { barcodes: [{ value: 'q' }, { value: 'new' }] },
  ],
  [
    'a section keeps the rank in its track',
    settings.updateLessonSubTrack(lesson, { _id: 'garden' }, { _id: 'spring' }),
    { _accessingTrackIds: ['garden'], _trackOrganization: [{ _subTrackId: 'spring', rank: 3 }] },
  ],
  [
    'a section of another track is added',
    settings.updateLessonSubTrack(lesson, { _id: 'till' }, { _id: 'cash' }),
    { _trackOrganization: [{ _trackId: 'garden' }, { _trackId: 'till', _subTrackId: 'cash' }] },
  ],
  ['a chapter moves', chapters.moveNotion(lesson, second, first), { chapters: [second, first] }],
  [
    'a copy gets ids of its own',
    chapters.forkNotion(lesson, 0, second),
    { chapters: [{ _id: localId, quizz: { questions: [{ _id: localId }] } }, second] },
  ],
])('%s', (_, edit, expected) => {
  // Fields that `expected` leaves out are not compared, but arrays must have the same length. An
  // empty object in a list therefore says only that an item stands there.
  expect(outcomeOf(edit)).toMatchObject(expected);
});

// Positions are those of the editor: page 0 is the chapter and page 2 is `contentPages[1]`. Moving
// page 2 to 1 thus puts `g2` before `g1`.
test.each<Case>([
  [
    'cards begin with a blank one',
    pages.updateNotionType(lesson, 0, 2, 'scratch-card'),
    { contentPages: [{}, { _pid: localId, flashCards: [{ frontContent: { text: '' } }] }] },
  ],
  [
    'the back of a card is written',
    cards.updateBackFlashCard(lesson, 0, 1, 0, 'Back'),
    {
      contentPages: [
        { flashCards: [{ frontContent: { text: 'Front' }, backContent: { text: 'Back' } }] },
        {},
      ],
    },
  ],
  [
    'a later slide is removed',
    cards.removeSlide(lesson, 0, 2, 1),
    { contentPages: [{}, { slideshow: [{ value: 'One' }] }] },
  ],
  [
    'a cover keeps the sound',
    pages.updatePodcastCoverImage(lesson, 0, 0, picture),
    { audio: [{ value: 'talk.mp3', coverImages: picture }] },
  ],
  [
    'later pages make room',
    order.moveContentPage(lesson, 0, 2, 1),
    { contentPages: [{ _id: 'g2' }, { _id: 'g1' }] },
  ],
])('on a page: %s, and other chapters stay the same objects', (_, edit, expected) => {
  const [edited, other] = outcomeOf(edit)?.chapters ?? [];
  expect(edited).toMatchObject(expected);
  // Compares by identity, not by content: an edit that copied the untouched chapter would fail
  // here even with equal fields.
  expect(other).toBe(second);
});

// The key itself has to be gone, as `toHaveProperty` also finds a key whose value is undefined.
test('a page has a picture or a film, and the first slide only loses its picture', () => {
  expect(outcomeOf(pages.updateImageAndCredit(lesson, 1, 0, picture))?.chapters?.[1]).not.toHaveProperty(
    'video',
  );
  expect(outcomeOf(pages.upateNotionVideoUrl(lesson, 1, 'other.mp4'))?.chapters?.[1]).not.toHaveProperty(
    'icons',
  );
  // Removing slide 0 keeps both slides and their texts. Removing slide 1, in the table above, does
  // shorten the list.
  expect(outcomeOf(cards.removeSlide(lesson, 0, 2, 0))?.chapters?.[0]?.contentPages?.[1]?.slideshow).toEqual([
    { value: 'One' },
    { value: 'Two' },
  ]);
});

describe('the chapter’s own page', () => {
  // The page's `_id` is left out because the chapter keeps `c1` whichever page it shows; the
  // page's `_pid` does move into the chapter.
  const { _id, ...cardsPage } = first.contentPages[0];
  const showingCards = { _id: 'c1', mainTitle: 'Roses', ...cardsPage };

  test('takes its sound and translations along when it moves', () => {
    // The former page 0 gets a new `_pid` and no `_id`, and takes the place in the list that `g1`
    // had. `mainTitle` belongs to the chapter and stays.
    expect(outcomeOf(order.moveContentPage(lesson, 0, 0, 1))?.chapters?.[0]).toEqual({
      ...showingCards,
      contentPages: [
        { _pid: localId, type: 'podcast', name: 'Listen', name_i18n: translated, audio: first.audio },
        first.contentPages[1],
      ],
    });
  });

  test('leaves nothing behind when the next one takes its place', () => {
    // `toEqual` compares the whole chapter, so a sound or a translated name left over from the
    // podcast would show up here.
    expect(outcomeOf(order.removeContentPage(lesson, 0, 0))?.chapters?.[0]).toEqual({
      ...showingCards,
      contentPages: [first.contentPages[1]],
    });
  });

  test('is emptied when it is the only one', () => {
    // The film goes and the type becomes null, but the picture stays: `icons` moves with a page,
    // yet isn't cleared with the last one. The quiz belongs to the chapter and stays too.
    expect(outcomeOf(order.removeContentPage(lesson, 1, 0))?.chapters?.[1]).toEqual({
      _id: 'c2',
      type: null,
      icons: picture,
      quizz: second.quizz,
    });
  });
});

// Covers positions below zero, positions just behind the end and ids that no chapter has. The
// lesson has two chapters, so 2 is the first position that is missing.
test.each<[string, Thunk<unknown>]>([
  ['chapter -1', chapters.updateNotionMainTitle(lesson, -1, 'x')],
  ['a chapter behind the last', chapters.removeNotion(lesson, 2)],
  ['an unknown chapter id', chapters.updateNotionValidationThreshold(lesson, 'gone', 0.5)],
  ['a move to an unknown chapter', chapters.moveNotion(lesson, first, { _id: 'gone' })],
  ['a page behind the last', pages.updateNotionName(lesson, 0, 3, 'x')],
  ['a move to a missing page', order.moveContentPage(lesson, 0, 0, 3)],
  ['card -1', cards.removeFlashCard(lesson, 0, 1, -1)],
  ['a slide behind the last', cards.updateSlide(lesson, 0, 2, 2, 'x')],
])('%s changes nothing', (_, edit) => {
  // Undefined means that no new version was stored at all, which is more than storing an equal
  // one.
  expect(outcomeOf(edit)).toBeUndefined();
});
