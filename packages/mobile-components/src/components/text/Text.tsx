import type { ReactNode } from 'react';
import { Text as PlatformText, type TextProps } from 'react-native';
import { type PressRules, usePress } from '../buttons/usePress';
import { FIT, ONE_LINE } from './fit';
import { FONT } from './font';

const AnyText = ({ style, ...props }: TextProps) => (
  <PlatformText
    allowFontScaling={false}
    // As on a phone; in a browser two presses would mark a word.
    selectable={false}
    aria-level={props.accessibilityRole === 'header' || props.role === 'heading' ? 1 : undefined}
    {...props}
    style={[FONT, FIT, props.numberOfLines === 1 && ONE_LINE, style]}
  />
);

/** Every text of the app. It keeps its size whatever the phone's font setting, which layouts of fixed height need. */
export const Text: (props: Omit<TextProps, 'onPress'>) => ReactNode = AnyText;

/** Words within a text that can be pressed. */
export const PressableText = ({ onPress, ...props }: Omit<TextProps, 'onPress'> & PressRules) => (
  <AnyText {...props} {...usePress(onPress)} />
);
