/*
 * Shows the group choosers with made-up shops, built from one string of town names. The full
 * chooser and the two simple lists are given the same filter key.
 */
import type { UserGroupRecord } from '@meridane/core/groups/records';
import { GroupChooser } from '../groups/GroupChooser';
import { GroupSimpleChooserListWithFilterKey } from '../groups/GroupSimpleChooserList';
import type { Family } from './family';

/**
 * Twelve names, parted by single spaces. The state names and the slice to 12 below count on that
 * number.
 */
const TOWNS =
  'Ashby Brookfield Colney Dunmow Elmstead Farley Greenhythe Holt Ivybridge Kelling Linton Millbrook';

/**
 * Spreading the name gives one user id per letter, so groups differ in size: Holt has 4,
 * Greenhythe 10.
 */
const GROUPS: readonly UserGroupRecord[] = TOWNS.split(' ').map((town) => ({
  _id: town,
  title: `${town} shop`,
  cached: { userIds: [...town] },
}));

export const groups: Family = {
  title: 'Choosing a group',
  ground: 'white',
  controls: (design) => ({
    GroupChooser: { 'of twelve': <GroupChooser filterKey="flux" groups={GROUPS} design={design} /> },
    GroupSimpleChooserListWithFilterKey: Object.fromEntries(
      [3, 12].map((count) => [
        `of ${count}, with the same filter`,
        <GroupSimpleChooserListWithFilterKey
          key={count}
          filterKey="flux"
          groups={GROUPS.slice(0, count)}
          design={design}
          style={{ width: 290 }}
        />,
      ]),
    ),
  }),
};
