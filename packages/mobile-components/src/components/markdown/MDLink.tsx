import { linkPressed } from '@meridane/core/context/actions';
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { useAppDispatch } from '../state/hooks';
import { PressableText } from '../text/Text';

interface MDLinkProps {
  readonly href: string;
  readonly color: string;
  readonly style?: StyleProp<TextStyle>;
  readonly children: string;
}

/** Words within a text that open the link viewer. */
export function MDLink({ href, color, style, children }: MDLinkProps) {
  const dispatch = useAppDispatch();
  return (
    <PressableText
      accessibilityRole="link"
      onPress={() => dispatch(linkPressed(href))}
      style={[styles.link, { color, textDecorationColor: color }, style]}
    >
      {children}
    </PressableText>
  );
}

const styles = StyleSheet.create({
  link: { fontSize: 20, fontWeight: 'bold', textDecorationLine: 'underline' },
});
