import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, type TextProps, View } from 'react-native';
import { ActionButton, type ActionButtonProps } from '../buttons/ActionButton';
import { BORDER_COLOR, TEXT_COLOR } from '../design/colors';
import { useDesign } from '../design/useDesign';
import { Text } from '../text/Text';

// What a `CardModal` is filled with

/** One below the other; they scroll where the window is too low. */
export const CardColumn = ({ children }: { readonly children: ReactNode }) => (
  <ScrollView bounces={false} style={styles.scroller} contentContainerStyle={styles.column}>
    {children}
  </ScrollView>
);

export const CardTitle = ({ color = TEXT_COLOR, ...props }: TextProps & { readonly color?: string }) => (
  <Text accessibilityRole="header" {...props} style={[styles.title, { color }, props.style]} />
);

export const CardText = ({ isBold, ...props }: TextProps & { readonly isBold?: boolean }) => (
  <Text {...props} style={[styles.text, isBold && styles.bold]} />
);

/** In the design's colours unless given; a long text takes a second line. */
export function CardButton({ btnStyle, ...props }: ActionButtonProps) {
  const { mainColor, mainColorText } = useDesign();
  return (
    <ActionButton
      bgColor={mainColor}
      textColor={mainColorText}
      textNbOfLines={2}
      btnStyle={[styles.button, btnStyle]}
      {...props}
    />
  );
}

/** Between two buttons of which one is to be chosen. */
export const CardSeparator = () => <View style={styles.separator} />;

const styles = StyleSheet.create({
  scroller: { flexGrow: 0 },
  column: { alignItems: 'center', gap: 14, paddingHorizontal: 24, paddingVertical: 28 },
  title: { fontSize: 20, lineHeight: 26, fontWeight: '700', textAlign: 'center' },
  text: { maxWidth: '100%', fontSize: 15, lineHeight: 21, color: TEXT_COLOR, textAlign: 'center' },
  bold: { fontWeight: '700' },
  button: {
    height: 'auto',
    minHeight: 40,
    minWidth: 200,
    maxWidth: '100%',
    marginVertical: 4,
    paddingVertical: 6,
  },
  separator: { width: 60, height: 1, backgroundColor: BORDER_COLOR },
});
