import { Children, cloneElement, isValidElement, type ReactNode } from 'react';
import { StyleSheet, type TextProps, View } from 'react-native';
import { QuoteCloseIcon, QuoteOpenIcon } from '../icons/quoteIcons';
import { Text } from '../text/Text';

/** The quote has the margins; words that stand in no paragraph are made to stand out. */
const quoted = (child: ReactNode) =>
  isValidElement<TextProps>(child)
    ? cloneElement(child, { style: [child.props.style, styles.part, child.type === Text && styles.bare] })
    : child;

/** Stands between two large quotation marks. */
export const MDQuote = ({ color, children }: { readonly color: string; readonly children: ReactNode }) => (
  <View style={styles.quote}>
    <QuoteOpenIcon fill={color} style={styles.mark} />
    <View style={styles.content}>{Children.map(children, quoted)}</View>
    <QuoteCloseIcon fill={color} style={[styles.mark, styles.closing]} />
  </View>
);

const styles = StyleSheet.create({
  quote: { flexDirection: 'row', marginHorizontal: 5, marginVertical: 10, gap: 8 },
  mark: { width: 15, height: 15 },
  closing: { alignSelf: 'flex-end' },
  content: { flex: 1 },
  part: { marginTop: 0, marginBottom: 0, marginLeft: 0, marginRight: 0 },
  bare: { fontSize: 20, fontWeight: 'bold' },
});
