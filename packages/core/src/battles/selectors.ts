import { filterValues, lookUp } from '../common/collection';
import { memo } from '../common/memo';
import type { LessonRecord } from '../lessons/records';
import type { ActiveLesson, BattleRecord, BattleUser } from '../progress/records';
import { pointsWon } from '../progress/score';
import type { RootState } from '../state/rootState';
import type { ById } from '../state/status';
import {
  isBattleConcluded,
  isBattleOngoing,
  isBattleUncompleteForOtherUser,
  isBattleUncompleteForUser,
  selectCurrentUser,
  selectOpponent,
} from './outcome';

type Battles = ById<BattleRecord>;

/** A battle that the server has stored counts before the one that waits to be sent. */
const overlay = memo((queued: Battles, stored: Battles): Battles => ({ ...queued, ...stored }));

/** All battles, by their `clientId`. */
export const selectBattles = ({ battles: { battles, tempBattles } }: RootState): Battles =>
  overlay(tempBattles, battles);

/** Gives the same selection again while neither battles nor key change. */
const choose = (keep: (battle: BattleRecord, key: string) => boolean) =>
  memo((battles: Battles, key: string): Battles => filterValues(battles, (battle) => keep(battle, key)));

const ongoing = choose(isBattleOngoing);
const concluded = choose(isBattleConcluded);
const uncomplete = choose(isBattleUncompleteForUser);
const awaiting = choose(isBattleUncompleteForOtherUser);
const ofLesson = choose(({ _lessonId }, lessonId) => String(_lessonId) === lessonId);

export const ongoingBattles = (state: RootState): Battles => ongoing(selectBattles(state), '');
export const concludedBattles = (state: RootState): Battles => concluded(selectBattles(state), '');

/** The battles that the user has still to play. */
export const uncompleteBattles = (state: RootState, userId: string): Battles =>
  uncomplete(selectBattles(state), userId);

/** The battles that the user's opponent has still to play. */
export const battleAwaitigOpponent = (state: RootState, userId: string): Battles =>
  awaiting(selectBattles(state), userId);

const battlesOfLesson = (state: RootState, lessonId: string | undefined): Battles =>
  ofLesson(selectBattles(state), String(lessonId));

export const selectBattlesForLesson = (
  state: RootState,
  lesson: Pick<LessonRecord, '_id'> | null | undefined,
): Battles => battlesOfLesson(state, lesson?._id);

export const concludedBattlesForLesson = (state: RootState, lessonId: string): Battles =>
  concluded(battlesOfLesson(state, lessonId), '');

export const ongoingBattlesForLesson = (state: RootState, lessonId: string): Battles =>
  ongoing(battlesOfLesson(state, lessonId), '');

export const lessonFromBattle = (
  { lessonsPrivate }: RootState,
  battle: BattleRecord | null | undefined,
): LessonRecord | undefined => lookUp(lessonsPrivate.lessonsPrivate, battle?._lessonId);

export const battleCurrentUser = (
  { userProfile }: RootState,
  battle: BattleRecord | null | undefined,
): BattleUser | undefined => selectCurrentUser(battle, userProfile._id);

export const battleOpponent = (
  { userProfile }: RootState,
  battle: BattleRecord | null | undefined,
): BattleUser | undefined => selectOpponent(battle, userProfile._id);

/** A user's side as the server knows it, or as it was when the battle was made. */
export const otherUserLessonActive = (
  { battles: { battles, tempBattles } }: RootState,
  battleId: string,
  userId: string | null | undefined,
): ActiveLesson | undefined =>
  selectCurrentUser(lookUp(battles, battleId) ?? lookUp(tempBattles, battleId), userId)?.lessonActive;

/** The learner's own side as it is now. */
export const currentUserLessonActive = (
  state: RootState,
  battleId: string,
  userId: string | null | undefined,
): ActiveLesson | undefined =>
  lookUp(state.battles.battleActiveLessonUpdates, battleId) ?? otherUserLessonActive(state, battleId, userId);

const points = (lesson: LessonRecord | null | undefined, record: ActiveLesson | undefined): number =>
  record ? pointsWon(lesson, record) : 0;

export const scoreForCurrentUserInBattle = (
  state: RootState,
  battleId: string,
  userId: string | null | undefined,
  lesson: LessonRecord | null | undefined,
): number => points(lesson, currentUserLessonActive(state, battleId, userId));

export const scoreForOtherUserInBattle = (
  state: RootState,
  battleId: string,
  userId: string | null | undefined,
  lesson: LessonRecord | null | undefined,
): number => points(lesson, otherUserLessonActive(state, battleId, userId));

/** Whether the learner is ahead at this moment, also while the other one still plays. */
export const hasUserWonBattle = (
  state: RootState,
  battleId: string,
  userId: string | null | undefined,
  otherUserId: string | null | undefined,
  lesson: LessonRecord | null | undefined,
): boolean =>
  scoreForCurrentUserInBattle(state, battleId, userId, lesson) >
  scoreForOtherUserInBattle(state, battleId, otherUserId, lesson);
