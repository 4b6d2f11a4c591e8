import { alpha } from '@meridane/core/design/colors';
import { type ReactNode, useRef, useState } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';
import { type SceneRendererProps, TabView } from 'react-native-tab-view';
import { useReducedMotion } from '../animation/useReducedMotion';
import { RippleTouchable } from '../buttons/RippleTouchable';
import { DIVIDER_COLOR, TEXT_COLOR } from '../design/colors';
import { useDesign } from '../design/useDesign';
import { useDragGuard } from '../gestures/useDragGuard';
import type { IconComponent } from '../icons/iconProps';
import { Unreachable } from '../layout/Unreachable';
import { Text } from '../text/Text';

export interface PageTab {
  readonly key: string;
  readonly title: string;
  /** Above the title; the bar must be given the height for it. */
  readonly Icon?: IconComponent;
  readonly content: ReactNode;
}

interface PageTabsProps {
  /** They may come and go: the chosen one stays chosen, and the others stay mounted. */
  readonly tabs: readonly PageTab[];
  /** Of the chosen title and of the line under it; the design's main colour unless given. */
  readonly activeColor?: string;
  readonly inactiveColor?: string;
  readonly barStyle?: StyleProp<ViewStyle>;
  readonly lineStyle?: StyleProp<ViewStyle>;
}

/** Tabs inside a page, which they fill. Each is first drawn when it comes into view; a single one has no bar. */
export function PageTabs({ tabs, ...bar }: PageTabsProps) {
  const [chosen, setChosen] = useState<string>();
  const index = Math.max(
    0,
    tabs.findIndex(({ key }) => key === chosen),
  );
  const isCalm = useReducedMotion();
  const area = useRef<View>(null);
  const hasDragged = useSharedValue(false);
  useDragGuard(area, hasDragged);
  return (
    <View ref={area} style={styles.area}>
      <TabView
        lazy
        animationEnabled={!isCalm}
        navigationState={{ index, routes: [...tabs] }}
        onIndexChange={(at) => setChosen(tabs[at]?.key)}
        renderTabBar={(pager) => tabs.length > 1 && <TabBar {...bar} {...pager} tabs={tabs} index={index} />}
        renderScene={({ route }) => (
          <Unreachable when={route.key !== tabs[index]?.key}>{route.content}</Unreachable>
        )}
        onSwipeStart={() => hasDragged.set(true)}
      />
    </View>
  );
}

interface TabBarProps
  extends SceneRendererProps,
    Pick<PageTabsProps, 'tabs' | 'activeColor' | 'inactiveColor' | 'barStyle' | 'lineStyle'> {
  readonly index: number;
}

function TabBar({
  tabs,
  index,
  position,
  layout,
  jumpTo,
  activeColor,
  inactiveColor,
  barStyle,
  lineStyle,
}: TabBarProps) {
  const { mainColor } = useDesign();
  const color = activeColor ?? mainColor;
  const colorAt = (at: number) => (at === index ? color : (inactiveColor ?? TEXT_COLOR));
  const width = layout.width / tabs.length;
  const translateX = Animated.multiply(position, width);
  return (
    <View accessibilityRole="tablist" style={[styles.bar, barStyle]}>
      {tabs.map(({ key, title, Icon }, at) => (
        <RippleTouchable
          key={key}
          background={alpha(color)}
          accessibilityRole="tab"
          aria-selected={at === index}
          onPress={() => jumpTo(key)}
          style={styles.tab}
        >
          {Icon && <Icon fill={colorAt(at)} style={styles.icon} />}
          <Text numberOfLines={1} style={[styles.title, { color: colorAt(at) }]}>
            {title}
          </Text>
        </RippleTouchable>
      ))}
      <Animated.View
        style={[styles.line, { width, backgroundColor: color, transform: [{ translateX }] }, lineStyle]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  area: { flex: 1 },
  bar: { height: 44, flexDirection: 'row', borderBottomWidth: 1, borderBottomColor: DIVIDER_COLOR },
  tab: { flex: 1, paddingHorizontal: 2, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 22, height: 22, marginBottom: 3 },
  title: { fontSize: 12, fontWeight: '600' },
  line: { position: 'absolute', left: 0, bottom: -1, height: 2 },
});
