import { createSelector } from 'reselect';
import { memo } from '../common/memo';
import type { UserGroupRecord } from '../groups/records';
import type { RootState } from '../state/rootState';
import type { ById } from '../state/status';
import { getDesign } from './design';
import type { HomeConfig, LessonCarouselBloc, MenuItem, TextOrFlag } from './records';

const NO_WIDGETS: HomeConfig = {};
const NO_BLOCS: readonly LessonCarouselBloc[] = [];

const isSetOff = (flag: TextOrFlag | undefined): boolean => flag === true || flag === 'true';

export const getCustomMenuItems = (state: RootState): readonly MenuItem[] | undefined =>
  getDesign(state).menuItems;

const canEdit = (state: RootState, field: string): boolean =>
  getDesign(state).profileEditionConfig?.editableFields?.includes(field) ?? false;

export const canUserChangeProfileAlias = (state: RootState): boolean => canEdit(state, 'alias');
export const canUserChangeProfilePicture = (state: RootState): boolean => canEdit(state, 'photo');

export function getVideoAutoplaySetting(state: RootState): boolean {
  const autoPlay = getDesign(state).videoSettings?.autoPlay;
  return typeof autoPlay === 'boolean' ? autoPlay : true;
}

export const isLiveModuleEnabled = (state: RootState): boolean => !!getDesign(state).isLiveModuleEnabled;
export const canUserShareCapsules = (state: RootState): boolean => !!getDesign(state).canUserShareCapsules;
export const isFluxEnabled = (state: RootState): boolean => !!getDesign(state).isFluxEnabled;
export const isForumActive = (state: RootState): boolean => !isSetOff(getDesign(state).forumDisabled);
export const isRankingActive = (state: RootState): boolean => !isSetOff(getDesign(state).rankingDisabled);
export const isSuggestQuizzActive = (state: RootState): boolean =>
  !isSetOff(getDesign(state).suggestQuizzDisabled);
export const hasLxpOption = (state: RootState): boolean =>
  getDesign(state).memberOptions?.includes('lxp') ?? false;

/** The home screen's widgets, by name. */
export const getHomeConfig = (state: RootState): HomeConfig => getDesign(state).homeConfig ?? NO_WIDGETS;

/** A widget without an entry is on or off by its kind. */
const isActive = (state: RootState, widget: keyof HomeConfig, withoutEntry: boolean): boolean => {
  const entry = getHomeConfig(state)[widget];
  return entry ? !!entry.active : withoutEntry;
};

export const isWidgetLessonCarouselActive = (state: RootState) => isActive(state, 'lessonCarousel', true);
export const isWidgetTracksActive = (state: RootState) => isActive(state, 'tracks', true);
export const isWidgetLiveSessionActive = (state: RootState) => isActive(state, 'currentLiveSessions', false);
export const isCatalogModuleEnabled = (state: RootState) => isActive(state, 'catalog', false);
export const isWidgetLessonFeaturedActive = (state: RootState) => isActive(state, 'lessonFeatured', false);
export const isWidgetRankingSmallActive = (state: RootState) => isActive(state, 'rankingSmall', false);
export const isWidgetGlobalStatsSmallActive = (state: RootState) =>
  isActive(state, 'globalStatsSmall', false);
export const isWidgetAuthorSmallActive = (state: RootState) => isActive(state, 'authorSmall', false);
export const isRecommendedTracksEnabled = (state: RootState) => isActive(state, 'recommendedTracks', false);

export function getWidgetCarouselBlocList(state: RootState): readonly LessonCarouselBloc[] | undefined {
  const { lessonCarousel } = getHomeConfig(state);
  return lessonCarousel ? lessonCarousel.blocList : NO_BLOCS;
}

const belongsToOneOf = memo((groups: ById<UserGroupRecord>, ids: readonly string[]): boolean =>
  Object.values(groups).some((group) => ids.includes(group._id)),
);

/** The home screen and the catalogue show tips. */
export const isTipsModuleEnabled: (state: RootState) => boolean = createSelector(
  getDesign,
  (state: RootState) => state.userGroups.userGroups,
  ({ isTipsModuleEnabled, homeConfig }, groups) => {
    if (!isTipsModuleEnabled || !homeConfig?.catalog || !homeConfig.tips?.active) return false;
    const only = homeConfig.tips.tipsWidgetGroupRestrictions;
    return !only?.length || belongsToOneOf(groups, only);
  },
);

/** The side menu leads to the user's own tips. */
export function isMenuTipsEnabled(state: RootState): boolean {
  const { tipsCreationGroupRestrictions: only, isTipsModuleEnabled } = getDesign(state);
  return only?.length ? belongsToOneOf(state.userGroups.userGroups, only) : !!isTipsModuleEnabled;
}
