import type { MenuItem } from '@meridane/core/design/records';

const BEFORE_TEAM = ['main', 'Rankings', 'Progression'] as const;
const AFTER_TEAM = [
  'Forum',
  'BattleList',
  'AuthorList',
  'TipsEditList',
  'SuggestContent',
  'LiveSessionList',
  'Settings',
  'Scanner',
] as const;

interface MenuOptions {
  readonly hasOptionManager?: boolean;
}

/** The side menu of an organisation that has not put together its own. */
export const buildDefaultMenuItems = ({ hasOptionManager = false }: MenuOptions = {}): readonly MenuItem[] =>
  [...BEFORE_TEAM, ...(hasOptionManager ? ['TeamManagement'] : []), ...AFTER_TEAM].map((name) => ({
    name,
    hidden: false,
  }));

export const DEFAULT_MENU_ITEMS = buildDefaultMenuItems();
