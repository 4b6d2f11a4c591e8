import { getRootCategory } from '../categories/categories';
import type { CategoryRecord } from '../categories/records';
import { lookUp } from '../common/collection';
import type { ImageType } from '../common/images';
import { findImage } from '../common/images';
import { memo } from '../common/memo';
import { formatDate, getDateLocale } from '../i18n/dates';
import { quizQuestions } from '../quizzes/quiz';
import type { QuestionRecord, QuizRecord } from '../quizzes/records';
import type { ById } from '../state/status';
import { durationOfParts, getTipsTimeline } from './film/timeline';
import type {
  MaybeTip,
  TipOverlay,
  TipPage,
  TipRecord,
  TipsType,
  TipVideo,
  TipVideoMetaData,
} from './records';

// What cards and the viewer show of a tip

export const isVideoTip = (tip: MaybeTip): boolean => !tip?.tipsType || tip.tipsType === 'tips';

export const getTipNotion = (tip: MaybeTip): TipPage | null => tip?.notion ?? null;
export const getTipTitle = (tip: MaybeTip): string => tip?.notion?.name ?? '';
export const getTipContent = (tip: MaybeTip): string => tip?.notion?.content ?? '';
export const getTipType = (tip: MaybeTip): TipsType | null | undefined => (tip ? tip.tipsType : null);

/** The view under way may count too. */
export const getTipNbView = (tip: MaybeTip, addOne?: boolean): number =>
  tip ? (tip.views ?? 0) + (addOne ? 1 : 0) : 0;

/** The alias, else the names as far as they are known. */
export function getTipsAuthor(tip: MaybeTip): string {
  const { alias, firstname, lastname } = tip?.author ?? {};
  return alias || [firstname, lastname].filter(Boolean).join(' ');
}

const writeDate = memo((tip: TipRecord, _locale: string): string | null =>
  tip.createdAt ? formatDate(tip.createdAt, 'LLL') : null,
);

/** Day and time, as the interface language writes them. */
export const getTipFormatedCreationDate = (tip: MaybeTip): string | null =>
  tip ? writeDate(tip, getDateLocale()) : null;

/** As many as subtitles count on. */
const CHARACTERS_READ_PER_SECOND = 15;

/** How long it takes to read title and text, in seconds. */
export const getTipNotionLectureTime = (tip: MaybeTip): number =>
  Math.ceil((getTipTitle(tip).length + getTipContent(tip).length) / CHARACTERS_READ_PER_SECOND);

// Video

export const getTipVideo = (tip: MaybeTip): TipVideo | null => tip?.notion?.video?.[0] ?? null;
export const getTipVideoUrl = (tip: MaybeTip): string => getTipVideo(tip)?.value ?? '';
export const getTipVideoMetaData = (tip: MaybeTip): TipVideoMetaData | null =>
  getTipVideo(tip)?.videoMetaData ?? null;
export const getTipVideoOverlays = (tip: MaybeTip): readonly TipOverlay[] | null =>
  getTipVideoMetaData(tip)?.overlays ?? null;

/** In milliseconds: as the server measured it, else as the author cut it. */
export const getTipVideoDuration = (tip: MaybeTip): number => {
  const measured = getTipVideoMetaData(tip)?.duration;
  if (typeof measured === 'number') return measured;
  return durationOfParts(getTipsTimeline(tip) ?? []);
};

// Pictures

/** The page's picture of a type, or the original one; a copy on the device goes before its address. */
export function getTipNotionImageUrl(
  tip: MaybeTip,
  type?: ImageType | null,
  remoteOnly?: boolean,
): string | null {
  const icons = tip?.notion?.icons;
  const icon = findImage(icons, type) ?? findImage(icons, 'original');
  return (!remoteOnly && icon?.localUrl) || icon?.url || null;
}

export const getTipCoverImageUrl = (
  tip: MaybeTip,
  type?: ImageType | null,
  remoteOnly?: boolean,
): string | null =>
  tip && isVideoTip(tip)
    ? (getTipVideo(tip)?.coverImageUrl ?? null)
    : getTipNotionImageUrl(tip, type, remoteOnly);

// Question

export const getTipQuizz = (tip: MaybeTip): QuizRecord | null => tip?.notion?.quizz ?? null;
export const getTipQuestion = (tip: MaybeTip): QuestionRecord | null =>
  quizQuestions(getTipQuizz(tip))[0] ?? null;

// Categories

const NO_CATEGORIES: readonly CategoryRecord[] = [];

export const getTipCategories = memo(
  (categories: ById<CategoryRecord> | null | undefined, tip: MaybeTip): readonly CategoryRecord[] =>
    tip?._categoryIds?.flatMap((id) => lookUp(categories, id) ?? []) ?? NO_CATEGORIES,
);

/** The root of each of its categories: twice the same when two are in one branch. */
export const getTipRootCategories = memo(
  (tip: MaybeTip, categories: ById<CategoryRecord> | null | undefined): readonly CategoryRecord[] =>
    (tip?._categoryIds ?? []).flatMap((id) => getRootCategory(id, categories) ?? []),
);
