import { isLargeScreen } from '@meridane/core/context/layout';
import { dismissKeyboard } from '@meridane/platform/keyboard';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDesign } from '../design/useDesign';
import { KeyboardScrollView } from '../fields/KeyboardScrollView';
import { MenuPageHeader } from '../headers/MenuPageHeader';
import type { IconComponent } from '../icons/iconProps';
import { CompatScrollView } from '../layout/CompatScrollView';
import { useAppSelector } from '../state/hooks';
import { MenuPageIconPanel } from './MenuPageIconPanel';

export const MENU_PAGE_COLOR = '#EFF3F2';

interface MenuPageLayoutProps {
  readonly title: string;
  readonly Icon: IconComponent;
  /** For content that scrolls by itself. */
  readonly disableScroll?: boolean;
  /** Keeps the field that is typed in above the keyboard, which a drag puts away. */
  readonly isForm?: boolean;
  readonly children?: ReactNode;
}

/** A page of the side menu: its header, its icon, and below them what it shows. */
export function MenuPageLayout({
  title,
  Icon,
  disableScroll = false,
  isForm,
  children,
}: MenuPageLayoutProps) {
  const Scroller = isForm ? KeyboardScrollView : CompatScrollView;
  return (
    <View style={styles.page}>
      <MenuPageHeader title={title} />
      <Scroller
        onScrollBeginDrag={isForm ? dismissKeyboard : undefined}
        scrollEnabled={!disableScroll}
        style={styles.page}
        contentContainerStyle={[styles.content, disableScroll && styles.fixed]}
      >
        <MenuPageTop Icon={Icon} />
        {children}
      </Scroller>
    </View>
  );
}

/** The panel alone, as the head of a list that does its page's scrolling. */
export function MenuPageTop({ Icon }: Pick<MenuPageLayoutProps, 'Icon'>) {
  const { mainColor, mainColorText } = useDesign();
  const isLarge = useAppSelector(isLargeScreen);
  return (
    <MenuPageIconPanel
      Icon={Icon}
      height={isLarge ? 180 : 120}
      iconStyle={isLarge ? styles.largeIcon : undefined}
      panelColor={mainColor}
      iconColor={mainColorText}
    />
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: MENU_PAGE_COLOR },
  content: { flexGrow: 1, alignItems: 'center' },
  fixed: { height: '100%' },
  largeIcon: { width: 90, height: 90 },
});
