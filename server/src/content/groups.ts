/*
 * Builds the user groups, and exports the ids that lessons use to say who may open them.
 */
import { sampleId } from './ids';
import { picture } from './pictures';
import type { UserGroup } from './types';

/**
 * `more` is spread last and can replace any default, even the rank, which otherwise equals the
 * number. `community` relies on this to add its feed settings.
 */
export const group = (
  number: number,
  title: string,
  drawing: string,
  more: Partial<UserGroup> = {},
): UserGroup => ({
  _id: sampleId('group', number),
  title,
  icons: picture(drawing),
  rank: number,
  creationDate: '2023-02-06T08:00:00.000Z',
  lastUpdate: '2025-09-01T08:00:00.000Z',
  ...more,
});

/** A group with a feed of its own, in which its members may post. */
export const community = (number: number, title: string, drawing: string, more: Partial<UserGroup> = {}) =>
  group(number, title, drawing, {
    fluxCommunity: true,
    fluxCommunityConfig: { tipsPublicationAuthorizedGroups: [sampleId('group', number)] },
    ...more,
  });

/**
 * These four repeat the numbers used in the list below; renumber both together.
 */
export const EVERYBODY = sampleId('group', 1);
export const BROOKFIELD = sampleId('group', 2);
export const GARDEN = sampleId('group', 3);
export const TRAINERS = sampleId('group', 4);

export const groups: UserGroup[] = [
  group(1, 'Everybody at Orlanta', 'shop'),
  community(2, 'Brookfield shop', 'counter'),
  community(3, 'Garden advisers', 'seedling'),
  group(4, 'Trainers', 'apron', { rankingMode: 'none' }),
];
