/*
 * Words the inbox notice about a battle for one player, leaving the `_id` to the caller.
 */
import type { Battle } from './runTypes';
import type { Notification } from './types';

export type BattleNews = 'challenged' | 'concluded';

/** What one of a battle's players finds in the inbox. */
export function battleNotice(
  battle: Battle,
  news: BattleNews,
  _userId: string,
  date: string,
): Omit<Notification, '_id'> {
  // The first player with another id; without one, or without a name, the text says "a colleague".
  const other = battle.users.find((user) => user._userId !== _userId)?.userName ?? 'a colleague';
  // `news` picks the entry by key, so each new kind needs its text here.
  const texts = {
    challenged: { title: 'You are challenged', body: `Take on ${other} in a battle.` },
    concluded: { title: 'A battle is over', body: `See how you did against ${other}.` },
  };
  return {
    _userId,
    creationDate: date,
    lastUpdate: date,
    ...texts[news],
    data: { battleId: battle.clientId },
  };
}
