import {
  DESKTOP_CONTAINER_MAX_WIDTH,
  SIDEBAR_MAX_WIDTH,
  SIDEBAR_MIN_WIDTH,
} from '@meridane/core/context/layout';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDesign } from '../../components/design/useDesign';
import { MenuButton } from '../../components/headers/MenuButton';
import { HeaderBar } from '../../components/layout/HeaderBar';
import { MemberLogo } from '../../components/pictures/MemberLogo';
import { HomeSearchBox } from './HomeSearchBox';
import { HomeTabBar } from './HomeTabBar';
import type { HomeTab } from './homeTabs';

interface HomeHeaderLargeProps {
  readonly focusedTab: HomeTab;
  readonly onChoose: (tab: HomeTab) => void;
}

const LOGO_HEIGHT = 32;

/** As wide as its shape asks for. The picture itself tells that, so that its downloaded copy does without network. */
function Logo() {
  const [ratio, setRatio] = useState<number>();
  return (
    <MemberLogo
      onLoad={({ width, height }) => setRatio(width / height || undefined)}
      style={{ width: LOGO_HEIGHT * (ratio ?? 1), height: LOGO_HEIGHT, opacity: ratio ? 1 : 0 }}
    />
  );
}

/** The home header of desktops: its two parts line up with the columns below. */
export function HomeHeaderLarge({ focusedTab, onChoose }: HomeHeaderLargeProps) {
  const design = useDesign();
  return (
    <HeaderBar>
      <View style={styles.left}>
        <MenuButton design={design} style={styles.menu} pastilleStyle={styles.count} />
        <Logo />
      </View>
      <View style={styles.right}>
        <View style={styles.row}>
          <HomeTabBar focusedTab={focusedTab} isLarge onChoose={onChoose} style={styles.tabs} />
          <HomeSearchBox design={design} containerStyle={styles.search} />
        </View>
      </View>
    </HeaderBar>
  );
}

const styles = StyleSheet.create({
  left: {
    width: SIDEBAR_MAX_WIDTH,
    minWidth: SIDEBAR_MIN_WIDTH,
    maxWidth: SIDEBAR_MAX_WIDTH,
    height: '100%',
    flexDirection: 'row',
    alignItems: 'center',
  },
  menu: { width: 65, paddingLeft: 20 },
  count: { top: 4, right: 17 },
  right: { flex: 1, height: '100%', alignItems: 'center' },
  row: {
    flex: 1,
    width: '100%',
    maxWidth: DESKTOP_CONTAINER_MAX_WIDTH,
    paddingRight: 12,
    flexDirection: 'row',
    alignItems: 'center',
  },
  tabs: { flexShrink: 1 },
  search: { marginLeft: 'auto' },
});
