/*
 * Maps each route that shows something itself to a function giving its component. `componentOf`
 * looks here first and turns to the inner pages of a navigator when there is no entry. The closing
 * `satisfies` demands a line for each route except those in `NavigatorName`, so a new route
 * without a screen doesn't compile. The browser's remote control hands out this same object, and
 * an entry replaced there takes effect as long as the page has not been opened, since `pageOf`
 * keeps the component it first gets.
 */
import type { ComponentType } from 'react';
import type { RouteName } from '../navigation/routes';
import type { ScreenProps } from '../navigation/screenProps';
import { AuthorDetailScreen } from '../views/authors/AuthorDetailScreen';
import { AuthorListScreen } from '../views/authors/AuthorListScreen';
import { BattleList } from '../views/battles/BattleList';
import { LessonList } from '../views/catalog/LessonList';
import { Challenge } from '../views/challenge/Challenge';
import { HomeFluxTab } from '../views/feed/HomeFluxTab';
import { ExploreTab } from '../views/home/ExploreTab';
import { HomeContentTab } from '../views/home/HomeContentTab';
import { ChapterContentScreen } from '../views/lesson/ChapterContentScreen';
import { LessonDiagnosticSummary } from '../views/lesson/LessonDiagnosticSummary';
import { LessonFinishScreen } from '../views/lesson/LessonFinishScreen';
import { LessonSummary } from '../views/lesson/LessonSummary';
import { LessonEndQuizz, LessonEntryQuizz } from '../views/lesson/quizzScreens';
import { LessonStart } from '../views/lessonStart/LessonStart';
import { LiveSessionList } from '../views/live/LiveSessionList';
import { ChangePassword } from '../views/login/account/ChangePassword';
import { CreateAccount } from '../views/login/account/CreateAccount';
import { LoginExternal } from '../views/login/account/LoginExternal';
import { editionLogin } from '../views/login/buildLoginScreen';
import { MemorizeFinish } from '../views/memorize/MemorizeFinish';
import { MemorizeFollow } from '../views/memorize/MemorizeFollow';
import { MemorizeStart } from '../views/memorize/MemorizeStart';
import { Notifications } from '../views/notifications/Notifications';
import { Progression } from '../views/progression/Progression';
import { Rankings } from '../views/rankings/Rankings';
import { LessonSearch } from '../views/search/LessonSearch';
import { Settings } from '../views/settings/Settings';
import { SuggestContentInner } from '../views/suggestContent/SuggestContentInner';
import { TeamManagementRoot } from '../views/team/TeamManagementRoot';
import { TeamUserStatsRoot } from '../views/team/TeamUserStatsRoot';
import { ViewTipPage } from '../views/tips/ViewTipPage';
import { ViewTipsCategory } from '../views/tips/ViewTipsCategory';
import { ViewTipsPage } from '../views/tips/ViewTipsPage';
import { EditTipsListRoot } from '../views/tipsEditor/EditTipsListRoot';
import { TipsEditInsertRoot, TipsEditOverlayRoot } from '../views/tipsEditor/overlayScreens';
import {
  InformationTipContentScreen,
  TipContentStepScreen,
  TipsEditQuizzScreen,
} from '../views/tipsEditor/stepScreens';
import { TipsEditAddTimeline } from '../views/tipsEditor/TipsEditAddTimeline';
import { TipsEditHomeScreen } from '../views/tipsEditor/TipsEditHomeScreen';
import { TipsEditTimeline } from '../views/tipsEditor/TipsEditTimeline';
import { LessonsForGroup } from '../views/tracks/LessonsForGroup';
import { TrackRecommendedList } from '../views/tracks/TrackRecommendedList';
import { getOverride } from './editionOverrides';

/**
 * Ties each component to the params of its own route through `ScreenProps`. The keys are optional
 * because a navigator has no screen, so whoever looks one up has to reckon with undefined.
 */
type Screens = { readonly [K in RouteName]?: () => ComponentType<ScreenProps<K>> };

/** They only hold other pages. */
type NavigatorName =
  | 'Main'
  | 'AppHomePage'
  | 'main'
  | 'Lesson'
  | 'LessonChapter'
  | 'Memorize'
  | 'TipsEdit'
  | 'TipsEditMain'
  | 'TipsEditInformation';

/** The screen of each page: one line for a new one. Modules are loaded when their screen first shows. */
export const SCREENS: Screens = {
  // `prepareRestart` knows the home by this route name: rename it there too, or no restart for an
  // update is ever allowed.
  Content: () => HomeContentTab,
  Flux: () => HomeFluxTab,
  LessonList: () => LessonList,
  LessonSearch: () => LessonSearch,
  LessonsForGroup: () => LessonsForGroup,
  TrackRecommendedList: () => TrackRecommendedList,
  Rankings: () => Rankings,
  // The menu opens this route. The next one shows the same component under another name, and
  // `pageOf` wraps it separately for each.
  TeamManagement: () => TeamManagementRoot,
  TeamManagementRoot: () => TeamManagementRoot,
  TeamUserStatsRoot: () => TeamUserStatsRoot,
  AuthorList: () => AuthorListScreen,
  AuthorDetail: () => AuthorDetailScreen,
  Explore: () => ExploreTab,
  Progression: () => Progression,
  Settings: () => Settings,
  LiveSessionList: () => LiveSessionList,
  // The menu's way to the list of live sessions, a route of its own beside `LiveSessionList` with
  // the same screen.
  LiveSessionListMenu: () => LiveSessionList,
  // The menu entry named `Forum` leads here.
  Notifications: () => Notifications,
  SuggestContent: () => SuggestContentInner,
  // The override is looked up when the page is first opened, so it has to be in place by then; a
  // later one goes unnoticed. Only null or undefined falls through to `editionLogin()`, which is
  // called here because it returns the component, whereas the three routes below name theirs
  // directly.
  Login: () => getOverride('Login') ?? editionLogin(),
  LoginExternal: () => getOverride('LoginExternal') ?? LoginExternal,
  CreateAccount: () => getOverride('CreateAccount') ?? CreateAccount,
  ChangePassword: () => getOverride('ChangePassword') ?? ChangePassword,
  LessonStart: () => LessonStart,
  LessonSummary: () => LessonSummary,
  LessonEntryQuizz: () => LessonEntryQuizz,
  // The component's name differs from the route's; navigation goes by the key.
  LessonContent: () => ChapterContentScreen,
  LessonEndQuizz: () => LessonEndQuizz,
  LessonFinish: () => LessonFinishScreen,
  LessonDiagnosticSummary: () => LessonDiagnosticSummary,
  MemorizeStart: () => MemorizeStart,
  MemorizeFollow: () => MemorizeFollow,
  MemorizeFinish: () => MemorizeFinish,
  Challenge: () => Challenge,
  BattleList: () => BattleList,
  ViewTipsPage: () => ViewTipsPage,
  ViewTipsCategory: () => ViewTipsCategory,
  ViewTipPage: () => ViewTipPage,
  TipsEditList: () => EditTipsListRoot,
  // What the menu's `TipsEditList` entry opens, while the route of that name shows the same
  // screen.
  TipsEditListMenu: () => EditTipsListRoot,
  TipsEditAddTimeline: () => TipsEditAddTimeline,
  TipsEditHome: () => TipsEditHomeScreen,
  TipsEditOverlay: () => TipsEditOverlayRoot,
  TipsEditInsert: () => TipsEditInsertRoot,
  TipsEditTimeline: () => TipsEditTimeline,
  // Shared with `quizz` at the end of the table, so a change to this screen shows on both routes.
  TipsEditQuizz: () => TipsEditQuizzScreen,
  TipsEditContent: () => TipContentStepScreen,
  // The case matters: this is another route than `Content`, the home.
  content: () => InformationTipContentScreen,
  quizz: () => TipsEditQuizzScreen,
} satisfies Required<Omit<Screens, NavigatorName>>;
