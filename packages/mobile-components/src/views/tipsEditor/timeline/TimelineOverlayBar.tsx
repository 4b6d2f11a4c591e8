/*
 * Lays out the overlays of a tip as coloured pills under the timeline. The overlays are first
 * sorted into lanes; the lane then sets a pill's height on the screen, and its times set its left
 * edge and width. Pressing a pill hands its overlay to the caller, who owns the selection and
 * passes it back in.
 */
import type { Design } from '@meridane/core/design/records';
import { getOverlayLayoutValue, isInsertOverlay } from '@meridane/core/tips/film/overlays';
import type { TipOverlay } from '@meridane/core/tips/records';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { ActionButton } from '../../../components/buttons/ActionButton';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { EditIcon } from '../../../components/icons/icons';
import { ShrinkingLine } from '../../../components/text/ShrinkingLine';
import { TRIMMER } from '../../../components/video/constants';
import { AMBER } from '../chrome/colors';
import { lanesOf, widthOf } from './scale';

/**
 * Lanes lie 28 apart, height and gap together. The pills' places and the height of the whole bar
 * both rest on these two numbers.
 */
const HEIGHT = 22;
const GAP = 6;
/** A narrower pill has no room for its icon. */
const ROOMY = 40;

interface TimelineOverlayItemProps {
  readonly overlay: TipOverlay;
  readonly lane: number;
  readonly isSelected: boolean;
  readonly design: Design;
  readonly onPress?: (overlay: TipOverlay) => void;
}

/**
 * Memoised, so a pill is drawn again only when one of its props changes. An overlay altered in
 * place would keep its old look; it has to be replaced by a new object.
 */
const TimelineOverlayItem = memo(function TimelineOverlayItem(props: TimelineOverlayItemProps) {
  const { overlay, lane, isSelected, design, onPress } = props;
  const t = useTranslation();
  const text = getOverlayLayoutValue(overlay);
  // The kind of overlay is spoken before its text, and stands alone when the text is empty.
  const name = t(`global-user:tipsEdit.${isInsertOverlay(overlay) ? 'inserts' : 'overlays'}.headerTitle`);
  // A text without length can still be seen, and opened.
  const width = widthOf(Math.max(overlay.endPos - overlay.startPos, TRIMMER.TIME_PER_TICK)) - 2;
  // Lane 0 begins at 0 and lane 2 at 2 * (22 + 6) = 56.
  const place = { top: lane * (HEIGHT + GAP), left: widthOf(overlay.startPos) - 1, width };
  // Without a press handler the pill is grey, disabled and without its edit icon. Selection still
  // wins over the grey, so a selected pill is amber either way.
  const ground = onPress ? design.mainColor : 'grey';
  const color = isSelected ? 'white' : design.mainColorText;
  return (
    <ActionButton
      accessibilityLabel={text ? `${name}, ${text}` : name}
      bgColor={isSelected ? AMBER : ground}
      btnStyle={[styles.pill, place, { paddingHorizontal: width >= ROOMY ? 8 : 2 }]}
      disabled={!onPress}
      disabledStyle={null}
      onPress={() => onPress?.(overlay)}
    >
      {onPress && width >= ROOMY && <EditIcon fill={color} style={styles.icon} />}
      <ShrinkingLine style={[styles.text, { color }]}>{text}</ShrinkingLine>
    </ActionButton>
  );
});

export interface TimelineOverlayBarProps {
  readonly overlays: readonly TipOverlay[];
  readonly selectedOverlay?: TipOverlay;
  readonly design: Design;
  /**
   * Leaving this out makes the bar read-only. It is passed to the pills as it is, as a new
   * function on every render would defeat their memo.
   */
  readonly onOverlayPress?: (overlay: TipOverlay) => void;
}

/** Texts and breaks as pills under their times, in as many lanes as they need. */
export const TimelineOverlayBar = memo(function TimelineOverlayBar(props: TimelineOverlayBarProps) {
  const { overlays, selectedOverlay, design, onOverlayPress } = props;
  const lanes = lanesOf(overlays);
  // Without overlays the bar takes no room, not even its margins.
  if (lanes.length === 0) return null;
  // The height must be given, because absolutely placed pills add none to their parent. The last
  // lane has no gap below it: three lanes take 3 * 28 - 6 = 78. Selection is compared by `cid`, so
  // a changed copy of the selected overlay still counts as selected.
  return (
    <View style={[styles.lanes, { height: lanes.length * (HEIGHT + GAP) - GAP }]}>
      {lanes.flatMap((placed, lane) =>
        placed.map((overlay) => (
          <TimelineOverlayItem
            key={overlay.cid}
            {...{ overlay, lane, design }}
            isSelected={overlay.cid === selectedOverlay?.cid}
            onPress={onOverlayPress}
          />
        )),
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  lanes: { marginVertical: 8 },
  pill: { position: 'absolute', height: HEIGHT, borderRadius: HEIGHT / 2, overflow: 'hidden' },
  icon: { flexShrink: 0, width: 15, height: 15, marginRight: 8 },
  text: { flexShrink: 1, fontSize: 12, lineHeight: 13 },
});
