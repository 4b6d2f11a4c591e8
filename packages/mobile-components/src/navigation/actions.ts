/*
 * Builds thunks that open pages, so that a screen or hook can dispatch a move without holding a
 * navigator. A plain move goes through `goTo`, whose types tie the params to the route name, while
 * a page of the side menu goes through `goToDrawerPage`. Where a page shows a filtered list, its
 * filters in the store are put right before the page opens, within the same dispatch. The work
 * itself is left to navigationService.
 */
import { resetFilters, updateFilter } from '@meridane/core/filters/actions';
import type { Thunk } from '@meridane/core/state/store';
import * as navigationService from './navigationService';
import type { MenuRoute } from './navigators';
import type { RouteName, RouteParams } from './routes';

/**
 * Lessons, tracks and authors all fit this shape; just the id goes into the params, not the
 * record.
 */
interface WithId {
  readonly _id: string;
}

/** Screens change page by dispatching one of the actions of this folder, never through a navigator. */
const goTo =
  <K extends RouteName>(routeName: K, ...params: navigationService.ParamsOf<K>): Thunk =>
  () =>
    navigationService.navigate(routeName, ...params);

export const goToHome = (): Thunk => goTo('main');
export const backToHome = goToHome;
export const goToLogin = (params?: RouteParams['Login']): Thunk => goTo('Login', params);
export const goToFlux = (): Thunk => goTo('Flux');
export const goToLiveSessions = (): Thunk => goTo('LiveSessionList');
/** What earlier searches were narrowed to doesn't hold for this one. */
export const goToLessonSearch =
  (search?: string): Thunk =>
  (dispatch) => {
    dispatch(resetFilters({ filterKey: 'search-page' }));
    // `search` is passed even when it is undefined: new params are merged into those of a page
    // that is already open, so without the key the earlier search would stay.
    navigationService.navigate('LessonSearch', { search });
  };

/** With `social`, the list opens on all lessons of that kind. */
export const goToLessonList =
  ({ social }: { readonly social?: string } = {}): Thunk =>
  (dispatch) => {
    dispatch(resetFilters({ filterKey: 'lesson-list' }));
    // This follows the reset, which works on the same `lesson-list` key and would otherwise undo
    // the value just set.
    if (social) dispatch(updateFilter({ filterKey: 'lesson-list', filter: 'social', value: social }));
    navigationService.navigate('LessonList');
  };

export const goToStartLesson = ({ _id }: WithId): Thunk => goTo('LessonStart', { lessonId: _id });
export const goToTrack = ({ _id }: WithId): Thunk => goTo('LessonsForGroup', { groupId: _id });
export const goToTrackRecommendedList = (): Thunk => goTo('TrackRecommendedList');
export const goToAuthor = ({ _id }: WithId): Thunk => goTo('AuthorDetail', { authorId: _id });

export const goToViewTipsPage = (): Thunk => goTo('ViewTipsPage');
export const goToViewTip = (tipsCid: string): Thunk => goTo('ViewTipPage', { tipsCid });
export const goToViewTipsCategory = (categoryId: string): Thunk => goTo('ViewTipsCategory', { categoryId });

export const goToTeamManagement = (params?: RouteParams['TeamManagementRoot']): Thunk =>
  goTo('TeamManagementRoot', params);
export const goToTeamUserStats = (groupId: string, userId: string): Thunk =>
  goTo('TeamUserStatsRoot', { groupId, userId });

export const suggestContent = (): Thunk => goTo('SuggestContent');

/** Opens a page of the side menu. */
export const goToDrawerPage =
  (routeName: MenuRoute, params?: object): Thunk =>
  () =>
    navigationService.drawerNavigate(routeName, params);

export const goToRankings = (): Thunk => goToDrawerPage('Rankings');

export const openMenu = (): Thunk => () => navigationService.openMenu();
export const goBack = (): Thunk => () => navigationService.goBack();
