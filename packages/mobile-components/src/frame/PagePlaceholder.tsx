/*
 * Draws a page for a route that has no screen: it works out a title from the route's name and
 * shows it in the placeholder, and in a header as well unless the page is a home tab.
 */
import { StyleSheet, View } from 'react-native';
import { MenuOrBackHeader } from '../components/headers/MenuOrBackHeader';
import { useTranslation } from '../components/i18n/useTranslation';
import { ScreenPlaceholder } from '../components/placeholder/ScreenPlaceholder';
import type { RouteName } from '../navigation/routes';
import { isHomeTab } from '../views/home/homeTabs';
import { MENU_PAGES } from './menu/menuPages';

interface PagePlaceholderProps {
  readonly name: RouteName;
  /**
   * Only `fromMenu: true` gives the header its menu button. The default `{}` keeps the `in` check
   * from throwing when a route comes without params.
   */
  readonly params?: object;
}

/** A page whose screen is still to come. */
export function PagePlaceholder({ name, params = {} }: PagePlaceholderProps) {
  const t = useTranslation();
  const entry = [...MENU_PAGES.values()].find(({ route }) => route === name);
  // Without an entry the bare route name is the title, untranslated.
  const title = entry ? t(entry.label) : name;
  return (
    <View style={styles.page}>
      {!isHomeTab(name) && (
        <MenuOrBackHeader title={title} showMenuButton={'fromMenu' in params && params.fromMenu === true} />
      )}
      <ScreenPlaceholder title={title} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
