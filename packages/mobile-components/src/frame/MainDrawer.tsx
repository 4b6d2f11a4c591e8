import { isIos } from '@meridane/platform/device';
import {
  createDrawerNavigator,
  type DrawerContentComponentProps,
  useDrawerStatus,
} from '@react-navigation/drawer';
import { getFocusedRouteNameFromRoute, useIsFocused } from '@react-navigation/native';
import { type ReactElement, useDeferredValue, useEffect, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useReducedMotion } from '../components/animation/useReducedMotion';
import { Pressable } from '../components/buttons/Pressable';
import { NO_OUTLINE } from '../components/design/noOutline';
import { useDesign } from '../components/design/useDesign';
import { useHasEdgeSwipe } from '../components/device/edgeSwipe';
import { useGround } from '../components/device/ground';
import { useTranslation } from '../components/i18n/useTranslation';
import { FocusedPage } from '../components/layout/FocusedPage';
import { Unreachable } from '../components/layout/Unreachable';
import { useModalFocus } from '../components/modals/useModalFocus';
import { useAppSelector } from '../components/state/hooks';
import { closeMenu, openMenu } from '../navigation/navigationService';
import { getOverride } from './editionOverrides';
import { LoggedArea } from './LoggedArea';
import { CALM_DRAWER, CalmMenu } from './menu/CalmMenu';
import { MENU_WIDTH } from './menu/menuWidth';
import { SideMenu } from './menu/SideMenu';

const Drawer = createDrawerNavigator();

/** While the menu is to stay open, every closing opens it again. */
function Menu({ state }: Pick<DrawerContentComponentProps, 'state'>) {
  const mustStayOpen = useAppSelector(({ appContextNatif }) => !!appContextNatif['locked-open']);
  const status = useDrawerStatus();
  const { mainColor } = useDesign();
  useGround({ menu: status === 'open' ? mainColor : undefined });
  // The first page, which people wait for, is drawn before the closed menu.
  const isDrawn = useDeferredValue(true, false);
  const isCalm = useReducedMotion();
  const { width } = useWindowDimensions();
  const menu = isDrawn && <SideMenu focusedPage={state.routes[state.index]?.name} />;
  useEffect(() => {
    if (mustStayOpen && status === 'closed') openMenu();
  }, [mustStayOpen, status]);
  const view = useRef<View>(null);
  useModalFocus(view, closeMenu, status === 'open');
  return (
    <Unreachable when={status === 'closed'}>
      {status === 'open' && (
        // The library's own area beside the menu, which this one covers, doesn't know a double press.
        <Pressable
          testID="menu.beside"
          aria-hidden
          focusable={false}
          tabIndex={-1}
          onPress={closeMenu}
          style={[styles.beside, { right: MENU_WIDTH - width }]}
        />
      )}
      <View ref={view} collapsable={false} tabIndex={-1} style={styles.menu}>
        {isCalm ? <CalmMenu width={MENU_WIDTH}>{menu}</CalmMenu> : menu}
      </View>
    </Unreachable>
  );
}

/** A page behind the open menu is out of reach, whatever one finds it with. */
function Page({ children }: { readonly children: ReactElement }) {
  const isCovered = useDrawerStatus() === 'open';
  const isFocused = useIsFocused();
  return (
    <Unreachable when={isCovered}>
      <FocusedPage isInView={isFocused && !isCovered}>{children}</FocusedPage>
    </Unreachable>
  );
}

interface MainDrawerProps {
  /** The pages of the side menu. */
  readonly children: readonly ReactElement[];
}

/** All that a logged-in user sees: the side menu beside its pages, inside the logged-in area. */
export function MainDrawer({ children }: MainDrawerProps) {
  const refreshKey = useAppSelector(({ appContextNatif }) => appContextNatif.forceRefreshKey);
  const isLocked = useAppSelector(({ appContextNatif }) => !!appContextNatif['locked-open']);
  const isCalm = useReducedMotion();
  const hasEdgeSwipe = useHasEdgeSwipe();
  const t = useTranslation();
  const [Area] = useState(
    () => getOverride('getLoggedArea')?.(getOverride('loggedAreaWrapper')) ?? LoggedArea,
  );
  // Language and organisation are chosen there, and both build the pages anew.
  const [isOnSettings, setIsOnSettings] = useState(false);
  const [shownKey, setShownKey] = useState<number | null | undefined>(null);
  useEffect(() => setShownKey(refreshKey), [refreshKey]);
  // One drawing without pages makes the navigators forget what was open: the new ones start at their first page. At the
  // start it lets the navigation library listen to the back button before the area does, which is then asked first.
  if (shownKey !== refreshKey) return null;

  return (
    <Area key={refreshKey}>
      <Drawer.Navigator
        initialRouteName={isOnSettings ? 'Settings' : undefined}
        screenListeners={({ route }) => ({ focus: () => setIsOnSettings(route.name === 'Settings') })}
        drawerContent={({ state }) => <Menu state={state} />}
        screenLayout={({ children: page }) => <Page>{page}</Page>}
        screenOptions={({ route }) => ({
          headerShown: false,
          // The page would be pushed aside.
          drawerType: isCalm ? 'front' : 'slide',
          drawerStyle: {
            width: MENU_WIDTH,
            borderTopRightRadius: 0,
            borderBottomRightRadius: 0,
            ...(isCalm && CALM_DRAWER),
          },
          overlayAccessibilityLabel: t('global-user:close'),
          // An iPhone's screen reader touches the middle of "Close": it has to lie beside the menu.
          overlayStyle: isCalm ? { paddingLeft: MENU_WIDTH } : { paddingRight: MENU_WIDTH },
          // A swipe in the tips editor moves what is being edited.
          swipeEnabled:
            isIos() && !isLocked && hasEdgeSwipe && getFocusedRouteNameFromRoute(route) !== 'TipsEdit',
        })}
      >
        {children}
      </Drawer.Navigator>
    </Area>
  );
}

const styles = StyleSheet.create({
  menu: { flex: 1, ...NO_OUTLINE },
  // Android leaves out what lies wholly outside the menu.
  beside: { position: 'absolute', top: 0, bottom: 0, left: MENU_WIDTH - 1, cursor: 'auto' },
});
