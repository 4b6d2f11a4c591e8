/*
 * Builds the tree of pages from the navigators' route names. `pagesOf` makes one element for each
 * route and `pageOf` gives it a component, a transition and a layout. `componentOf` then chooses a
 * screen or a nested navigator, which calls `pagesOf` again for its own routes. That step waits
 * until a page's component is asked for, so the tree grows only as pages are opened.
 */
import { createMaterialTopTabNavigator } from '@react-navigation/material-top-tabs';
import { useIsFocused, useNavigationState } from '@react-navigation/native';
import type { StackNavigationOptions } from '@react-navigation/stack';
import type { ComponentType, ReactElement } from 'react';
import { FocusedPage } from '../components/layout/FocusedPage';
import { PageStack, StackPage } from '../components/layout/PageStack';
import { Unreachable } from '../components/layout/Unreachable';
import { type Navigator, navigatorOf, ROOT, routeNames, TIPS_EDITOR } from '../navigation/navigators';
import type { RouteName, RouteParams } from '../navigation/routes';
import type { ScreenProps } from '../navigation/screenProps';
import {
  buildTransitionConfig,
  buildTransitionConfigCustom,
  crossFade,
  isSeeThrough,
  tipsEditorTransition,
} from '../navigation/transitions';
import { CONTAINERS } from './containers';
import { guarded } from './FailedPage';
import { SCREENS } from './screens';

/**
 * Made once: a navigator created during a render would be a new component type each time and would
 * lose its pages' state.
 */
const Tabs = createMaterialTopTabNavigator<RouteParams>();

function navigatorComponent<K extends RouteName>(
  name: K,
  navigator: Navigator,
): ComponentType<ScreenProps<K>> {
  // Built outside the returned component, so that its renders reuse the same elements.
  const pages = pagesOf(navigator);
  const Container = CONTAINERS[name]?.();
  if (Container) return (props) => <Container {...props}>{pages}</Container>;
  if (navigator.kind === 'tabs') return () => <Tabs.Navigator>{pages}</Tabs.Navigator>;
  return () => <PageStack>{pages}</PageStack>;
}

function componentOf<K extends RouteName>(name: K, parent: Navigator): ComponentType<ScreenProps<K>> {
  const inner = navigatorOf(name, parent);
  // A stack may have the name of its first page: the screen is then that page's.
  const screen = inner && name in inner.routes ? undefined : SCREENS[name];
  // A screen wins over inner pages, unless the stack shares its name with one of them.
  if (screen) return screen();
  if (!inner) throw new Error(`${name} has neither a screen nor inner pages`);
  return navigatorComponent(name, inner);
}

/**
 * The order counts: a page directly under the root fades, whatever its name.
 */
function transitionOf(name: RouteName, parent: Navigator): StackNavigationOptions {
  if (parent === ROOT) return crossFade;
  if (parent === TIPS_EDITOR || name === 'TipsEdit') return tipsEditorTransition(name);
  return parent.bottom ? buildTransitionConfigCustom(name) : buildTransitionConfig();
}

/** A covered page is out of reach: it isn't drawn, unless the stack holds one that can be seen through. */
function StackedPage({ children }: { readonly children: ReactElement }) {
  const isFocused = useIsFocused();
  const isDrawn = useNavigationState(({ routes }) => routes.some(({ name }) => isSeeThrough(name)));
  return (
    <Unreachable when={!isFocused && isDrawn}>
      <FocusedPage isInView={isFocused}>{children}</FocusedPage>
    </Unreachable>
  );
}

const stacked = ({ children }: { readonly children: ReactElement }) => <StackedPage>{children}</StackedPage>;

function pageOf<K extends RouteName>(name: K, parent: Navigator): ReactElement {
  let component: ComponentType<ScreenProps<K>> | undefined;
  const getComponent = () => {
    // Kept after the first call, as a newly wrapped component would mount the page afresh. A name
    // with neither screen nor inner pages throws here, not at start.
    component ??= guarded(componentOf(name, parent), name, parent);
    return component;
  };
  // Tabs and drawers have no stack transition; without options they get no `stacked` layout
  // either.
  const options =
    parent.kind === 'tabs' || parent.kind === 'drawer' ? undefined : () => transitionOf(name, parent);
  return (
    <StackPage
      key={name}
      name={name}
      getComponent={getComponent}
      options={options}
      layout={options && stacked}
    />
  );
}

const pagesOf = (navigator: Navigator): readonly ReactElement[] =>
  routeNames(navigator).map((name) => pageOf(name, navigator));

/**
 * Has to stand below `pagesOf`, a constant that can't be called before its line has run.
 */
const rootPages = pagesOf(ROOT);

interface RootPagesProps {
  readonly first: RouteName;
}

/** Login, account pages or the logged-in area: one of them at a time. */
export const RootPages = ({ first }: RootPagesProps) => (
  <PageStack initialRouteName={first}>{rootPages}</PageStack>
);
