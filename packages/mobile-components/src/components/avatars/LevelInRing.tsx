import type { AvatarRecord } from '@meridane/core/users/avatarRecords';
import { StyleSheet, View } from 'react-native';
import { AvatarImage } from './AvatarImage';
import { ProgressRing, RING_TRACK_COLOR } from './ProgressRing';
import { round } from './round';

interface LevelInRingProps {
  readonly avatar: AvatarRecord | null | undefined;
  /** Outer diameter. */
  readonly size: number;
  readonly thickness: number;
  /** Per cent. */
  readonly progress: number;
  readonly color: string;
  readonly isAnimated?: boolean;
}

/** The picture of any level on white, with a ring around it. */
export const LevelInRing = ({ avatar, ...ring }: LevelInRingProps) => (
  <View style={[styles.disc, { width: ring.size, height: ring.size, borderRadius: ring.size / 2 }]}>
    <AvatarImage avatar={avatar} style={round(ring.size - ring.thickness)} />
    <ProgressRing {...ring} trackColor={RING_TRACK_COLOR} />
  </View>
);

const styles = StyleSheet.create({
  disc: { alignItems: 'center', justifyContent: 'center', backgroundColor: 'white' },
});
