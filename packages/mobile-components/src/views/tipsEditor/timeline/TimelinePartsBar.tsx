import type { Design } from '@meridane/core/design/records';
import type { RootState } from '@meridane/core/state/rootState';
import { getTimelinePartFrames } from '@meridane/core/tips/film/assets';
import { getTimelinePartLinkedOverlay } from '@meridane/core/tips/film/overlays';
import { getTipsTimeline } from '@meridane/core/tips/film/timeline';
import type { TipOverlay, TipRecord, TipTimelinePart } from '@meridane/core/tips/records';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { EditIcon } from '../../../components/icons/icons';
import { useAppSelector } from '../../../components/state/hooks';
import { TimelinePartFrames } from './frames';
import { FRAME_SIZE, widthOf } from './scale';

const BORDER = 2;

interface TimelinePartItemProps {
  readonly part: TipTimelinePart;
  /** Its place in the row, from 1. */
  readonly number: number;
  readonly frames: RootState['memberTips']['frames'];
  readonly linkedOverlay: TipOverlay | undefined;
  readonly showColor: boolean;
  readonly design: Design;
  readonly onPress?: (part: TipTimelinePart) => void;
}

const TimelinePartItem = memo(function TimelinePartItem(props: TimelinePartItemProps) {
  const { part, number, frames, linkedOverlay, showColor, design, onPress } = props;
  const t = useTranslation();
  if (!(part.duration > 0)) return null;
  const color = part.editColor ?? 'transparent';
  // Together the pictures give up the room of the border.
  const given = showColor ? 2 * BORDER : 0;
  const block = [styles.block, { width: widthOf(part.duration) }];
  const content = (
    <>
      <View style={showColor && styles.framed}>
        <TimelinePartFrames
          {...{ part, design }}
          frames={getTimelinePartFrames(frames, part)}
          insert={linkedOverlay}
          frameWidth={FRAME_SIZE - (given * 1000) / part.duration}
          frameHeight={FRAME_SIZE - given}
        />
      </View>
      {showColor && (
        <>
          <View style={[styles.tint, { backgroundColor: color }]} />
          <View style={[styles.border, { borderColor: color }]}>
            {!linkedOverlay && <EditIcon fill="rgba(255, 255, 255, 0.75)" style={styles.icon} />}
          </View>
        </>
      )}
    </>
  );
  if (!onPress) return <View style={block}>{content}</View>;
  const name = t(`global-user:tipsEdit.${linkedOverlay ? 'inserts' : 'timeline'}.headerTitle`);
  return (
    <OpacityTouchable accessibilityLabel={`${name}, ${number}`} onPress={() => onPress(part)} style={block}>
      {content}
    </OpacityTouchable>
  );
});

interface TimelinePartsBarProps {
  readonly tips: TipRecord;
  readonly showColors?: boolean;
  readonly design: Design;
  readonly onItemPress?: (part: TipTimelinePart) => void;
}

/** A block for each part of the tip, as wide as it lasts. */
export const TimelinePartsBar = memo(function TimelinePartsBar(props: TimelinePartsBarProps) {
  const { tips, showColors = false, design, onItemPress } = props;
  const frames = useAppSelector(({ memberTips }) => memberTips.frames);
  return (
    <View style={styles.bar}>
      {getTipsTimeline(tips)?.map((part, index) => (
        <TimelinePartItem
          key={part.cid}
          {...{ part, frames, design }}
          number={index + 1}
          linkedOverlay={getTimelinePartLinkedOverlay(tips, part)}
          showColor={showColors}
          onPress={onItemPress}
        />
      ))}
    </View>
  );
});

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center' },
  block: { height: FRAME_SIZE, overflow: 'hidden' },
  framed: { margin: BORDER },
  tint: { ...StyleSheet.absoluteFill, opacity: 0.35 },
  border: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', borderWidth: BORDER },
  icon: { width: 22, height: 22 },
});
