import { View } from 'react-native';
import { Text } from '../text/Text';
import type { AnnouncementProps } from './announcementProps';
import { useSpoken } from './useSpoken';

/** A message that appears by itself, for eye and ear: the app draws each one with it. What only the ear lacks takes `useSpoken`. */
export function Announcement({ text, isQuiet, children, ...props }: AnnouncementProps) {
  useSpoken(text, isQuiet);
  return children ? <View {...props}>{children}</View> : <Text {...props}>{text}</Text>;
}
