import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { TEXT_COLOR } from '../design/colors';
import { HeaderBar } from '../layout/HeaderBar';
import { Text } from '../text/Text';

interface PageHeaderProps {
  readonly title: string;
  /** The way out of the page. */
  readonly button: ReactNode;
  /** A second button, on the other side. */
  readonly end?: ReactNode;
}

/** The button of a page and its title, which stands in the middle of the screen. */
export const PageHeader = ({ title, button, end }: PageHeaderProps) => (
  <HeaderBar>
    <View style={styles.side}>{button}</View>
    <Text accessibilityRole={title ? 'header' : undefined} numberOfLines={1} style={styles.title}>
      {title}
    </Text>
    <View style={[styles.side, styles.end]}>{end}</View>
  </HeaderBar>
);

const styles = StyleSheet.create({
  side: { width: 60 },
  end: { alignItems: 'flex-end' },
  title: { flex: 1, textAlign: 'center', fontSize: 18, letterSpacing: -0.25, color: TEXT_COLOR },
});
