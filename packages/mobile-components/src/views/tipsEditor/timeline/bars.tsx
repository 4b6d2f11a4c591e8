import {
  getAssetDuration,
  getAssetFrameList,
  getAssetUrl,
  getTipsFrameList,
} from '@meridane/core/tips/film/assets';
import type { TipAsset, TipRecord, TipTimelinePart } from '@meridane/core/tips/records';
import { useAppSelector } from '../../../components/state/hooks';
import { TRIMMER } from '../../../components/video/constants';
import { FrameStrip } from './frames';
import { widthOf } from './scale';
import { type TimelineBarProps, TimelineColumn } from './TimelineColumn';
import { TimelinePartsBar } from './TimelinePartsBar';
import { TimelineArea, TimelineScrollView } from './TimelineScrollView';

interface TipsTimelineBarProps extends TimelineBarProps {
  readonly tips: TipRecord;
  readonly showPartsColors?: boolean;
  readonly onTimelinePress?: (part: TipTimelinePart) => void;
}

/** A whole tip, part after part. It follows its marker, and shows times to the tick whatever the trimmer's step. */
export function TipsTimelineBar({ tips, showPartsColors, onTimelinePress, ...bar }: TipsTimelineBarProps) {
  const hasFrames = useAppSelector(({ memberTips }) => getTipsFrameList(memberTips.frames, tips).length > 0);
  if (!bar.duration) return null;
  return (
    <TimelineScrollView markerPosition={widthOf(bar.currentTime ?? 0)}>
      <TimelineColumn {...bar} grain={TRIMMER.TIME_PER_TICK}>
        {hasFrames && (
          <TimelinePartsBar
            tips={tips}
            design={bar.design}
            showColors={showPartsColors}
            onItemPress={onTimelinePress}
          />
        )}
      </TimelineColumn>
    </TimelineScrollView>
  );
}

/** One plain strip of pictures. It shows times to the trimmer's step. */
const FramesTimelineBar = ({ frames, ...bar }: TimelineBarProps & { readonly frames: readonly string[] }) => (
  <TimelineArea>
    <TimelineColumn {...bar} grain={bar.trimmerStep ?? TRIMMER.TIME_PER_TICK}>
      <FrameStrip frames={frames} />
    </TimelineColumn>
  </TimelineArea>
);

interface AssetTimelineBarProps extends Omit<TimelineBarProps, 'duration'> {
  readonly asset: TipAsset;
}

/** A whole recording. */
export function AssetTimelineBar({ asset, ...bar }: AssetTimelineBarProps) {
  const frames = useAppSelector(({ memberTips }) => getAssetFrameList(memberTips.frames, asset.cid));
  const duration = getAssetDuration(asset);
  return getAssetUrl(asset) && duration ? <FramesTimelineBar {...bar} {...{ frames, duration }} /> : null;
}
