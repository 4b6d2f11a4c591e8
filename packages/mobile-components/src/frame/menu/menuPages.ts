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
import type { RouteName } from '../../navigation/routes';

/** An entry that every organisation can have in its menu. */
export interface MenuPage {
  /** The page that it opens; the scanner is no page. */
  readonly route?: RouteName;
  readonly label: TranslationKey;
  readonly Icon: IconComponent;
  /** Always unless given. */
  readonly isShown?: (state: RootState) => boolean;
  /** How much waits there for the user. */
  readonly count?: (state: RootState) => number;
}

const PAGES = {
  main: {
    route: 'AppHomePage',
    label: 'global-user:menu-bar.header.home',
    Icon: lineIcon(House),
  },
  Rankings: {
    route: 'Rankings',
    label: 'global-user:menu-bar.header.ranking',
    Icon: RankingsIcon,
    isShown: isRankingActive,
  },
  Progression: {
    route: 'Progression',
    label: 'global-user:menu-bar.header.progress',
    Icon: lineIcon(ChartLine),
    count: countBadges,
  },
  Forum: {
    route: 'Notifications',
    label: 'global-user:menu-bar.header.forum',
    Icon: NotificationIcon,
  },
  BattleList: {
    route: 'BattleList',
    label: 'global-user:menu-bar.header.battle',
    Icon: lineIcon(Swords),
    count: countBattles,
  },
  AuthorList: {
    route: 'AuthorList',
    label: 'global-user:menu-bar.header.author',
    Icon: AuthorsIcon,
    isShown: (state) => !!getDesign(state).displayLessonAuthor,
  },
  TipsEditList: {
    route: 'TipsEditListMenu',
    label: 'global-user:menu-bar.header.tips',
    Icon: lineIcon(Clapperboard),
    isShown: (state) => isMenuTipsEnabled(state) && !isDesktop(state),
  },
  SuggestContent: {
    route: 'SuggestContent',
    label: 'global-user:menu-bar.header.suggestContent',
    Icon: SuggestionIcon,
    isShown: isSuggestQuizzActive,
  },
  LiveSessionList: {
    route: 'LiveSessionListMenu',
    label: 'global-user:menu-bar.header.live',
    Icon: lineIcon(Radio),
    isShown: isLiveModuleEnabled,
  },
  Settings: {
    route: 'Settings',
    label: 'global-user:menu-bar.header.settings',
    Icon: lineIcon(Settings),
  },
  Scanner: {
    label: 'global-user:menu-bar.header.scan',
    Icon: lineIcon(ScanCode),
  },
  TeamManagement: {
    route: 'TeamManagement',
    label: 'global-user:menu-bar.header.teamManagement',
    Icon: lineIcon(Users),
    isShown: ({ userGroups }) => userGroups.managedGroups.length > 0,
  },
} satisfies Record<string, MenuPage>;

/** By the name that the organisation's menu gives them; it may also hold names that the app doesn't know. */
export const MENU_PAGES: ReadonlyMap<string, MenuPage> = new Map(Object.entries(PAGES));
