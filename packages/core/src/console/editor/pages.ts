/*
 * Builds the edits to a single page of a lesson. An edit names the page by chapter and page
 * position and hands editPage a function that receives the page and returns the fields to change.
 * pageEdit wraps such a function so that its own arguments follow the position, while edits with
 * another argument order call editPage directly. Sound and package edits share the helpers
 * sounding and packaged, so separate calls add to the same stored entry.
 */
import { defer, type Observable, of } from 'rxjs';
import { newLocalId } from '../../common/clientId';
import type { ImageList } from '../../common/images';
import { type PageType, pageTypeOf, type SeriesField } from '../../lessons/content/pageTypes';
import type {
  ContentPageRecord,
  LessonRecord,
  NotionType,
  PageAudio,
  ScormContent,
  VideoType,
} from '../../lessons/records';
import type { EditorContent } from '../../recordTexts/records';
import type { Thunk } from '../../state/store';
import type { Maybe } from '../ids';
import { createBlankFlashCard, createBlankSlide } from './cards';
import { type Change, changeAt, type Fields, ifMade, removeAt, withFields } from './changes';
import { editPage } from './localLesson';

/** An operation on the page at a chapter's and a page's position, followed by its own arguments. */
const pageEdit =
  <Values extends readonly unknown[]>(changeOf: (...values: Values) => Change<ContentPageRecord>) =>
  (lesson: LessonRecord, chapter: number, page: Maybe<number>, ...values: Values) =>
    editPage(lesson, chapter, page, changeOf(...values));

/**
 * These are functions, so a page that needs a blank entry gets a newly made one instead of an
 * object shared with other pages.
 */
const BLANK_SERIES: { readonly [Field in SeriesField]: () => Pick<ContentPageRecord, Field> } = {
  flashCards: () => ({ flashCards: [createBlankFlashCard()] }),
  slideshow: () => ({ slideshow: [createBlankSlide()] }),
};

/** What changes in a page that becomes one of this type. */
function startOf({ series, text, plays }: PageType, page: ContentPageRecord): Fields<ContentPageRecord> {
  // A condition that fails spreads a falsy value, which adds no field, so the page keeps what it
  // has there. A page with two slides that becomes a slideshow keeps both, while one with
  // slideshow: [] gets a single blank slide. The video list is emptied for any type that does not
  // play video.
  return {
    ...(series && !page[series]?.length && BLANK_SERIES[series]()),
    ...(text === 'dropped' && { content: '', contentDraftRawContent: null }),
    ...(plays !== 'video' && { video: [] }),
  };
}

/**
 * The page keeps the _pid it has and gets a local one only when it has none. startOf sees the page
 * as it was before the change, which is how it knows whether cards or slides are already there.
 */
export const updateNotionType = (
  lesson: LessonRecord,
  chapter: number,
  page: Maybe<number>,
  type: NotionType,
) =>
  editPage(
    lesson,
    chapter,
    page,
    (before) => ({
      _pid: before._pid || newLocalId(),
      type,
      ...startOf(pageTypeOf({ type }), before),
    }),
    () => ({}),
  );

/**
 * Narrower than updateNotionType: it leaves text, video and _pid alone and fills in content for
 * flash cards only. A page with no cards gets one with an empty front and back, and existing cards
 * stay.
 */
export const updateLessonContentType = (
  lesson: LessonRecord,
  chapter: number,
  type: NotionType,
  page?: Maybe<number>,
) =>
  editPage(lesson, chapter, page, ({ flashCards }) =>
    type === 'flashCards' && !flashCards?.length
      ? { type, flashCards: [{ frontContent: { text: '' }, backContent: { text: '' } }] }
      : { type },
  );

/**
 * The outer function takes the new value and the inner one would take the page, which is not
 * needed here. The name goes in as typed, and prepareLesson trims it when the lesson is saved.
 */
export const updateNotionName = pageEdit((name: string) => () => ({ name }));

/**
 * Text and editor draft go into one change. Leaving out the second argument passes undefined for
 * the draft, not the draft the page had before.
 */
export const updateNotionContent = pageEdit(
  (content: string, contentDraftRawContent?: EditorContent) => () => ({ content, contentDraftRawContent }),
);

// A page has a picture or a film

export const upateNotionVideoUrl = (
  lesson: LessonRecord,
  chapter: number,
  value: Maybe<string>,
  page?: Maybe<number>,
  type?: VideoType,
  coverImageUrl?: string,
) =>
  editPage(lesson, chapter, page, () =>
    value ? { video: [{ type, value, coverImageUrl }], icons: undefined } : { video: [] },
  );

/**
 * The duration goes to the film at index 0. Its other metadata is spread first, so the new
 * duration wins: { duration: 30 } set to 45 becomes { duration: 45 }, with neighbouring metadata
 * kept.
 */
export const updateNotionVideoDuration = pageEdit(
  (duration: number) =>
    ({ video }) =>
      ifMade(
        'video',
        changeAt(video, 0, ({ videoMetaData }) => ({ videoMetaData: { ...videoMetaData, duration } })),
      ),
);

/**
 * Setting a picture takes the film away, just as setting a film address clears icons. Credits are
 * part of the same change, so a call without them passes undefined instead of keeping those of the
 * former picture.
 */
export const updateImageAndCredit = pageEdit((icons: ImageList, iconCredits?: string) => () => ({
  icons,
  iconCredits,
  video: undefined,
}));

/**
 * defer holds the edit back until someone subscribes, and a second subscription would dispatch it
 * again. The stream then emits one undefined and completes.
 */
export const removeChapterImage =
  (lesson: LessonRecord, chapter: number, page?: Maybe<number>): Thunk<Observable<undefined>> =>
  (dispatch) =>
    defer(() => {
      // Goes through updateImageAndCredit with an empty list and no credits, so credits and video
      // are set to undefined along with the picture.
      dispatch(updateImageAndCredit(lesson, chapter, page, []));
      return of(undefined);
    });

// Sound

const sounding =
  (fields: Fields<PageAudio>): Change<ContentPageRecord> =>
  ({ audio }) => ({
    audio: changeAt(
      audio,
      0,
      () => fields,
      () => ({}),
    ),
  });

/**
 * sounding addresses the entry at index 0, so the sound and the images from
 * updatePodcastCoverImage end up in the same audio entry.
 */
export const updateChapterContentAudio = pageEdit((value: string, duration?: number) =>
  sounding({ value, duration }),
);
export const updatePodcastCoverImage = pageEdit((coverImages: ImageList) => sounding({ coverImages }));
/**
 * Cover images live in the same entry as the sound, so removing that entry takes them away as
 * well.
 */
export const removeChapterContentAudio = pageEdit(
  () =>
    ({ audio }) =>
      ifMade('audio', removeAt(audio, 0)),
);

// Web pages and packages

export const updateChapterContentUrl = pageEdit(
  (webContentUrl: string, isSecure: boolean = false, xframeOptionsAllowed: boolean = true) =>
    ({ webContentMetadata }) => ({
      webContentUrl,
      webContentMetadata: { ...webContentMetadata, isSecure, xframeOptionsAllowed },
    }),
);

/**
 * Starts from an empty object when the page has no package yet, so callers pass just the fields
 * they set and can run in any order.
 */
const packaged =
  (fields: Fields<ScormContent>): Change<ContentPageRecord> =>
  ({ scormContent }) => ({ scormContent: withFields(scormContent ?? {}, fields) });

/**
 * Without a type the package is stored as 'package', so an upload needs to pass the file alone.
 */
export const updateScormContent = pageEdit((file: ScormContent['file'], type: string = 'package') =>
  packaged({ file, type }),
);

/**
 * The start page arrives as scoHtmlHref but is stored as indexName. The url is written twice, on
 * the package itself and inside file, and the two have to stay equal.
 */
export const updateScormInfos = pageEdit(
  ({ scoHtmlHref, launchUrl }: { readonly scoHtmlHref?: string; readonly launchUrl?: string }, url: string) =>
    packaged({ indexName: scoHtmlHref, file: { url }, url, launchUrl }),
);

export const showControlsInScormModule = pageEdit((showControls: boolean) => packaged({ showControls }));

/**
 * Named arguments for updateScormUserAgent, where notionIndex is the chapter's position and
 * contentPageIndex the page's.
 */
interface UserAgentEdit {
  readonly lesson: LessonRecord;
  readonly notionIndex: number;
  readonly contentPageIndex?: Maybe<number>;
  readonly useragent: string;
  /**
   * Limited to the keys that ScormContent declares for useragents, so a platform the record does
   * not know fails to compile.
   */
  readonly platform: keyof NonNullable<ScormContent['useragents']>;
}

/**
 * The page is read inside the edit because the agents already stored must be spread before the new
 * one. Setting one platform therefore leaves the strings of the others in place.
 */
export const updateScormUserAgent = ({
  lesson,
  notionIndex,
  contentPageIndex,
  useragent,
  platform,
}: UserAgentEdit) =>
  editPage(lesson, notionIndex, contentPageIndex, (page) =>
    packaged({ useragents: { ...page.scormContent?.useragents, [platform]: useragent } })(page),
  );
