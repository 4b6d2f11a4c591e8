/*
 * Reads from a battle record who has finished and how it ended for a given user. Won, lost, draw
 * and perfect all rest on `lead`, which has no value until both sides have finished, so none of
 * them holds for an open battle. User and opponent are told apart by `_userId` alone.
 */
import type { ActiveLesson, BattleRecord, BattleUser } from '../progress/records';
import { currentMaxScore, isPerfectScore } from '../progress/score';
import { isFinished } from '../progress/traits';

type MaybeBattle = BattleRecord | null | undefined;
type User = { readonly _id?: string } | null | undefined;

const NO_USERS: readonly BattleUser[] = [];
const usersOf = (battle: MaybeBattle): readonly BattleUser[] => battle?.users ?? NO_USERS;

/** The user's entry of a battle. */
export const selectCurrentUser = (
  battle: MaybeBattle,
  userId: string | null | undefined,
): BattleUser | undefined => usersOf(battle).find(({ _userId }) => _userId === userId);

/** The entry of the user's opponent. */
export const selectOpponent = (
  battle: MaybeBattle,
  userId: string | null | undefined,
): BattleUser | undefined => usersOf(battle).find(({ _userId }) => _userId !== userId);

const hasFinished = (user: BattleUser | undefined): boolean => isFinished(user?.lessonActive);

/**
 * A battle that is missing or has no users counts as concluded, since `every` holds for an empty
 * list.
 */
export const isBattleConcluded = (battle: MaybeBattle): boolean => usersOf(battle).every(hasFinished);
export const isBattleOngoing = (battle: MaybeBattle): boolean => !isBattleConcluded(battle);

export const isBattleConcludedForUser = (battle: MaybeBattle, user: User): boolean =>
  hasFinished(selectCurrentUser(battle, user?._id));

/**
 * Also true for somebody who has no entry in the battle, as a missing entry is not finished.
 */
export const isBattleUncompleteForUser = (battle: MaybeBattle, userId: string | null | undefined): boolean =>
  !hasFinished(selectCurrentUser(battle, userId));

export const isBattleUncompleteForOtherUser = (
  battle: MaybeBattle,
  userId: string | null | undefined,
): boolean => !hasFinished(selectOpponent(battle, userId));

const sideOf = (battle: MaybeBattle, user: User): ActiveLesson | undefined =>
  selectCurrentUser(battle, user?._id)?.lessonActive;

export const battleCurrentScoreForUser = (battle: MaybeBattle, user: User): number | undefined =>
  sideOf(battle, user)?.score;

export const battleCurrentMaxScoreForUser = (battle: MaybeBattle, user: User): number =>
  currentMaxScore(sideOf(battle, user));

/** How far the user is ahead by the server's scores; nothing until both sides have finished. */
function lead(battle: MaybeBattle, user: User): number | undefined {
  const own = selectCurrentUser(battle, user?._id);
  const other = selectOpponent(battle, user?._id);
  // Comes before the subtraction, so that a missing score is read as 0 only for a side that has
  // finished.
  if (!hasFinished(own) || !hasFinished(other)) return undefined;
  // With 20 against 10 the first user gets 10 and the other one -10.
  return (own?.lessonActive?.score ?? 0) - (other?.lessonActive?.score ?? 0);
}

/**
 * An open battle is read as 0 here and so is neither won nor lost.
 */
export const isBattleWon = (battle: MaybeBattle, user: User): boolean => (lead(battle, user) ?? 0) > 0;
export const isBattleLost = (battle: MaybeBattle, user: User): boolean => (lead(battle, user) ?? 0) < 0;
/**
 * Compares without a fallback, because reading undefined as 0 would turn every open battle into a
 * draw.
 */
export const isBattleDraw = (battle: MaybeBattle, user: User): boolean => lead(battle, user) === 0;

/**
 * Does not ask who is ahead, but still waits for the opponent to finish.
 */
export const isBattlePerfect = (battle: MaybeBattle, user: User): boolean =>
  lead(battle, user) !== undefined && isPerfectScore(sideOf(battle, user));
