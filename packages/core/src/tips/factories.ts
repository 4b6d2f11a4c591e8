import { createDefaultPageContent } from '../authoring/factories';
import { newClientId } from '../common/clientId';
import { nextStamp, now } from '../common/clock';
import type { ImageList } from '../common/images';
import { CONTENT_PAGE_TYPES, type ContentPageType } from '../lessons/records';
import {
  TIPS_ASSETS_TYPES,
  TIPS_STATUS,
  TIPS_TYPE,
  type TipAsset,
  type TipInsert,
  type TipOverlay,
  type TipRecord,
  type TipsType,
  type TipTimelinePart,
} from './records';

interface Picture {
  readonly url?: string;
  readonly localUrl?: string;
}

/** The picture of a tip: the file on the device and its address on the server. */
export const createTipIconList = ({ url, localUrl }: Picture): ImageList => [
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
  clientCreatedAt: now(),
  notion: createDefaultPageContent(getTipsPageContentFromType(tipsType)),
});

/** What stays of a tip in its queue until it is deleted on the server, too. `before` is the copy that was sent. */
export const createDeletion = ({ cid, notion }: TipRecord, before?: number): TipRecord => ({
  cid,
  notion: { name: notion?.name },
  _isDeleted: true,
  localUpdatedAt: nextStamp(now(), before),
});

// Video

export const createTipAsset = ({
  url,
  localUrl,
  cid = newClientId(),
  type = TIPS_ASSETS_TYPES.VIDEO_GENERIC,
  duration = 0,
}: Partial<TipAsset> = {}): TipAsset => ({ cid, url, type, duration, ...(localUrl && { localUrl }) });

export const createTipTimeline = ({
  cid = newClientId(),
  duration = 1,
  startPos = 0,
  endPos = 0,
  assetId = '',
}: Partial<TipTimelinePart> = {}): TipTimelinePart => ({ cid, duration, startPos, endPos, assetId });

/** Plays every clip from beginning to end, one after the other. */
export const createOneTimelinePartPerAsset = (assets: readonly TipAsset[]): readonly TipTimelinePart[] =>
  assets.map(({ cid, duration = 0 }) => createTipTimeline({ assetId: cid, endPos: duration, duration }));

export const createTipInsert = ({
  cid = newClientId(),
  startPos = 0,
  endPos = 0,
  content = {},
}: Partial<TipInsert> = {}): TipInsert => ({ cid, startPos, endPos, content });

export const createTipOverlay = ({
  linkedTimelinePart,
  ...insert
}: Partial<TipOverlay> = {}): TipOverlay => ({ ...createTipInsert(insert), linkedTimelinePart });
