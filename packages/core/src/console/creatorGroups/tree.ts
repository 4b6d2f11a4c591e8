import { type Collection, keyBy, valuesOf } from '../../common/collection';
import { memo } from '../../common/memo';
import type { ById } from '../../state/status';
import type { Identified, Maybe } from '../ids';
import type { CreatorGroupRecord } from './records';

type Groups = Maybe<Collection<CreatorGroupRecord>>;

/** Depth first, each group before those below it. */
export const flattenCreatorGroups = (groups: Groups): readonly CreatorGroupRecord[] =>
  valuesOf(groups).flatMap((group) => [group, ...flattenCreatorGroups(group.children)]);

/** Does not look below the given groups. */
export const creatorGroupById = (groups: Groups, id: Maybe<string>): CreatorGroupRecord | undefined =>
  valuesOf(groups).find(({ _id }) => _id === id);

export const indexedCreatorGroup = memo(
  (groups: Groups): ById<CreatorGroupRecord> => keyBy(flattenCreatorGroups(groups), '_id'),
);

export const getCreatorGroupAllChildren = memo((group: Maybe<CreatorGroupRecord>) =>
  flattenCreatorGroups(group?.children),
);

const MAIN_ACCOUNT = '__MAIN_ACCOUNT__';

/** How many of the groups stand below each group, and below the account itself. */
export const creatorGroupsChildrenNumberByCreatorGroupId = memo((groups: Groups): ById<number> => {
  const counts: Record<string, number> = {};
  for (const { _parentIds } of valuesOf(groups)) {
    for (const id of [MAIN_ACCOUNT, ...(_parentIds ?? [])]) counts[id] = (counts[id] ?? 0) + 1;
  }
  return counts;
});

/** The bookmark itself; false when the group has none at all. */
export function hasCreatorGroupBookmarkedCapsule(
  group: Maybe<CreatorGroupRecord>,
  lessonId: string,
): Identified | false | undefined {
  const lessons = group?.bookmarkedContent?.lessons;
  return !!lessons?.length && lessons.find(({ _id }) => _id === lessonId);
}
