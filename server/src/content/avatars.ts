import { sampleId } from './ids';
import { picture } from './pictures';
import type { Avatar } from './types';

const levels: readonly (readonly [points: number, name: string])[] = [
  [0, 'Seed'],
  [100, 'Sprout'],
  [300, 'Sapling'],
  [600, 'Young tree'],
  [1000, 'Oak'],
];

export const avatars: Avatar[] = levels.map(([points, name], index) => ({
  _id: sampleId('avatar', index + 1),
  points,
  name,
  images: picture(`level-${index + 1}`),
  lastUpdate: '2025-01-06T08:00:00.000Z',
}));
