/*
 * Gives page views the single values that they show: texts, pictures, slides, cards, videos,
 * sounds and the browser to announce to a package. Each reader accepts a missing page. Most turn a
 * missing value into null, so callers have one empty value to test for. Videos are chosen by type
 * through one shared search, and the libcast address also gets the access token.
 */
import type { ImageType } from '../../common/images';
import { imageUrl } from '../../common/images';
import { memo } from '../../common/memo';
import { withLogin } from '../../session/loginAddress';
import type { ChapterRecord, ContentPageRecord, LessonRecord, Slide, VideoType } from '../records';
import { chaptersOf } from './pages';

// What the page views read of a page. Only the lists of chapters are remembered: the rest costs less than a cache would.

type MaybePage = ContentPageRecord | null | undefined;
type WithChapters = Pick<LessonRecord, 'chapters'>;

/**
 * One shared array, so a page without slides gives the same value on each call.
 */
const NO_SLIDES: readonly Slide[] = [];

/**
 * Null stands for a missing list of lessons; an empty list gives an empty array.
 */
export const getLessonsNotions = memo(
  (lessons: readonly WithChapters[] | null | undefined): readonly ChapterRecord[] | null =>
    lessons?.flatMap(chaptersOf) ?? null,
);

export const getLessonNotion = (lesson: WithChapters | null | undefined): readonly ChapterRecord[] | null =>
  lesson ? chaptersOf(lesson) : null;

export const getNotionName = (page: MaybePage) => page?.name ?? null;
export const getNotionContent = (page: MaybePage) => page?.content ?? null;
export const getNotionType = (page: MaybePage) => page?.type ?? null;
export const getNotionScormIndexName = (page: MaybePage) => page?.scormContent?.indexName ?? null;

/**
 * The wanted size is tried first, then the fallback. Passing the same size twice therefore turns
 * the fallback off.
 */
export const getNotionImage = (
  page: MaybePage,
  type: ImageType = 'mobile',
  fallbackType: ImageType = 'original',
): string | null => imageUrl(page?.icons, type) ?? imageUrl(page?.icons, fallbackType) ?? null;

/**
 * Null means no page, an empty list means a page without slides.
 */
export const getNotionSlideshow = (page: MaybePage): readonly Slide[] | null =>
  page ? (page.slideshow ?? NO_SLIDES) : null;

/** No other size stands in for a missing one. */
export const getNotionSlideImage = (
  page: MaybePage,
  index: number,
  type: ImageType = 'site',
): string | null => imageUrl(page?.slideshow?.[index]?.icons, type) ?? null;

export const getNotionFlashCards = (page: MaybePage) => page?.flashCards ?? null;
export const getNotionFirstFlashCards = (page: MaybePage) => page?.flashCards?.[0] ?? null;

export const getNotionVideos = (page: MaybePage) => page?.video ?? null;
export const getNotionFirstVideo = (page: MaybePage) => page?.video?.[0] ?? null;
export const getNotionVideoRatio = (page: MaybePage) => getNotionFirstVideo(page)?.ratio ?? null;

/**
 * Takes the first video of the type and looks no further: if that one has no value, the result is
 * null even when a later one has.
 */
const videoOfType = (type: VideoType) => (page: MaybePage) =>
  page?.video?.find((video) => video.type === type)?.value ?? null;

export const getNotionYoutubeVideoId = videoOfType('youtube');
export const getNotionVimeoVideoId = videoOfType('vimeo');
export const getNotionVideoUrl = videoOfType('generic');

export function getNotionLibcastUrl(page: MaybePage, accessToken: string | null | undefined): string | null {
  const url = videoOfType('libcast')(page);
  // Without an address the null goes straight back, and no token is added.
  return url && withLogin(url, { access_token: accessToken });
}

export const getNotionAudioUrl = (page: MaybePage) => page?.audio?.[0]?.value ?? null;

/** In milliseconds. */
export const getNotionAudioDuration = (page: MaybePage) => page?.audio?.[0]?.duration ?? null;

// Packages may compare these letter by letter: the odd parenthesis and the final blank belong to them.
export const DESKTOP_AGENT =
  'Mozilla/5.0 (Macintosh; Intel Mac OS X 10_14_6) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/77.0.3865.90 Safari/537.36';
/**
 * The keys are lower case and are compared exactly, so IOS finds nothing here.
 */
const PHONE_AGENTS = new Map([
  [
    'ios',
    'Mozilla/5.0 (iPhone; CPU iPhone OS 11_4 like Mac OS X) AppleWebKit(605.1.15 (KHTML, like Gecko) Mobile/15F79',
  ],
  [
    'android',
    'Mozilla/5.0 (Linux; Android 7.0; SM-A510F Build/NRD90M; wv) AppleWebKit/537.36 (KHTML, like Gecko) Version/4.0 Chrome/84.0.4147.105 Mobile Safari/537.36 ',
  ],
]);

/** Which browser a package is told that it runs in: the page's own choice for this platform, else ours. */
export function getScormUserAgent(page: MaybePage, platform: unknown = 'android'): string {
  // The default of android stands in for undefined alone. A null platform, or any other value that
  // is not a string, ends here with the desktop agent.
  if (!page || typeof platform !== 'string') return DESKTOP_AGENT;
  // A Map holds just the page's own entries, so a platform named like an inherited property, such
  // as constructor, finds nothing.
  const chosen = new Map(Object.entries(page.scormContent?.useragents ?? {}));
  return chosen.get(platform.toLowerCase()) ?? PHONE_AGENTS.get(platform) ?? DESKTOP_AGENT;
}
