import type { NavigationContainerRef, ParamListBase } from '@react-navigation/native';

type Navigator = NavigationContainerRef<ParamListBase>;

let topLevelNavigator: Navigator | undefined;

/** The root tells where it is, so that code outside the screens can change page. */
export function setTopLevelNavigator(navigator: Navigator): void {
  topLevelNavigator = navigator;
}

/** The focused stack goes back one route; on its first one nothing happens. */
export function goBack(): void {
  if (topLevelNavigator?.canGoBack()) topLevelNavigator.goBack();
}
