/*
 * Finds the address of the picture that stands for a lesson, a chapter, a page or one side of a
 * flash card, in the image type the caller asks for. Icons of chapters and pages go through one
 * shared lookup that can try a second type. Lists of pages use getChapterPreview, which tries the
 * page's own pictures first and then, led by the page type, its first slide or the first card with
 * pictures. Null and undefined both mean that there is no picture, and the readers differ in which
 * of them they give.
 */
import type { ImageList, ImageType } from '../../common/images';
import { getImageUrlWithType, imageUrl } from '../../common/images';
import type { ChapterRecord, ContentPageRecord, FlashCard, LessonRecord } from '../records';
import { getPage } from './pages';
import { pageTypeOf, type SeriesField } from './pageTypes';

type MaybeLesson = Pick<LessonRecord, 'chapters'> | null | undefined;
type MaybePage = ContentPageRecord | null | undefined;

/**
 * One shared list, so that a chapter without pictures gives the same object at each call and a
 * comparison by identity sees no change.
 */
const NO_IMAGES: ImageList = [];

/**
 * The second type is tried only if the caller names one and the first lookup gives null or
 * undefined.
 */
const urlWithFallback = (
  images: ImageList | undefined,
  type: ImageType | undefined,
  fallbackType: ImageType | undefined,
): string | undefined => imageUrl(images, type) ?? (fallbackType && imageUrl(images, fallbackType));

export const getLessonImage = (
  lesson: Pick<LessonRecord, 'images'> | null | undefined,
  type: ImageType = 'site',
): string | null => getImageUrlWithType(lesson?.images, type, 'site');

export const getNotionImages = (lesson: MaybeLesson, chapterIndex: number): ImageList =>
  lesson?.chapters?.[chapterIndex]?.iconsPreview ?? NO_IMAGES;

export const getNotionMainImage = (
  lesson: MaybeLesson,
  chapterIndex: number,
  type?: ImageType,
  fallbackType?: ImageType,
): string | undefined => urlWithFallback(getNotionImages(lesson, chapterIndex), type, fallbackType);

/** Null when the lesson has no chapters. */
export const getChapterIcon = (
  lesson: MaybeLesson,
  chapterIndex: number,
  type: ImageType = 'mobile',
  fallbackType?: ImageType,
): string | null | undefined =>
  lesson?.chapters?.length ? urlWithFallback(lesson.chapters[chapterIndex]?.icons, type, fallbackType) : null;

/** What stands for a lesson in lists: its own picture, else that of its first chapter. */
export const getLessonPicture = (
  lesson: Pick<LessonRecord, 'images' | 'chapters'> | null | undefined,
  type: ImageType,
): string | null | undefined => getLessonImage(lesson, type) || getChapterIcon(lesson, 0, type);

/** Not cached: the lookup costs less than a cache would. */
export const memoGetChapterIcon = getChapterIcon;

/**
 * Page index 0 or none reads the chapter's own icons, 1 those of its first content page. The
 * second argument is ignored but holds its place, so callers must still pass something before the
 * page index.
 */
export const getChapterPageIcon = (
  chapter: ChapterRecord | null | undefined,
  _unused: unknown,
  pageIndex?: number,
  type: ImageType = 'mobile',
  fallbackType?: ImageType,
): string | undefined => urlWithFallback(getPage(chapter, pageIndex)?.icons, type, fallbackType);

const urlOrOriginal = (images: ImageList | undefined, type: ImageType): string | null =>
  urlWithFallback(images, type, 'original') ?? null;

export const getStandardPreview = (page: MaybePage, type: ImageType): string | null =>
  urlOrOriginal(page?.icons, type);

/**
 * Looks at the first slide alone: if that has no picture, later slides are not tried.
 */
export const getSlideShowPreview = (page: MaybePage, type: ImageType): string | null =>
  urlOrOriginal(page?.slideshow?.[0]?.icons, type);

/** The pictures of the first card that has some, those of its front before those of its back. */
export function firstImage(cards: readonly FlashCard[] | null | undefined): ImageList | undefined {
  for (const { frontContent, backContent } of cards ?? []) {
    // An empty list on the front counts as none, so the back of the same card comes before the
    // next card.
    if (frontContent?.images?.length) return frontContent.images;
    if (backContent?.images?.length) return backContent.images;
  }
  return undefined;
}

/**
 * There is no fallback to 'original' here: if the first card with pictures lacks the type, the
 * result is null even when a later card has it.
 */
export const getFlashCardsPreview = (page: MaybePage, type: ImageType): string | null =>
  imageUrl(firstImage(page?.flashCards), type) ?? null;

/**
 * Typed by SeriesField, so a new field does not compile until it has a reader here.
 */
const SERIES_PREVIEWS: { readonly [Field in SeriesField]: typeof getFlashCardsPreview } = {
  flashCards: getFlashCardsPreview,
  slideshow: getSlideShowPreview,
};

/** The picture that stands for a page in lists. */
export function getChapterPreview(page: MaybePage, type: ImageType = 'mobile'): string | null {
  if (!page) return null;
  // The list is chosen for not being empty, not for holding a match: if iconsPreview has pictures
  // but neither the type nor 'original', page.icons is passed over and the series comes next.
  const own = urlOrOriginal(page.iconsPreview?.length ? page.iconsPreview : page.icons, type);
  if (own) return own;
  const { series } = pageTypeOf(page);
  // A type without a series ends with null. A scratch card has flashCards as its series and so
  // shows a picture of its cards.
  return series && SERIES_PREVIEWS[series](page, type);
}

/** Not cached: the lookup costs less than a cache would. */
export const memoGetChapterPreview = getChapterPreview;

/** Null without pictures, nothing when none is of the type. */
const sideImage = (images: ImageList | undefined, type: ImageType): string | null | undefined =>
  images?.length ? imageUrl(images, type) : null;

export const getFlashCardFrontImage = (
  card: FlashCard | null | undefined,
  type: ImageType = 'site',
): string | null | undefined => sideImage(card?.frontContent?.images, type);

export const getFlashCardBackImage = (
  card: FlashCard | null | undefined,
  type: ImageType = 'site',
): string | null | undefined => sideImage(card?.backContent?.images, type);

/** Null without a back side. */
export const getFlashCardBackText = (card: FlashCard | null | undefined): string | null | undefined =>
  card?.backContent ? card.backContent.text : null;
