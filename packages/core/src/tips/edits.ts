/*
 * Makes changed copies of a tip and leaves the one it was given as it is. The functions that
 * ensure a part run first where an edit needs that part, so that the edit can spread what is
 * there. Page, quiz and video are nested, and each level has to be copied with its other fields,
 * or these would be lost. Where nothing is missing or different, several functions return the very
 * same object.
 */
import { type ChapterLanguageContents, getChapterLanguageContents } from '../authoring/languageContents';
import { removeLessonLanguageContentFromChapter } from '../authoring/languages';
import type { QuestionRecord } from '../quizzes/records';
import { getTipVideo, getTipVideoMetaData } from './display';
import { createNewTip } from './factories';
import { getTipAssets, getTipsAsset } from './film/assets';
import type { MaybeTip, TipAsset, TipPage, TipRecord, TipVideo, TipVideoMetaData } from './records';

// Each gives the tip with what was missing; without a tip a new one

export function ensureTipNotionExist(tip?: MaybeTip): TipRecord {
  const known = tip ?? createNewTip();
  return known.notion ? known : { ...known, notion: {} };
}

/**
 * A quiz that lacks only its questions keeps its other fields and gains an empty list.
 */
export function ensureTipEntryQuizzQuestionsExist(tip?: MaybeTip): TipRecord {
  const known = ensureTipNotionExist(tip);
  const quizz = known.notion?.quizz;
  return quizz?.questions
    ? known
    : { ...known, notion: { ...known.notion, quizz: { ...quizz, questions: [] } } };
}

/**
 * Shared by all tips that get it, so it must not be changed in place; the edits below spread it
 * into a new object.
 */
const EMPTY_VIDEO: TipVideo = { videoMetaData: { overlays: [], assets: [], timeline: [] } };

export function ensureTipVideoDataExist(tip?: MaybeTip): TipRecord {
  const known = ensureTipNotionExist(tip);
  return getTipVideo(known) ? known : { ...known, notion: { ...known.notion, video: [EMPTY_VIDEO] } };
}

/** Changes what the tip's video is made of. */
export function withVideoMetaData(tip: TipRecord, fields: Partial<TipVideoMetaData>): TipRecord {
  // Only the first video is changed, the others follow untouched. A tip without a video gets one
  // that holds just `fields`. The merge is shallow: a new `assets` list replaces the old one
  // whole.
  const [video, ...others] = tip.notion?.video ?? [];
  const videoMetaData = { ...video?.videoMetaData, ...fields };
  return { ...tip, notion: { ...tip.notion, video: [{ ...video, videoMetaData }, ...others] } };
}

/** With the paths of those clips that another copy of the tip has on this device. */
export function withClipsOf(tip: TipRecord, other: TipRecord): TipRecord {
  // The other copy's path wins; the tip's own stays where the other lacks the clip or has no path
  // for it.
  const pathOf = ({ cid, localUrl }: TipAsset) => getTipsAsset(other, cid)?.localUrl ?? localUrl;
  const known = getTipAssets(tip);
  // The same object goes back when no path differs, so whatever is memoised by the tip still
  // holds. This covers a tip without clips, too.
  if (known.every((asset) => pathOf(asset) === asset.localUrl)) return tip;
  return withVideoMetaData(tip, { assets: known.map((asset) => ({ ...asset, localUrl: pathOf(asset) })) });
}

/**
 * Replaces each given field as a whole, so callers spread the old `quizz` or `video` into the new
 * value themselves.
 */
export const withNotion = (tip: TipRecord, fields: Partial<TipPage>): TipRecord => ({
  ...tip,
  notion: { ...tip.notion, ...fields },
});

export function withVideoCover(tip: TipRecord, coverImageUrl: string): TipRecord {
  const whole = ensureTipVideoDataExist(tip);
  const [video, ...others] = whole.notion?.video ?? [];
  return withNotion(whole, { video: [{ ...video, coverImageUrl }, ...others] });
}

// Question

export function getTipsWithoutQuestion(tip: TipRecord): TipRecord {
  // Drops the first question only; later ones move up. Even a tip that had no quiz ends up with an
  // empty list of questions.
  const quizz = tip.notion?.quizz;
  return withNotion(tip, { quizz: { ...quizz, questions: quizz?.questions?.slice(1) ?? [] } });
}

export function getTipsWithEditedQuestion(
  tip: TipRecord,
  question: QuestionRecord | null | undefined,
  index = 0,
): TipRecord {
  if (!question) return tip;
  const whole = ensureTipEntryQuizzQuestionsExist(tip);
  const questions = [...(whole.notion?.quizz?.questions ?? [])];
  // Replaces the question at `index` in a copy of the list. At or past the end there is nothing to
  // replace and it is appended: an empty list with index 0 becomes a list of one.
  questions.splice(index, 1, question);
  return { ...whole, notion: { ...whole.notion, quizz: { ...whole.notion?.quizz, questions } } };
}

// Languages

export const getTipLanguageContents = (
  tip: MaybeTip,
  lang?: string | null,
  fallbackLang?: string | null,
  plainAsLastResort?: boolean,
): { readonly notion: ChapterLanguageContents } => ({
  notion: getChapterLanguageContents(tip?.notion ?? {}, lang, fallbackLang, plainAsLastResort),
});

/**
 * In `langs` case doesn't matter: "EN" removes "en". A tip without `langs` or `notion` doesn't
 * gain the field, as spreading undefined adds nothing.
 */
export const removeTipLanguageContent = (tip: TipRecord, lang: string): TipRecord => ({
  ...tip,
  ...(tip.langs && { langs: tip.langs.filter((each) => each.toLowerCase() !== lang.toLowerCase()) }),
  ...(tip.notion && { notion: removeLessonLanguageContentFromChapter(tip.notion, lang) }),
});

// What is read of a tip only while it is being made

export const isDraftTips = (tip: MaybeTip): boolean => tip?.status === 'draft';

/** Of the video, whatever the type of the tip; `display.ts` has the picture that learners see. */
export const getTipCoverImageUrl = (tip: MaybeTip): string => getTipVideo(tip)?.coverImageUrl ?? '';

/** Empty when the tip's video was not cut from another one. */
const ofSource =
  <K extends keyof TipVideoMetaData>(field: K) =>
  (tip: MaybeTip): TipVideoMetaData[K] | '' => {
    // The empty string stands for missing metadata; metadata without this field gives undefined,
    // so callers can meet either.
    const metaData = getTipVideoMetaData(tip);
    return metaData ? metaData[field] : '';
  };

export const getTipVideoOriginalUrl = ofSource('originalUrl');
export const getTipVideoOriginalDuration = ofSource('originalDuration');
export const getTipCropStartPos = ofSource('startPos');
export const getTipCropEndPos = ofSource('endPos');
