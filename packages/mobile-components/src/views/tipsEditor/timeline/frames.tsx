import type { Design } from '@meridane/core/design/records';
import { getFilePathWithPrefix, getLocalFileUrlFromName } from '@meridane/core/offline/filePaths';
import { getOverlayLayoutModel } from '@meridane/core/tips/film/overlays';
import type { TipOverlay, TipTimelinePart } from '@meridane/core/tips/records';
import { Picture } from '@meridane/platform/picture';
import { memo, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useIsSettled } from '../../../components/state/useIsSettled';
import { OVERLAY_MODELS_ICONS } from '../../../components/video/overlays/modelIcons';
import { FRAME_SIZE } from './scale';

interface RowProps {
  readonly seconds: number;
  readonly height: number;
  readonly draw: (second: number) => ReactNode;
}

/** Empty at first, so that its pictures don't hold up a page that slides in. */
function RowOfSeconds({ seconds, height, draw }: RowProps) {
  const length = useIsSettled() ? seconds : 0;
  return <View style={[styles.row, { height }]}>{Array.from({ length }, (_, second) => draw(second))}</View>;
}

interface FrameStripProps {
  /** One file for each second. A missing one leaves its square empty. */
  readonly frames: readonly (string | undefined)[];
  readonly frameWidth?: number;
  readonly frameHeight?: number;
}

export const FrameStrip = memo(function FrameStrip({
  frames,
  frameWidth: width = FRAME_SIZE,
  frameHeight: height = FRAME_SIZE,
}: FrameStripProps) {
  const draw = (second: number) => {
    const name = frames[second];
    return name ? (
      <Picture
        key={second}
        source={getFilePathWithPrefix(getLocalFileUrlFromName(name))}
        style={{ width, height }}
      />
    ) : (
      <View key={second} style={{ width, height }} />
    );
  };
  return <RowOfSeconds seconds={frames.length} height={height} draw={draw} />;
});

interface TimelinePartFramesProps extends Required<FrameStripProps> {
  readonly part: TipTimelinePart;
  readonly insert: TipOverlay | undefined;
  readonly design: Design;
}

/** The pictures of a part; for a break, those of its layout. */
export function TimelinePartFrames({ part, insert, design, ...strip }: TimelinePartFramesProps) {
  const model = getOverlayLayoutModel(insert);
  const Icon = model && OVERLAY_MODELS_ICONS[model];
  if (!Icon) return <FrameStrip {...strip} />;
  const size = { width: strip.frameWidth, height: strip.frameHeight };
  return (
    <RowOfSeconds
      seconds={Math.floor(part.duration / 1000)}
      height={size.height}
      draw={(second) => (
        <Icon key={second} fill={design.mainColor} fillSecondary={design.mainColorText} style={size} />
      )}
    />
  );
}

const styles = StyleSheet.create({
  // A mouse would drag a picture away.
  row: { flexDirection: 'row', pointerEvents: 'none' },
});
