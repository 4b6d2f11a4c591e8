import type { Ref } from 'react';
import { ScrollView, type ScrollViewProps } from 'react-native';

interface ReadingScrollerProps extends ScrollViewProps {
  readonly ref?: Ref<ScrollView>;
}

/** For what is only read: no control in it would take a keyboard there, so it is a stop itself. */
export const ReadingScroller = (props: ReadingScrollerProps) => <ScrollView tabIndex={0} {...props} />;
