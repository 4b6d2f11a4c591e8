import { reaches } from '../../common/threshold';
import type { ActiveLesson, ScormTrackingRecord } from '../../progress/records';
import {
  type ChapterRecord,
  CONTENT_PAGE_TYPES,
  type ContentPageRecord,
  type MaybeChapter,
} from '../records';
import { getChapterNotions } from './pages';

type MaybeRun = Pick<ActiveLesson, 'scormTrackings'> | null | undefined;

const isScormPage = ({ type }: ContentPageRecord): boolean => type === CONTENT_PAGE_TYPES.SCORM_OFFLINE;

/** Whether the chapter has a SCORM package on any of its pages. */
export const isScorm = (chapter: MaybeChapter): boolean => getChapterNotions(chapter).some(isScormPage);

/** Each package reports about its own page, so a chapter is judged by all pages that have one. */
function packagePages(chapter: ChapterRecord): readonly ContentPageRecord[] {
  const pages = getChapterNotions(chapter).filter(isScormPage);
  return pages.length > 0 ? pages : [chapter];
}

export const getScormTrackingForChapter = (
  run: MaybeRun,
  chapterId: string | null | undefined,
): ScormTrackingRecord | undefined =>
  chapterId ? run?.scormTrackings?.find(({ _chapterId }) => _chapterId === chapterId) : undefined;

/**
 * The reported score between its least and its greatest value; 0 when the package names no greatest. Of a chapter, that
 * of its first package, on whatever page.
 */
export function getScaledScoreInPercent(run: MaybeRun, page: ContentPageRecord | null | undefined): number {
  const score = getScormTrackingForChapter(run, page && packagePages(page)[0]._id)?.score;
  const [min, max, scaled] = [score?.min, score?.max, score?.scaled].map((value) => Number(value) || 0);
  return max && max !== min ? (100 * (scaled - min)) / (max - min) : 0;
}

const thresholdInPercent = (page: ContentPageRecord): number =>
  100 * (page.scormContent?.validationThreshold ?? 0);

const reachesThreshold = (page: ContentPageRecord, run: MaybeRun): boolean =>
  reaches(getScaledScoreInPercent(run, page), thresholdInPercent(page));

/** SCORM 1.2 has one status for completion and success: who has passed is through, too. */
export const isCompletion = (status: unknown): boolean => status === 'completed' || status === 'passed';

export const isScormCompleted = (chapter: MaybeChapter, run: MaybeRun): boolean =>
  !!chapter &&
  packagePages(chapter).every(({ _id }) => isCompletion(getScormTrackingForChapter(run, _id)?.completion));

/** A package of SCORM 1.2 tells the outcome by its completion. */
function isPageSuccess(page: ContentPageRecord, run: MaybeRun): boolean {
  const { success, completion, score } = getScormTrackingForChapter(run, page._id) ?? {};
  if (success === 'passed' || (completion === 'passed' && !Number(score?.max))) return true;
  const hasFailed = success === 'failed' || completion === 'failed';
  // Without a threshold, any score reaches it.
  return reachesThreshold(page, run) && !(hasFailed && !thresholdInPercent(page));
}

export const isScormSuccess = (chapter: MaybeChapter, run: MaybeRun): boolean =>
  !!chapter && packagePages(chapter).every((page) => isPageSuccess(page, run));

/** Whether the package says that there is more to do, as after "save and exit". */
export const saysIncomplete = (page: ContentPageRecord, run: MaybeRun): boolean =>
  ['incomplete', 'not attempted'].includes(String(getScormTrackingForChapter(run, page._id)?.completion));

/** Whether a package left open if the learner has passed, and the score does not tell either. */
export const isScormSuccessUnknown = (chapter: MaybeChapter, run: MaybeRun): boolean =>
  !!chapter &&
  !!run &&
  packagePages(chapter).some(
    (page) =>
      getScormTrackingForChapter(run, page._id)?.success === 'unknown' &&
      (!thresholdInPercent(page) || !reachesThreshold(page, run)),
  );
