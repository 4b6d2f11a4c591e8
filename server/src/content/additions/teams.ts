import { EVERYBODY, group } from '../groups';
import { person, ruth } from '../people';
import type { Addition } from '../types';

const newShop = group(5, 'Millbrook shop (opens in spring)', 'keys');
const apprentices = group(6, 'Apprentices', 'helmet');

export const beginner = person(5, {
  role: 'beginner',
  shows: 'no points and no badges: the tutorial, and a ranking without scores',
  name: 'Nell Farrow',
  job: 'Apprentice',
  points: 0,
  groups: [EVERYBODY, apprentices._id],
});

/** What is empty: a team without users, and a group whose only member has no points. */
export const teams: Addition = {
  groups: [newShop, apprentices],
  people: [beginner],
  memberships: [{ person: ruth, managedGroups: [newShop._id] }],
};
