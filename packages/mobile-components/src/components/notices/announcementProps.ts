import type { ReactNode } from 'react';
import type { StyleProp, TextProps, TextStyle } from 'react-native';

export interface AnnouncementProps extends Pick<TextProps, 'testID' | 'numberOfLines'> {
  /** What a screen reader says: when it appears, and each time that it changes. */
  readonly text: string;
  /** For what is read in passing, such as a count: nothing is said before it changes. */
  readonly isQuiet?: boolean;
  /** Drawn in place of the mere text, and saying the same. */
  readonly children?: ReactNode;
  readonly style?: StyleProp<TextStyle>;
}
