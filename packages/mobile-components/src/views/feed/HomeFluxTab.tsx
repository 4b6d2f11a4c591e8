import { isDesktop, isLargeScreen } from '@meridane/core/context/layout';
import { alpha } from '@meridane/core/design/colors';
import { getFluxUserGroups } from '@meridane/core/groups/selectors';
import { getFeedEntries, getFeedGroup } from '@meridane/core/timeline/feedSelectors';
import { markMostRecentActionSeen } from '@meridane/core/timeline/thunks';
import { canUserPostInCommunity } from '@meridane/core/users/selectors';
import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { useScrollTranslateYAnimation } from '../../components/animation/useScrollTranslateYAnimation';
import { LAYERS } from '../../components/design/layers';
import { useDesign } from '../../components/design/useDesign';
import { useGround } from '../../components/device/ground';
import { UnlessFailed } from '../../components/errors/UnlessFailed';
import { GroupChooser } from '../../components/groups/GroupChooser';
import { canScroll } from '../../components/layout/scrolling';
import { useAppDispatch, useAppSelector } from '../../components/state/hooks';
import { AddTipsButton } from '../../components/tips/AddTipsButton';
import { useHomeScroll } from '../home/homeScroll';
import { getHomeHeaderInset } from '../home/homeTabs';
import { EmptyFeed } from './list/EmptyFeed';
import { OlderPageSpinner } from './list/OlderPageSpinner';
import { TimelineFeedList } from './list/TimelineFeedList';
import { useOlderPages } from './list/useOlderPages';

const MARGIN = 16;
const DESKTOP_MARGIN = 20;
const CHOOSER_ROOM = 56;
const BUTTON_ROOM = 76;

/** "Feed": what goes on in the organisation, or in one of the user's groups. The home's tabs keep it fresh. */
export function HomeFluxTab() {
  const dispatch = useAppDispatch();
  const design = useDesign();
  const isFocused = useIsFocused();
  const hasColumns = useAppSelector(isDesktop);
  const isLarge = useAppSelector(isLargeScreen);
  const headerInset = useAppSelector(getHomeHeaderInset);
  const groups = useAppSelector(getFluxUserGroups);
  const group = useAppSelector(getFeedGroup);
  const entries = useAppSelector(getFeedEntries);
  const mayPost = useAppSelector((state) => canUserPostInCommunity(state, group));
  const { paging, older } = useOlderPages(entries.length, isFocused);

  const scroll = useHomeScroll();
  const hiding = useScrollTranslateYAnimation({
    animationValue: scroll,
    from: 0,
    to: 40,
    translateValue: -100,
  });

  const count = entries.length;
  useEffect(() => {
    if (isFocused && count > 0) dispatch(markMostRecentActionSeen());
  }, [dispatch, isFocused, count]);

  const ground = hasColumns ? undefined : alpha(design.mainColor, 0.06);
  useGround({ bottom: ground });

  const hasChooser = !hasColumns && groups.length > 0;
  const top = hasColumns ? DESKTOP_MARGIN : headerInset + MARGIN;
  return (
    <View style={[styles.page, { backgroundColor: ground }]}>
      {hasChooser && (
        <Animated.View style={[styles.chooser, { top }, hiding]}>
          <GroupChooser filterKey="flux" groups={groups} design={design} />
        </Animated.View>
      )}
      {!hasColumns && mayPost && (
        <AddTipsButton design={design} sourcePage="flux" sourceUserGroupId={group?._id} style={styles.add} />
      )}
      {count > 0 ? (
        <TimelineFeedList
          // Another group's feed starts at its top.
          key={group?._id}
          testID="feed.list"
          data={entries}
          design={design}
          isLarge={isLarge}
          itemStyle={isLarge ? styles.largeEntry : styles.entry}
          scrollAnimation={isFocused ? scroll : undefined}
          scrollEnabled={canScroll(isFocused)}
          topInset={top + (hasChooser ? CHOOSER_ROOM : 0)}
          contentContainerStyle={styles.list}
          ListFooterComponent={
            <UnlessFailed {...older}>
              <OlderPageSpinner />
            </UnlessFailed>
          }
          {...paging}
        />
      ) : (
        <EmptyFeed currentGroup={group} postInCommunityAllowed={mayPost} isFocused={isFocused} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  chooser: { position: 'absolute', alignSelf: 'center', zIndex: LAYERS.raised },
  add: { position: 'absolute', right: MARGIN, bottom: MARGIN, zIndex: LAYERS.floatingButton },
  list: { paddingBottom: BUTTON_ROOM },
  entry: { marginBottom: 15 },
  largeEntry: { marginBottom: 20 },
});
