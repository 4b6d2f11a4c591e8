import { isDesktop } from '@meridane/core/context/layout';
import { isFluxEnabled } from '@meridane/core/design/switches';
import { FILTER_KEYS } from '@meridane/core/lessons/lists/filterVocabulary';
import { fetchNewTimelineActions } from '@meridane/core/timeline/thunks';
import {
  createMaterialTopTabNavigator,
  type MaterialTopTabNavigationOptions,
} from '@react-navigation/material-top-tabs';
import { useIsFocused } from '@react-navigation/native';
import type { ComponentType, ReactElement, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAnimationValue } from '../../components/animation/instanceValues';
import { useDesign } from '../../components/design/useDesign';
import { SidebarLayout } from '../../components/frames/SidebarLayout';
import { Unreachable } from '../../components/layout/Unreachable';
import { useAppSelector } from '../../components/state/hooks';
import { RestWhenCovered } from '../../components/state/RestWhenCovered';
import { usePoll } from '../../components/state/usePoll';
import { navigate } from '../../navigation/navigationService';
import type { RouteParams } from '../../navigation/routes';
import { LessonsSidebar } from '../catalog/CatalogFiltersSidebar';
import { IntroductionTrackGate } from '../tracks/IntroductionTrackGate';
import { HomeHeader } from './HomeHeader';
import { HomeHeaderLarge } from './HomeHeaderLarge';
import { HomeScroll } from './homeScroll';
import { getUsableHomeTabsList, HOME_TABS, type HomeTab } from './homeTabs';
import { FluxSidebar, HomeSidebar, type SidebarProps } from './sidebar/sidebars';

const Tabs = createMaterialTopTabNavigator<RouteParams>();

const NEWS_INTERVAL = 15_000;

const OPTIONS: MaterialTopTabNavigationOptions = {
  lazy: true,
  swipeEnabled: false,
  animationEnabled: false,
  sceneStyle: { backgroundColor: 'transparent' },
};

/** What stands beside each tab on a desktop. */
const SIDEBARS: Readonly<Record<HomeTab, ComponentType<SidebarProps>>> = {
  Content: HomeSidebar,
  Flux: FluxSidebar,
  Explore: ({ design }) => <LessonsSidebar filterKey={FILTER_KEYS.CATALOG} design={design} />,
};

interface HomeLayoutProps {
  readonly focusedTab: HomeTab;
  readonly children: ReactNode;
}

/** The tabs stay mounted when the window changes from one layout to the other. */
function HomeLayout({ focusedTab, children }: HomeLayoutProps) {
  const design = useDesign();
  const hasColumns = useAppSelector(isDesktop);
  const isSearching = useAppSelector(({ appContextNatif }) => !!appContextNatif.showSearch);
  const scroll = useAnimationValue(0);
  const Sidebar = SIDEBARS[focusedTab];
  const header = { focusedTab, onChoose: (tab: HomeTab) => navigate(tab) };
  return (
    <HomeScroll value={hasColumns ? undefined : scroll}>
      <View style={styles.home}>
        {hasColumns ? <HomeHeaderLarge {...header} /> : <HomeHeader {...header} />}
        <Unreachable when={isSearching}>
          <SidebarLayout
            design={design}
            hasColumns={hasColumns}
            renderSidebar={() => <Sidebar design={design} />}
          >
            {children}
          </SidebarLayout>
        </Unreachable>
      </View>
    </HomeScroll>
  );
}

interface HomeTabsProps {
  /** The pages of the tabs. */
  readonly children: readonly ReactElement[];
}

/** The home screen: its tabs under one header, and the feed kept fresh while somebody looks. */
export function HomeTabs({ children }: HomeTabsProps) {
  const isFocused = useIsFocused();
  const hasFeed = useAppSelector(isFluxEnabled);
  usePoll(fetchNewTimelineActions, { interval: NEWS_INTERVAL, isOn: isFocused && hasFeed });
  return (
    <RestWhenCovered>
      <IntroductionTrackGate>
        <Tabs.Navigator
          screenLayout={({ children: page }) => <RestWhenCovered>{page}</RestWhenCovered>}
          initialRouteName={HOME_TABS.CONTENT}
          tabBar={() => null}
          screenOptions={OPTIONS}
          layout={({ state, children: pages }) => (
            <HomeLayout focusedTab={getUsableHomeTabsList()[state.index] ?? HOME_TABS.CONTENT}>
              {pages}
            </HomeLayout>
          )}
        >
          {children}
        </Tabs.Navigator>
      </IntroductionTrackGate>
    </RestWhenCovered>
  );
}

const styles = StyleSheet.create({ home: { flex: 1, backgroundColor: 'white' } });
