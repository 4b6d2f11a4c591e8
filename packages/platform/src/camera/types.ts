import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type CameraFacing = 'back' | 'front';

export interface CameraControl {
  /** Films with sound, at 720p. Gives the file once the recording has ended, or nothing; it may also fail. */
  readonly record: () => Promise<string | undefined>;
  readonly stop: () => void;
}

export interface CameraProps {
  readonly ref: Ref<CameraControl>;
  readonly facing: CameraFacing;
  /** A film plays over it. A recording that is asked for meanwhile begins once that has gone. */
  readonly isCovered?: boolean;
  readonly style?: StyleProp<ViewStyle>;
}
