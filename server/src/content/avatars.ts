import { sampleId } from './ids';
import type { Avatar, Content } from './types';

/** The app has a picture for each of these names. */
const levels: readonly (readonly [points: number, name: string, description: string])[] = [
  [0, 'Egg', 'Something is stirring.'],
  [40, 'Hatchling', 'Out of the shell, and full of questions.'],
  [100, 'Nestling', 'Hungry for more.'],
  [200, 'Fledgling', 'The first feathers are there.'],
  [350, 'Flyer', 'Off the branch and into the air.'],
  [550, 'Scout', 'Finds the way, and shows it to others.'],
  [800, 'Explorer', 'No subject is too far away.'],
  [1200, 'Captain', 'Colleagues ask this one first.'],
  [1800, 'Champion', 'Hard to beat in any battle.'],
  [2500, 'Legend', 'They will still talk about it in ten years.'],
];

export const avatars: Avatar[] = levels.map(([points, name, description], index) => ({
  _id: sampleId('avatar', index + 1),
  points,
  name,
  description,
  rank: index + 1,
  lastUpdate: '2025-01-06T08:00:00.000Z',
}));

/** Everybody has been congratulated on every level already: no points bring the congratulation over a page. */
export const withLevelsSeen = (content: Content): Content => ({
  ...content,
  people: content.people.map((person) => ({
    ...person,
    profile: {
      ...person.profile,
      avatars: person.profile.avatars.map((seen) => ({ ...seen, lastPoints: Number.MAX_SAFE_INTEGER })),
    },
  })),
});
