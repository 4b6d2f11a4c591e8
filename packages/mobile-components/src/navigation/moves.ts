import { newClientId } from '@meridane/core/common/clientId';
import { type Navigator, navigatorOf, ROOT, routeNames } from './navigators';
import type { RouteName } from './routes';

/** An open page, in the form in which React Navigation keeps it. */
export interface Page {
  readonly name: string;
  /** The same key keeps the page mounted. */
  readonly key?: string;
  readonly params?: object;
  /** The pages open inside this one. */
  readonly state?: Pages;
}

export interface Pages {
  readonly routes: readonly Page[];
  /** Which page is in view. */
  readonly index?: number;
  /** Holds an entry for the side menu while that is open. */
  readonly history?: readonly unknown[];
}

/** A page to open; in a list, each lies inside the one before. */
export interface Opening {
  readonly routeName: RouteName;
  readonly params?: object;
  /** Takes the place of this page, if it is open. */
  readonly insteadOf?: string;
  /** If it is open, it is closed first: nothing of what it showed or was opened with lives on. */
  readonly afresh?: boolean;
}

/**
 * What is open at this moment. A move is requested at once and drawn later, and pages that wait for their data are
 * not drawn yet: such requests are newer than what is drawn. Pages that no request has touched are known from there.
 */
export function latest(requested: Pages | undefined, shown: Pages | undefined): Pages | undefined {
  if (!requested) return shown;
  const routes = requested.routes.map((page) => {
    const state = latest(page.state, shown?.routes.find(({ key }) => key === page.key)?.state);
    return state === page.state ? page : { ...page, state };
  });
  return { ...requested, routes };
}

const unopened = (name: string): Page => ({ key: `${name}-${newClientId()}`, name });

const paramOf = (params: object | undefined, name: string): unknown => params && Reflect.get(params, name);

const differIn = (name: string, page: Page | undefined, { params }: Opening): boolean =>
  !!page?.params && !!params && paramOf(page.params, name) !== paramOf(params, name);

const named =
  (name: string | undefined) =>
  (page: Page): boolean =>
    page.name === name;

/** A stack shows its last page, the others their first one unless told. */
const indexOf = ({ routes, index }: Pages, { kind }: Navigator): number =>
  index ?? (kind === 'stack' ? routes.length - 1 : 0);

function withOpening(
  page: Page | undefined,
  opening: Opening,
  inner: readonly Opening[],
  parent: Navigator,
): Page {
  const { routeName: name, params } = opening;
  // What an earlier chapter was opened with must not live on in the next one, nor its steps.
  const isChapter = name === 'LessonChapter';
  const known = isChapter && params ? undefined : page?.params;
  const pages = isChapter && differIn('chapterIndex', page, opening) ? undefined : page?.state;

  const navigator = navigatorOf(name, parent);
  const state = navigator && inner.length > 0 ? open(pages, inner, navigator) : pages;
  return {
    key: page?.key ?? unopened(name).key,
    name,
    // Told nothing new, a page keeps the very same object.
    params: params ? { ...known, ...params } : known,
    state,
  };
}

function openInStack(
  pages: Pages | undefined,
  opening: Opening,
  inner: readonly Opening[],
  navigator: Navigator,
): Pages {
  const { routeName: name, insteadOf } = opening;
  const bottom = navigator.bottom === name ? undefined : navigator.bottom;
  let routes: readonly Page[] = pages?.routes ?? (bottom ? [unopened(bottom)] : []);

  // Two open lessons would both record what the learner does.
  const isOtherLesson = name === 'Lesson' && differIn('lessonId', routes.find(named(name)), opening);
  if (isOtherLesson || opening.afresh) routes = routes.filter((page) => !named(name)(page));

  const place = routes.findIndex(named(name));
  const under = (place < 0 ? routes : routes.slice(0, place)).filter((page) => page.name !== insteadOf);
  const routesNow = [...under, withOpening(routes[place], opening, inner, navigator)];
  return { routes: routesNow, index: routesNow.length - 1 };
}

/** Whether a stack shows another page than its first one. */
const isCovered = ({ state }: Page): boolean => !!state && state.routes.length > 1;

/** What opens over the home from a page of the side menu leads back there: that page stays open behind it. */
function menuPageBehind(pages: Pages, opened: Page, navigator: Navigator): unknown {
  const left = pages.routes[indexOf(pages, navigator)];
  if (!left || opened.name !== routeNames(navigator)[0] || !isCovered(opened)) return undefined;
  if (left.name !== opened.name) return left.name;
  return isCovered(left) ? paramOf(left.params, 'over') : undefined;
}

function openInDrawer(
  pages: Pages | undefined,
  opening: Opening,
  inner: readonly Opening[],
  navigator: Navigator,
): Pages {
  const names = routeNames(navigator);
  const opened = withOpening(pages?.routes.find(named(opening.routeName)), opening, inner, navigator);
  const over = pages && menuPageBehind(pages, opened, navigator);
  const isTold = over === paramOf(opened.params, 'over');
  const routes = names.map((name) => {
    if (name === opening.routeName)
      return isTold ? opened : { ...opened, params: { ...opened.params, over } };
    // Any other page left for one of the side menu is closed.
    return (name === over && pages?.routes.find(named(name))) || unopened(name);
  });
  return { routes, index: names.indexOf(opening.routeName) };
}

/**
 * Opens pages, each inside the one before, from the outermost navigator on. A page that is open already comes back
 * into view, without those above it, and keeps what it was opened with unless told otherwise.
 */
export function open(
  pages: Pages | undefined,
  openings: readonly Opening[],
  navigator: Navigator = ROOT,
): Pages {
  const [opening, ...inner] = openings;
  if (!opening) return pages ?? { routes: [] };
  if (navigator.kind === 'stack') return openInStack(pages, opening, inner, navigator);
  if (navigator.kind === 'drawer') return openInDrawer(pages, opening, inner, navigator);

  const opened = withOpening(pages?.routes.find(named(opening.routeName)), opening, inner, navigator);
  if (navigator.kind === 'switch') return { routes: [opened], index: 0 };

  const names = routeNames(navigator);
  // The other tabs stay as they are.
  const routes = names.map((name) =>
    name === opening.routeName ? opened : (pages?.routes.find(named(name)) ?? unopened(name)),
  );
  return { routes, index: names.indexOf(opening.routeName) };
}

/** Once nothing lies over the home any more, the page of the side menu comes back from which that was opened. */
export function menuPageDue(home: Page | undefined): string | undefined {
  const name = home && !isCovered(home) && paramOf(home.params, 'over');
  return typeof name === 'string' ? name : undefined;
}

function withMenuPage(pages: Pages, navigator: Navigator): Pages {
  const due = menuPageDue(pages.routes[indexOf(pages, navigator)]);
  const routeName = routeNames(navigator).find((name) => name === due);
  return routeName ? open(pages, [{ routeName }], navigator) : pages;
}

/** Changes the navigator of the innermost page in view that can answer; nothing when none can. */
function changeInnermost(
  pages: Pages,
  navigator: Navigator,
  change: (pages: Pages, navigator: Navigator) => Pages | undefined,
): Pages | undefined {
  const index = indexOf(pages, navigator);
  const page = pages.routes[index];
  const innerNavigator = navigatorOf(page?.name, navigator);
  const inner = page?.state && innerNavigator && changeInnermost(page.state, innerNavigator, change);
  if (!inner) return change(pages, navigator);
  const routes = pages.routes.map((other, at) => (at === index ? { ...other, state: inner } : other));
  const changed = { ...pages, routes };
  return navigator.kind === 'drawer' ? withMenuPage(changed, navigator) : changed;
}

const upTo = (length: number, { routes }: Pages): Pages => ({
  routes: routes.slice(0, length),
  index: length - 1,
});

/**
 * One page back: in a stack to the page underneath, from a page of the side menu to the first one. Nothing when there
 * is none to go back to.
 */
export const back = (pages: Pages): Pages | undefined =>
  changeInnermost(pages, ROOT, (level, navigator) => {
    if (navigator.kind === 'stack' && level.routes.length > 1) return upTo(level.routes.length - 1, level);
    const [first] = routeNames(navigator);
    if (navigator.kind !== 'drawer' || !first || indexOf(level, navigator) === 0) return undefined;
    return open(level, [{ routeName: first }], navigator);
  });

/** Leaves the lesson in view, and with it the page that it was started from. */
export const closeLesson = (pages: Pages): Pages | undefined =>
  changeInnermost(pages, ROOT, (level) => {
    if (level.routes.at(-1)?.name !== 'Lesson') return undefined;
    const isAfterStart = level.routes.at(-2)?.name === 'LessonStart';
    return upTo(level.routes.length - (isAfterStart ? 2 : 1), level);
  });

/** Whether this lesson is the one in view, whichever of its pages shows. */
export function showsLesson(
  pages: Pages | undefined,
  lessonId: string,
  navigator: Navigator = ROOT,
): boolean {
  const page = pages?.routes[indexOf(pages, navigator)];
  if (page?.name === 'Lesson') return paramOf(page.params, 'lessonId') === lessonId;
  const inner = navigatorOf(page?.name, navigator);
  return !!inner && showsLesson(page?.state, lessonId, inner);
}

/** The page in view, after those that it lies in. */
export function pagesInView(pages: Pages | undefined, navigator: Navigator = ROOT): readonly Page[] {
  const page = pages?.routes[indexOf(pages, navigator)];
  const inner = navigatorOf(page?.name, navigator);
  return page ? [page, ...(inner ? pagesInView(page.state, inner) : [])] : [];
}

/** The innermost page in view. */
export const currentPage = (pages: Pages | undefined): Page | undefined => pagesInView(pages).at(-1);
