import { BREAK_STEP } from '@meridane/core/tips/film/breaks';
import type { Span } from '@meridane/core/tips/film/overlayEdits';
import {
  getInsertsLayoutModels,
  getOverlaysLayoutModels,
  getTipVideoOverlays,
  isOverlayValid,
} from '@meridane/core/tips/film/overlays';
import { getTipsTimeline, getTipVideoDuration } from '@meridane/core/tips/film/timeline';
import type { TipOverlay, TipRecord } from '@meridane/core/tips/records';
import { StyleSheet } from 'react-native';
import { useDesign } from '../../../components/design/useDesign';
import { KeyboardScrollView } from '../../../components/fields/KeyboardScrollView';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { TipsTimelinePlayer } from '../../../components/video/TipsTimelinePlayer';
import { AMBER, DARK } from '../chrome/colors';
import { EditorFoot } from '../chrome/EditorFoot';
import { FilmFrame } from '../chrome/FilmFrame';
import { TipsEditScreenHeader } from '../chrome/TipsEditScreenHeader';
import { TipsTimelineBar } from '../timeline/bars';
import { usePlayhead } from '../timeline/usePlayhead';
import { OverlayOnFilm } from './OverlayOnFilm';

/** By the name of their texts. A break needs room to grow at the end of the video. */
const KINDS = {
  overlays: { models: getOverlaysLayoutModels(), trimmerStep: undefined, room: 0 },
  inserts: { models: getInsertsLayoutModels(), trimmerStep: BREAK_STEP, room: 6000 },
};

interface OverlayEditPanelProps {
  readonly kind: keyof typeof KINDS;
  /** As it would be with the edited overlay. */
  readonly tips: TipRecord;
  readonly overlayData: TipOverlay;
  /** Of its text or its layout. */
  readonly onChange: (overlay: TipOverlay) => void;
  /** Answers where the overlay starts now. */
  readonly onPositionChange: (span: Span) => number;
  readonly onSave: () => void;
  readonly onClose: () => void;
  /** Only for one that is stored. */
  readonly onRemoveOverlay?: () => void;
}

/** The page on which a text or a break is written, laid out and placed. */
export function OverlayEditPanel({ kind, tips, overlayData: overlay, ...on }: OverlayEditPanelProps) {
  const t = useTranslation();
  const design = useDesign();
  const { models, trimmerStep, room } = KINDS[kind];
  const { startPos, endPos } = overlay;
  const { currentTime, requestedTime, seek, report } = usePlayhead(startPos);
  const overlays = getTipVideoOverlays(tips);
  const duration = getTipVideoDuration(tips);
  return (
    <>
      <TipsEditScreenHeader
        title={t(`global-user:tipsEdit.${kind}.headerTitle`)}
        disableValidate={!isOverlayValid(overlay)}
        onValidate={on.onSave}
        onClose={on.onClose}
      />
      <KeyboardScrollView style={styles.page} contentContainerStyle={styles.content}>
        <FilmFrame>
          <TipsTimelinePlayer
            // A break that moves cuts the video anew.
            key={JSON.stringify(getTipsTimeline(tips))}
            {...{ tips, design, requestedTime }}
            overlays={overlays.filter(({ cid }) => cid !== overlay.cid)}
            onChange={report}
            hideVideoControls
          />
          <OverlayOnFilm
            {...{ overlay, models, design }}
            isVisible={currentTime >= startPos && currentTime <= endPos}
            onChange={on.onChange}
          />
        </FilmFrame>
        <TipsTimelineBar
          {...{ tips, design, currentTime, startPos, endPos, overlays, trimmerStep }}
          duration={duration + room}
          selectedOverlay={overlay}
          pickerColor={AMBER}
          pickerFocusColor="#11a4d9"
          onTimeChange={(time) => seek(Math.min(time, duration))}
          onChangeFinish={(span) => seek(on.onPositionChange(span))}
        />
        <EditorFoot
          helpText={t(`global-user:tipsEdit.${kind}.helpText`)}
          helpWidth={260}
          deleteText={t(`global-user:tipsEdit.${kind}.delete`)}
          deleteWarning={t(`global-user:tipsEdit.${kind}.deleteWarning`)}
          onDelete={on.onRemoveOverlay}
        />
      </KeyboardScrollView>
    </>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: DARK },
  content: { flexGrow: 1 },
});
