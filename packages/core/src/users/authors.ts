import { getImageUrlWithType } from '../common/images';
import type { RootState } from '../state/rootState';
import type { ById } from '../state/status';
import type { AuthorRecord } from './peopleRecords';

type MaybeAuthor = AuthorRecord | null | undefined;

export const getAuthors = ({ authors }: RootState): ById<AuthorRecord> => authors.authors;

export const getAuthor = (
  authors: ById<AuthorRecord> | null | undefined,
  authorId: string | null | undefined,
): AuthorRecord | undefined => (authorId ? authors?.[authorId] : undefined);

export const getAuthorName = (author: MaybeAuthor): string =>
  [author?.firstName, author?.lastName].filter(Boolean).join(' ') || (author?.email?.split('@')[0] ?? '');

export const getAuthorImage = (author: MaybeAuthor): string | null =>
  getImageUrlWithType(author?.img, 'small');

export const getAuthorScore = (author: MaybeAuthor): number => author?.score ?? 0;
export const getAuthorNumberOfLessons = (author: MaybeAuthor): number => author?.nbLessons ?? 0;
export const getAuthorLessonsTotalViews = (author: MaybeAuthor): number => author?.totalLessonsViews ?? 0;
