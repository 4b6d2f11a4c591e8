import { afterNextFrame } from '@meridane/platform/interactions';
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { Text } from '../text/Text';
import type { AnnouncementProps } from './announcementProps';

/** See the phone's component. A browser's live region says what comes into it later, so it is there first. */
export function Announcement({ text, isQuiet = false, children, ...props }: AnnouncementProps) {
  const [isKnown, setIsKnown] = useState(isQuiet);
  useEffect(() => {
    let isDue = true;
    afterNextFrame(() => {
      if (isDue) setIsKnown(true);
    });
    return () => {
      isDue = false;
    };
  }, []);
  const Place = children ? View : Text;
  return (
    <Place {...props} {...(isQuiet ? { 'aria-live': 'polite' } : { role: 'alert' })}>
      {isKnown && (children ?? text)}
    </Place>
  );
}
