import type { ImageList } from '../common/images';

export const SECURITY_LEVELS = { NONE: 'NONE', SECURE: 'SECURE', ENTERPRISE: 'ENTERPRISE' } as const;
export type SecurityLevel = (typeof SECURITY_LEVELS)[keyof typeof SECURITY_LEVELS];

/** Who uses a phone: one person, many, or whoever says so. */
export const DEVICE_TYPES = { PERSONAL: 'personal', MIXED: 'mixed', SHARED: 'shared' } as const;
export type DeviceType = (typeof DEVICE_TYPES)[keyof typeof DEVICE_TYPES];

export const LESSON_CAROUSEL_BLOCLIST = {
  BEST_RATINGS: 'lesson-best-rating',
  MOST_VIEWED: 'lesson-most-view',
  FEATURED: 'lesson-featured',
} as const;
export type LessonCarouselBloc = (typeof LESSON_CAROUSEL_BLOCLIST)[keyof typeof LESSON_CAROUSEL_BLOCLIST];

export const WIDGETS = {
  CATALOG_CATEGORIES: 'catalogCategories',
  LIVE_SESSIONS: 'liveSessions',
  LESSON_FEATURED: 'lessonFeatured',
  LESSON_TABS_VIEWER: 'lessonTabsViewer',
  TIPS_SMALL_COLUMN: 'tipsSmallColumns',
  TIPS_HORIZONTAL_SCROLL: 'tipsHorizontalScroll',
  TRACK_LARGE_LIST: 'trackLargeList',
  AUTHOR_SMALL: 'authorSmall',
  GLOBAL_STATS_SMALL: 'globalStatsSmall',
  RANKING_SMALL: 'rankingSmall',
  RECOMMENDED_TRACKS: 'recommendedTracks',
  ONGOING_LESSONS: 'ongoingLessons',
} as const;
export type Widget = (typeof WIDGETS)[keyof typeof WIDGETS];

/** An entry of the side menu; one named "custom" brings its own label, link and icon. */
export interface MenuItem {
  readonly _id?: string;
  readonly name: string;
  readonly hidden?: boolean;
  readonly isVisibleConditions?: readonly unknown[];
  readonly label?: string;
  readonly link?: string;
  /** Of no fixed form. */
  readonly icon?: unknown;
  /** The link opens outside the app. */
  readonly _blank?: boolean;
}

export interface HomeWidget {
  readonly active?: boolean;
  readonly position?: number;
}

/** The home screen's widgets; some are on when their entry is missing, most are off. */
export interface HomeConfig {
  readonly lessonCarousel?: HomeWidget & { readonly blocList?: readonly LessonCarouselBloc[] };
  readonly tips?: HomeWidget & { readonly tipsWidgetGroupRestrictions?: readonly string[] };
  readonly catalog?: HomeWidget & { readonly thumbnail?: readonly unknown[] };
  readonly authors?: HomeWidget & { readonly orderMode?: string };
  readonly lessonFeatured?: HomeWidget;
  readonly currentLiveSessions?: HomeWidget;
  readonly rankingSmall?: HomeWidget;
  readonly globalStatsSmall?: HomeWidget;
  readonly authorSmall?: HomeWidget;
  readonly tracks?: HomeWidget;
  readonly recommendedTracks?: HomeWidget;
  readonly interactions?: HomeWidget;
  readonly categories?: HomeWidget;
}

/** A switch that the server also sends as a text. */
export type TextOrFlag = boolean | string;

/** An organisation's look and its choice of features, as the server sends them. */
export interface DesignRecord {
  readonly name?: string;
  readonly mainColor?: string;
  /** Texts and icons on the main colour. */
  readonly mainColorText?: string;
  readonly secondaryColor?: string;
  readonly secondaryColorText?: string;
  /** Of the scanner's icon; `mainColorText` unless given. */
  readonly mainContentText?: string;
  readonly thirdColor?: string;
  readonly thirdColorText?: string;
  readonly companyLogo?: ImageList;
  readonly backgroundImageUrl?: string;
  readonly svgLogo?: string | null;
  readonly avatarQuestionSvg?: string | null;
  readonly img?: string | null;
  readonly icoFilePath?: string;
  readonly baseline?: string;
  readonly message?: string;
  /** Texts that replace the app's own, by language; the edition's come as a record. */
  readonly translations?: readonly DesignTranslation[] | Readonly<Record<string, unknown>>;
  readonly menuItems?: readonly MenuItem[];
  readonly homeConfig?: HomeConfig;
  readonly memberOptions?: readonly string[];
  readonly profileEditionConfig?: { readonly editableFields?: readonly string[] };
  readonly devices?: {
    readonly type?: DeviceType;
    /** In milliseconds, as is the next. */
    readonly needLoginDuration?: number;
    readonly needIdentityCheckDuration?: number;
  };
  readonly forumDisabled?: TextOrFlag;
  readonly rankingDisabled?: TextOrFlag;
  readonly suggestQuizzDisabled?: TextOrFlag;
  readonly catalogDisabled?: TextOrFlag;
  readonly isFluxEnabled?: boolean;
  readonly isLiveModuleEnabled?: boolean;
  readonly isTipsModuleEnabled?: boolean;
  /** When not empty, only members of these groups create tips. */
  readonly tipsCreationGroupRestrictions?: readonly string[] | null;
  readonly tipsCreationRequireModerationGroupList?: readonly string[];
  readonly tipsRequireValidation?: boolean;
  readonly tipsOnlyAllowedInCommunities?: boolean;
  readonly canUserShareCapsules?: boolean;
  readonly displayLessonAuthor?: boolean;
  readonly areUsersAllowedTocreateGroups?: boolean;
  readonly videoSettings?: { readonly autoPlay?: boolean };
  /** In megabytes. */
  readonly offlineCacheSize?: number;
}

export interface DesignTranslation {
  readonly locale: string;
  readonly value: unknown;
}

/** The design in force: its colours are always there. */
export interface Design extends DesignRecord {
  readonly mainColor: string;
  readonly mainColorText: string;
  readonly secondaryColor: string;
  readonly secondaryColorText: string;
}

export const BASE_DESIGN: Design = {
  mainColor: '#00b1d0',
  mainColorText: '#ffffff',
  secondaryColor: '#2AAB67',
  secondaryColorText: '#ffffff',
  thirdColor: '#f0c816',
  thirdColorText: '#ffffff',
  svgLogo: null,
  avatarQuestionSvg: null,
  img: null,
};

/** What the stores say about the phone apps. */
export interface NativeAppsInfos {
  readonly android?: { readonly version?: string; readonly storeUrl?: string };
  readonly ios?: { readonly version?: string; readonly storeUrl?: string };
}

/** A text for each locale, or one for all. */
export type TextByLocale = string | Readonly<Record<string, string>>;

/** What an organisation settles for its people. */
export interface MemberConfigRecord {
  /** Also the id under which its design is selected. */
  readonly _id: string;
  /** The organisation. */
  readonly _memberId: string;
  readonly companyName?: string;
  readonly email?: string;
  readonly support?: { readonly email?: string };
  readonly nativeAppsInfos?: NativeAppsInfos;
  readonly tosVersion?: number;
  readonly tosContent?: TextByLocale | null;
  readonly securityLevel?: SecurityLevel;
  readonly options?: readonly string[];
  readonly design?: DesignRecord;
}

/** An organisation to work for, of which more may be known. */
export type ChosenMember = Partial<MemberConfigRecord> & Pick<MemberConfigRecord, '_memberId'>;
