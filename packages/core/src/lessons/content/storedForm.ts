import { memo } from '../../common/memo';
import type { ChapterRecord, LessonRecord, LessonShell, StoredChapters } from '../records';
import { getDuration } from './duration';

export interface SplitLesson {
  readonly shell: LessonShell;
  /** By chapter. */
  readonly chapters: Readonly<Record<string, ChapterRecord>>;
}

/** Parts a fetched lesson from its chapters, so that lists of lessons stay small. */
export function splitLesson(lesson: LessonRecord): SplitLesson {
  const chapters = (lesson.chapters ?? []).map((chapter, position) => ({ ...chapter, index: position + 1 }));
  return {
    shell: { ...lesson, duration: getDuration(lesson), chapters: [] },
    chapters: Object.fromEntries(chapters.map((chapter) => [chapter._id ?? `${chapter.index}`, chapter])),
  };
}

/** The stored chapters in the order of the lesson, each with its `index`: those stored as a list come without. */
export const orderChapters = memo((stored: StoredChapters | null | undefined): readonly ChapterRecord[] =>
  Object.values(stored ?? {})
    .map((chapter: ChapterRecord, position) =>
      chapter.index ? chapter : { ...chapter, index: position + 1 },
    )
    .sort((a, b) => (a.index ?? 0) - (b.index ?? 0)),
);
