import { t } from '../i18n/translate';

/** Each level with the number of badges from which it is held. */
const LADDER = [
  { name: 'beginner', from: 0 },
  { name: 'apprentice', from: 5 },
  { name: 'pro', from: 10 },
  { name: 'expert', from: 20 },
  { name: 'master', from: 35 },
  { name: 'guru', from: 60 },
  { name: 'alien', from: 100 },
] as const;

export interface LevelInfo {
  /** In the interface's language. */
  readonly level: string;
  /** Percent of the way through that level. */
  readonly progress: number;
}

/** The level that so many badges of one category give. */
export function getLevelInfo(count: number): LevelInfo {
  const { name, from } = LADDER.filter((step) => step.from <= count).at(-1) ?? LADDER[0];
  const next = LADDER.find((step) => step.from > from);
  return {
    level: t(`global-user:menu-bar.badge.levels.${name}`),
    progress: next ? ((count - from) * 100) / (next.from - from) : 100,
  };
}

/** The same ladder for the page of the learner's progress, where no badge is no level. */
export function getCategoryBadgeLevel(count: number | null | undefined): {
  text: string;
  percentage: number;
} {
  if (!count) return { text: t('global-user:menu-bar.badge.levels.none'), percentage: 0 };
  const { level, progress } = getLevelInfo(count);
  return { text: level, percentage: progress };
}
