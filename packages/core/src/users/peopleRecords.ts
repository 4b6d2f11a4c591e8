import type { ImageList } from '../common/images';

/** Another learner who has the same lesson. */
export interface LessonUser {
  readonly _id: string;
  readonly userName?: string;
  readonly points?: number;
  readonly score?: number;
  readonly userImg?: ImageList;
  readonly img?: ImageList;
}

/** Someone who wrote lessons. */
export interface AuthorRecord {
  readonly _id: string;
  readonly firstName?: string;
  readonly lastName?: string;
  readonly email?: string;
  readonly img?: ImageList;
  readonly score?: number;
  readonly nbLessons?: number;
  readonly totalLessonsViews?: number;
}

/** What authors say of themselves. */
export interface AuthorProfileRecord {
  readonly _id?: string;
  readonly alias?: string;
  readonly bio?: string;
  readonly icons?: ImageList;
  readonly expertise?: string | readonly string[];
  readonly links?: readonly { readonly type?: string; readonly url?: string }[];
}

/** A learner's line in a ranking. */
export interface ScoreboardEntry {
  readonly _userId: string;
  readonly userName?: string;
  readonly userImg?: ImageList;
  readonly score?: number;
  readonly nbLessonsActive?: number;
}

/** The ranking of a group. */
export interface GroupScoreRecord {
  readonly groupId: string;
  readonly groupName?: string;
  readonly scoreMap?: Readonly<Record<string, ScoreboardEntry>>;
}
