import { keepScreenAwake } from '@meridane/platform/keepAwake';
import { Video, type VideoProps } from '@meridane/platform/video';
import { memo, useEffect } from 'react';
import { useMediaInUse } from '../audio/useMediaInUse';

/** For as long as something is being watched, the screen stays on and the learner counts as active. */
export function useWatching(isPlaying: boolean): void {
  useMediaInUse(isPlaying);
  useEffect(() => (isPlaying ? keepScreenAwake() : undefined), [isPlaying]);
}

/** The video view of all players. */
export const KeepAwakeVideo = memo(function KeepAwakeVideo(props: VideoProps) {
  useWatching(!props.paused);
  return <Video {...props} />;
});
