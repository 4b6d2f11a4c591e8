import { memo } from '../common/memo';
import type { TipRecord, TipTimelinePart } from './records';

/** The stretches of clips that the tip's video is made of; null without any. */
export const getTipsTimeline = memo(
  (tip: TipRecord | null | undefined): readonly TipTimelinePart[] | null =>
    tip?.notion?.video?.[0]?.videoMetaData?.timeline ?? null,
);
