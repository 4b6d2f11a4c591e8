/*
 * Lists a fixed set of pages as plain buttons in a scrolling column, in the order of `ENTRIES`. A
 * press dispatches the move to that page in the drawer.
 */
import type { TranslationKey } from '@meridane/core/i18n/translate';
import { ScrollView, StyleSheet } from 'react-native';
import { ActionButton } from '../components/buttons/ActionButton';
import { useTranslation } from '../components/i18n/useTranslation';
import { useAppDispatch } from '../components/state/hooks';
import { goToDrawerPage } from '../navigation/actions';
import type { RouteName } from '../navigation/routes';

/**
 * Route first, then the key of its label. The route is also the React key, so it may stand here
 * only once.
 */
const ENTRIES: readonly (readonly [RouteName, TranslationKey])[] = [
  ['AppHomePage', 'global-user:menu-bar.header.home'],
  ['Rankings', 'global-user:menu-bar.header.ranking'],
  ['Progression', 'global-user:menu-bar.header.progress'],
  ['Notifications', 'global-user:menu-bar.header.forum'],
  ['BattleList', 'global-user:menu-bar.header.battle'],
  ['AuthorList', 'global-user:menu-bar.header.author'],
  ['Settings', 'global-user:menu-bar.header.settings'],
];

/** The pages of the side menu, by name only until the menu itself is drawn. */
export function SideMenu() {
  // The moves carry `fromMenu: true`, the param by which `PagePlaceholder` decides to show a menu
  // button in its header.
  const dispatch = useAppDispatch();
  const t = useTranslation();
  return (
    <ScrollView contentContainerStyle={styles.entries}>
      {ENTRIES.map(([page, label]) => (
        <ActionButton
          key={page}
          text={t(label)}
          onPress={() => dispatch(goToDrawerPage(page, { fromMenu: true }))}
        />
      ))}
    </ScrollView>
  );
}

/**
 * `flex-start` keeps the buttons as wide as their texts instead of stretching them across the
 * column.
 */
const styles = StyleSheet.create({ entries: { padding: 20, gap: 12, alignItems: 'flex-start' } });
