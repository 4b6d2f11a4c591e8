/** The records of the sample organisation, in the form in which the app receives them. */
import type { Battle, Run } from './runTypes';

export type Translation<Value> = { readonly lang: string; readonly value: Value };

export type Picture = {
  readonly type: 'original' | 'site' | 'site-low-res' | 'mobile' | 'small';
  readonly url: string;
  readonly mimetype?: string;
};
export type Pictures = readonly Picture[];

export type AccountMerge = {
  readonly _ownerId: string;
  readonly status: 'pending' | 'completed' | 'error';
  readonly seen: boolean;
  readonly needMerge?: boolean;
  readonly _tokenId?: string;
};

export type Profile = {
  readonly _id: string;
  readonly email: string;
  /** Missing for somebody who has never chosen one: nothing else names people to their colleagues. */
  readonly alias?: string;
  readonly points: number;
  readonly acceptedTosVersion: number;
  readonly acceptedCguVersion: { readonly version: number };
  readonly isAccountSecured: boolean;
  readonly img?: Pictures;
  readonly fields: Readonly<Record<string, string>>;
  readonly avatars: readonly { readonly _ownerMemberId: string; readonly lastPoints: number }[];
  readonly accountsMerge: readonly AccountMerge[];
  readonly duplicates: readonly { readonly _id: string; readonly email: string }[];
  readonly notificationsSettings: {
    readonly emails: { readonly disabled: boolean };
    readonly notifications: { readonly disabled: boolean };
  };
  readonly [more: string]: unknown;
};

export type Person = {
  readonly login: string;
  readonly password: string;
  /** What the person does in the sample: shown on the terminal beside the login. */
  readonly role: string;
  /** What a special account is there to show. */
  readonly shows?: string;
  /** In place of the firm's: one for each organisation that the person works for. */
  readonly configurations?: readonly MemberConfiguration[];
  /** Missing for somebody who has never logged in. */
  readonly lastConnection?: string;
  readonly groups: readonly string[];
  readonly managedGroups: readonly string[];
  readonly profile: Profile;
};

type Dated = { readonly _id: string; readonly lastUpdate: string };

export type UserGroup = Dated & {
  readonly title: string;
  readonly icons?: Pictures;
  readonly rank: number;
  readonly creationDate: string;
  readonly [more: string]: unknown;
};

export type Category = Dated & {
  readonly name: string;
  readonly name_i18n?: readonly Translation<string>[];
  readonly icons?: Pictures;
  readonly _parentIds: readonly string[];
  readonly [more: string]: unknown;
};

export type Track = Dated & {
  readonly title: string;
  readonly title_i18n?: readonly Translation<string>[];
  readonly lang: string;
  readonly description?: string;
  readonly icons?: Pictures;
  readonly categories: readonly string[];
  readonly trackType?: 'catalog' | 'introduction' | 'introduction-compulsory';
  /** Without it, everybody has the track. */
  readonly _accessingUserGroupIds?: readonly string[];
  readonly rank: number;
  readonly creationDate: string;
  /** The highest rank comes first. */
  readonly subTracks: readonly { readonly _id: string; readonly name: string; readonly rank: number }[];
  readonly [more: string]: unknown;
};

export type Avatar = Dated & {
  readonly points: number;
  readonly name: string;
  readonly images?: Pictures;
  readonly [more: string]: unknown;
};

export type Choice = {
  readonly value: number;
  readonly name?: string;
  readonly name_i18n?: readonly Translation<string>[];
  readonly label?: string;
  readonly icons?: Pictures;
  readonly good?: boolean;
  readonly position?: {
    readonly left: number;
    readonly top: number;
    readonly width: number;
    readonly height: number;
  };
  readonly diagnosticInfos?: readonly {
    readonly _id: string;
    readonly _themeId: string;
    readonly _axisId?: string;
    readonly points: number;
  }[];
};

export type Question = {
  readonly _id: string;
  readonly type:
    | 'simple'
    | 'multiple'
    | 'truefalse'
    | 'swipecards'
    | 'order'
    | 'image-map'
    | 'gap-fill'
    | 'satisfaction'
    | 'evaluation';
  readonly title: string;
  readonly title_i18n?: readonly Translation<string>[];
  readonly contentType?: 'image';
  readonly icons?: Pictures;
  readonly choices: readonly Choice[];
  readonly swipeCards?: {
    readonly choices: readonly { readonly value: 0 | 1; readonly label: string }[];
    readonly cards: readonly {
      readonly name: string;
      readonly contentType?: 'image';
      readonly icons?: Pictures;
      readonly choice: 0 | 1;
    }[];
  };
  readonly gapFill?: {
    readonly text: string;
    readonly gaps: readonly {
      readonly tag: string;
      readonly type: 'wordset';
      readonly choices: readonly { readonly label: string; readonly value: number; readonly good: boolean }[];
    }[];
  };
  readonly survey?: boolean;
  readonly points?: number;
  readonly explanation?: string;
  readonly explanationIsCompulsory?: boolean;
  readonly allowedAttempt?: number;
  readonly maxDelay?: number;
};

export type Quiz = {
  readonly type: 'question-list' | 'life' | 'survey' | 'diagnostic';
  readonly questions: readonly Question[];
  readonly random?: boolean;
  readonly questionNumber?: number;
  readonly lifeNumber?: number;
  readonly points?: number;
  readonly isPositioningQuiz?: boolean;
  readonly diagnostic?: {
    readonly themes: readonly {
      readonly _id: string;
      readonly name: string;
      readonly description?: string;
    }[];
    readonly axes: readonly { readonly _id: string; readonly name: string }[];
  };
};

type CardSide = { readonly text?: string; readonly images?: Pictures };
export type Card = { readonly frontContent: CardSide; readonly backContent: CardSide };

export type Page = {
  readonly _pid?: string;
  readonly type:
    | 'standard'
    | 'flashCards'
    | 'infographie'
    | 'scratch-card'
    | 'podcast'
    | 'video'
    | 'scorm-offline'
    | 'web-content'
    | 'slideshow'
    | 'external-wbt';
  readonly name: string;
  readonly name_i18n?: readonly Translation<string>[];
  readonly content?: string;
  readonly content_i18n?: readonly Translation<string>[];
  readonly icons?: Pictures;
  readonly flashCards?: readonly Card[];
  readonly slideshow?: readonly { readonly value: string; readonly icons: Pictures }[];
  readonly video?: readonly {
    readonly type: 'youtube' | 'vimeo' | 'generic' | 'libcast';
    /** One that is made of parts may have none. */
    readonly value?: string;
    readonly ratio?: number;
    readonly coverImageUrl?: string;
    /** A tip's also says how it is cut. */
    readonly videoMetaData?: {
      readonly duration?: number;
      readonly assets?: readonly { readonly url?: string }[];
      readonly [cut: string]: unknown;
    };
  }[];
  readonly audio?: readonly {
    readonly type: 'generic';
    readonly value: string;
    /** In milliseconds. */
    readonly duration: number;
    readonly coverImages?: Pictures;
  }[];
  readonly webContentUrl?: string;
  readonly webContentMetadata?: {
    readonly hasExternalTrackingData?: boolean;
    readonly source?: string;
    readonly contentType?: string;
    readonly xframeOptionsAllowed?: boolean;
    readonly isSecure?: boolean;
  };
  readonly scormContent?: {
    readonly url: string;
    readonly indexName: string;
    readonly launchUrl?: string;
    readonly showControls?: boolean;
    readonly closeButtonPosition?: string;
    readonly notStandardized?: boolean;
    readonly validationThreshold?: number;
  };
};

export type Chapter = Page & {
  readonly _id: string;
  readonly mainTitle?: string;
  readonly mainTitle_i18n?: readonly Translation<string>[];
  readonly description?: string;
  readonly iconsPreview?: Pictures;
  readonly contentPages?: readonly (Page & { readonly _id: string })[];
  readonly entryQuizz?: Quiz;
  readonly quizz?: Quiz;
  readonly points?: number;
  readonly validationThreshold?: number;
  readonly overrideDuration?: number;
};

export type Lesson = Dated & {
  /** Scanning one of them starts the lesson. */
  readonly barcodes?: readonly { readonly barCodeType: 'barcode' | 'qr'; readonly value: string }[];
  readonly title: string;
  readonly title_i18n?: readonly Translation<string>[];
  readonly lang: string;
  readonly langs?: readonly string[];
  readonly summary?: string;
  readonly level?: 'beginning' | 'intermediary' | 'expert';
  readonly type?: string;
  readonly status: string;
  readonly mediaTags?: readonly string[];
  readonly images?: Pictures;
  readonly author?: { readonly _userId: string };
  readonly category?: string;
  readonly categories?: readonly string[];
  readonly _accessingUserGroupIds: readonly string[];
  readonly _accessingTrackIds?: readonly string[];
  readonly _trackOrganization?: readonly {
    readonly _trackId: string;
    readonly _subTrackId?: string;
    readonly rank: number;
  }[];
  readonly points?: number;
  readonly validationThreshold?: number;
  /** Its progress is what a partner's page reports, not what the app sends. */
  readonly useExternalResults?: boolean;
  readonly metrics?: { readonly score?: number; readonly ratings?: number; readonly view?: number };
  readonly chapters: readonly Chapter[];
  readonly [more: string]: unknown;
};

export type MemberConfiguration = {
  readonly _id: string;
  readonly _memberId: string;
  readonly companyName: string;
  readonly tosVersion: number;
  readonly tosContent: Readonly<Record<string, string>>;
  /** The full terms on the web; the login tells where, the configuration itself does not. */
  readonly tosUrl?: Readonly<Record<string, string>>;
  readonly securityLevel: 'NONE' | 'SECURE' | 'ENTERPRISE';
  readonly support: { readonly email: string };
  readonly nativeAppsInfos: Readonly<
    Record<'android' | 'ios', { readonly version: string; readonly storeUrl?: string }>
  >;
  readonly options: readonly string[];
  readonly design: Readonly<Record<string, unknown>>;
};

export type BadgeRule = {
  readonly _id: string;
  readonly lastDate: string;
  readonly name: string;
  readonly description: string;
  readonly type?: 'certification';
  readonly ruleType: string;
  readonly images?: Pictures;
  /** The picture, and below the drawing as XML, of a badge that is not earned yet. */
  readonly imagesDisabled?: Pictures;
  readonly svgIconHidden?: string;
  readonly svgIcon?: string;
};

/** A category badge from a lesson that is no longer offered. */
export type FormerBadge = {
  readonly _id: string;
  readonly _userId: string;
  readonly _categoryId: string;
  readonly lastUpdate: string;
};

export type GrantedBadge = {
  readonly _id: string;
  readonly _userId: string;
  readonly ruleType: string;
  /** The rule that a certificate stands for. */
  readonly _badgeId?: string;
  readonly creationDate: string;
  acknowledged: boolean;
};

export type Tip = {
  readonly _id: string;
  /** The id that the author's device gave it; the app asks for a tip by either. */
  readonly cid: string;
  /** Without it, a video. */
  readonly tipsType?: 'tips' | 'information' | 'podcast' | 'information-request';
  readonly status: 'draft' | 'completed' | 'validated';
  readonly validationStatus?: 'pending' | 'validated' | 'refused';
  /** Nobody named means everybody. */
  readonly _accessingUserGroupIds: readonly string[];
  readonly _categoryIds: readonly string[];
  readonly langs?: readonly string[];
  readonly notion: Page & { readonly _id: string; readonly quizz?: Pick<Quiz, 'questions'> };
  readonly createdAt: string;
  readonly updatedAt: string;
  readonly _creatorId: string;
  readonly author?: { readonly alias?: string };
  /** What was counted before the server's start. */
  readonly views?: number;
  readonly metrics?: { readonly likes: number; readonly usefulls: number };
  readonly [more: string]: unknown;
};

/** A run of one lesson's quizzes that presenters lead for a room. */
export type LiveSession = Dated & {
  readonly _lessonId: string;
  readonly startDate: string;
  readonly location?: { readonly name?: string; readonly room?: string };
  readonly room?: string;
  /** In lower case, as the app sends what is typed. */
  readonly code: string;
  readonly codes: readonly { readonly type: string; readonly value: string }[];
  readonly protected?: boolean;
  /** This server's own: the list leaves the session out. */
  readonly byCodeOnly?: boolean;
  readonly presenters: readonly string[];
  readonly visibilityModes: readonly string[];
  readonly statusData?: { readonly presenterScreen?: string; readonly updateTime?: string };
  /** When its presenter first ended it. */
  readonly endTime?: string;
  readonly [more: string]: unknown;
};

export type Notification = Dated & {
  /** Who received it. */
  readonly _userId: string;
  readonly creationDate: string;
  readonly title: string;
  readonly body: string;
  readonly data?: { readonly battleId?: string; readonly senderId?: string; readonly mergeToken?: string };
  readonly destination?: {
    readonly type: 'track' | 'lesson' | 'memorize' | 'ranking' | 'newLoginAndMerge' | 'flux';
    readonly destinationId?: string;
  };
};

/** A comment on a discussion, or a like of it. */
export type Comment = {
  readonly _id: string;
  readonly type: 'comment' | 'upvote';
  readonly _ownerId: string;
  readonly userName?: string;
  readonly body?: string;
  readonly creationDate: string;
  /** When the author's device says that it was written, in milliseconds. */
  readonly clientCreationDate?: number;
};

/** A thread about a lesson, which opens with its title. */
export type Discussion = Omit<Comment, 'type' | 'body'> & {
  readonly title: string;
  readonly _lessonId: string;
  readonly _notionId?: string | null;
  readonly comments: readonly Comment[];
};

/** An entry of the home's feed. */
export type TimelineAction = {
  readonly _id: string;
  readonly createdAt: string;
  readonly actionType: string;
  readonly _userGroupIds: readonly string[];
  readonly public: boolean;
  readonly data: { readonly tips?: Tip; readonly [more: string]: unknown };
};

/** What makes an entry of the home's feed. */
export type TimelineRule = { readonly _id: string; readonly actionType: string };

export type Content = {
  readonly configurations: MemberConfiguration[];
  readonly people: Person[];
  readonly groups: UserGroup[];
  readonly categories: Category[];
  readonly tracks: Track[];
  readonly avatars: Avatar[];
  readonly badgeRules: BadgeRule[];
  readonly grantedBadges: GrantedBadge[];
  readonly formerBadges: FormerBadge[];
  readonly lessons: Lesson[];
  readonly runs: Run[];
  readonly battles: Battle[];
  readonly tips: Tip[];
  readonly liveSessions: LiveSession[];
  readonly notifications: Notification[];
  readonly discussions: Discussion[];
  readonly timelineRules: TimelineRule[];
  readonly timelineActions: TimelineAction[];
};

/** What one feature adds to the sample. */
export type Addition = Partial<Omit<Content, 'configurations' | 'avatars'>> & {
  /** More groups for people whom another file makes. */
  readonly memberships?: (Partial<Pick<Person, 'groups' | 'managedGroups'>> & { readonly person: Person })[];
};
