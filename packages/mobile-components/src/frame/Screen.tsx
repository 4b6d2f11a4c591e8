/*
 * Draws the safe area around the pages and paints the strips along its edges in the colours found
 * in `grounds`. `together` folds that list into one ground, from which the status bar, the strips
 * and the menu's column take their colours. A ground with `isWhole` drops both the edges and the
 * strips, so that the pages reach the borders of the screen.
 */
import { takesWhite } from '@meridane/core/design/colors';
import type { ReactNode } from 'react';
import { Animated, StatusBar, StyleSheet, View } from 'react-native';
import { SafeAreaView, useSafeAreaInsets } from 'react-native-safe-area-context';
import { useOpacityAnimation } from '../components/animation/toggle';
import { type Ground, grounds } from '../components/device/ground';
import { useSubjectValue } from '../components/state/useSubjectValue';
import { MENU_WIDTH } from './menu/menuWidth';

/** What is named last counts: a page lies over those that were there before. */
const together = (all: readonly Ground[]): Ground =>
  all.reduce(
    (under, { top = under.top, bottom = under.bottom, foot = under.foot, menu = under.menu, isWhole }) => ({
      top,
      bottom,
      foot,
      menu,
      isWhole: isWhole || under.isWhole,
    }),
  );

/**
 * Lowest in the pile: top and bottom have a colour even when no page gives one, while `foot` and
 * `menu` stay undefined.
 */
const PLAIN: Ground = { top: '#ffffff', bottom: '#ffffff' };
/**
 * An empty list pads no edge, whereas `undefined` leaves the safe area at its default, which is
 * all edges.
 */
const NO_EDGES = [] as const;

/** All pages, clear of the phone's notches, on a ground in the colours of the page in view. */
export function Screen({ children }: { readonly children: ReactNode }) {
  // With `{ top: 'red' }` and then `{ bottom: 'blue' }` in the list, the result is red above and
  // blue below. `PLAIN` in front also keeps `reduce`, which has no initial value here, from
  // throwing on an empty list. `isWhole` differs from the colours: once one ground sets it, a
  // later one can't take it back.
  const { top = '', bottom, foot, menu, isWhole } = together([PLAIN, ...useSubjectValue(grounds)]);
  const insets = useSafeAreaInsets();
  // The column takes in the left inset: with an inset of 20 it ends at `MENU_WIDTH` + 20, and the
  // shade begins there.
  const menuEnd = insets.left + MENU_WIDTH;
  const shade = useOpacityAnimation({ trigger: !!menu, from: 0, to: 1 });
  return (
    <SafeAreaView
      role="main"
      edges={isWhole ? NO_EDGES : undefined}
      style={[styles.screen, { backgroundColor: bottom }]}
    >
      <StatusBar barStyle={takesWhite(menu ?? top) ? 'light-content' : 'dark-content'} />
      {!isWhole && (
        <>
          <View style={[styles.top, { height: insets.top, backgroundColor: top }]} />
          <Animated.View style={[styles.shade, { left: menuEnd }, shade]} />
          {menu && (
            <View style={[styles.menu, { width: menuEnd }]}>
              <View style={{ height: insets.top, backgroundColor: menu }} />
            </View>
          )}
          <View
            style={[
              styles.foot,
              { left: insets.left, right: insets.right, height: insets.bottom, backgroundColor: foot },
            ]}
          />
        </>
      )}
      <View style={styles.pages}>{children}</View>
    </SafeAreaView>
  );
}

/**
 * The strips are placed absolutely and take no room from the pages. Where they overlap, the one
 * drawn later lies on top, so the menu's column covers the top strip.
 */
const styles = StyleSheet.create({
  screen: { flex: 1 },
  top: { position: 'absolute', top: 0, left: 0, right: 0 },
  menu: { position: 'absolute', top: 0, bottom: 0, left: 0, backgroundColor: 'white' },
  // As dark as the drawer makes the page, which covers all but the edges.
  shade: { position: 'absolute', top: 0, right: 0, bottom: 0, backgroundColor: 'rgba(0, 0, 0, 0.5)' },
  foot: { position: 'absolute', bottom: 0 },
  pages: { flex: 1, backgroundColor: 'white' },
});
