import { takesWhite } from '@meridane/core/design/colors';
import type { ReactNode } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { SafeAreaView, useSafeAreaInsets } from 'react-native-safe-area-context';
import { type Ground, grounds } from '../components/device/ground';
import { useSubjectValue } from '../components/state/useSubjectValue';

/** What is named last counts: a page lies over those that were there before. */
const together = (all: readonly Ground[]): Ground =>
  all.reduce((under, { top = under.top, bottom = under.bottom, foot = under.foot, isWhole }) => ({
    top,
    bottom,
    foot,
    isWhole: isWhole || under.isWhole,
  }));

const PLAIN: Ground = { top: '#ffffff', bottom: '#ffffff' };
const NO_EDGES = [] as const;

/** All pages, clear of the phone's notches, on a ground in the colours of the page in view. */
export function Screen({ children }: { readonly children: ReactNode }) {
  const { top = '', bottom, foot, isWhole } = together([PLAIN, ...useSubjectValue(grounds)]);
  const insets = useSafeAreaInsets();
  return (
    <SafeAreaView
      role="main"
      edges={isWhole ? NO_EDGES : undefined}
      style={[styles.screen, { backgroundColor: bottom }]}
    >
      <StatusBar barStyle={takesWhite(top) ? 'light-content' : 'dark-content'} />
      {!isWhole && (
        <>
          <View style={[styles.top, { height: insets.top, backgroundColor: top }]} />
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

const styles = StyleSheet.create({
  screen: { flex: 1 },
  top: { position: 'absolute', top: 0, left: 0, right: 0 },
  foot: { position: 'absolute', bottom: 0 },
  pages: { flex: 1, backgroundColor: 'white' },
});
