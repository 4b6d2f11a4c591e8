import {
  getTipsWithBreak,
  getTipsWithoutBreak,
  moveBreak,
  openBreak,
  previewBreak,
} from '@meridane/core/tips/film/breaks';
import {
  createTextAt,
  getMarkerBefore,
  getTipsWithoutOverlay,
  type Span,
} from '@meridane/core/tips/film/overlayEdits';
import { getTipsInsertOverlays, getTipVideoOverlay } from '@meridane/core/tips/film/overlays';
import { getTipsWithOverlay } from '@meridane/core/tips/film/timelineEdits';
import { useState } from 'react';
import type { RouteParams } from '../../navigation/routes';
import type { ScreenProps } from '../../navigation/screenProps';
import { useCutting } from './editedTip';
import { OverlayEditPanel } from './overlay/OverlayEditPanel';

function OverlayEditInner({ overlayId, markerPosition }: RouteParams['TipsEditOverlay']) {
  const { tip, finish } = useCutting();
  const known = getTipVideoOverlay(overlayId, tip);
  const [overlay, setOverlay] = useState(() => known ?? createTextAt(tip, markerPosition));
  const move = ([startPos, endPos]: Span) => {
    setOverlay({ ...overlay, startPos, endPos });
    return startPos;
  };
  const remove = () => finish(undefined, (stored) => getTipsWithoutOverlay(stored, overlay));
  return (
    <OverlayEditPanel
      kind="overlays"
      tips={getTipsWithOverlay(tip, overlay)}
      overlayData={overlay}
      onChange={setOverlay}
      onPositionChange={move}
      onSave={() => finish(getMarkerBefore(overlay), (stored) => getTipsWithOverlay(stored, overlay))}
      onClose={() => finish(markerPosition)}
      onRemoveOverlay={known ? remove : undefined}
    />
  );
}

/** Edits a text over the video, or begins one at the marker. */
export const TipsEditOverlayRoot = ({ route: { params } }: ScreenProps<'TipsEditOverlay'>) => (
  <OverlayEditInner key={params.overlayId} {...params} />
);

function InsertEditInner({ insertId, markerPosition }: RouteParams['TipsEditInsert']) {
  const { tip, finish } = useCutting();
  const known = getTipsInsertOverlays(tip).find(({ cid }) => cid === insertId) ?? null;
  const [edited, setEdited] = useState(() => openBreak(tip, known, markerPosition));
  const move = (span: Span) => {
    const moved = moveBreak(tip, edited, span);
    setEdited(moved);
    return moved.overlay.startPos;
  };
  const remove = () => finish(known?.startPos, (stored) => getTipsWithoutBreak(stored, edited));
  return (
    <OverlayEditPanel
      kind="inserts"
      tips={previewBreak(tip, edited)}
      overlayData={edited.overlay}
      onChange={(overlay) => setEdited({ ...edited, overlay })}
      onPositionChange={move}
      onSave={() => finish(getMarkerBefore(edited.overlay), (stored) => getTipsWithBreak(stored, edited))}
      onClose={() => finish(markerPosition)}
      onRemoveOverlay={known ? remove : undefined}
    />
  );
}

/** Edits a break, or begins one at the marker. */
export const TipsEditInsertRoot = ({ route: { params } }: ScreenProps<'TipsEditInsert'>) => (
  <InsertEditInner key={params.insertId} {...params} />
);
