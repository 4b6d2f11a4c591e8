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

const always = () => true;
const nothing = () => 0;

/** An entry that the app brings along, as long as the organisation and the user can use it. */
export const MenuPageItem = memo(function MenuPageItem({ page, isActive }: MenuPageItemProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const design = useDesign();
  const isShown = useAppSelector(page.isShown ?? always);
  const count = useAppSelector(page.count ?? nothing);
  if (!isShown) return null;

  const { route, Icon, label } = page;
  const scan = () => {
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
      extraTextStyle={route === 'AppHomePage' && styles.home}
      bordersSeparator={!route}
      pageName={route ?? 'Scanner'}
      onPress={route ? () => dispatch(goToDrawerPage(route, { fromMenu: true })) : scan}
    />
  );
});

const styles = StyleSheet.create({ home: { fontSize: 18 } });
