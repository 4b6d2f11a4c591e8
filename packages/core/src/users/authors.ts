import { lookUp } from '../common/collection';
import { getImageUrlWithType } from '../common/images';
import { type RequestThunk, requestThunk } from '../requests/request';
import { FETCH_AUTHORS } from '../state/actionTypes';
import type { RootState } from '../state/rootState';
import type { ById } from '../state/status';
import { authorsUrl } from './endpoints';
import type { AuthorRecord } from './peopleRecords';

type MaybeAuthor = AuthorRecord | null | undefined;

export const fetchAuthors = (): RequestThunk<typeof FETCH_AUTHORS> =>
  requestThunk(authorsUrl(200, 1), FETCH_AUTHORS);

export const getAuthors = ({ authors }: RootState): ById<AuthorRecord> => authors.authors;

export const getAuthor = (
  authors: ById<AuthorRecord> | null | undefined,
  authorId: string | null | undefined,
): AuthorRecord | undefined => lookUp(authors, authorId);

export const getAuthorName = (author: MaybeAuthor): string =>
  [author?.firstName, author?.lastName].filter(Boolean).join(' ') || (author?.email?.split('@')[0] ?? '');

export const getAuthorImage = (author: MaybeAuthor): string | null =>
  getImageUrlWithType(author?.img, 'small');

export const getAuthorScore = (author: MaybeAuthor): number => author?.score ?? 0;
export const getAuthorNumberOfLessons = (author: MaybeAuthor): number => author?.nbLessons ?? 0;
export const getAuthorLessonsTotalViews = (author: MaybeAuthor): number => author?.totalLessonsViews ?? 0;
