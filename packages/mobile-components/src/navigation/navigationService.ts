import type { NavigationContainerRef, ParamListBase } from '@react-navigation/native';
import { leavePage } from './farewell';
import * as moves from './moves';
import { pathTo } from './navigators';
import type { RouteName, RouteParams } from './routes';

export type TopLevelNavigator = Pick<
  NavigationContainerRef<ParamListBase>,
  'dispatch' | 'getState' | 'getRootState' | 'addListener'
>;

export type ParamsOf<K extends RouteName> = undefined extends RouteParams[K]
  ? [params?: RouteParams[K]]
  : [params: RouteParams[K]];

/** A page with what it is opened with. */
export type Step = {
  [K in RouteName]: {
    readonly routeName: K;
    /** Takes the place of this page, if it is open. */
    readonly insteadOf?: RouteName;
    /** If it is open, it is closed first. */
    readonly afresh?: boolean;
  } & (undefined extends RouteParams[K]
    ? { readonly params?: RouteParams[K] }
    : { readonly params: RouteParams[K] });
}[RouteName];

let navigator: TopLevelNavigator | undefined;
let waiting: readonly ((navigator: TopLevelNavigator) => void)[] = [];
let isReset = false;

/** The root tells where it is, so that code outside the screens can change page. */
export function setTopLevelNavigator(mounted: TopLevelNavigator | null): void {
  navigator = mounted ?? undefined;
  if (!mounted) return;
  for (const tell of waiting) tell(mounted);
  waiting = [];
}

/** Waits for the root while the app is still starting. */
export const getNavigator = (): Promise<TopLevelNavigator> =>
  navigator
    ? Promise.resolve(navigator)
    : new Promise((tell) => {
        waiting = [...waiting, tell];
      });

/** Everything that is open, from the outermost page on. */
const getPages = (): moves.Pages | undefined =>
  moves.latest(navigator?.getState(), navigator?.getRootState());

function move(change: (pages: moves.Pages) => moves.Pages | undefined): void {
  leavePage(() => {
    const pages = getPages();
    const changed = pages && change(pages);
    const target = navigator?.getRootState()?.key;
    if (changed) navigator?.dispatch({ type: 'RESET', payload: changed, target });
  });
}

interface Opening extends Omit<moves.Opening, 'routeName'> {
  readonly routeName: string;
}

/** Opens the last page, and around it those that lead to it; a name that no navigator has changes nothing. */
function openAll(openings: readonly Opening[], { closesOthers = false } = {}): void {
  isReset = closesOthers;
  const path = pathTo(openings.at(-1)?.routeName ?? '')?.map((routeName) => ({
    ...openings.find((opening) => opening.routeName === routeName),
    routeName,
  }));
  if (path) move((pages) => moves.open(closesOthers ? undefined : pages, path));
}

/** Opens pages that lie one inside the other, the outermost first, in one step. */
export const navigateDeep = (steps: readonly Step[]): void => openAll(steps);

export const navigate = <K extends RouteName>(routeName: K, ...[params]: ParamsOf<K>): void =>
  openAll([{ routeName, params }]);

/** Opens a page in place of the one in view. */
export const replace = <K extends RouteName>(routeName: K, ...[params]: ParamsOf<K>): void =>
  openAll([{ routeName, params, insteadOf: getCurrentRoute()?.name }]);

/** Opens a page and closes all others. */
export const reset = <K extends RouteName>(routeName: K, ...[params]: ParamsOf<K>): void =>
  openAll([{ routeName, params }], { closesOthers: true });

/** The last change of page was a reset. */
export const getIsReset = (): boolean => isReset;

/** Closes the side menu, else goes back one page; on the first one nothing happens. */
export function goBack(): void {
  if (isMenuOpen()) closeMenu();
  else move(moves.back);
}

/** Leaves the lesson in view for the page before its start page. */
export const closeLesson = (): void => move(moves.closeLesson);

/** False from the moment it is left: its screens are still drawn while they slide away. */
export const isLessonInView = (lessonId: string): boolean => moves.showsLesson(getPages(), lessonId);

/** Changes what an open page was opened with. */
export const setParams = ({ params, key }: { readonly params: object; readonly key: string }): void =>
  navigator?.dispatch({ type: 'SET_PARAMS', payload: { params }, source: key });

/** The innermost page in view. */
export const getCurrentRoute = (): moves.Page | undefined => moves.currentPage(getPages());

/** For what is found late: it no longer draws away those who have left the page that is in view now. */
export function unlessLeft<T>(goThere: (found: T) => void): (found: T) => void {
  const page = getCurrentRoute()?.key;
  return (found) => {
    if (getCurrentRoute()?.key === page) goThere(found);
  };
}

/** Calls once the page in view is out of it, whatever has led away, unless the returned function is called before. */
export function onceLeft(act: () => void): () => void {
  const page = getCurrentRoute()?.key;
  const stop = navigator?.addListener('state', () => {
    if (moves.pagesInView(getPages()).some(({ key }) => key === page)) return;
    stop?.();
    act();
  });
  return () => stop?.();
}

const getLoggedArea = (): moves.Page | undefined => getPages()?.routes.find(({ name }) => name === 'Main');

/** Nothing as long as nobody is logged in. */
const getDrawer = (): moves.Pages | undefined => getLoggedArea()?.state;

export const getDrawerCurrentPage = (): moves.Page | undefined => {
  const drawer = getDrawer();
  return drawer?.routes[drawer.index ?? 0];
};

/** An iPhone's swipe uncovers the home without asking here: what was opened from the side menu leads back there, too. */
export function returnToMenuPage(): void {
  const routeName = moves.menuPageDue(getDrawerCurrentPage());
  if (routeName) openAll([{ routeName }]);
}

const isMenu = (entry: unknown): boolean =>
  typeof entry === 'object' && !!entry && 'type' in entry && entry.type === 'drawer';

const isMenuOpen = (): boolean => !!getDrawer()?.history?.some(isMenu);

/** Nothing happens while there is no menu. */
function changeMenu(type: 'OPEN_DRAWER' | 'CLOSE_DRAWER' | 'TOGGLE_DRAWER'): void {
  if (getDrawer()) navigator?.dispatch({ type });
}

/** New pages can be pressed a moment before the navigation library knows of them: the press then waits for that. */
function onceKnown(act: () => void): void {
  if (getDrawer() || !getLoggedArea()) act();
  else {
    const stop = navigator?.addListener('state', () => {
      stop?.();
      onceKnown(act);
    });
  }
}

export const openMenu = (): void => onceKnown(() => changeMenu('OPEN_DRAWER'));
export const closeMenu = (): void => changeMenu('CLOSE_DRAWER');
export const toggleMenu = (): void => changeMenu('TOGGLE_DRAWER');

/** Closes the side menu and opens one of its pages. */
export const drawerNavigate = (routeName: string, params?: object): void =>
  onceKnown(() => {
    if (!getDrawer()) return;
    closeMenu();
    openAll([{ routeName, params }]);
  });
