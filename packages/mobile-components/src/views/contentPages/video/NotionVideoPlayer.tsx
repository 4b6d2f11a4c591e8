import type { Design } from '@meridane/core/design/records';
import { getVideoOverlays, getVideoRatio, getVideoUrl } from '@meridane/core/lessons/content/video';
import type { PageVideo } from '@meridane/core/lessons/records';
import { reportException } from '@meridane/platform/crashReporting';
import { TimelineVideoPlayer } from '../../../components/video/TimelineVideoPlayer';
import { VideoPlayer, type VideoPlayerProps } from '../../../components/video/VideoPlayer';

interface NotionVideoPlayerProps extends Omit<VideoPlayerProps, 'source' | 'onError'> {
  readonly video: PageVideo | null;
  readonly token: string | null | undefined;
  readonly design: Design;
}

/** A video without an address of its own is made of parts. */
export function NotionVideoPlayer({ video, token, design, ...props }: NotionVideoPlayerProps) {
  const address = getVideoUrl(video, token);
  return address ? (
    <VideoPlayer
      {...props}
      key={address}
      source={{ uri: address }}
      videoRatio={getVideoRatio(video)}
      overlays={getVideoOverlays(video)}
      onError={reportException}
    />
  ) : (
    <TimelineVideoPlayer video={video} design={design} containerStyle={props.style} hideVideoControlsBar />
  );
}
