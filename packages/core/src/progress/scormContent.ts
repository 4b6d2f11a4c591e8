import { getScormTrackingForChapter } from '../lessons/content/scorm';
import type { ContentPageRecord } from '../lessons/records';
import type { ActiveLesson, ScormScore, ScormTrackingRecord } from './records';

type Place = Pick<ContentPageRecord, '_id'>;
type TrackingField = Exclude<keyof ScormTrackingRecord, '_chapterId'>;

/** Where in a tracking entry a package's value goes. */
export type ScormPath = readonly [TrackingField] | readonly ['score', keyof ScormScore];

const freshTracking = (chapterId: string): ScormTrackingRecord => ({
  _chapterId: chapterId,
  session_time: null,
  suspend_data: null,
  score: { min: null, max: null, scaled: null, raw: null },
  interactions: null,
  completion: null,
  success: null,
  status: null,
});

const changed = (
  tracking: ScormTrackingRecord,
  [field, entry]: ScormPath,
  value: unknown,
): ScormTrackingRecord =>
  entry === undefined
    ? { ...tracking, [field]: value }
    : { ...tracking, score: { ...tracking.score, [entry]: value } };

/** The run with what a package has reported; a new value takes the place of the old one. */
export function updateScormContent(
  run: ActiveLesson,
  { _id = '' }: Place,
  keyPath: ScormPath,
  value: unknown,
): ActiveLesson {
  const trackings = run.scormTrackings ?? [];
  const known = getScormTrackingForChapter(run, _id);
  const tracking = changed(known ?? freshTracking(_id), keyPath, value);
  return {
    ...run,
    scormTrackings: known
      ? trackings.map((other) => (other === known ? tracking : other))
      : [...trackings, tracking],
  };
}

const NO_DATA: Partial<ScormTrackingRecord> = {};

/** What the package of a chapter is told when it opens again. */
export const getScormData = (
  run: ActiveLesson | null | undefined,
  chapter: Place | null | undefined,
): Partial<ScormTrackingRecord> => run?.scormData ?? getScormTrackingForChapter(run, chapter?._id) ?? NO_DATA;
