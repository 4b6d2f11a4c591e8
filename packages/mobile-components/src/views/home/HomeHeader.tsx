import { alpha } from '@meridane/core/design/colors';
import { toggleSearch } from '@meridane/core/filters/actions';
import { isReachedByKey } from '@meridane/platform/modalFocus';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { useScrollTranslateYAnimation } from '../../components/animation/useScrollTranslateYAnimation';
import { UserProfilePicture } from '../../components/avatars/UserProfilePicture';
import { OpacityTouchable } from '../../components/buttons/OpacityTouchable';
import { NEWS_COLOR } from '../../components/design/colors';
import { LAYERS } from '../../components/design/layers';
import { useDesign } from '../../components/design/useDesign';
import { ELEVATION_STYLES } from '../../components/elevation/elevation';
import { useMenuButton } from '../../components/headers/useMenuButton';
import { useTranslation } from '../../components/i18n/useTranslation';
import { CloseIcon } from '../../components/icons/CloseIcon';
import { SearchIcon } from '../../components/icons/icons';
import { MenuBarsIcon } from '../../components/icons/MenuBarsIcon';
import { Unreachable } from '../../components/layout/Unreachable';
import { MemberLogo } from '../../components/pictures/MemberLogo';
import { useAppDispatch, useAppSelector } from '../../components/state/hooks';
import { HomeTabBar } from './HomeTabBar';
import { useHomeScroll } from './homeScroll';
import { canShowHomeHeaderTabs, getHomeHeaderInset, type HomeTab } from './homeTabs';

interface HomeHeaderProps {
  readonly focusedTab: HomeTab;
  readonly onChoose: (tab: HomeTab) => void;
}

/** How far the header moves up while the user scrolls down: the tabs stay in view. */
const HIDDEN = 40;

/** The home header of phones and tablets. It lies over the top of the tab in view. */
export function HomeHeader({ focusedTab, onChoose }: HomeHeaderProps) {
  const scroll = useHomeScroll();
  const hasTabs = useAppSelector(canShowHomeHeaderTabs);
  const height = useAppSelector(getHomeHeaderInset);
  const isSearching = useAppSelector(({ appContextNatif }) => !!appContextNatif.showSearch);
  const [isHeld, setHeld] = useState(false);
  const hiding = useScrollTranslateYAnimation({
    animationValue: hasTabs && !isHeld ? scroll : undefined,
    from: 0,
    to: HIDDEN,
    translateValue: -HIDDEN,
  });
  const comeDown = useSteadyHandler(() => {
    scroll?.stopAnimation();
    scroll?.setValue(0);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each change of the tab brings it back, also one that a push makes
  useEffect(comeDown, [focusedTab]);
  const choose = (tab: HomeTab) => {
    comeDown();
    onChoose(tab);
  };
  const letGo = () => {
    if (!isHeld) return;
    comeDown();
    setHeld(false);
  };
  return (
    <Animated.View style={[styles.header, { height }, hiding]}>
      {/* The keyboard also finds what has moved out of view, which then stays in view however the page moves. */}
      <View
        onFocus={({ target }) => {
          comeDown();
          setHeld(isReachedByKey(target));
        }}
        onBlur={letGo}
        style={styles.top}
      >
        <PersonButton />
        <View style={styles.logo}>
          <MemberLogo />
        </View>
        <SearchButton />
      </View>
      <Unreachable when={isSearching}>
        <HomeTabBar focusedTab={focusedTab} onChoose={choose} />
      </Unreachable>
    </Animated.View>
  );
}

function PersonButton() {
  const { mainColor, mainColorText } = useDesign();
  const profile = useAppSelector(({ userProfile }) => userProfile);
  const { count, button } = useMenuButton();
  return (
    <OpacityTouchable {...button} hitSlop={10} style={styles.button}>
      <UserProfilePicture profile={profile} size={28} />
      {count > 0 && <View style={styles.mark} />}
      <View style={[styles.bars, { backgroundColor: mainColor }]}>
        <MenuBarsIcon fill={mainColorText} style={styles.barsIcon} />
      </View>
    </OpacityTouchable>
  );
}

function SearchButton() {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const { mainColor } = useDesign();
  const isOpen = useAppSelector(({ appContextNatif }) => appContextNatif.showSearch);
  return (
    <OpacityTouchable
      accessibilityLabel={t(isOpen ? 'global-user:close' : 'global-user:search.search')}
      onPress={() => dispatch(toggleSearch())}
      hitSlop={10}
      style={[styles.button, styles.search, { backgroundColor: alpha(mainColor, 0.08) }]}
    >
      {isOpen ? (
        <CloseIcon fill={mainColor} style={styles.closeIcon} />
      ) : (
        <SearchIcon fill={mainColor} style={styles.searchIcon} />
      )}
    </OpacityTouchable>
  );
}

const styles = StyleSheet.create({
  header: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    backgroundColor: 'white',
    zIndex: LAYERS.header,
    ...ELEVATION_STYLES.lvl6,
  },
  top: { height: 40, flexDirection: 'row', paddingHorizontal: 16 },
  button: { width: 28, height: 28, marginTop: 10 },
  mark: {
    position: 'absolute',
    top: -3,
    right: -3,
    width: 11,
    height: 11,
    borderRadius: 5.5,
    backgroundColor: NEWS_COLOR,
  },
  bars: {
    position: 'absolute',
    right: -4,
    bottom: -2,
    width: 15,
    height: 15,
    borderRadius: 7.5,
    alignItems: 'center',
    justifyContent: 'center',
  },
  barsIcon: { width: 8, height: 8 },
  logo: { flex: 1, height: 38, paddingTop: 10, paddingHorizontal: 16 },
  search: { borderRadius: 14, alignItems: 'center', justifyContent: 'center' },
  searchIcon: { width: 16, height: 16 },
  closeIcon: { width: 13, height: 13 },
});
