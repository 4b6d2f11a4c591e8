import { now } from '../../common/clock';
import type { LessonRecord } from '../../lessons/records';
import { path } from '../../requests/endpoint';
import { memberEndpoint } from '../endpoint';
import type { DiffPatch } from './difference';

/** An edit of a lesson, one's own or another editor's. */
export interface LessonChange {
  readonly diffPatch: DiffPatch;
  readonly lastUpdate: string;
}

export interface NewHistoryEntry extends LessonChange {
  readonly lessonId: string;
  /** The saved version that the edit builds on. */
  readonly sourceVersion: number;
}

export interface HistoryEntry {
  readonly changes: LessonChange;
}

export interface HistoryQuery {
  readonly lessonId: string;
  readonly version?: number;
  readonly startDate?: string;
}

export interface LessonAtDate {
  readonly lessonId: string;
  readonly startDate: string;
}

export const addHistoryEntryUrl = ({
  lessonId,
  diffPatch,
  sourceVersion,
}: Omit<NewHistoryEntry, 'lastUpdate'>) =>
  memberEndpoint('POST', path`member/lesson-history`, {
    json: {
      lessonId,
      change: { diffPatch, lastUpdate: new Date(now()).toISOString(), sourceHistoryVersion: sourceVersion },
    },
  });

export const lessonHistoriesUrl = ({ lessonId, version, startDate }: HistoryQuery) =>
  memberEndpoint<readonly HistoryEntry[]>('GET', path`member/lesson-history/${lessonId}/changes`, {
    query: { version, startDate },
    // A change is a list of the old value and the new one.
    keepsNulls: true,
  });

export const getLessonVersionFromHistoryDateUrl = ({ lessonId, startDate }: LessonAtDate) =>
  memberEndpoint<LessonRecord>('GET', path`member/lesson-history/${lessonId}/changes/${startDate}`);
