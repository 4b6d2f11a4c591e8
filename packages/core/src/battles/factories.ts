import { newClientId } from '../common/clientId';
import type { LessonRecord } from '../lessons/records';
import { createActiveLesson } from '../progress/factories';
import type { BattleRecord, BattleUser } from '../progress/records';

interface Person {
  readonly _id?: string;
  readonly email?: string;
  readonly login?: string;
  readonly points?: number;
}
export interface Challenger extends Person {
  readonly alias?: string;
}
export interface Opponent extends Person {
  readonly userName?: string;
}

/** Nobody's whole address is shown to a colleague. */
const beforeAt = (name: string): string => name.split('@')[0];

/** A new duel on a lesson: each side gets its own record and its own draw of questions. */
export function createBattle(
  lesson: Pick<LessonRecord, '_id' | 'badge' | 'chapters'>,
  user: Challenger,
  opponent: Opponent,
): BattleRecord {
  const battleId = newClientId();
  const side = ({ _id = '', points }: Person, name: string): BattleUser => ({
    _userId: _id,
    userName: beforeAt(name),
    points,
    lessonActive: { ...createActiveLesson({ _id }, lesson), type: 'battle', battleId },
  });
  return {
    clientId: battleId,
    _lessonId: lesson._id,
    users: [
      side(user, user.alias || user.email || user.login || ''),
      side(opponent, opponent.userName || opponent.email || opponent.login || 'anonyme'),
    ],
  };
}
