/*
 * Draws a menu row for one of the app's own pages. The page's selectors tell from the store
 * whether the row is shown and which number it bears, and `SideMenuItem` does the drawing. A press
 * moves to the page in the drawer or, for the scanner, opens a modal and closes the menu.
 */
import { showScanModal } from '@meridane/core/portals/scanModal';
import { afterInteractions } from '@meridane/platform/interactions';
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { useDesign } from '../../components/design/useDesign';
import { useTranslation } from '../../components/i18n/useTranslation';
import { useAppDispatch, useAppSelector } from '../../components/state/hooks';
import { goToDrawerPage } from '../../navigation/actions';
import { closeMenu } from '../../navigation/navigationService';
import type { MenuPage } from './menuPages';
import { SideMenuItem } from './SideMenuItem';

interface MenuPageItemProps {
  readonly page: MenuPage;
  readonly isActive: boolean;
}

/**
 * These serve pages without selectors of their own: the row is shown, and its count of 0 gives no
 * badge.
 */
const always = () => true;
const nothing = () => 0;

/** An entry that the app brings along, as long as the organisation and the user can use it. */
export const MenuPageItem = memo(function MenuPageItem({ page, isActive }: MenuPageItemProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const design = useDesign();
  const isShown = useAppSelector(page.isShown ?? always);
  const count = useAppSelector(page.count ?? nothing);
  // Stands below all the hooks, since React needs the same ones in the same order on each drawing,
  // also while the row is hidden.
  if (!isShown) return null;

  const { opens, Icon, label } = page;
  const open = () => {
    // The scanner is a modal and no page of the drawer, so its branch has to close the menu
    // itself.
    if (opens !== 'Scanner') return dispatch(goToDrawerPage(opens, { fromMenu: true }));
    dispatch(showScanModal());
    afterInteractions(closeMenu);
  };
  return (
    <SideMenuItem
      design={design}
      Icon={Icon}
      label={t(label)}
      isActive={isActive}
      notifNumber={count}
      extraTextStyle={opens === 'AppHomePage' && styles.home}
      bordersSeparator={opens === 'Scanner'}
      pageName={opens}
      onPress={open}
    />
  );
});

const styles = StyleSheet.create({ home: { fontSize: 18 } });
