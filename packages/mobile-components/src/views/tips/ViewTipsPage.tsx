/*
 * Shows two tabs of video tips under one bar. A single index drives both the bar and the TabView,
 * and either can set it. Swiping is off, a tab is built only when it is first opened, and
 * Unreachable is told which one is not in front.
 */
import { isMenuTipsEnabled } from '@meridane/core/design/switches';
import { useState } from 'react';
import { StyleSheet, useWindowDimensions } from 'react-native';
import { TabView } from 'react-native-tab-view';
import { useReducedMotion } from '../../components/animation/useReducedMotion';
import { LAYERS } from '../../components/design/layers';
import { useDesign } from '../../components/design/useDesign';
import { Page } from '../../components/frames/Page';
import { Unreachable } from '../../components/layout/Unreachable';
import { useAppSelector } from '../../components/state/hooks';
import { RestWhenCovered } from '../../components/state/RestWhenCovered';
import { AddTipsButton } from '../../components/tips/AddTipsButton';
import { TIPS_PAGE_COLOR } from './browse/TipsCenteredContainer';
import { TipsTabBar } from './browse/TipsTabBar';
import { TipsCatalogTab, TipsLiveTab } from './browse/tabs';

/**
 * Kept outside the component so that the objects stay the same between renders. The comparison
 * with ROUTES[index] below is by identity; it works because the spread copies the array but not
 * the routes in it.
 */
const ROUTES = [
  { key: 'Catalog', content: <TipsCatalogTab /> },
  { key: 'Live', content: <TipsLiveTab /> },
] as const;

/** Where learners find video tips. It fetches nothing until it is pulled. */
export const ViewTipsPage = () => (
  <RestWhenCovered>
    <Browse />
  </RestWhenCovered>
);

function Browse() {
  const design = useDesign();
  const mayCreate = useAppSelector(isMenuTipsEnabled);
  const isCalm = useReducedMotion();
  const { width } = useWindowDimensions();
  const [index, setIndex] = useState(0);
  // TipsTabBar wraps the TabView, so the view's own bar is rendered as null. The window's width
  // gives it a first layout to work with before it has measured itself.
  return (
    <Page color={TIPS_PAGE_COLOR}>
      <TipsTabBar routes={ROUTES} index={index} onIndexChange={setIndex}>
        <TabView
          lazy
          animationEnabled={!isCalm}
          swipeEnabled={false}
          initialLayout={{ width }}
          navigationState={{ index, routes: [...ROUTES] }}
          onIndexChange={setIndex}
          renderTabBar={() => null}
          renderScene={({ route }) => (
            <Unreachable when={route !== ROUTES[index]}>{route.content}</Unreachable>
          )}
        />
      </TipsTabBar>
      {mayCreate && <AddTipsButton design={design} style={styles.add} />}
    </Page>
  );
}

const styles = StyleSheet.create({
  add: { position: 'absolute', right: 16, bottom: 16, zIndex: LAYERS.floatingButton },
});
