import { memo } from '../common/memo';
import { type MaybeTip, MOODS, type Mood, type TipMoods, type TipsMetricAction } from './records';

export type MoodCounts = Readonly<Record<Mood, number>>;

const ALL_MOODS = Object.values(MOODS);

const count = (of: (mood: Mood) => number): MoodCounts => ({ usefull: of('usefull'), like: of('like') });

export const EMPTY_MOODS_METRICS: MoodCounts = count(() => 0);

/** The learner's moods once this one is set: it replaces any other. */
export const onlyMood = memo((chosen: Mood): MoodCounts => count((mood) => (mood === chosen ? 1 : 0)));

type MaybeMoods = TipMoods | null | undefined;

const TOTALS = { usefull: 'usefulls', like: 'likes' } as const satisfies Readonly<Record<Mood, string>>;

export const hasMoodOnTips = (userMetrics: MaybeMoods, mood: Mood): boolean => !!userMetrics?.[mood];

/** All learners with this mood: the server's total leaves out the one who looks. */
export const getMoodNumber = (tip: MaybeTip, userMetrics: MaybeMoods, mood?: Mood | null): number =>
  tip && mood ? (tip.metrics?.[TOTALS[mood]] ?? 0) + (userMetrics?.[mood] ?? 0) : 0;

export const getTipsAllMoodsMetrics = memo(
  (tip: MaybeTip, userMetrics: MaybeMoods): MoodCounts =>
    tip && userMetrics ? count((mood) => getMoodNumber(tip, userMetrics, mood)) : EMPTY_MOODS_METRICS,
);

export const getTipsNumberOfMoods = (tip: MaybeTip, userMetrics: MaybeMoods): number =>
  Object.values(getTipsAllMoodsMetrics(tip, userMetrics)).reduce((sum, number) => sum + number, 0);

/** Nothing while nobody has any; null when the server has not counted. */
export function getTipsMostUsedMoodType(tip: MaybeTip, userMetrics: MaybeMoods): Mood | null | undefined {
  if (!tip?.metrics) return null;
  const counts = getTipsAllMoodsMetrics(tip, userMetrics);
  const most = Math.max(...Object.values(counts));
  return most > 0 ? ALL_MOODS.find((mood) => counts[mood] === most) : undefined;
}

/** A press on the mood that is set takes it back. */
export const moodChange = (tipsId: string, userMetrics: MaybeMoods, moodType: Mood): TipsMetricAction => ({
  type: hasMoodOnTips(userMetrics, moodType) ? 'REMOVE_MOOD' : 'ADD_MOOD',
  moodType,
  tipsId,
});
