import { memo } from '../../common/memo';
import type { ChapterRecord, LessonRecord, LessonShell, StoredChapters } from '../records';
import { getDuration } from './duration';

export interface SplitLesson {
  readonly shell: LessonShell;
  /** By chapter. */
  readonly chapters: Readonly<Record<string, ChapterRecord>>;
}

const shellOf = (lesson: LessonRecord): LessonShell => ({
  ...lesson,
  duration: getDuration(lesson),
  chapters: [],
});

export function chaptersById({ chapters = [] }: LessonRecord): SplitLesson['chapters'] {
  const placed = chapters.map((chapter, position) => ({ ...chapter, index: position + 1 }));
  return Object.fromEntries(placed.map((chapter) => [chapter._id ?? `${chapter.index}`, chapter]));
}

/** Parts a fetched lesson from its chapters, so that lists of lessons stay small. */
export const splitLesson = (lesson: LessonRecord): SplitLesson => ({
  shell: shellOf(lesson),
  chapters: chaptersById(lesson),
});

/** What lists show of a lesson of the catalogue. Where it has no picture, that of its first chapter stands for it. */
export const shellForLists = (lesson: LessonRecord): LessonShell => ({
  ...shellOf(lesson),
  images: lesson.images?.length ? lesson.images : lesson.chapters?.[0]?.icons,
});

/** The stored chapters in the order of the lesson, each with its `index`: those stored as a list come without. */
export const orderChapters = memo((stored: StoredChapters | null | undefined): readonly ChapterRecord[] =>
  Object.values(stored ?? {})
    .map((chapter: ChapterRecord, position) =>
      chapter.index ? chapter : { ...chapter, index: position + 1 },
    )
    .sort((a, b) => (a.index ?? 0) - (b.index ?? 0)),
);
