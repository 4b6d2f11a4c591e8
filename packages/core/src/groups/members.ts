import { type Collection, valuesOf } from '../common/collection';
import { memo } from '../common/memo';
import type { ById } from '../state/status';
import type { UserGroupRecord } from './records';

interface Identified {
  readonly _id: string;
}

export const getNbrOfUserInGroup = (group: Pick<UserGroupRecord, 'cached'> | null | undefined): number =>
  group?.cached?.userIds?.length ?? 0;

/** The users who are in one of the groups; all users without groups. */
export const getAllUserInGroups = memo(
  <U extends Identified>(
    users: readonly U[] | null | undefined,
    groups: Collection<UserGroupRecord> | null | undefined,
  ): readonly U[] => {
    const chosen = valuesOf(groups);
    if (!users || chosen.length === 0) return users ?? [];
    const ids = new Set(chosen.flatMap(({ cached }) => cached?.userIds ?? []));
    return users.filter(({ _id }) => ids.has(_id));
  },
);

/** People to whom something was opened: accounts, and addresses or logins that may have none yet. */
export interface InvitedPeople<U> {
  readonly allUsers?: readonly U[] | null;
  readonly emails?: readonly string[] | null;
  readonly logins?: readonly string[] | null;
}

export interface UserIndex {
  readonly usersByLogin?: ById<unknown>;
  readonly usersByEmail?: ById<unknown>;
}

/** Someone without an account. */
export interface NotUser {
  readonly notUser: true;
  readonly login?: string;
  readonly displayName?: string;
  readonly email?: string;
}

const isMissingIn = (known: ById<unknown> | undefined) => (key: string) => !known?.[key];

/** All users, then a line for each login and each address that belongs to none of them. */
export const getMergedUsers = memo(
  <U extends object>(
    data: readonly InvitedPeople<U>[] | null | undefined,
    index: UserIndex | null | undefined,
  ): readonly (U | NotUser)[] => {
    if (!data?.length || !index || Object.keys(index).length === 0) return [];
    const [{ allUsers, logins, emails }] = data;
    return [
      ...(allUsers ?? []),
      ...(logins ?? [])
        .filter(isMissingIn(index.usersByLogin))
        .map((login): NotUser => ({ login, displayName: login, notUser: true })),
      ...(emails ?? [])
        .filter(isMissingIn(index.usersByEmail))
        .map((email): NotUser => ({ email, notUser: true })),
    ];
  },
);

export const getNumberOfConnectedUsersFromData = (
  people: readonly (object | NotUser)[] | null | undefined,
): number => people?.filter((person) => !('notUser' in person && person.notUser)).length ?? 0;

export const buildActiveUsers = memo(
  <E extends { readonly user: Identified }>(entries: readonly E[], users: ById<unknown>): readonly E[] =>
    entries.filter(({ user }) => users[user._id]),
);
