import { createSelector } from 'reselect';
import { type Collection, lookUp, valuesOf } from '../common/collection';
import { findImage } from '../common/images';
import { memo } from '../common/memo';
import { compareText } from '../common/order';
import type { RootState } from '../state/rootState';
import type { GroupScoreRecord, ScoreboardEntry } from '../users/peopleRecords';
import type { Person } from '../users/person';

type Entries = readonly ScoreboardEntry[] | null | undefined;

/** As many as a ranking shows. */
const SHOWN = 30;

const sortBy = (compare: (a: ScoreboardEntry, b: ScoreboardEntry) => number) =>
  memo((entries: Entries): readonly ScoreboardEntry[] => [...(entries ?? [])].sort(compare).slice(0, SHOWN));

export const sortByScore = sortBy((a, b) => (b.score ?? 0) - (a.score ?? 0));
export const sortByNbCapsules = sortBy((a, b) => (b.nbLessonsActive ?? 0) - (a.nbLessonsActive ?? 0));
export const sortByUsername = sortBy((a, b) => compareText(a.userName, b.userName));

/** The lines of a group's ranking, as the server has ordered them. */
export const scoreboardOf = (
  group: { readonly scoreMap?: Collection<ScoreboardEntry> } | null | undefined,
): readonly ScoreboardEntry[] => valuesOf(group?.scoreMap);

/** The rankings of the groups, by the groups' names. */
export const sortedScoresGroups = createSelector(
  [({ score }: RootState) => score.scores],
  (scores): readonly GroupScoreRecord[] =>
    Object.values(scores).sort((a, b) => compareText(a.groupName, b.groupName)),
);

/** The ranking of a lesson, the best first; nothing until it was fetched. */
export const scoreByCapsule = (
  { score }: RootState,
  lessonId: string | null | undefined,
): readonly ScoreboardEntry[] | undefined => lookUp(score.scoreByCapsule, lessonId);

type Ranking = readonly (ScoreboardEntry | null | undefined)[] | null | undefined;

/** From 0; -1 for a user without a place. */
export const getUserRankPosition = memo(
  (ranking: Ranking, userId: string | null | undefined): number =>
    ranking?.findIndex((entry) => entry && entry._userId === userId) ?? -1,
);

export const getUserRank = (
  ranking: Ranking,
  userId: string | null | undefined,
): ScoreboardEntry | undefined => ranking?.[getUserRankPosition(ranking, userId)] ?? undefined;

export interface RankingExcerpt {
  /** From the first place on. */
  readonly first: readonly ScoreboardEntry[];
  /** The learner, who stands further down. */
  readonly own?: { readonly entry: ScoreboardEntry; readonly index: number };
}

/** What so many rows show of a ranking: the last one goes to a learner who would be cut off. */
export function getRankingExcerpt(
  ranking: readonly ScoreboardEntry[],
  userId: string | null | undefined,
  rows: number,
): RankingExcerpt {
  if (rows < 1) return { first: [] };
  const index = getUserRankPosition(ranking, userId);
  if (index < rows) return { first: ranking.slice(0, rows) };
  return { first: ranking.slice(0, rows - 1), own: { entry: ranking[index], index } };
}

/** The ranking as fetched before a run, with the points of that run; an external result is in it already. */
export function withPointsWon(
  ranking: readonly ScoreboardEntry[],
  user: Pick<Person, '_id' | 'email' | 'userImg' | 'img'>,
  points: number,
  isExternal: boolean,
): readonly ScoreboardEntry[] {
  const known = getUserRank(ranking, user._id);
  const own = known
    ? { ...known, score: (known.score ?? 0) + (isExternal ? 0 : points) }
    : { _userId: user._id ?? '', userName: user.email, score: points, userImg: user.userImg ?? user.img };
  return sortByScore([...ranking.filter((entry) => entry !== known), own]);
}

export const getScoreboardUserImageUrl = (
  entry: Pick<ScoreboardEntry, 'userImg'> | null | undefined,
): string | null => {
  const images = entry?.userImg ?? [];
  return (findImage(images, 'small') ?? images[0])?.url ?? null;
};
