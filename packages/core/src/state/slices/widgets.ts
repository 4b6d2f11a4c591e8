/*
 * Keeps loading flags and data apart for each widget, so that one can fail or load without
 * touching the others.
 */
import { WIDGETS, type Widget } from '../../design/records';
import type { FetchedWidget, WidgetData } from '../../widgets/records';

export interface WidgetState<Data = object> {
  readonly loading: boolean;
  readonly error: boolean;
  /** An answer or a failure has arrived. */
  readonly hasFetchData: boolean;
  /** Empty until the first answer. */
  readonly data: Data;
}

/**
 * Widgets outside FetchedWidget get plain `object` as data, since WidgetData has no type for them.
 */
export type WidgetsState = {
  readonly [Name in Widget]: WidgetState<Name extends FetchedWidget ? WidgetData[Name] : object>;
};

const notAsked = <Data extends object>(data: Data): WidgetState<Data> => ({
  loading: false,
  error: false,
  hasFetchData: false,
  data,
});

/**
 * A name added to Widget must get an entry here too, or this does not compile. Lists start as [],
 * the rest as {}.
 */
export const initialWidgets: WidgetsState = {
  [WIDGETS.CATALOG_CATEGORIES]: notAsked({}),
  [WIDGETS.LIVE_SESSIONS]: notAsked({}),
  [WIDGETS.LESSON_FEATURED]: notAsked({}),
  [WIDGETS.LESSON_TABS_VIEWER]: notAsked({}),
  [WIDGETS.TIPS_SMALL_COLUMN]: notAsked({}),
  [WIDGETS.TIPS_HORIZONTAL_SCROLL]: notAsked({}),
  [WIDGETS.TRACK_LARGE_LIST]: notAsked({}),
  [WIDGETS.AUTHOR_SMALL]: notAsked([]),
  [WIDGETS.GLOBAL_STATS_SMALL]: notAsked({}),
  [WIDGETS.RANKING_SMALL]: notAsked([]),
  [WIDGETS.RECOMMENDED_TRACKS]: notAsked({}),
  [WIDGETS.ONGOING_LESSONS]: notAsked({}),
};
