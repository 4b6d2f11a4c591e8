import { avatarForPoints } from '@meridane/core/users/avatars';
import type { MaybePerson } from '@meridane/core/users/person';
import { useDeferredValue } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useAppSelector } from '../state/hooks';
import { AvatarImage } from './AvatarImage';

interface UserAvatarCircleProps {
  /** Only `points` count here, not the `score` of a ranking. */
  readonly user: MaybePerson;
  readonly width?: number;
  readonly height?: number;
  readonly backgroundColor?: string;
  readonly style?: StyleProp<ViewStyle>;
}

/** How much of the frame the picture fills. */
const SHARE = 0.85;

/** The level that somebody's points earn, in a frame. */
export function UserAvatarCircle({
  user,
  width = 35,
  height = 35,
  backgroundColor = '#fff',
  style,
}: UserAvatarCircleProps) {
  const avatar = useAppSelector(({ avatars }) => avatarForPoints(avatars.avatars, user?.points));
  // A drawing has dozens of shapes: a list of people shows its names first.
  const isDrawn = useDeferredValue(true, false);
  const picture = { width: width * SHARE, height: height * SHARE, borderRadius: (height * SHARE) / 2 };
  return (
    <View style={[styles.frame, { width, height, borderRadius: width / 2, backgroundColor }, style]}>
      {isDrawn && <AvatarImage avatar={avatar} style={picture} />}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden', alignItems: 'center', justifyContent: 'center' },
});
