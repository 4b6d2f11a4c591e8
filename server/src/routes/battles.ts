/*
 * Lets two learners play the same lesson against each other. The challenger's POST stores the
 * battle under its `clientId` and notifies the opponent. Each player then sends their own side by
 * PUT, which is merged with what is stored, scored and put into a new battle object in the map.
 * The player's points follow the score, and both hear when the second side is finished.
 */
import { Type } from '@sinclair/typebox';
import { type BattleNews, battleNotice } from '../content/battleNotices';
import type { Battle } from '../content/runTypes';
import { mergePlays } from '../merging';
import { Refusal, route } from '../route';
import { resultOf } from '../scoring';
import { type Account, kept, type LearningState, newId } from '../state';
import { runBody } from './activeLessons';

const side = Type.Object({
  ...runBody.properties,
  type: Type.Literal('battle'),
  battleId: Type.String({ minLength: 1 }),
});

/**
 * Exactly two players; the first has to be the challenger, which the POST route checks.
 */
const battleBody = Type.Object({
  clientId: Type.String({ minLength: 1 }),
  _lessonId: Type.String({ minLength: 1 }),
  users: Type.Array(
    Type.Object({
      _userId: Type.String({ minLength: 1 }),
      userName: Type.Optional(Type.String()),
      points: Type.Optional(Type.Number()),
      lessonActive: side,
    }),
    { minItems: 2, maxItems: 2 },
  ),
});

/** All battles by the id that the challenger's device gave them. */
export const battlesOf = kept(({ battles }) => new Map(battles.map((battle) => [battle.clientId, battle])));

const plays = ({ users }: Battle, account: Account) => users.some(({ _userId }) => _userId === account._id);

function battleOf(state: LearningState, account: Account, id: string | undefined): Battle {
  // The id in the address is the battle's `clientId`, not its `_id`. A battle between others gets
  // the same 404 as an unknown one.
  const battle = battlesOf(state).get(id ?? '');
  if (!battle || !plays(battle, account)) throw new Refusal(404);
  return battle;
}

/**
 * A side without `achieved` counts as unfinished.
 */
const isConcluded = ({ users }: Battle) => users.every(({ lessonActive }) => lessonActive.achieved === 100);

function notify(state: LearningState, battle: Battle, news: BattleNews, players: Battle['users']): void {
  const date = new Date().toISOString();
  for (const { _userId } of players)
    state.content.notifications.push({ _id: newId(), ...battleNotice(battle, news, _userId, date) });
}

export const battleRoutes = [
  route('GET', { path: '{user}/battles' }, ({ state, account }) => ({
    results: [...battlesOf(state).values()].filter((battle) => plays(battle, account)),
  })),
  route('GET', { path: '{user}/battles/:id' }, ({ state, account, params }) =>
    battleOf(state, account, params.id),
  ),
  route('POST', { path: '{user}/battles', body: battleBody }, ({ state, account, body }) => {
    if (body.users[0]?._userId !== account._id) throw new Refusal(403);
    const known = battlesOf(state).get(body.clientId);
    // A challenge sent again gets the stored battle back, without a second notice to the opponent.
    if (known) return known;
    const battle = { ...body, _id: newId() };
    battlesOf(state).set(battle.clientId, battle);
    // Leaves out the first player, who is the challenger.
    notify(state, battle, 'challenged', battle.users.slice(1));
    return battle;
  }),
  route('PUT', { path: '{user}/battles/:id', body: side }, ({ state, account, params, body }) => {
    const battle = battleOf(state, account, params.id);
    const lesson = state.content.lessons.find(({ _id }) => _id === battle._lessonId);
    const before = battle.users.find(({ _userId }) => _userId === account._id)?.lessonActive;
    const played = mergePlays(before, body);
    // The result is spread last, so the score worked out here replaces one that was sent along.
    const lessonActive = { ...played, ...resultOf(lesson, played) };
    // A new object leaves `battle` as it was, which the comparison for the notice below relies on.
    const changed = {
      ...battle,
      users: battle.users.map((user) => (user._userId === account._id ? { ...user, lessonActive } : user)),
    };
    battlesOf(state).set(battle.clientId, changed);
    // Only the difference counts: a side that rises from 30 to 50 takes 200 points to 220, and
    // sending it again adds nothing.
    const points = account.profile.points + lessonActive.score - (before?.score ?? 0);
    account.profile = { ...account.profile, points };
    // True only for the request that finishes the second side, so later repeats send no further
    // notice.
    if (isConcluded(changed) && !isConcluded(battle)) notify(state, changed, 'concluded', changed.users);
    return changed;
  }),
];
