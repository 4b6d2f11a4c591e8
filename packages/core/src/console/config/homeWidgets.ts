/*
 * Decides from the home configuration which widgets show and in what form. A missing home or entry
 * counts as inactive, except that the track list shows when a home exists without a tracks entry.
 */
import type { HomeConfig } from '../../design/records';
import type { Maybe } from '../ids';

type Home = Maybe<HomeConfig>;

const isActive =
  (widget: keyof HomeConfig) =>
  (home: Home): boolean =>
    !!home?.[widget]?.active;

export const getAuthorBlocDisplayMode = isActive('authors');
export const getCatalogDisplayMode = isActive('catalog');
export const getTipDisplayMode = isActive('tips');
export const getLiveWidgetDisplayMode = isActive('currentLiveSessions');
export const getAuthorsSmallDisplayMode = isActive('authorSmall');
export const isRecommendedTracksActive = isActive('recommendedTracks');

/**
 * The carousel is asked first, so with both widgets active the answer is "extended".
 */
export function getLessonBlocDisplayMode(home: Home): 'extended' | 'condensed' | 'none' {
  if (home?.lessonCarousel?.active) return 'extended';
  return home?.lessonFeatured?.active ? 'condensed' : 'none';
}

/** The only widget that shows until it is switched off. */
export const getTrackListDisplayMode = (home: Home): boolean =>
  !!home && (!home.tracks || !!home.tracks.active);

/**
 * Undefined means that no restriction is set; an empty list is returned as it is.
 */
export const getTipsWidgetGroupRestrictions = (home: Home): readonly string[] | undefined =>
  home?.tips?.tipsWidgetGroupRestrictions;
