import { isDesktop } from '@meridane/core/context/layout';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { useDesign } from '../../components/design/useDesign';
import { canScroll } from '../../components/layout/scrolling';
import { PullToRefresh } from '../../components/lists/PullToRefresh';
import { type ScrollEvent, useIsAtTop } from '../../components/lists/useIsAtTop';
import { EVERY_FRAME, useScrollFeed } from '../../components/lists/useScrollFeed';
import { useAppSelector } from '../../components/state/hooks';
import { useRequest } from '../../components/state/useRequest';
import { HomeContent } from './content/HomeContent';
import { useHomeScroll } from './homeScroll';
import { getHomeHeaderInset } from './homeTabs';
import { refreshHome } from './refreshHome';
import { TopInSight } from './widgets/topInSight';

/** Below this offset the first widget has left the screen, even with both notices above it. */
const FAR = 800;

/** "For me": what to learn next, tracks, tips and figures. */
export function HomeContentTab() {
  const design = useDesign();
  const isFocused = useIsFocused();
  const hasColumns = useAppSelector(isDesktop);
  const paddingTop = useAppSelector(getHomeHeaderInset);
  const isRefreshing = useAppSelector(({ loadingStatus }) => loadingStatus.lessons === 'loading');
  const { send } = useRequest();

  // By the tab's own offset: a press on a tab sets the shared one to 0, wherever the content stands.
  const [isAtTop, watchTop] = useIsAtTop();
  const [isFar, setFar] = useState(false);
  const follow = useSteadyHandler((event: ScrollEvent) => {
    watchTop(event);
    setFar(event.nativeEvent.contentOffset.y > FAR);
  });
  const headerScroll = useHomeScroll();
  const onScroll = useScrollFeed(isFocused ? headerScroll : undefined, follow);

  return (
    <PullToRefresh
      design={design}
      isDisabled={hasColumns || !isAtTop}
      isRefreshing={isRefreshing}
      onRefresh={() => send(refreshHome())}
    >
      <Animated.ScrollView
        testID="home.content"
        bounces={false}
        overScrollMode="never"
        scrollEnabled={canScroll(isFocused)}
        scrollEventThrottle={EVERY_FRAME}
        onScroll={onScroll}
        style={styles.page}
        contentContainerStyle={{ paddingTop }}
      >
        <TopInSight value={isFocused && !isFar}>
          <HomeContent />
        </TopInSight>
      </Animated.ScrollView>
    </PullToRefresh>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: 'white' } });
