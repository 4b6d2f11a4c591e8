import type { TipOverlay } from '@meridane/core/tips/records';
import { useDesign } from '../../design/useDesign';
import { OverlayView } from './OverlayView';

interface OverlaysAtTimeProps {
  readonly overlays: readonly TipOverlay[] | null | undefined;
  /** In milliseconds. */
  readonly time?: number;
}

/** The hundredths forgive the rounding of positions that were seconds. */
const isDue = ({ startPos, endPos }: TipOverlay, time: number) =>
  time >= startPos - 0.02 && time < endPos - 0.01;

/** Shows the overlays whose time it is, later ones above earlier ones. */
export function OverlaysAtTime({ overlays, time = 0 }: OverlaysAtTimeProps) {
  const design = useDesign();
  return overlays?.map((overlay) => (
    <OverlayView key={overlay.cid} overlay={overlay} design={design} isVisible={isDue(overlay, time)} />
  ));
}
