import { keepScreenAwake } from '@meridane/platform/keepAwake';
import { Video, type VideoProps } from '@meridane/platform/video';
import { memo, use, useEffect } from 'react';
import { useMediaInUse } from '../audio/useMediaInUse';
import { useCopyFirst } from '../state/useCopyFirst';
import { VideoFailure } from './VideoBox';

/** For as long as something is being watched, the screen stays on and the learner counts as active. */
export function useWatching(isPlaying: boolean): void {
  useMediaInUse(isPlaying);
  useEffect(() => (isPlaying ? keepScreenAwake() : undefined), [isPlaying]);
}

/** The video view of all players, inside a `VideoBox`. After an error of the downloaded copy the address itself is loaded. */
export const KeepAwakeVideo = memo(function KeepAwakeVideo({ source: { uri }, ...props }: VideoProps) {
  useWatching(!props.paused);
  const { source, loaded, failed } = useCopyFirst(uri);
  const giveUp = use(VideoFailure);
  return (
    'address' in source && (
      <Video
        {...props}
        key={source.key}
        source={{ uri: source.address }}
        onLoad={(event) => {
          loaded();
          props.onLoad?.(event);
        }}
        onError={(error) => {
          failed();
          if (source.kind === 'remote') giveUp(uri);
          props.onError?.(error);
        }}
      />
    )
  );
});
