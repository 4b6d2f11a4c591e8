/*
 * Edits the member's profile and author profile in the state. Each edit reads the current record
 * when its thunk runs, lays the changed fields over it and dispatches the whole record, so a
 * second edit starts from what the first one left in the state.
 */
import type { ImageList } from '../../common/images';
import { updateProfile } from '../../session/account';
import { UPDATE_AUTHOR_PROFILE } from '../../state/actionTypes';
import type { Thunk } from '../../state/store';
import type { AuthorProfileRecord } from '../../users/peopleRecords';
import type { UserProfileRecord } from '../../users/profile';
import { EMPTY_MAP } from '../empty';
import type { ConsoleState } from '../state';

// These change only the console's state; `sendUpdateGlobalProfile` saves them

export const profileOf = (state: ConsoleState): UserProfileRecord =>
  state.memberUserProfile?.profile ?? EMPTY_MAP;
/**
 * Like profileOf, it falls back to the shared EMPTY_MAP, so a missing record gives the same object
 * at each call. Copy the result before changing it.
 */
export const authorProfileOf = (state: ConsoleState): AuthorProfileRecord =>
  state.memberUserProfile?.authorProfile ?? EMPTY_MAP;

/**
 * The merge is shallow: updateImage, for one, replaces the whole list of sizes.
 */
const editProfile =
  (fields: UserProfileRecord): Thunk =>
  (dispatch, getState) => {
    dispatch(updateProfile({ ...profileOf(getState()), ...fields }));
  };

export const updateFirstName = (firstname: string) => editProfile({ firstname });
export const updateLastName = (lastname: string) => editProfile({ lastname });
export const updateLocale = (locale: string) => editProfile({ locale });
export const updateImage = (img: ImageList) => editProfile({ img });

export const updateAuthorProfileLocal = (author: AuthorProfileRecord) =>
  ({ type: UPDATE_AUTHOR_PROFILE, author }) as const;

const editAuthor =
  (fields: AuthorProfileRecord): Thunk =>
  (dispatch, getState) => {
    dispatch(updateAuthorProfileLocal({ ...authorProfileOf(getState()), ...fields }));
  };

export const updateBio = (bio: string) => editAuthor({ bio });
export const updateAlias = (alias: string) => editAuthor({ alias });
export const updateIcons = (icons: ImageList) => editAuthor({ icons });
export const updateSkills = (expertise: AuthorProfileRecord['expertise']) => editAuthor({ expertise });

/** Changes the first link to a website, or adds one. */
export const updateWebsite =
  (url: string): Thunk =>
  (dispatch, getState) => {
    const known = authorProfileOf(getState()).links ?? [];
    const position = known.findIndex(({ type }) => type === 'website');
    // With a mail link and the websites a and b, the url c replaces only a, at position 1; the
    // other links keep their place. Without a website the new link goes to the end.
    const links =
      position === -1
        ? [...known, { type: 'website', url }]
        : known.map((link, i) => (i === position ? { ...link, url } : link));
    // editAuthor puts the new list in place of the old and keeps the other author fields.
    dispatch(editAuthor({ links }));
  };
