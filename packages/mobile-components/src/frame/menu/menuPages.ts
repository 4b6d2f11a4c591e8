/*
 * Describes the pages that a menu can offer: where each leads, its label and icon and, where
 * needed, whether the state lets it show and how much waits there. The table is checked entry by
 * entry against `MenuPage`, yet keeps its literal names and targets, from which the types below
 * are derived. `MENU_PAGES` hands it out as a map in the same order, and `buildDefaultMenuItems`
 * turns that order into the default menu.
 */
import { isDesktop } from '@meridane/core/context/layout';
import { getDesign } from '@meridane/core/design/design';
import {
  isLiveModuleEnabled,
  isMenuTipsEnabled,
  isRankingActive,
  isSuggestQuizzActive,
} from '@meridane/core/design/switches';
import type { TranslationKey } from '@meridane/core/i18n/translate';
import type { RootState } from '@meridane/core/state/rootState';
import ChartLine from 'lucide-react-native/icons/chart-line';
import Clapperboard from 'lucide-react-native/icons/clapperboard';
import House from 'lucide-react-native/icons/house';
import Radio from 'lucide-react-native/icons/radio';
import ScanCode from 'lucide-react-native/icons/scan-qr-code';
import Settings from 'lucide-react-native/icons/settings';
import Swords from 'lucide-react-native/icons/swords';
import Users from 'lucide-react-native/icons/users-round';
import { countBadges, countBattles } from '../../components/headers/menuCounts';
import type { IconComponent } from '../../components/icons/iconProps';
import { AuthorsIcon, NotificationIcon, RankingsIcon, SuggestionIcon } from '../../components/icons/icons';
import { lineIcon } from '../../components/icons/lineIcon';
import type { MenuRoute } from '../../navigation/navigators';

/** An entry that every organisation can have in its menu. */
export interface MenuPage {
  /**
   * It may differ from the entry's own name: `Forum` opens 'Notifications' and `TipsEditList`
   * opens 'TipsEditListMenu'.
   */
  readonly opens: MenuRoute | 'Scanner';
  readonly label: TranslationKey;
  readonly Icon: IconComponent;
  /** Always unless given. */
  readonly isShown?: (state: RootState) => boolean;
  /** How much waits there for the user. */
  readonly count?: (state: RootState) => number;
}

/** In the order of a menu that the organisation has not put together itself. */
const PAGES = {
  main: {
    opens: 'AppHomePage',
    label: 'global-user:menu-bar.header.home',
    Icon: lineIcon(House),
  },
  Rankings: {
    opens: 'Rankings',
    label: 'global-user:menu-bar.header.ranking',
    Icon: RankingsIcon,
    isShown: isRankingActive,
  },
  Progression: {
    opens: 'Progression',
    label: 'global-user:menu-bar.header.progress',
    Icon: lineIcon(ChartLine),
    count: countBadges,
  },
  TeamManagement: {
    opens: 'TeamManagement',
    label: 'global-user:menu-bar.header.teamManagement',
    Icon: lineIcon(Users),
    // Managing one group is enough; an empty list hides the entry. The default menu also leaves it
    // out by its `opens`, unless built with `hasOptionManager`.
    isShown: ({ userGroups }) => userGroups.managedGroups.length > 0,
  },
  Forum: {
    opens: 'Notifications',
    label: 'global-user:menu-bar.header.forum',
    Icon: NotificationIcon,
  },
  BattleList: {
    opens: 'BattleList',
    label: 'global-user:menu-bar.header.battle',
    Icon: lineIcon(Swords),
    count: countBattles,
  },
  AuthorList: {
    opens: 'AuthorList',
    label: 'global-user:menu-bar.header.author',
    Icon: AuthorsIcon,
    // `isShown` has to return a boolean, so a missing value in the design counts as false.
    isShown: (state) => !!getDesign(state).displayLessonAuthor,
  },
  TipsEditList: {
    opens: 'TipsEditListMenu',
    label: 'global-user:menu-bar.header.tips',
    Icon: lineIcon(Clapperboard),
    // Both must hold: on a desktop layout the entry stays hidden even with the tips switched on.
    isShown: (state) => isMenuTipsEnabled(state) && !isDesktop(state),
  },
  SuggestContent: {
    opens: 'SuggestContent',
    label: 'global-user:menu-bar.header.suggestContent',
    Icon: SuggestionIcon,
    isShown: isSuggestQuizzActive,
  },
  LiveSessionList: {
    opens: 'LiveSessionListMenu',
    label: 'global-user:menu-bar.header.live',
    Icon: lineIcon(Radio),
    isShown: isLiveModuleEnabled,
  },
  Settings: {
    opens: 'Settings',
    label: 'global-user:menu-bar.header.settings',
    Icon: lineIcon(Settings),
  },
  Scanner: {
    opens: 'Scanner',
    label: 'global-user:menu-bar.header.scan',
    Icon: lineIcon(ScanCode),
  },
} satisfies Record<string, MenuPage>;

/**
 * A union of the literal names, not `string`, because `satisfies` checks the table without
 * widening its type.
 */
export type MenuPageName = keyof typeof PAGES;

/**
 * `never` while each menu route is opened by some entry. Without the `Rankings` entry it would be
 * 'Rankings'.
 */
type PagesWithoutEntry = Exclude<MenuRoute, (typeof PAGES)[keyof typeof PAGES]['opens']>;

/**
 * By the name that the organisation's menu gives them; it may also hold names that the app doesn't know. While a page of
 * the menu has no entry, this doesn't compile.
 */
export const MENU_PAGES: ReadonlyMap<string, MenuPage> & {
  /**
   * With `never` this adds no property and a plain map fits. A route left over would demand a
   * property of its name, which a map lacks, so the assignment fails.
   */
  readonly [Name in PagesWithoutEntry]: 'has no entry in the menu';
} = new Map(Object.entries(PAGES));
