import type { ImageList } from '../common/images';

/** The figures of a group that the user manages. Rates are percentages. */
export interface GroupStatsEntry {
  readonly _groupId: string;
  readonly groupStats?: {
    readonly started?: number;
    readonly completed?: number;
    readonly validatedRate?: number;
  };
}

export interface ManagedUser {
  readonly _userId: string;
  readonly userName?: string;
  readonly userImg?: ImageList;
  readonly points?: number;
  readonly nbCompletedLessons?: number;
  readonly completedRate?: number;
  /** Absent, null or empty when the user never connected. */
  readonly lastConnexionDate?: string | null;
}

export interface ManagedUsersEntry {
  readonly _groupId: string;
  readonly userList?: readonly ManagedUser[];
}

export interface LessonStats {
  readonly _id: string;
  readonly title?: string;
  readonly images?: ImageList;
  readonly started?: boolean;
  readonly completed?: boolean;
  readonly succeeded?: boolean;
  /** 0 is a rate; null or absent means none. */
  readonly maxSuccessRate?: number | null;
}

export interface TrackStats {
  readonly _trackId: string;
  readonly trackTitle?: string;
  readonly nbCompletedLessons?: number;
  readonly nbValidatedLessons?: number;
  readonly maxSuccessRate?: number;
  readonly lessonStats?: readonly LessonStats[];
}

/** How one managed user does, track by track. */
export interface ManagedUserStats {
  readonly stats?: readonly TrackStats[];
}
