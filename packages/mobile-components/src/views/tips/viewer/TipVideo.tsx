import type { Design } from '@meridane/core/design/records';
import { getTipVideoOverlays, getTipVideoUrl } from '@meridane/core/tips/display';
import type { TipRecord } from '@meridane/core/tips/records';
import type { Ref } from 'react';
import { TipsTimelinePlayer } from '../../../components/video/TipsTimelinePlayer';
import type { OnVideoEnd } from './layoutProps';
import { type TipVideoHandle, TipVideoPlayer } from './TipVideoPlayer';

export interface TipVideoProps {
  readonly tip: TipRecord;
  readonly design: Design;
  readonly autoplay: boolean;
  readonly onVideoEnd: OnVideoEnd;
}

/** A tip's one file where it has one, else its parts. Only the first starts by itself, and can be stopped. */
export function TipVideo({
  tip,
  design,
  autoplay,
  onVideoEnd,
  ref,
}: TipVideoProps & { readonly ref?: Ref<TipVideoHandle> }) {
  const videoUrl = getTipVideoUrl(tip);
  return videoUrl ? (
    <TipVideoPlayer
      {...{ videoUrl, design, autoplay }}
      key={videoUrl}
      ref={ref}
      overlays={getTipVideoOverlays(tip)}
      onEnd={onVideoEnd}
    />
  ) : (
    <TipsTimelinePlayer tips={tip} design={design} onEnd={onVideoEnd} hideVideoControlsBar />
  );
}
