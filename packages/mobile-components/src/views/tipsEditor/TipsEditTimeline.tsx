import { getAssetDuration, getTipsAssetFromTimelinePart } from '@meridane/core/tips/film/assets';
import type { Span } from '@meridane/core/tips/film/overlayEdits';
import { getTipsPositionAtTimelinePartStart, getTipsTimelinePart } from '@meridane/core/tips/film/timeline';
import {
  getTipsWithCollapsedData,
  getTipsWithEditedTimelinePart,
  getTipsWithoutTimelinePart,
} from '@meridane/core/tips/film/timelineEdits';
import { useState } from 'react';
import { useTranslation } from '../../components/i18n/useTranslation';
import type { RouteParams } from '../../navigation/routes';
import type { ScreenProps } from '../../navigation/screenProps';
import { TipsEditScreenHeader } from './chrome/TipsEditScreenHeader';
import { useCutting } from './editedTip';
import { TimelinePartEditForm } from './part/TimelinePartEditForm';

function TimelinePartEditInner({ timelinePartId }: RouteParams['TipsEditTimeline']) {
  const t = useTranslation();
  const { tip, finish } = useCutting();
  const part = getTipsTimelinePart(tip, timelinePartId);
  const asset = getTipsAssetFromTimelinePart(tip, part);
  const [span, setSpan] = useState<Span>([
    part?.startPos ?? 0,
    part?.endPos || (getAssetDuration(asset) ?? 0),
  ]);
  if (!part) return null;

  const marker = getTipsPositionAtTimelinePartStart(tip, part) ?? 0;
  const save = () => {
    const [startPos, endPos] = span;
    if (!asset || !endPos) return finish();
    const edited = { ...part, startPos, endPos, duration: endPos - startPos };
    finish(marker, (stored) => getTipsWithEditedTimelinePart(stored, edited));
  };
  const remove = () =>
    finish(marker, (stored) => getTipsWithCollapsedData(getTipsWithoutTimelinePart(stored, part)));
  return (
    <>
      <TipsEditScreenHeader
        title={t('global-user:tipsEdit.timeline.headerTitle')}
        onValidate={save}
        onClose={() => finish()}
      />
      {asset && (
        <TimelinePartEditForm
          {...{ asset, span }}
          color={part.editColor}
          onTrim={setSpan}
          onDelete={remove}
        />
      )}
    </>
  );
}

/** Chooses the seconds of its recording that a part plays, or deletes the part. */
export const TipsEditTimeline = ({ route: { params } }: ScreenProps<'TipsEditTimeline'>) => (
  <TimelinePartEditInner key={params.timelinePartId} {...params} />
);
