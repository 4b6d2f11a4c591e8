import { Text as PlatformText, type TextProps } from 'react-native';
import { FIT, ONE_LINE } from './fit';
import { FONT } from './font';

/** Every text of the app. It keeps its size whatever the phone's font setting, which layouts of fixed height need. */
export const Text = ({ style, ...props }: TextProps) => (
  <PlatformText
    allowFontScaling={false}
    // As on a phone; in a browser two presses would mark a word.
    selectable={false}
    aria-level={props.accessibilityRole === 'header' || props.role === 'heading' ? 1 : undefined}
    {...props}
    style={[FONT, FIT, props.numberOfLines === 1 && ONE_LINE, style]}
  />
);
