import type { TipsType } from '@meridane/core/tips/records';

/** A challenge against the clock; it travels with the lessons that are played in it. */
export interface ChallengeRecord {
  /** Milliseconds since the epoch. */
  readonly start: number;
  readonly duration: number;
}

interface FromMenu {
  /** The page was chosen in the side menu, and shows its button in place of a back arrow. */
  readonly fromMenu?: boolean;
}

export interface LessonParams {
  readonly lessonId: string;
  readonly challenge?: ChallengeRecord;
  /** The lesson is played inside this live session. */
  readonly liveSessionId?: string;
  /** The `clientId` of the battle to play. */
  readonly selectedBattleId?: string;
  /** A lesson that asks for battles is played alone. */
  readonly soloMode?: boolean;
}

export interface TipsEditParams {
  /** The tip's `cid`. */
  readonly tipsCid: string;
  readonly tipsType?: TipsType;
  readonly sourcePage?: 'flux';
  readonly sourceUserGroupId?: string;
  /** Opened from the list in the side menu. */
  readonly isFromMenu?: boolean;
}

interface Marker {
  /** Milliseconds of the tip's own time. */
  readonly markerPosition?: number;
}

/** Every page of the app with what it is opened with. */
export type RouteParams = {
  Login: { readonly email?: string } | undefined;
  LoginExternal: undefined;
  CreateAccount: { readonly email?: string } | undefined;
  ChangePassword: { readonly email?: string } | undefined;
  Main: undefined;

  /** The page of the side menu that comes back when those open over the home are closed. */
  AppHomePage: { readonly over?: string } | undefined;
  TeamManagement: FromMenu | undefined;
  Settings: FromMenu | undefined;
  Rankings: FromMenu | undefined;
  BattleList: FromMenu | undefined;
  LiveSessionListMenu: FromMenu | undefined;
  TipsEditListMenu: FromMenu | undefined;
  Notifications: FromMenu | undefined;
  Progression: FromMenu | undefined;
  AuthorList: FromMenu | undefined;
  SuggestContent: FromMenu | undefined;

  AuthorDetail: { readonly authorId: string };

  main: undefined;
  LessonSearch: { readonly search?: string } | undefined;
  TeamManagementRoot: FromMenu | undefined;
  TeamUserStatsRoot: FromMenu & { readonly groupId: string; readonly userId: string };
  LessonList: undefined;
  LiveSessionList: FromMenu | undefined;
  LessonStart: { readonly lessonId: string };
  LessonsForGroup: { readonly groupId: string };
  TrackRecommendedList: undefined;
  ViewTipsPage: undefined;
  ViewTipPage: { readonly tipsCid: string };
  ViewTipsCategory: { readonly categoryId: string };
  TipsEditList: FromMenu | undefined;
  TipsEdit: TipsEditParams;
  Lesson: LessonParams;
  Challenge: undefined;
  Memorize: undefined;

  Content: undefined;
  Flux: undefined;
  Explore: undefined;

  LessonSummary: LessonParams;
  LessonChapter: {
    readonly lessonId: string;
    readonly challenge?: ChallengeRecord;
    readonly chapterIndex: number;
  };
  LessonFinish: {
    readonly lessonId: string;
    readonly challenge?: ChallengeRecord;
    /** The challenge's time is over. */
    readonly timeElapsed?: boolean;
  };
  LessonDiagnosticSummary: { readonly lessonId: string };

  LessonEntryQuizz: { readonly questionIndex: number };
  LessonContent: { readonly cardIndex: number };
  LessonEndQuizz: { readonly questionIndex: number };

  MemorizeStart: undefined;
  MemorizeFollow: undefined;
  MemorizeFinish: undefined;

  TipsEditMain: undefined;
  TipsEditHome: (Marker & Partial<TipsEditParams>) | undefined;
  TipsEditQuizz: undefined;
  TipsEditContent: undefined;
  TipsEditInformation: Partial<TipsEditParams> | undefined;
  TipsEditOverlay: Marker & { readonly overlayId: string };
  TipsEditInsert: Marker & { readonly insertId: string };
  /** The clips take the place of this part, if there is one. */
  TipsEditAddTimeline: (Marker & { readonly insteadOf?: string }) | undefined;
  TipsEditTimeline: { readonly timelinePartId: string };

  /** The steps of an information tip. */
  content: undefined;
  quizz: undefined;
};

export type RouteName = keyof RouteParams;
