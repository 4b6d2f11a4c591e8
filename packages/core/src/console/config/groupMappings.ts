/*
 * Makes blank cases and conditions, and picks the users that a set of cases selects. A user needs
 * to meet all conditions of at least one case.
 */
import { newLocalId } from '../../common/clientId';
import { entryOf } from '../../common/unknown';
import { EMPTY_LIST } from '../empty';
import type { Maybe } from '../ids';
import type { GroupMappingCase, GroupMappingCondition } from './records';

/**
 * Until it is filled in, this condition accepts no value, so a case that contains it matches
 * nobody.
 */
export const createDefaultGroupMappingCaseCondition = (): GroupMappingCondition => ({
  attributeName: '',
  acceptedValues: [],
  type: 'checkAttributeValue',
  _id: newLocalId(),
});

export const createGroupMappingCaseFromGroupId = (groupId: string): GroupMappingCase => ({
  _id: newLocalId(),
  groupDefinitions: [{ groupId }],
  conditions: [createDefaultGroupMappingCaseCondition()],
});

/** A case without conditions matches nobody. */
const matches = (user: object, { conditions }: GroupMappingCase): boolean =>
  !!conditions?.length &&
  conditions.every(({ attributeName = '', acceptedValues }) =>
    acceptedValues?.includes(entryOf(user, attributeName)),
  );

/** Without any case, nobody is left out. */
export function findMatchingUsersFromGroupMappings<U extends object>(
  users: Maybe<readonly U[]>,
  cases: Maybe<readonly GroupMappingCase[]>,
): readonly U[] {
  // Without cases the caller's own array is returned, not a copy.
  if (!users?.length || !cases?.length) return users ?? EMPTY_LIST;
  // A user who fits several cases still appears once, and the original order is kept.
  return users.filter((user) => cases.some((mapping) => matches(user, mapping)));
}
