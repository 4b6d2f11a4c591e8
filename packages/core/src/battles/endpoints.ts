/*
 * Describes the requests that create, list, fetch and update the user's battles, each with the
 * type of its answer.
 */
import type { ActiveLesson, BattleRecord } from '../progress/records';
import { endpoint, path } from '../requests/endpoint';
import type { ListAnswer } from '../state/status';

/**
 * Sends the whole record with both sides, whereas updateBattle sends a single side.
 */
export const createBattle = (battle: BattleRecord) =>
  endpoint<BattleRecord>('POST', path`{user}/battles`, { json: battle });

export const fetchBattles = () => endpoint<ListAnswer<BattleRecord>>('GET', path`{user}/battles`);

export const fetchBattle = (battleId: string) =>
  endpoint<BattleRecord>('GET', path`{user}/battles/${battleId}`);

/** Takes the learner's side of the battle. */
export const updateBattle = (side: ActiveLesson) =>
  endpoint<BattleRecord>('PUT', path`{user}/battles/${side.battleId ?? ''}`, { json: side });
