/*
 * Maps route names to the components that draw them with their navigators. Each entry is a
 * function, so the component is chosen when it is called and not when the module loads.
 */
import type { ComponentType } from 'react';
import type { RouteName } from '../navigation/routes';
import type { ContainerProps } from '../navigation/screenProps';
import { HomeTabs } from '../views/home/HomeTabs';
import { ChapterNavigator } from '../views/lesson/ChapterNavigator';
import { LessonNavigator } from '../views/lesson/LessonNavigator';
import { Memorize } from '../views/memorize/Memorize';
import { InformationTipSteps, TipsEditSteps } from '../views/tipsEditor/stepNavigators';
import { TipsEdit } from '../views/tipsEditor/TipsEdit';
import { getOverride } from './editionOverrides';
import { MainDrawer } from './MainDrawer';

/** Pages with a navigator of their own and something around it. Without a line, only the navigator is drawn. */
export const CONTAINERS: { readonly [K in RouteName]?: () => ComponentType<ContainerProps<K>> } = {
  // The override is read from the current state, so it must be there by the time of the call.
  // `MainDrawer` serves when the edition brings none.
  Main: () => getOverride('MainContainer') ?? MainDrawer,
  // Not the route above: the two names differ only in the case of their first letter.
  main: () => HomeTabs,
  Memorize: () => Memorize,
  Lesson: () => LessonNavigator,
  LessonChapter: () => ChapterNavigator,
  TipsEdit: () => TipsEdit,
  TipsEditMain: () => TipsEditSteps,
  TipsEditInformation: () => InformationTipSteps,
};
