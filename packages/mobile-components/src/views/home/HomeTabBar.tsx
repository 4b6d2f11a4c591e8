import { hasSawLastActions } from '@meridane/core/timeline/selectors';
import { afterNextFrame } from '@meridane/platform/interactions';
import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useDesign } from '../../components/design/useDesign';
import { useAppSelector } from '../../components/state/hooks';
import { HomeTabItem } from './HomeTabItem';
import {
  canShowHomeHeaderTabs,
  getUsableHomeTabsList,
  HOME_TABS,
  HOME_TABS_ICONS,
  type HomeTab,
  isHomeTabShown,
} from './homeTabs';

interface HomeTabBarProps {
  readonly focusedTab: HomeTab;
  readonly isLarge?: boolean;
  readonly onChoose: (tab: HomeTab) => void;
  readonly style?: StyleProp<ViewStyle>;
}

/** The tabs that the organisation has; nothing when there is only one. */
export function HomeTabBar({ focusedTab, isLarge = false, onChoose, style }: HomeTabBarProps) {
  const canShow = useAppSelector(canShowHomeHeaderTabs);
  const tabs = getUsableHomeTabsList();
  const [pressed, setPressed] = useState<HomeTab>();
  // The bar answers first: the change draws every navigator again, and perhaps a whole page for the first time.
  const choose = (tab: HomeTab) => {
    setPressed(tab);
    afterNextFrame(() => {
      onChoose(tab);
      setPressed((latest) => (latest === tab ? undefined : latest));
    });
  };
  if (!canShow) return null;
  return (
    <View accessibilityRole="tablist" style={[styles.bar, style]}>
      {tabs.map((tab, index) => (
        <Tab
          key={tab}
          tab={tab}
          isActive={tab === (pressed ?? focusedTab)}
          isLarge={isLarge}
          isFirst={index === 0}
          isLast={index === tabs.length - 1}
          onChoose={choose}
        />
      ))}
    </View>
  );
}

interface TabProps extends Pick<HomeTabBarProps, 'isLarge' | 'onChoose'> {
  readonly tab: HomeTab;
  readonly isActive: boolean;
  readonly isFirst: boolean;
  readonly isLast: boolean;
}

function Tab({ tab, isActive, isLarge, isFirst, isLast, onChoose }: TabProps) {
  const { mainColor } = useDesign();
  const isShown = useAppSelector((state) => isHomeTabShown(state, tab));
  const hasNews = useAppSelector((state) => tab === HOME_TABS.FLUX && !hasSawLastActions(state));
  if (!isShown) return null;
  return (
    <HomeTabItem
      routeName={tab}
      Icon={HOME_TABS_ICONS[tab]}
      mainColor={mainColor}
      isActive={isActive}
      isLarge={isLarge}
      showSeparator={!isLast}
      showPastille={hasNews}
      onPress={onChoose}
      style={isLarge && isFirst && styles.first}
    />
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center' },
  first: { paddingLeft: 0 },
});
