/*
 * Edits the flash cards and slides of a lesson page. Each edit goes through `editPage` with a
 * callback that takes the page's current list and returns the fields to change, or nothing where
 * the addressed card or slide does not exist. `sideEdit` and `slideEdit` produce the edits that
 * differ only in the fields they set.
 */
import { newLocalId } from '../../common/clientId';
import type { ImageList } from '../../common/images';
import type { FlashCard, FlashCardSide, LessonRecord, Slide } from '../../lessons/records';
import type { EditorContent } from '../../recordTexts/records';
import type { Maybe } from '../ids';
import { append, changeAt, type Fields, ifMade, removeAt, withFields } from './changes';
import { editPage } from './localLesson';

// Flash cards

const blankSide = (): FlashCardSide => ({
  text: '',
  contentDraftRawContent: {},
  contentDraftRawContent_i18n: [],
});

/**
 * Each side comes from its own call, so the two never share their content object or list.
 */
export const createBlankFlashCard = (): FlashCard => ({
  frontContent: blankSide(),
  backContent: blankSide(),
});

/**
 * A page without cards starts a new list, since `append` treats a missing list as empty.
 */
export const addAFlashCard = (lesson: LessonRecord, chapter: number, page: Maybe<number>) =>
  editPage(lesson, chapter, page, ({ flashCards }) => ({
    flashCards: append(flashCards, createBlankFlashCard()),
  }));

export const removeFlashCard = (lesson: LessonRecord, chapter: number, page: Maybe<number>, card: number) =>
  editPage(lesson, chapter, page, ({ flashCards }) => ifMade('flashCards', removeAt(flashCards, card)));

/**
 * Makes an edit for one side of a card. Arguments after the card index go to `fieldsOf`, and its
 * fields are laid over that side, or over an empty one if it is missing; the other side stays as
 * it is.
 */
const sideEdit =
  <Values extends readonly unknown[]>(
    side: keyof FlashCard,
    fieldsOf: (...values: Values) => Fields<FlashCardSide>,
  ) =>
  (lesson: LessonRecord, chapter: number, page: Maybe<number>, card: number, ...values: Values) =>
    editPage(lesson, chapter, page, ({ flashCards }) =>
      ifMade(
        'flashCards',
        changeAt(flashCards, card, (sides) => ({
          [side]: withFields(sides[side] ?? {}, fieldsOf(...values)),
        })),
      ),
    );

/**
 * Without the second argument `contentDraftRawContent` is still named, with undefined as its
 * value, and `withFields` then deletes it. Writing only "Hi" therefore drops the earlier draft
 * content instead of leaving it beside a new text.
 */
const writing = (text: string, contentDraftRawContent?: EditorContent) => ({ text, contentDraftRawContent });
const picturing = (images: ImageList) => ({ images });
/**
 * Undefined removes the field; an empty object here would leave the picture in place.
 */
const noPicture = () => ({ images: undefined });

export const updateFrontFlashCard = sideEdit('frontContent', writing);
export const updateBackFlashCard = sideEdit('backContent', writing);
export const updateFrontFlashCardImageAndCredit = sideEdit('frontContent', picturing);
export const updateBackFlashCardImageAndCredit = sideEdit('backContent', picturing);
export const removeFrontFlashCardImage = sideEdit('frontContent', noPicture);
export const removeBackFlashCardImage = sideEdit('backContent', noPicture);

// Slides

export const createBlankSlide = (): Slide => ({ value: '', _id: newLocalId() });

export const addASlide = (lesson: LessonRecord, chapter: number, page: Maybe<number>) =>
  editPage(lesson, chapter, page, ({ slideshow }) => ({ slideshow: append(slideshow, createBlankSlide()) }));

/**
 * The slide counterpart of `sideEdit`: the fields are laid over the slide itself, so its `_id` and
 * whatever else is not named survive.
 */
const slideEdit =
  <Values extends readonly unknown[]>(fieldsOf: (...values: Values) => Fields<Slide>) =>
  (lesson: LessonRecord, chapter: number, page: Maybe<number>, slide: number, ...values: Values) =>
    editPage(lesson, chapter, page, ({ slideshow }) =>
      ifMade(
        'slideshow',
        changeAt(slideshow, slide, () => fieldsOf(...values)),
      ),
    );

export const updateSlide = slideEdit((value: string) => ({ value }));
export const updateSlideImageAndCredit = slideEdit((icons: ImageList) => ({ icons }));
export const removeSlideImage = slideEdit(() => ({ icons: undefined }));

/** The first slide only loses its picture. */
export const removeSlide = (lesson: LessonRecord, chapter: number, page: Maybe<number>, slide: number) =>
  slide === 0
    ? removeSlideImage(lesson, chapter, page, slide)
    : editPage(lesson, chapter, page, ({ slideshow }) => ifMade('slideshow', removeAt(slideshow, slide)));

/**
 * Replaces the whole list with the given one, without comparing the two. The slide argument is
 * accepted but not used.
 */
export const orderSlideshowImage = (
  lesson: LessonRecord,
  chapter: number,
  page: Maybe<number>,
  _slide: unknown,
  slideshow: readonly Slide[],
) => editPage(lesson, chapter, page, () => ({ slideshow }));
