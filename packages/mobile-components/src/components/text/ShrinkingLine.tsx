import type { TextProps } from 'react-native';
import { Text } from './Text';

/** One line that becomes smaller where it would not fit, down to half its size. */
export const ShrinkingLine = (props: TextProps) => (
  <Text {...props} numberOfLines={1} adjustsFontSizeToFit minimumFontScale={0.5} />
);
