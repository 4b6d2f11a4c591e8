import {
  DESKTOP_CONTAINER_MAX_WIDTH,
  SIDEBAR_MAX_WIDTH,
  SIDEBAR_MIN_WIDTH,
} from '@meridane/core/context/layout';
import { alpha } from '@meridane/core/design/colors';
import type { Design } from '@meridane/core/design/records';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CompatScrollView } from '../layout/CompatScrollView';

interface SidebarLayoutProps {
  readonly design: Pick<Design, 'mainColor'>;
  readonly renderSidebar?: () => ReactNode;
  /** False on phones: the content then has all the room, and stays mounted when the window grows. */
  readonly hasColumns?: boolean;
  readonly children?: ReactNode;
}

/** The two columns of a large screen: cards on the left, the page's content on the right. */
export const SidebarLayout = ({ design, renderSidebar, hasColumns = true, children }: SidebarLayoutProps) => (
  <View style={[styles.row, hasColumns && { backgroundColor: alpha(design.mainColor, 0.06) }]}>
    {hasColumns && renderSidebar && (
      <CompatScrollView style={styles.sidebar} contentContainerStyle={styles.cards}>
        {renderSidebar()}
      </CompatScrollView>
    )}
    <View style={styles.column}>
      <View style={[styles.content, hasColumns && styles.limited]}>{children}</View>
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: 'row', alignItems: 'flex-start' },
  sidebar: {
    flexGrow: 0,
    flexShrink: 0,
    width: SIDEBAR_MAX_WIDTH,
    minWidth: SIDEBAR_MIN_WIDTH,
    maxWidth: SIDEBAR_MAX_WIDTH,
    height: '100%',
  },
  cards: { paddingHorizontal: 20 },
  column: { flex: 1, height: '100%', alignItems: 'center' },
  content: { flex: 1, width: '100%' },
  limited: { maxWidth: DESKTOP_CONTAINER_MAX_WIDTH },
});
