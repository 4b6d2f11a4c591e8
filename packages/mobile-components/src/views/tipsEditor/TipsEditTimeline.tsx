import { getAssetDuration, getTipsAssetFromTimelinePart } from '@meridane/core/tips/film/assets';
import type { Span } from '@meridane/core/tips/film/overlayEdits';
import { getTipsPositionAtTimelinePartStart, getTipsTimelinePart } from '@meridane/core/tips/film/timeline';
import {
  getTipsWithCollapsedData,
  getTipsWithEditedTimelinePart,
  getTipsWithoutTimelinePart,
} from '@meridane/core/tips/film/timelineEdits';
import { getLostParts } from '@meridane/core/tips/uploads';
import { useState } from 'react';
import { useTranslation } from '../../components/i18n/useTranslation';
import { useAppDispatch, useAppSelector } from '../../components/state/hooks';
import type { RouteParams } from '../../navigation/routes';
import type { ScreenProps } from '../../navigation/screenProps';
import { goToEditTipsAddTimeline } from '../../navigation/tipsActions';
import { TipsEditScreenHeader } from './chrome/TipsEditScreenHeader';
import { useCutting } from './editedTip';
import { LostPartForm } from './part/LostPartForm';
import { TimelinePartEditForm } from './part/TimelinePartEditForm';

function TimelinePartEditInner({ timelinePartId }: RouteParams['TipsEditTimeline']) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const { tip, finish } = useCutting();
  const part = getTipsTimelinePart(tip, timelinePartId);
  const asset = getTipsAssetFromTimelinePart(tip, part);
  const [span, setSpan] = useState<Span>([
    part?.startPos ?? 0,
    part?.endPos || (getAssetDuration(asset) ?? 0),
  ]);
  const lost = useAppSelector(({ memberTips }) => getLostParts(memberTips.uploads, tip));
  if (!part) return null;
  const [lostNumber] = [...lost].find(([, { cid }]) => cid === part.cid) ?? [];

  const marker = getTipsPositionAtTimelinePartStart(tip, part) ?? 0;
  const save = () => {
    const [startPos, endPos] = span;
    if (!asset || !endPos) return finish();
    const edited = { ...part, startPos, endPos, duration: endPos - startPos };
    finish(marker, (stored) => getTipsWithEditedTimelinePart(stored, edited));
  };
  const remove = () =>
    finish(marker, (stored) => getTipsWithCollapsedData(getTipsWithoutTimelinePart(stored, part)));
  const filmAnew = () =>
    dispatch(goToEditTipsAddTimeline({ tipsCid: tip.cid, markerPosition: marker, insteadOf: part.cid }));
  return (
    <>
      <TipsEditScreenHeader
        title={t('global-user:tipsEdit.timeline.headerTitle')}
        disableValidate={!!lostNumber}
        onValidate={save}
        onClose={() => finish()}
      />
      {lostNumber && <LostPartForm number={lostNumber} onFilmAnew={filmAnew} onDelete={remove} />}
      {asset && !lostNumber && (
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
