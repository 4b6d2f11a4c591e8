import type { MenuItem } from '@meridane/core/design/records';
import { MENU_PAGES } from './menuPages';

interface MenuOptions {
  readonly hasOptionManager?: boolean;
}

/** The side menu of an organisation that has not put together its own. */
export const buildDefaultMenuItems = ({ hasOptionManager = false }: MenuOptions = {}): readonly MenuItem[] =>
  [...MENU_PAGES]
    .filter(([, { opens }]) => hasOptionManager || opens !== 'TeamManagement')
    .map(([name]) => ({ name, hidden: false }));

export const DEFAULT_MENU_ITEMS = buildDefaultMenuItems();
