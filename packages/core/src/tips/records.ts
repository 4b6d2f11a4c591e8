import type { Collection } from '../common/collection';
import type { ImageList } from '../common/images';
import type { ContentPageRecord, PageVideo } from '../lessons/records';
import type { AnswerValue, QuizRecord } from '../quizzes/records';

/** A tip without a type is a video tip. */
export const TIPS_TYPE = {
  TIPS: 'tips',
  INFORMATION: 'information',
  PODCAST: 'podcast',
  INFORMATION_REQUEST: 'information-request',
} as const;
export type TipsType = (typeof TIPS_TYPE)[keyof typeof TIPS_TYPE];

export const TIPS_STATUS = { DRAFT: 'draft', COMPLETED: 'completed' } as const;
/** The server may also say "validated". */
export type TipStatus = (typeof TIPS_STATUS)[keyof typeof TIPS_STATUS] | 'validated';

export type TipValidationStatus = 'pending' | 'validated' | 'refused';

export const TIPS_ASSETS_TYPES = { VIDEO_GENERIC: 'video-generic' } as const;
export type TipAssetType = (typeof TIPS_ASSETS_TYPES)[keyof typeof TIPS_ASSETS_TYPES];

/** How the text of an overlay, or of an insert, is laid out. */
export const LAYOUT_MODELS = {
  OVERLAYS: {
    SIMPLE_TOP: 'simple-top',
    SIMPLE_BOTTOM: 'simple-bottom',
    LEFT_WITH_BOX: 'left-with-box',
    GRADIENT_BOTTOM: 'gradient-bottom',
    BOX_WITH_BARS: 'box-with-bars',
    SURROUNDED_TEXT: 'surrounded-text',
  },
  INSERTS: {
    FULL_SHADOW: 'full-shadow',
    WHITE_TRANSPARENT_BOX: 'white-transparent-box',
    FULL_PRIMARY_COLOR_BOX: 'full-primary-color-box',
  },
} as const;
export type OverlayLayoutModel = (typeof LAYOUT_MODELS.OVERLAYS)[keyof typeof LAYOUT_MODELS.OVERLAYS];
export type InsertLayoutModel = (typeof LAYOUT_MODELS.INSERTS)[keyof typeof LAYOUT_MODELS.INSERTS];
export type LayoutModel = OverlayLayoutModel | InsertLayoutModel;

const PART_COLORS = [
  'rgb(15,120,229)',
  'rgb(201,175,25)',
  'rgb(118,62,202)',
  'rgb(83,207,98)',
  'rgb(206,47,117)',
  'rgb(18,235,216)',
  'rgb(175,87,52)',
  'rgb(33,87,0)',
  'rgb(168,130,126)',
  'rgb(177,165,60)',
  'rgb(64,1,119)',
  'rgb(94,122,129)',
];

/** The colours in which the editor shows the parts of a video, in the order in which they are given. */
export const TIPS_TIMELINE_COLORS: readonly string[] = [...PART_COLORS, ...PART_COLORS];

/** A clip in the recorder, which is no part of the film yet. */
export interface RecordedClip {
  readonly url: string;
  /** Milliseconds; whole seconds. */
  readonly duration: number;
}

/** A recorded clip. Durations and positions of tips are in milliseconds. */
export interface TipAsset {
  readonly cid: string;
  /** Set once the file is uploaded. */
  readonly url?: string;
  /** The file on the device. */
  readonly localUrl?: string;
  readonly type?: TipAssetType;
  readonly duration?: number;
}

/** A stretch of a clip, played at its place on the tip's timeline. */
export interface TipTimelinePart {
  readonly cid: string;
  /** The `cid` of the clip. */
  readonly assetId: string;
  /** From here to `endPos` of the clip's own time. */
  readonly startPos: number;
  readonly endPos: number;
  /** How long the part lasts in the tip. */
  readonly duration: number;
  readonly editColor?: string;
}

export interface TipOverlayContent {
  readonly value?: string;
  readonly layoutModel?: LayoutModel;
}

export interface TipInsert {
  readonly cid: string;
  /** From here to `endPos` of the tip's time. */
  readonly startPos: number;
  readonly endPos: number;
  readonly content?: TipOverlayContent;
}

export interface TipOverlay extends TipInsert {
  /** The paused part that an insert belongs to. */
  readonly linkedTimelinePart?: string;
}

export interface TipVideoMetaData {
  readonly timeline?: readonly TipTimelinePart[];
  readonly overlays?: readonly TipOverlay[];
  readonly assets?: readonly TipAsset[];
  readonly inserts?: readonly TipInsert[];
  readonly originalUrl?: string;
  readonly originalDuration?: number;
  readonly startPos?: number;
  readonly endPos?: number;
  /** The whole duration, when the server gives it. */
  readonly duration?: number;
}

export interface TipVideo extends PageVideo {
  readonly videoMetaData?: TipVideoMetaData;
}

/** The page that a tip shows: of its videos and of its questions only the first counts. */
export interface TipPage extends ContentPageRecord {
  /** Title shown in the console's table. */
  readonly mainTitle?: string;
  readonly icons?: ImageList;
  readonly video?: readonly TipVideo[];
  readonly quizz?: QuizRecord;
}

/** A short piece of content that a member makes on the phone. */
export interface TipRecord {
  /** The tip's key everywhere on the device and in the server's addresses. */
  readonly cid: string;
  /** Absent until the server has stored the tip. */
  readonly _id?: string;
  readonly tipsType?: TipsType;
  readonly status?: TipStatus;
  readonly validationStatus?: TipValidationStatus;
  /** Who may see it; empty means everybody. */
  readonly _accessingUserGroupIds?: readonly string[];
  readonly _categoryIds?: readonly string[];
  readonly langs?: readonly string[];
  readonly notion?: TipPage;
  /** When the author last sent it, or began it, in milliseconds. */
  readonly clientCreatedAt?: number;
  /** When the working copy last changed, in milliseconds; never sent. */
  readonly localUpdatedAt?: number;
  /** The author has confirmed the publication, and changed nothing since; never sent. */
  readonly _canBePublished?: boolean;
  /** The author has changed the working copy since it was last sent; never sent. */
  readonly _isEdited?: boolean;
  /** What waits in the recorder for its author's word; never sent. */
  readonly _takes?: readonly RecordedClip[];
  /** The author has deleted the tip while the server may have it; never sent. */
  readonly _isDeleted?: boolean;
  readonly createdAt?: string;
  readonly updatedAt?: string;
  readonly _creatorId?: string;
  readonly author?: { readonly alias?: string; readonly firstname?: string; readonly lastname?: string };
  readonly views?: number;
  /** How many learners have each mood. */
  readonly metrics?: { readonly likes?: number; readonly usefulls?: number };
}

/** A working copy that has been on its way to the server, which has not confirmed it. */
export interface TipSend {
  /** The `localUpdatedAt` of that copy. */
  readonly copy?: number;
  /** The server won't take it as it is. */
  readonly isRefused: boolean;
  /** What colleagues had before, once the author has given these changes up. */
  readonly former?: TipRecord;
  /** The `clientCreatedAt` of each unconfirmed request, by which the server's list tells whether one has arrived. */
  readonly attempts?: readonly number[];
}

export type MaybeTip = TipRecord | null | undefined;

export const UPLOAD_TYPES = { VIDEO_ASSET: 'video-asset', NOTION_IMAGE: 'notion-image' } as const;
export type TipUploadType = (typeof UPLOAD_TYPES)[keyof typeof UPLOAD_TYPES];

/** A file that a tip needs on the server. */
export interface TipUploadEntry {
  /** The file on the device; the entry's key. */
  readonly sourceFilePath: string;
  readonly tipCid: string;
  /** The clip, when the file is one. */
  readonly assetCid?: string;
  readonly type: TipUploadType;
  /** "requested" until the file has arrived, also while it is being sent. */
  readonly status: 'requested' | 'uploaded' | 'error';
  /** From 0 to 100. */
  readonly progress: number;
  readonly error: string | null;
}

export interface TipAnswer {
  readonly _questionId: string;
  /** When the question was first shown, in milliseconds. */
  readonly startTimeStamp?: number;
  /** Absent until the answer is given. */
  readonly values?: readonly AnswerValue[];
  readonly endTimeStamp?: number;
}

/** One learner's viewing of a tip. */
export interface ActiveTipsRecord {
  /** The record's key on the server. */
  readonly clientId: string;
  /** The `_id` of the tip; the record's key on the device. */
  readonly _tipsId: string;
  /** The server spells it so. */
  readonly creationCreationDate?: string;
  readonly creationStartDate?: string;
  readonly answers?: readonly TipAnswer[];
  readonly version?: number;
  readonly stats?: Readonly<Record<string, unknown>>;
  /** 100 once the learner has reached the last page. */
  readonly completion?: number;
  readonly liked?: boolean;
  /** Never sent. */
  readonly transmitted?: boolean;
}

export const MOODS = { USEFULL: 'usefull', LIKE: 'like' } as const;
export type Mood = (typeof MOODS)[keyof typeof MOODS];

/** A learner's moods on a tip: 1 for the one that is set, 0 for the others. */
export type TipMoods = Readonly<Record<string, number>>;

/** A change of mood on its way to the server. */
export interface TipsMetricAction {
  readonly type: 'ADD_MOOD' | 'REMOVE_MOOD';
  readonly moodType: Mood;
  /** The `_id` of the tip. */
  readonly tipsId: string;
}

/** Tips as functions on them take them: a list, or by id. */
export type Tips = Collection<TipRecord> | null | undefined;
