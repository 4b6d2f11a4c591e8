import { needed, type ShapeOf } from '../common/shape';
import { WIDGETS } from '../design/records';
import { AUTHOR } from '../users/shapes';
import type { FetchedWidget, WidgetData } from './records';

export const WIDGET_DATA: { readonly [Name in FetchedWidget]: ShapeOf<WidgetData[Name]> } = {
  [WIDGETS.GLOBAL_STATS_SMALL]: {
    nbrOfConnectedUsers: 'number',
    nbrOfTips: 'number',
    nbrOfLessons: 'number',
  },
  [WIDGETS.RANKING_SMALL]: [{ name: needed('text'), score: 'number' }],
  [WIDGETS.AUTHOR_SMALL]: [AUTHOR],
};
