import { type Collection, valuesOf } from '../common/collection';
import type { ImageType } from '../common/images';
import { imageUrl } from '../common/images';
import { memo } from '../common/memo';
import { compareRankAndAge } from '../common/order';
import { searchEqual } from '../recordTexts/search';
import type { UserGroupRecord } from './records';

type Groups = Collection<UserGroupRecord> | null | undefined;

/** The address of the group's picture of this type; false when it has none. */
export const getPreviewIcon = (
  group: Pick<UserGroupRecord, 'icons'> | null | undefined,
  type: ImageType = 'mobile',
): string | false => imageUrl(group?.icons, type) ?? false;

/** The app's own groups in their order, without those of an outside directory. */
export const enabledUserGroups = memo(
  (groups: Groups, withoutCurricula?: boolean): readonly UserGroupRecord[] =>
    valuesOf(groups)
      .filter((group) => group._externalId === undefined && !group.disabled)
      .filter(({ _cursusId }) => !withoutCurricula || !_cursusId)
      .sort(compareRankAndAge),
);

/** All groups in their order, disabled ones last. */
export const userGroups = memo((groups: Groups): readonly UserGroupRecord[] =>
  [...valuesOf(groups)].sort(
    (a, b) => Number(!!a.disabled) - Number(!!b.disabled) || compareRankAndAge(a, b),
  ),
);

export const filterUserGroupsByCreatorGroup = memo(
  (groups: Groups, creatorGroupId: string | null | undefined): readonly UserGroupRecord[] =>
    valuesOf(groups).filter(({ creatorGroup }) => !creatorGroupId || creatorGroup?._id === creatorGroupId),
);

export const filterGroupsByNameSearch = memo(
  (groups: Groups, search: string | null | undefined): readonly UserGroupRecord[] =>
    valuesOf(groups).filter(({ title }) => searchEqual(title, search)),
);
