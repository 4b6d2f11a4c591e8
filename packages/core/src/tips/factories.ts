import { createDefaultPageContent } from '../authoring/factories';
import { newClientId } from '../common/clientId';
import type { ImageList } from '../lang/records';
import { CONTENT_PAGE_TYPES, type ContentPageType } from '../lessons/records';
import { TIPS_STATUS, TIPS_TYPE, type TipRecord, type TipsType } from './records';

/** The picture of a tip: the file on the device and its address on the server. */
export const createTipIconList = (url?: string, localUrl?: string): ImageList => [
  { type: 'original', url, localUrl },
];

export const getTipsType = (tip: Pick<TipRecord, 'tipsType'> | null | undefined): TipsType =>
  tip?.tipsType ?? TIPS_TYPE.TIPS;

/** The type of the page that a tip shows. */
export function getTipsPageContentFromType(tipsType?: TipsType): ContentPageType {
  if (tipsType === TIPS_TYPE.PODCAST) return CONTENT_PAGE_TYPES.PODCAST;
  return tipsType === TIPS_TYPE.INFORMATION ? CONTENT_PAGE_TYPES.STANDARD : CONTENT_PAGE_TYPES.VIDEO;
}

/** A tip to be made; a video tip is a draft only once it has a clip. */
export const createNewTip = (
  tipsType: TipsType = TIPS_TYPE.TIPS,
  _accessingUserGroupIds: readonly string[] = [],
): TipRecord => ({
  cid: newClientId(),
  tipsType,
  _accessingUserGroupIds,
  ...(tipsType !== TIPS_TYPE.TIPS && { status: TIPS_STATUS.DRAFT }),
  notion: createDefaultPageContent(getTipsPageContentFromType(tipsType)),
});
