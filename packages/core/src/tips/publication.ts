import { createSelector } from 'reselect';
import { isQuestionValid } from '../authoring/validity';
import { now } from '../common/clock';
import { findImage } from '../common/images';
import { memo } from '../common/memo';
import type { RootState } from '../state/rootState';
import { getTipQuestion, isVideoTip } from './display';
import { getTipCoverImageUrl, withVideoMetaData } from './edits';
import { getPlayedAssets, getTipAssets } from './film/assets';
import { getTipsTimeline } from './film/timeline';
import type { TipRecord } from './records';

// A tip goes to the server once its author has confirmed it, it is complete, and its files are there

export const tipHasAllRequiredVideoMetaData = (tip: TipRecord): boolean =>
  !isVideoTip(tip) ||
  (getTipAssets(tip).length > 0 && !!getTipsTimeline(tip)?.length && !!getTipCoverImageUrl(tip));

export function tipHasUploadedContent(tip: TipRecord): boolean {
  if (isVideoTip(tip)) return getPlayedAssets(tip).every(({ url }) => !!url);
  const picture = findImage(tip.notion?.icons, 'original');
  return !picture || !!picture.url?.startsWith('http');
}

/** A tip may do without a question. */
export function isTipQuestionValid(tip: TipRecord): boolean {
  const question = getTipQuestion(tip);
  return !question || isQuestionValid(question, 0);
}
export const tipHasAllRequiredQuizzData = isTipQuestionValid;

export const tipHasAllRequiredNotionData = ({ notion }: TipRecord): boolean =>
  !!notion?.name && !!notion.content;

export const tipCanBePublished = memo(
  (tip: TipRecord): boolean =>
    tipHasAllRequiredVideoMetaData(tip) &&
    tipHasUploadedContent(tip) &&
    tipHasAllRequiredQuizzData(tip) &&
    tipHasAllRequiredNotionData(tip),
);

/** Waiting to be sent. */
export const getTipsThatNeedToBeUpdated = createSelector(
  [({ memberTips }: RootState) => memberTips.tempTips],
  (tips): readonly TipRecord[] =>
    Object.values(tips).filter((tip) => tip._canBePublished && tipCanBePublished(tip)),
);

/** To be deleted on the server. */
export const getDeletedTips = createSelector(
  [({ memberTips }: RootState) => memberTips.tempTips],
  (tips): readonly TipRecord[] => Object.values(tips).filter(({ _isDeleted }) => _isDeleted),
);

/** What colleagues don't have yet of a tip: it is confirmed, the server has refused it, or the author has yet to confirm. */
export type Unpublished = 'waiting' | 'refused' | 'edited';

/** Nothing for a draft that is still being made, and for a tip that stands on the server as it does here. */
export function getUnpublished(
  { memberTips: { tips, tempTips, sends } }: RootState,
  tipCid: string,
): Unpublished | null {
  const tip = tempTips[tipCid];
  if (!tip) return null;
  if (!tip._canBePublished) return tip._isEdited && tips[tipCid] ? 'edited' : null;
  const send = sends[tipCid];
  return send?.isRefused && send.copy === tip.localUpdatedAt ? 'refused' : 'waiting';
}

const withoutLocalUrl = <T extends { readonly localUrl?: string }>({ localUrl: _, ...rest }: T) => rest;

/** The copy for the server: without what only this device knows, and to be looked at again when it was refused. */
export function cleanupTipForPublication(tip: TipRecord): TipRecord {
  // A clip of a deleted sequence may never have arrived.
  const assets = getTipAssets(tip)
    .filter((asset) => asset.url || getPlayedAssets(tip).includes(asset))
    .map(withoutLocalUrl);
  const { _canBePublished, _isEdited, _takes, localUpdatedAt, validationStatus, ...sent } =
    assets.length > 0 ? withVideoMetaData(tip, { assets }) : tip;
  const { _id, ...notion } = sent.notion ?? {};
  const [question, ...questions] = notion.quizz?.questions ?? [];
  const { _id: _questionId, ...sentQuestion } = question ?? {};
  return {
    ...sent,
    ...(validationStatus !== 'refused' && { validationStatus }),
    clientCreatedAt: now(),
    status: 'completed',
    notion: {
      ...notion,
      ...(notion.icons && { icons: notion.icons.map(withoutLocalUrl) }),
      ...(question && { quizz: { ...notion.quizz, questions: [sentQuestion, ...questions] } }),
    },
  };
}
