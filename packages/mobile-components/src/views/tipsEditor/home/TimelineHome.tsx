import { isInsideBreak } from '@meridane/core/tips/film/breaks';
import {
  getTimelinePartLinkedOverlay,
  getTipVideoOverlays,
  isInsertOverlay,
} from '@meridane/core/tips/film/overlays';
import { getTipVideoDuration } from '@meridane/core/tips/film/timeline';
import type { TipOverlay, TipRecord, TipTimelinePart } from '@meridane/core/tips/records';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useDesign } from '../../../components/design/useDesign';
import { useAppDispatch } from '../../../components/state/hooks';
import { TipsTimelinePlayer } from '../../../components/video/TipsTimelinePlayer';
import {
  goToEditTipsAddTimeline,
  goToEditTipsEditTimeline,
  goToEditTipsInsert,
  goToEditTipsOverlay,
} from '../../../navigation/tipsActions';
import { DARK } from '../chrome/colors';
import { FilmFrame } from '../chrome/FilmFrame';
import { TipsTimelineBar } from '../timeline/bars';
import { usePlayhead } from '../timeline/usePlayhead';
import { LostSequences } from './LostSequences';
import { type Addition, VideoActionBar } from './VideoActionBar';

const ADDERS = { text: goToEditTipsOverlay, break: goToEditTipsInsert, video: goToEditTipsAddTimeline };

interface TimelineHomeProps {
  readonly currentTip: TipRecord;
  /** A new one at each return from an editor, which may name the same place as the last. */
  readonly arrival: { readonly markerPosition?: number } | undefined;
}

/** The tip as it will play, its timeline, and what can be added at the marker. */
export function TimelineHome({ currentTip: tip, arrival }: TimelineHomeProps) {
  const dispatch = useAppDispatch();
  const design = useDesign();
  const { currentTime, requestedTime, seek, report } = usePlayhead(arrival?.markerPosition ?? 0);
  const [knownArrival, setKnownArrival] = useState(arrival);
  if (arrival !== knownArrival) {
    setKnownArrival(arrival);
    if (arrival?.markerPosition !== undefined) seek(arrival.markerPosition);
  }

  // Steady, so that playing draws neither parts nor lanes nor buttons again.
  const tipsCid = tip.cid;
  const openOverlay = useSteadyHandler((overlay: TipOverlay) => {
    const marked = { tipsCid, markerPosition: requestedTime };
    if (isInsertOverlay(overlay)) dispatch(goToEditTipsInsert({ ...marked, insertId: overlay.cid }));
    else dispatch(goToEditTipsOverlay({ ...marked, overlayId: overlay.cid }));
  });
  const openPart = useSteadyHandler((part: TipTimelinePart) => {
    const insert = getTimelinePartLinkedOverlay(tip, part);
    if (insert) openOverlay(insert);
    else dispatch(goToEditTipsEditTimeline({ tipsCid, timelinePartId: part.cid }));
  });
  const add = useSteadyHandler((addition: Addition) =>
    dispatch(ADDERS[addition]({ tipsCid, markerPosition: currentTime })),
  );

  return (
    <>
      <ScrollView bounces={false} style={styles.page}>
        <FilmFrame>
          <TipsTimelinePlayer
            {...{ design, requestedTime }}
            tips={tip}
            onChange={report}
            hideVideoControlsBar
            showTimeMoveControls={false}
            showProgressBarControls={false}
          />
        </FilmFrame>
        <TipsTimelineBar
          {...{ design, currentTime }}
          tips={tip}
          duration={getTipVideoDuration(tip)}
          overlays={getTipVideoOverlays(tip)}
          showPartsColors
          onTimeChange={seek}
          onTimelinePress={openPart}
          onOverlayPress={openOverlay}
        />
        <LostSequences tip={tip} onPress={openPart} />
      </ScrollView>
      <VideoActionBar isOnBreak={isInsideBreak(tip, currentTime)} onAdd={add} />
    </>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: DARK },
});
