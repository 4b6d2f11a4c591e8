/*
 * Draws the page number and the page count, such as "2 / 4", with an arrow on either side where
 * there is a page to go to. It keeps no page of its own: a press hands the neighbouring number to
 * `setCurrentPage`, and the display changes once the owner passes that number back as
 * `currentPage`.
 */
import type { Design } from '@meridane/core/design/records';
import type { StyleProp, ViewStyle } from 'react-native';
import { StyleSheet, View } from 'react-native';
import { OpacityTouchable } from '../buttons/OpacityTouchable';
import { TEXT_COLOR } from '../design/colors';
import { useTranslation } from '../i18n/useTranslation';
import { BackIcon } from '../icons/BackIcon';
import { Text } from '../text/Text';

interface PageSwitcherProps {
  readonly nbItems?: number;
  readonly nbItemsPerPage: number;
  /** From 1. */
  readonly currentPage: number;
  readonly setCurrentPage: (page: number) => void;
  readonly design: Pick<Design, 'mainColor'>;
  readonly containerStyle?: StyleProp<ViewStyle>;
}

/** Which page of a block shows, between the arrows that lead to its neighbours. */
export function PageSwitcher({
  nbItems,
  nbItemsPerPage,
  currentPage,
  setCurrentPage,
  design,
  containerStyle,
}: PageSwitcherProps) {
  const t = useTranslation();
  // Stands below the hook so that the hook runs on every render. Undefined and 0 both end here, so
  // "1 / 0" cannot show.
  if (!nbItems) return null;
  // A page that is only partly filled still counts: 7 items at 3 per page give 3 pages.
  const nbPages = Math.ceil(nbItems / nbItemsPerPage);
  // One icon serves both directions, since a step of 1 mirrors it through `styles.forward`.
  // Nothing checks the range here; the conditions around the two calls below keep the page between
  // 1 and `nbPages`.
  const arrow = (step: 1 | -1, label: string) => (
    <OpacityTouchable
      accessibilityLabel={label}
      onPress={() => setCurrentPage(currentPage + step)}
      hitSlop={12}
      style={[styles.button, { backgroundColor: design.mainColor }, step > 0 && styles.forward]}
    >
      <BackIcon fill="white" style={styles.arrow} />
    </OpacityTouchable>
  );
  // The slots keep their width without an arrow, so the numbers do not shift on the first and last
  // page.
  return (
    <View style={[styles.row, containerStyle]}>
      <View style={styles.slot}>{currentPage > 1 && arrow(-1, t('global-user:prev'))}</View>
      <Text style={styles.pages}>
        <Text style={styles.current}>{currentPage}</Text> / {nbPages}
      </Text>
      <View style={styles.slot}>{currentPage < nbPages && arrow(1, t('global-user:next'))}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  slot: { width: 24, alignItems: 'center' },
  button: { width: 20, height: 20, borderRadius: 10, alignItems: 'center', justifyContent: 'center' },
  forward: { transform: [{ scaleX: -1 }] },
  arrow: { width: 10, height: 10 },
  pages: { marginHorizontal: 2, fontSize: 12, color: TEXT_COLOR },
  current: { fontWeight: 'bold' },
});
