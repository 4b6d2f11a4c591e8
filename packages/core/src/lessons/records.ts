import type { CategoryRecord } from '../categories/records';
import type { Collection } from '../common/collection';
import type { ImageList } from '../common/images';
import type { QuizRecord } from '../quizzes/records';
import type { EditorContent, I18nValueList, Translated } from '../recordTexts/records';
import type { TipVideoMetaData } from '../tips/records';
import type { LessonStatus, LessonType } from './vocabulary';

/** The page types that learners' page views show. */
export const CONTENT_PAGE_TYPES = {
  STANDARD: 'standard',
  FLASHCARDS: 'flashCards',
  INFOGRAPHIE: 'infographie',
  SCRATCH_CARD: 'scratch-card',
  PODCAST: 'podcast',
  VIDEO: 'video',
  SCORM_OFFLINE: 'scorm-offline',
  WEB_CONTENT: 'web-content',
  SLIDESHOW: 'slideshow',
  EXTERNAL_WBT: 'external-wbt',
} as const;
export type ContentPageType = (typeof CONTENT_PAGE_TYPES)[keyof typeof CONTENT_PAGE_TYPES];

// Two names are spelt in another way in either table.
const { FLASHCARDS, SLIDESHOW, ...SPELT_ALIKE } = CONTENT_PAGE_TYPES;

/** Every type that a page may carry. What the app knows of each stands in `content/pageTypes`. */
export const NOTION_TYPES = {
  ...SPELT_ALIKE,
  FLASH_CARDS: FLASHCARDS,
  SLIDE_SHOW: SLIDESHOW,
  VIDEO_TIP: 'video-tip',
  SCORM: 'scorm',
  SCORM_MULTI_SCO_CHAPTER: 'scorm-multi-sco-chapter',
  EXTERNAL_CROSSKN: 'external-crossknowledge',
  NEWS: 'news',
} as const;
export type NotionType = (typeof NOTION_TYPES)[keyof typeof NOTION_TYPES];

export interface FlashCardSide
  extends Translated<{
    readonly text?: string;
    readonly images?: ImageList;
    readonly contentDraftRawContent?: EditorContent;
  }> {}

export interface FlashCard {
  readonly frontContent?: FlashCardSide;
  readonly backContent?: FlashCardSide;
}

export interface Slide extends Translated<{ readonly value?: string; readonly icons?: ImageList }> {
  readonly _id?: string;
}

export type VideoType = 'youtube' | 'vimeo' | 'generic' | 'libcast';

export interface PageVideo {
  readonly type?: VideoType;
  /** The video's id at its host, or its address. */
  readonly value?: string;
  /** Width to height. */
  readonly ratio?: number;
  readonly coverImageUrl?: string;
  /** Estimates of a lesson's length read the duration as seconds, the player of parts as milliseconds. */
  readonly videoMetaData?: TipVideoMetaData;
}

export interface PageAudio {
  /** "generic": the value is a file's address. */
  readonly type?: string;
  readonly value?: string;
  readonly duration?: number;
  readonly coverImages?: ImageList;
}

export interface WebContentMetadata {
  readonly hasExternalTrackingData?: boolean;
  readonly source?: string;
  readonly contentType?: string;
  readonly xframeOptionsAllowed?: boolean;
  readonly isSecure?: boolean;
}

export interface ScormContent {
  /** Address of the package archive. */
  readonly url?: string;
  /** The start file inside the package. */
  readonly indexName?: string;
  readonly launchUrl?: string;
  /** The learner may leave full screen. */
  readonly showControls?: boolean;
  readonly closeButtonPosition?: string;
  /** The player shows its own continue button once the package is completed. */
  readonly notStandardized?: boolean;
  readonly validationThreshold?: number;
  readonly useragents?: { readonly android?: string; readonly ios?: string };
  readonly type?: string;
  /** The uploaded package, for the editor. */
  readonly file?: Readonly<Record<string, unknown>>;
}

/** What a page shows. A chapter is its own first page, so it has these fields too. */
export interface ContentPageRecord
  extends Translated<{
    readonly name?: string;
    readonly content?: string;
    readonly contentDraftRawContent?: EditorContent;
    /** The page's picture; on an infographic page the infographic itself. */
    readonly icons?: ImageList;
    readonly iconsPreview?: ImageList;
    readonly webContentUrl?: string;
  }> {
  readonly _id?: string;
  /** Page id given by the editor. */
  readonly _pid?: string;
  /** Null until the editor has chosen one. */
  readonly type?: NotionType | null;
  readonly iconCredits?: string;
  readonly legend?: string;
  readonly link?: string;
  readonly flashCards?: readonly FlashCard[];
  readonly slideshow?: readonly Slide[];
  readonly video?: readonly PageVideo[];
  /** Translations of the whole list, or for each video its translations. */
  readonly video_i18n?: I18nValueList<readonly PageVideo[]> | readonly I18nValueList<PageVideo>[];
  readonly audio?: readonly PageAudio[];
  readonly webContentMetadata?: WebContentMetadata;
  readonly scormContent?: ScormContent;
}

export interface ChapterRecord
  extends ContentPageRecord,
    Translated<{ readonly mainTitle?: string; readonly description?: string }> {
  /** Position in the lesson, from 1; given when the lesson is stored. */
  readonly index?: number;
  /** Pages 1, 2, …; the chapter itself is page 0. */
  readonly contentPages?: readonly ContentPageRecord[];
  readonly entryQuizz?: QuizRecord;
  readonly quizz?: QuizRecord;
  /** Points for succeeding in the chapter. */
  readonly points?: number;
  /** Share of right answers that makes the chapter a success. */
  readonly validationThreshold?: number;
  /** Seconds; replaces the computed duration. */
  readonly overrideDuration?: number;
  readonly templateNotionId?: string | null;
  /** Where an imported chapter comes from. */
  readonly source?: string;
}

export type MaybeChapter = ChapterRecord | null | undefined;

/** The badge that a lesson gives. */
export interface LessonBadge {
  readonly _id?: string;
  /** "category" for the badge of a subject. */
  readonly type?: string;
  readonly _categoryId?: string;
  readonly name?: string;
  readonly images?: ImageList;
  readonly svgIcon?: string;
}

export interface TrackPlacement {
  readonly _trackId: string;
  readonly _subTrackId?: string | null;
  readonly rank?: number;
}

/** Lessons to achieve first. */
export interface LessonCondition {
  readonly completion?: { readonly capsules?: readonly { readonly _id: string }[] };
}

export interface LessonBarcode {
  readonly barCodeType?: 'barcode' | 'qr';
  readonly value?: string;
}

/** A lesson as the server sends it. */
export interface LessonRecord
  extends Translated<{
    readonly title?: string;
    readonly summary?: string;
    readonly images?: ImageList;
  }> {
  readonly _id: string;
  readonly icons?: ImageList;
  readonly lessonTitle?: string;
  /** Language of the texts that stand outside the companion lists. */
  readonly lang?: string;
  readonly langs?: readonly string[];
  readonly level?: string | number;
  readonly type?: LessonType;
  readonly status?: LessonStatus;
  readonly mediaTags?: readonly string[];
  readonly author?: { readonly user?: string; readonly _userId?: string };
  /** The main category: its id, or the record where a selector has joined it in. */
  readonly category?: string | CategoryRecord;
  readonly categories?: readonly string[];
  readonly _ownerId?: string;
  readonly _accessingUserGroupIds?: readonly string[];
  readonly _accessingTrackIds?: readonly string[];
  readonly _trackOrganization?: readonly TrackPlacement[];
  /** 0 counts as unranked. */
  readonly rank?: number;
  readonly lastUpdate?: string;
  /** The lesson is featured until this date. */
  readonly featuredDate?: string;
  /**
   * Set by the device: it was fetched alone, as for a push, and has been in none of the learner's lists. It is false when
   * the lesson is known to be the learner's all the same.
   */
  readonly fetchedAlone?: boolean;
  readonly visibilityMode?: 'always' | 'lms' | 'code' | 'completion';
  readonly visibilityCondition?: LessonCondition;
  readonly activationMode?: 'code' | 'completion';
  readonly activationCondition?: LessonCondition;
  readonly barcodes?: readonly LessonBarcode[];
  /** "battle": played as a battle. */
  readonly playMode?: string;
  /** "none": no ranking. */
  readonly rankingMode?: string;
  readonly maxRetry?: number;
  /** Points for completing the lesson. */
  readonly points?: number;
  /** Share of succeeded chapters that makes the lesson a success. */
  readonly validationThreshold?: number;
  /** The learner's points are the score that the server sends. */
  readonly useExternalResults?: boolean;
  /** Seconds. */
  readonly duration?: number;
  readonly nbNotions?: number;
  readonly metrics?: { readonly score?: number; readonly ratings?: number; readonly view?: number };
  readonly score?: number;
  readonly private?: boolean;
  readonly badge?: LessonBadge;
  readonly forumDisable?: boolean;
  readonly relatedContent?: { readonly lessons?: readonly LessonRecord[] };
  readonly chapters?: readonly ChapterRecord[];

  // Read and written by the management console only.
  readonly editionMode?: string;
  /** Counts the saves. */
  readonly version?: number;
  /** Those of its chapters. */
  readonly source?: readonly string[];
  readonly visibility?: string;
  readonly bookmarked?: boolean;
  readonly _creatorId?: string;
  readonly _creatorGroupId?: string;
  readonly _externalId?: string;
  readonly _externalCourseId?: string;
  readonly url?: string;
  readonly lmsBaseUrl?: string;
  readonly activatedOnQrCodeOnly?: boolean;
  readonly creationDate?: string;
  readonly requireOwnerValidation?: boolean;
}

/** A stored lesson whose chapters lie apart. */
export interface LessonShell extends LessonRecord {
  readonly chapters: readonly [];
  readonly duration: number;
}

/** The chapters of one lesson as they are stored: by id, or as the server listed them. */
export type StoredChapters = Readonly<Record<string, ChapterRecord>> | readonly ChapterRecord[];

/** Lessons as functions on them take them: a list, or by id. */
export type Lessons<L> = Collection<L> | null | undefined;
