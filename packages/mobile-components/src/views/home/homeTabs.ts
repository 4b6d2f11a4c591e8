import { isDesktop } from '@meridane/core/context/layout';
import { isCatalogModuleEnabled, isFluxEnabled } from '@meridane/core/design/switches';
import type { RootState } from '@meridane/core/state/rootState';
import Compass from 'lucide-react-native/icons/compass';
import Newspaper from 'lucide-react-native/icons/newspaper';
import Sparkles from 'lucide-react-native/icons/sparkles';
import type { IconComponent } from '../../components/icons/iconProps';
import { lineIcon } from '../../components/icons/lineIcon';

/** The pages of the home screen, in the order of their tabs. */
export const HOME_TABS = { CONTENT: 'Content', FLUX: 'Flux', EXPLORE: 'Explore' } as const;
export type HomeTab = (typeof HOME_TABS)[keyof typeof HOME_TABS];

export const HOME_TABS_ICONS: Readonly<Record<HomeTab, IconComponent>> = {
  Content: lineIcon(Sparkles, 2.25),
  Flux: lineIcon(Newspaper, 2.25),
  Explore: lineIcon(Compass, 2.25),
};

const SWITCHES: Readonly<Record<HomeTab, (state: RootState) => boolean>> = {
  Content: () => true,
  Flux: isFluxEnabled,
  Explore: isCatalogModuleEnabled,
};

export const getUsableHomeTabsList = (): readonly HomeTab[] => Object.values(HOME_TABS);

/** These pages lie under the home's header. */
export const isHomeTab = (name: string): name is HomeTab =>
  getUsableHomeTabsList().some((tab) => tab === name);

export const isHomeTabShown = (state: RootState, tab: HomeTab): boolean => SWITCHES[tab](state);

/** One page alone needs no tabs. */
export const canShowHomeHeaderTabs = (state: RootState): boolean =>
  isFluxEnabled(state) || isCatalogModuleEnabled(state);

/** How much of a tab's top the header floats over; on a desktop it stands above the tabs. */
export function getHomeHeaderInset(state: RootState): number {
  if (isDesktop(state)) return 0;
  return canShowHomeHeaderTabs(state) ? 80 : 50;
}
