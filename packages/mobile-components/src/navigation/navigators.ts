import type { RouteName } from './routes';

/**
 * `switch` holds only the page in view; `drawer` and `tabs` hold all of theirs, the first one in view at the start;
 * `stack` holds the pages opened one over the other.
 */
export interface Navigator {
  readonly kind: 'switch' | 'drawer' | 'tabs' | 'stack';
  readonly routes: { readonly [K in RouteName]?: Navigator | 'page' };
  /** The page under all others of a stack, also when another one is opened first. */
  readonly bottom?: RouteName;
}

const lessonChapter = {
  kind: 'stack',
  routes: { LessonEntryQuizz: 'page', LessonContent: 'page', LessonEndQuizz: 'page' },
} as const satisfies Navigator;

const lesson = {
  kind: 'stack',
  routes: {
    LessonSummary: 'page',
    LessonChapter: lessonChapter,
    LessonFinish: 'page',
    LessonDiagnosticSummary: 'page',
  },
} as const satisfies Navigator;

const memorize = {
  kind: 'stack',
  routes: { MemorizeStart: 'page', MemorizeFollow: 'page', MemorizeFinish: 'page' },
} as const satisfies Navigator;

export const TIPS_EDITOR = {
  kind: 'stack',
  routes: {
    TipsEditMain: {
      kind: 'tabs',
      routes: { TipsEditHome: 'page', TipsEditQuizz: 'page', TipsEditContent: 'page' },
    },
    TipsEditInformation: { kind: 'tabs', routes: { content: 'page', quizz: 'page' } },
    TipsEditOverlay: 'page',
    TipsEditInsert: 'page',
    TipsEditAddTimeline: 'page',
    TipsEditTimeline: 'page',
  },
} as const satisfies Navigator;

const logged = {
  kind: 'stack',
  bottom: 'main',
  routes: {
    main: { kind: 'tabs', routes: { Content: 'page', Flux: 'page', Explore: 'page' } },
    LessonSearch: 'page',
    TeamManagementRoot: 'page',
    TeamUserStatsRoot: 'page',
    LessonList: 'page',
    LiveSessionList: 'page',
    LessonStart: 'page',
    LessonsForGroup: 'page',
    TrackRecommendedList: 'page',
    ViewTipsPage: 'page',
    ViewTipPage: 'page',
    ViewTipsCategory: 'page',
    TipsEditList: 'page',
    TipsEdit: TIPS_EDITOR,
    Lesson: lesson,
    Challenge: 'page',
    Memorize: memorize,
  },
} as const satisfies Navigator;

const drawer = {
  kind: 'drawer',
  routes: {
    AppHomePage: logged,
    TeamManagement: 'page',
    Settings: 'page',
    Rankings: 'page',
    BattleList: 'page',
    LiveSessionListMenu: 'page',
    TipsEditListMenu: 'page',
    Notifications: 'page',
    Progression: 'page',
    AuthorList: {
      kind: 'stack',
      bottom: 'AuthorList',
      routes: { AuthorList: 'page', AuthorDetail: 'page' },
    },
    SuggestContent: 'page',
  },
} as const satisfies Navigator;

/** A page that the side menu can open. */
export type MenuRoute = keyof typeof drawer.routes;

const root = {
  kind: 'switch',
  routes: {
    Login: 'page',
    LoginExternal: 'page',
    CreateAccount: 'page',
    ChangePassword: 'page',
    Main: drawer,
  },
} as const satisfies Navigator;

/** The names of all pages that lie in a navigator, at any depth. */
type NamesIn<N> = N extends { readonly routes: infer Routes }
  ? keyof Routes | { [Name in keyof Routes]: NamesIn<Routes[Name]> }[keyof Routes]
  : never;

/** A page that lies in no navigator could not be opened. */
type PagesWithoutNavigator = Exclude<RouteName, NamesIn<typeof root>>;

/** Which navigator holds which pages, from the outermost to the innermost. While a page has none, this doesn't compile. */
export const ROOT: Navigator & { readonly [Name in PagesWithoutNavigator]: 'lies in no navigator' } = root;

const isRouteOf = (name: string, { routes }: Navigator): name is RouteName => Object.hasOwn(routes, name);

export const routeNames = (navigator: Navigator): readonly RouteName[] =>
  Object.keys(navigator.routes).filter((name) => isRouteOf(name, navigator));

/** What lies inside a page; nothing for one without inner pages. */
export function navigatorOf(name: string | undefined, parent: Navigator): Navigator | undefined {
  const route = name !== undefined && isRouteOf(name, parent) ? parent.routes[name] : undefined;
  return route === 'page' ? undefined : route;
}

/** The routes that lead to a page, itself included; nothing for a name that no navigator has. */
export function pathTo(name: string, navigator: Navigator = ROOT): readonly RouteName[] | undefined {
  if (isRouteOf(name, navigator)) return [name];
  for (const outer of routeNames(navigator)) {
    const inner = navigatorOf(outer, navigator);
    const path = inner && pathTo(name, inner);
    if (path) return [outer, ...path];
  }
  return undefined;
}
