import { isLargeScreen } from '@meridane/core/context/layout';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDesign } from '../design/useDesign';
import { MenuPageHeader } from '../headers/MenuPageHeader';
import type { IconComponent } from '../icons/iconProps';
import { CompatScrollView } from '../layout/CompatScrollView';
import { useAppSelector } from '../state/hooks';
import { MenuPageIconPanel } from './MenuPageIconPanel';

interface MenuPageLayoutProps {
  readonly title: string;
  readonly Icon: IconComponent;
  /** For content that scrolls by itself. */
  readonly disableScroll?: boolean;
  readonly children?: ReactNode;
}

/** A page of the side menu: its header, its icon, and below them what it shows. */
export function MenuPageLayout({ title, Icon, disableScroll = false, children }: MenuPageLayoutProps) {
  const { mainColor, mainColorText } = useDesign();
  const isLarge = useAppSelector(isLargeScreen);
  return (
    <View style={styles.page}>
      <MenuPageHeader title={title} />
      <CompatScrollView
        scrollEnabled={!disableScroll}
        style={styles.page}
        contentContainerStyle={[styles.content, disableScroll && styles.fixed]}
      >
        <MenuPageIconPanel
          Icon={Icon}
          height={isLarge ? 180 : 120}
          iconStyle={isLarge ? styles.largeIcon : undefined}
          panelColor={mainColor}
          iconColor={mainColorText}
        />
        {children}
      </CompatScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#EFF3F2' },
  content: { flexGrow: 1, alignItems: 'center' },
  fixed: { height: '100%' },
  largeIcon: { width: 90, height: 90 },
});
