import type { Design } from '@meridane/core/design/records';
import { getVideoOverlays, getVideoRatio, getVideoUrl } from '@meridane/core/lessons/content/video';
import type { PageVideo } from '@meridane/core/lessons/records';
import { dropBrokenCopy } from '@meridane/core/offline/copyFirst';
import { findCopy } from '@meridane/core/offline/localPaths';
import { reportException } from '@meridane/platform/crashReporting';
import { useState } from 'react';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { TimelineVideoPlayer } from '../../../components/video/TimelineVideoPlayer';
import { VideoPlayer, type VideoPlayerProps } from '../../../components/video/VideoPlayer';

type PlayerProps = Omit<VideoPlayerProps, 'source' | 'onLoad' | 'onError'>;

interface NotionVideoPlayerProps extends PlayerProps {
  readonly video: PageVideo | null;
  readonly token: string | null | undefined;
  readonly design: Design;
}

/** A video without an address of its own is made of parts. */
export function NotionVideoPlayer({ video, token, design, ...props }: NotionVideoPlayerProps) {
  const address = getVideoUrl(video, token);
  return address ? (
    <CopyFirstPlayer
      {...props}
      key={address}
      address={address}
      videoRatio={getVideoRatio(video)}
      overlays={getVideoOverlays(video)}
    />
  ) : (
    <TimelineVideoPlayer video={video} design={design} containerStyle={props.style} hideVideoControlsBar />
  );
}

function CopyFirstPlayer({ address, ...props }: PlayerProps & { readonly address: string }) {
  const dispatch = useAppDispatch();
  const copy = useAppSelector((state) => findCopy(state, address));
  /** A copy that arrives while the remote file plays must not start the video anew. */
  const [isRemoteLoaded, setRemoteLoaded] = useState(false);
  /** Passed over at once, and also when it can't be deleted. */
  const [brokenCopy, setBrokenCopy] = useState<string>();
  const uri = copy && copy !== brokenCopy && !isRemoteLoaded ? copy : address;

  const onError = (error: Error) => {
    reportException(error);
    if (uri === address) return setRemoteLoaded(false);
    setBrokenCopy(uri);
    dispatch(dropBrokenCopy(address, uri)).subscribe();
  };
  if (copy === undefined) return null;
  return (
    <VideoPlayer
      {...props}
      key={uri}
      source={{ uri }}
      onLoad={() => setRemoteLoaded(uri === address)}
      onError={onError}
    />
  );
}
