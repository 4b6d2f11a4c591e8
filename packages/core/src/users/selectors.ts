import { getDesign } from '../design/design';
import type { UserGroupRecord } from '../groups/records';
import type { RootState } from '../state/rootState';
import { forumName } from './names';
import type { LessonUser } from './peopleRecords';

export const getUserId = ({ userProfile }: RootState): string | undefined => userProfile._id;

export const isLoggedIn = ({ userProfile }: RootState): boolean => !!userProfile.token;

export const getForumName = ({ userProfile }: RootState): string => forumName(userProfile);

/** Without an address the user came in by login and password. */
export const hasLoginAndPassword = ({ userProfile }: RootState): boolean => !userProfile.email;

export const isEmailNotifEnabled = ({ userProfile }: RootState): boolean =>
  !userProfile.notificationsSettings?.emails?.disabled;

export const isNativeNotifEnabled = ({ userProfile }: RootState): boolean =>
  !userProfile.notificationsSettings?.notifications?.disabled;

/** Someone to play against, of those who have the lesson last looked at; false when nobody has it. */
export function selectRandomUserForLesson(state: RootState): LessonUser | false | undefined {
  const users = Object.values(state.users.users);
  return users.length > 0 && users.find(({ _id }) => _id !== getUserId(state));
}

/** Where tips belong to communities, only some of these take them. */
export const canUserPostInCommunity = (
  state: RootState,
  group: Pick<UserGroupRecord, '_id' | 'fluxCommunityConfig'> | null | undefined,
): boolean =>
  !getDesign(state).tipsOnlyAllowedInCommunities ||
  (!!group && !!group.fluxCommunityConfig?.tipsPublicationAuthorizedGroups?.includes(group._id));
