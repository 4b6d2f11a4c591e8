import { fetchBattle } from '@meridane/core/battles/thunks';
import type { Battle } from '@meridane/server/content/runTypes';
import { newId } from '@meridane/server/state';
import { nameOfBattle } from '../holdings';
import type { Deed, Learner } from '../learner';

/** A battle as another phone has sent it. */
function challenge({ chance, lessons, colleague, _id }: Learner): Battle {
  const clientId = newId();
  const _lessonId = chance.pick(lessons);
  const users = [colleague, _id].map((_userId) => ({
    _userId,
    lessonActive: { type: 'battle' as const, clientId: newId(), battleId: clientId, _lessonId, _userId },
  }));
  return { _id: newId(), clientId, _lessonId, users };
}

/** The colleague's side is over, whatever the learner does with the other one meanwhile. */
const endSideOf = (battle: Battle, player: string): Battle => ({
  ...battle,
  users: battle.users.map((user) =>
    user._userId === player ? { ...user, lessonActive: { ...user.lessonActive, achieved: 100 } } : user,
  ),
});

/** A colleague begins a battle, or comes to its end, and a push tells the app. */
export const beChallenged: Deed = (learner) => {
  const { store, battles, chance, note, _id, colleague } = learner;
  const known = [...battles.values()].filter(({ users }) => users.some(({ _userId }) => _userId === _id));
  const isNew = known.length === 0 || chance.happens(0.5);
  const battle = isNew ? challenge(learner) : endSideOf(chance.pick(known), colleague);
  battles.set(battle.clientId, battle);
  if (isNew) note(nameOfBattle(battle.clientId), 'begun');
  store.dispatch(fetchBattle(battle.clientId)).subscribe({ error: () => undefined });
};
