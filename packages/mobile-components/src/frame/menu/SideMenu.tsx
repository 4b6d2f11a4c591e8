/*
 * Puts the menu together from a header and rows that scroll, and a footer that stays below them.
 * Each row comes from an item of the organisation's list or of the default one, and becomes either
 * a link or an entry for one of `MENU_PAGES`. Header and footer have error boundaries of their
 * own, so one that fails to draw doesn't take the rest of the menu with it.
 */
import { getCustomMenuItems } from '@meridane/core/design/switches';
import { isLoggedIn } from '@meridane/core/users/selectors';
import { StyleSheet, View } from 'react-native';
import { useDesign } from '../../components/design/useDesign';
import { ErrorBoundary, FailApart } from '../../components/errors/ErrorBoundary';
import { CompatScrollView } from '../../components/layout/CompatScrollView';
import { useAppSelector } from '../../components/state/hooks';
import { MenuLinkItem } from './MenuLinkItem';
import { MenuPageItem } from './MenuPageItem';
import { DEFAULT_MENU_ITEMS } from './menuItems';
import { MENU_PAGES } from './menuPages';
import { SideMenuFooter } from './SideMenuFooter';
import { SideMenuHeader } from './SideMenuHeader';

interface SideMenuProps {
  /** Which of the menu's pages is in view. */
  readonly focusedPage?: string;
}

/** Who is logged in, and the way to every page: as the organisation has arranged it, else the app's own menu. */
export function SideMenu({ focusedPage }: SideMenuProps) {
  const design = useDesign();
  const isLogged = useAppSelector(isLoggedIn);
  const custom = useAppSelector(getCustomMenuItems);
  if (!isLogged) return null;

  // An empty list counts as none and gives way to the default. A list whose items are all hidden
  // still counts, and gives a menu without rows.
  const items = custom?.length ? custom : DEFAULT_MENU_ITEMS;
  return (
    <View style={styles.menu}>
      <CompatScrollView bounces={false} style={styles.menu}>
        <ErrorBoundary>
          <SideMenuHeader design={design} />
        </ErrorBoundary>
        <View style={styles.items}>
          <FailApart>
            {items.map((item, index) => {
              // A hidden item still uses up its index, so the keys made from an index stay the
              // same for the items after it.
              if (item.hidden) return null;
              // Names can repeat: two `custom` links without `_id` at places 3 and 5 get the keys
              // `custom 3` and `custom 5`.
              const key = item._id ?? `${item.name} ${index}`;
              if (item.name === 'custom') return <MenuLinkItem key={key} item={item} />;
              // A name that is not in the map gives undefined, which React draws as nothing, so
              // such an item is left out without an error.
              const page = MENU_PAGES.get(item.name);
              return page && <MenuPageItem key={key} page={page} isActive={page.opens === focusedPage} />;
            })}
          </FailApart>
        </View>
      </CompatScrollView>
      <ErrorBoundary>
        <SideMenuFooter design={design} />
      </ErrorBoundary>
    </View>
  );
}

const styles = StyleSheet.create({
  menu: { flex: 1, backgroundColor: 'white' },
  items: { paddingVertical: 8 },
});
